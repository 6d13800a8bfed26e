// Data of the company that publishes the app, shown in the legal statements. Values in square
// brackets are placeholders that the company still has to fill in.
export const publisher = {
  appName: 'ZEMORA',
  legalName: { en: '[Company legal name]', cn: '[公司法定名称]' },
  shortName: { en: '[Company short name]', cn: '[公司简称]' },
  telephone: '[Contact telephone]',
  email: '[Contact e-mail]',
  address: { en: '[Postal address]', cn: '[通信地址]' },
  privacyDate: { en: '[Privacy statement date]', cn: '[隐私声明日期]' },
  serviceDate: { en: '[User service statement date]', cn: '[用户服务声明日期]' },
  // A public collection of laws and regulations, linked from the Chinese service statement.
  lawCollection: 'https://flk.npc.gov.cn/',
  sdks: {
    share: {
      operator: { en: '[Share SDK operator]', cn: '[分享与推送 SDK 运营方]' },
      files: '[Share SDK files]',
      website: '[Share SDK website]',
    },
    camera: {
      operator: { en: '[LC camera SDK operator]', cn: '[LC 摄像头 SDK 运营方]' },
      files: '[LC camera SDK file]',
      website: '[LC camera SDK website]',
    },
    cloud: {
      operator: { en: '[Cloud SDK operator]', cn: '[云服务 SDK 运营方]' },
      files: '[Cloud SDK files]',
      website: '[Cloud SDK website]',
    },
    errorLog: {
      operator: { en: '[Error-log SDK operator]', cn: '[错误日志 SDK 运营方]' },
      files: '[Error-log SDK files]',
      website: '[Error-log SDK website]',
    },
  },
}
