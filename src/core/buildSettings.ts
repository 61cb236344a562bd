/** What differs from one build of the messenger to another. */
export const buildSettings = {
  /** The servers' common domain: a known environment's name goes before it. */
  chatDomain: 'live-chat.example.com',
  /** Where the calls of the provider ZOOM run. */
  videoCallDomain: 'zoom.us',
  /** The push project of the host app that presents the messenger by itself. */
  pushSenderId: undefined as string | undefined,
  /** Without an address for a platform, crashes there are not reported. */
  crashReports: {
    package_name: 'qlr-messenger-native-library',
    android_dsn: undefined as string | undefined,
    ios_dsn: undefined as string | undefined,
  },
  /** Goes with every crash report. */
  sdkBuildInfo: {app: {sdk_version: '12.1.0', sdk_version_code: '1'}},
};
