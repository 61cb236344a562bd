/*
 * Callers get their UUIDs here, straight from the platform's own generator.
 */
import {uuidV4} from '../../platform/security/uuid';

export const generateUuidV4 = (): string => uuidV4();
