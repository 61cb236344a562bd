import {useCallback} from 'react';
import {ApplicationConfig} from '../core/config/applicationConfig';
import type {ChatMessage} from '../core/records';
import {getFileLimit, type TemplatePostback} from '../state/templates/postbackOptions';
import {useApplicationConfig} from '../ui-foundation/contexts/ApplicationConfigContext';

const MEGABYTE = 1_048_576;

/** How large a file of a message may be, in megabytes, as the texts about files that are too large say it; 0 where nobody knows. */
export function useUploadLimit(): (message?: ChatMessage) => number {
  const general = ApplicationConfig.getMaximumContentLength(useApplicationConfig());
  return useCallback(
    message => {
      const limits = [general, getFileLimit(message?.postback as TemplatePostback | undefined)];
      const bytes = Math.min(...limits.map(limit => limit || Number.POSITIVE_INFINITY));
      return Number.isFinite(bytes) ? Math.round((bytes / MEGABYTE) * 1000) / 1000 : 0;
    },
    [general],
  );
}
