import {ApplicationConfig} from '../core/config/applicationConfig';
import {useApplicationConfig} from '../ui-foundation/contexts/ApplicationConfigContext';

const MEGABYTE = 1_048_576;

/** How large a file may be, in megabytes, as the texts about files that are too large say it. */
export function useUploadLimit(): number {
  const bytes = ApplicationConfig.getMaximumContentLength(useApplicationConfig()) ?? 0;
  return Math.round((bytes / MEGABYTE) * 1000) / 1000;
}
