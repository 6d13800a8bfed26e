import { encodeQR } from 'qr'
import { SvgXml } from 'react-native-svg'

interface CodePictureProps {
  text: string
  size: number
}

/** Shows a text as a QR code, to be held in front of a device's camera. */
export const CodePicture = ({ text, size }: CodePictureProps) => (
  <SvgXml xml={encodeQR(text, 'svg', { ecc: 'low', border: 2 })} width={size} height={size} />
)
