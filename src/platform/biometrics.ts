import * as LocalAuthentication from 'expo-local-authentication'

export type BiometryType = 'FaceID' | 'TouchID'

export interface BiometricPrompt {
  title: string
  hint: string
  /** Label of the button that closes the prompt, to enter a passcode instead. */
  otherwise: string
}

const { FINGERPRINT, FACIAL_RECOGNITION } = LocalAuthentication.AuthenticationType

/** Biometric method of this phone; undefined if it has none or the user hasn't enrolled. */
export async function biometryType(): Promise<BiometryType | undefined> {
  if (!(await LocalAuthentication.isEnrolledAsync())) return undefined
  const types = await LocalAuthentication.supportedAuthenticationTypesAsync()
  return types.includes(FACIAL_RECOGNITION) && !types.includes(FINGERPRINT) ? 'FaceID' : 'TouchID'
}

/**
 * Opens the biometric prompt; true if it succeeds. The phone's passcode isn't accepted instead, as
 * other people may know it.
 */
export async function authenticate({ title, hint, otherwise: fallback }: BiometricPrompt) {
  const { success } = await LocalAuthentication.authenticateAsync({
    promptMessage: title,
    promptDescription: hint,
    cancelLabel: fallback,
    fallbackLabel: fallback,
    disableDeviceFallback: true,
  })
  return success
}
