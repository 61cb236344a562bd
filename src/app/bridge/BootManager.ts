import {ApplicationConfig} from '../../core/config/applicationConfig';
import {captureException, initializeSentry} from '../../core/crash/crashReporting';
import type {ExternalEventListener} from '../../core/events/externalEvents';
import type {TakeOffSettings} from '../../core/types';
import {compactObject} from '../../core/utils/objects';
import {toJson} from '../../core/utils/toJson';
import {hostModules} from '../../platform/host/hostModules';
import {QLRMessengerClient} from '../client/api';
import {findProviderRegistration} from '../client/videoCallProviders';
import {type BootCommand, subscribeToHostCommands} from './hostCommands';
import {analyticsTracker, logTransport, registerHostHandlers} from './hostHandlers';
import {configurePush} from './push';

let instance: BootManager | undefined;

/** Lets a native host app drive the messenger: its commands come in, everything that happens goes out. */
export class BootManager {
  private isSentryInitialised = false;

  private constructor() {
    subscribeToHostCommands(command => this.boot(command));
  }

  /** A second call gives the first instance. */
  static initialize(): BootManager {
    instance ??= new BootManager();
    return instance;
  }

  static getInstance(): BootManager | undefined {
    return instance;
  }

  private boot({loggerConfig, ...settings}: BootCommand): void {
    QLRMessengerClient.registerAnalyticsTracker(analyticsTracker);
    // The host may boot more than once, and wants each event once.
    QLRMessengerClient.unregisterEventsListener(this.forwardEvent);
    QLRMessengerClient.registerEventsListener(this.forwardEvent);
    if (loggerConfig && Object.keys(loggerConfig).length > 0) {
      const {hasCustomTransport, ...config} = loggerConfig;
      QLRMessengerClient.setLoggerConfig({
        ...config,
        ...(hasCustomTransport && {transports: [logTransport]}),
      });
    }
    QLRMessengerClient.registerErrorHandler(captureException);

    // The take-off itself tells the host what its record lacks.
    QLRMessengerClient.takeOff({
      locale: 'en',
      native: true,
      ...compactObject(settings),
    } as TakeOffSettings);
    findProviderRegistration(settings.videoCallProvider)?.initialize();
    configurePush();
    // Only now: before its take-off the client refuses them.
    registerHostHandlers();
  }

  private readonly forwardEvent: ExternalEventListener = (group, type, payload = {}) => {
    if (type === 'BOOT_COMPLETE') this.startCrashReports();
    hostModules.QLRMessengerEventsCenter?.emitJSEvent?.(group, type, toJson(payload));
  };

  private startCrashReports(): void {
    const applicationConfig = QLRMessengerClient.getApplicationConfig();
    if (this.isSentryInitialised || !ApplicationConfig.getMobileConfig(applicationConfig)?.sentryEnabled)
      return;
    initializeSentry();
    this.isSentryInitialised = true;
  }
}
