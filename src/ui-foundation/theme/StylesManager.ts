/*
 * Holds one shared manager with the application's config, created at first use and replaced,
 * config included, by each `initialize`.
 */
import {ApplicationConfig} from '../../core/config/applicationConfig';
import type {ApplicationConfigRecord} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';

let current: StylesManager | undefined;

/** Knows whether the application lets texts follow the system's font scale. */
export class StylesManager {
  private applicationConfig: ApplicationConfigRecord = {};

  static initialize(): StylesManager {
    current = new StylesManager();
    return current;
  }

  static getInstance(): StylesManager {
    return current ?? StylesManager.initialize();
  }

  setApplicationConfig(config: ApplicationConfigRecord | undefined): void {
    // A missing or empty config leaves the earlier one in force.
    if (config && !hasNoItems(config)) this.applicationConfig = config;
  }

  isFontScalingEnabled(): boolean {
    // Scaling stays off unless the mobile config turns it on.
    return ApplicationConfig.getMobileConfig(this.applicationConfig)?.fontScalingEnabled ?? false;
  }
}
