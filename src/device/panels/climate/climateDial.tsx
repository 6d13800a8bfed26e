import { type ReactNode } from 'react'

import { ArcSlider, CentreButton, clamp, type Bounds } from '@/ui/sliders'

import { useDialScale } from '../panelFrame'
import { StepButton, StepRow } from '../stepButton'

interface ClimateDialProps {
  /** What the dial sets, such as the temperature. */
  label: string
  /** How a value reads. */
  text(value: number): string
  value: number
  bounds: Bounds
  isOnline: boolean
  isOn: boolean
  /** There is nothing to set at present: the unit is off, or its mode needs no value. */
  isDisabled: boolean
  /** Whether minus and plus work; in some modes they do on a closed dial too. */
  canStep: boolean
  /** The device's name, for its switch in the middle. */
  name: string
  onChange(value: number): void
  onToggle(): void
  /** The face of the switch; it gets the value under the finger. */
  children(value: number): ReactNode
}

/** What every climate device has: a dial around its switch, and a minus and a plus below. */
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
