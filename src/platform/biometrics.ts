import * as LocalAuthentication from 'expo-local-authentication'

export type BiometryType = 'FaceID' | 'TouchID'

export interface BiometricPrompt {
  title: string
  hint: string
  /** The way out for those whom the phone doesn't recognise. */
  otherwise: string
}

const { FINGERPRINT, FACIAL_RECOGNITION } = LocalAuthentication.AuthenticationType

/** How this phone can recognise its user; nothing where it can't, or has never been shown him. */
export async function biometryType(): Promise<BiometryType | undefined> {
  if (!(await LocalAuthentication.isEnrolledAsync())) return undefined
  const types = await LocalAuthentication.supportedAuthenticationTypesAsync()
  return types.includes(FACIAL_RECOGNITION) && !types.includes(FINGERPRINT) ? 'FaceID' : 'TouchID'
}

/** Whether it is he; the phone's own code doesn't count, as more people may know it. */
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
