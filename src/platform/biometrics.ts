import * as LocalAuthentication from 'expo-local-authentication'

export type BiometryType = 'FaceID' | 'TouchID'

export interface BiometricPrompt {
  title: string
  hint: string
  /**
   * Label of the button that closes the biometric prompt, for users who want to type the lock's
   * passcode instead.
   */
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
 * Opens the biometric prompt and returns whether the user was recognised. The phone's own passcode
 * isn't accepted as a fallback, as other people may know it.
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
