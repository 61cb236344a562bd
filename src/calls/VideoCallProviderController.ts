import {isEmulator} from '../core/device';
import {platform} from '../platform/platform';

export const VIDEO_CALL_PROVIDERS = {ZOOM: 'ZOOM', AMAZON_CHIME: 'AMAZON_CHIME'} as const;
export type VideoCallProvider = keyof typeof VIDEO_CALL_PROVIDERS;

export interface VideoCallProviderConfig {
  provider: VideoCallProvider;
  /** The entry object of the provider's package. */
  vendor?: object;
}

let current: VideoCallProviderController | undefined;

/** Keeps through whom calls run, as the host has chosen it. */
export class VideoCallProviderController {
  private providerConfig?: VideoCallProviderConfig;
  private isEmulator?: boolean;

  private constructor() {
    isEmulator().then(
      answer => {
        this.isEmulator ??= answer;
      },
      () => {},
    );
  }

  static initialize(): VideoCallProviderController {
    current = new VideoCallProviderController();
    return current;
  }

  static getInstance(): VideoCallProviderController {
    return current ?? VideoCallProviderController.initialize();
  }

  /** The simulator of iOS cannot run calls. */
  static getVideoCallProviderConfig(): VideoCallProviderConfig | undefined {
    return platform.isIOS && current?.isEmulator ? undefined : current?.providerConfig;
  }

  static getVideoCallProvider(): VideoCallProvider | undefined {
    return VideoCallProviderController.getVideoCallProviderConfig()?.provider;
  }

  static getVideoCallVendor(): object {
    return VideoCallProviderController.getVideoCallProviderConfig()?.vendor ?? {};
  }

  setConfig(config: VideoCallProviderConfig): void {
    this.providerConfig = config;
  }

  cleanUp(): void {
    this.providerConfig = undefined;
  }
}
