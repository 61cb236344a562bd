import {isEmulator} from '../core/device';
import {createListeners, type Unsubscribe} from '../platform/listeners';
import {platform} from '../platform/platform';

export const VIDEO_CALL_PROVIDERS = {ZOOM: 'ZOOM', AMAZON_CHIME: 'AMAZON_CHIME'} as const;
export type VideoCallProvider = keyof typeof VIDEO_CALL_PROVIDERS;

/** The vendor is the entry object of the provider's package. */
export type VideoCallProviderConfig =
  {provider: 'ZOOM'; vendor: object} | {provider: 'AMAZON_CHIME'; vendor?: undefined};

let current: VideoCallProviderController | undefined;
const changes = createListeners<void>();

/** Keeps through whom calls run, as the host has chosen it. */
export class VideoCallProviderController {
  private providerConfig?: VideoCallProviderConfig;
  private isEmulator?: boolean;

  private constructor() {
    isEmulator().then(
      answer => {
        this.isEmulator ??= answer;
        changes.emit();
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

  /** Nothing where no call can run: in the simulator of iOS, and without the package of the provider ZOOM. */
  static getVideoCallProviderConfig(): VideoCallProviderConfig | undefined {
    const config = current?.providerConfig;
    const lacksPackage = config?.provider === VIDEO_CALL_PROVIDERS.ZOOM && !config.vendor;
    return lacksPackage || (platform.isIOS && current?.isEmulator) ? undefined : config;
  }

  /** The answers of this class have changed. */
  static subscribe(listener: () => void): Unsubscribe {
    return changes.subscribe(listener);
  }

  static getVideoCallProvider(): VideoCallProvider | undefined {
    return VideoCallProviderController.getVideoCallProviderConfig()?.provider;
  }

  static getVideoCallVendor(): object {
    return VideoCallProviderController.getVideoCallProviderConfig()?.vendor ?? {};
  }

  setConfig(config: VideoCallProviderConfig): void {
    this.providerConfig = config;
    changes.emit();
  }

  cleanUp(): void {
    this.providerConfig = undefined;
    changes.emit();
  }
}
