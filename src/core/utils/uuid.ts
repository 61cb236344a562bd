import {uuidV4} from '../../platform/uuid';

export const generateUuidV4 = (): string => uuidV4();
