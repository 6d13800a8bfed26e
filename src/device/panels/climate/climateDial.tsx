import { type ReactNode } from 'react'

import { ArcSlider, CentreButton, clamp, type Bounds } from '@/ui/sliders'

import { useDialScale } from '../panelFrame'
import { StepButton, StepRow } from '../stepButton'

interface ClimateDialProps {
  /** Accessibility label: the name of the value that the dial sets, such as "Temperature". */
  label: string
  text(value: number): string
  value: number
  bounds: Bounds
  isOnline: boolean
  isOn: boolean
  /** True if the device is off or its current mode has no target value: the dial is then disabled. */
  isDisabled: boolean
  /** Whether the minus and plus buttons work. In some modes they work although the dial is disabled. */
  canStep: boolean
  /** Name of the device: the accessibility label of the power button in the centre. */
  name: string
  onChange(value: number): void
  onToggle(): void
  /** Renders the content of the power button. During a drag, `value` is the value under the finger. */
  children(value: number): ReactNode
}

/**
 * Dial of a climate device, with the power button in its centre and the minus and plus buttons
 * below.
 */
export function ClimateDial({
  label,
  text,
  value,
  bounds: [low, high],
  isOnline,
  isOn,
  isDisabled,
  canStep,
  name,
  onChange,
  onToggle,
  children,
}: ClimateDialProps) {
  const scale = useDialScale()
  const step = (by: number) => onChange(clamp(value + by, low, high))
  return (
    <>
      <ArcSlider
        label={label}
        text={text}
        value={value}
        min={low}
        max={high}
        enable={isOnline}
        closedInStepMode={isDisabled}
        scale={scale}
        onChange={onChange}
      >
        {(shown) => (
          <CentreButton isOn={isOn} label={name} scale={scale} onPress={onToggle}>
            {children(shown)}
          </CentreButton>
        )}
      </ArcSlider>
      <StepRow>
        <StepButton
          kind="reduce"
          label={label}
          disabled={!canStep || value <= low}
          onPress={() => step(-1)}
        />
        <StepButton
          kind="add"
          label={label}
          disabled={!canStep || value >= high}
          onPress={() => step(1)}
        />
      </StepRow>
    </>
  )
}
