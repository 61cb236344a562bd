import {FILE_TYPE_EXTENSIONS} from './fileKinds';

/**
 * The extensions among the kinds and extension names that the brand allows; without a list of its own it allows all.
 * Names are in upper case.
 */
export function getAllowedAttachmentExtensions(
  allowed: readonly string[] = [],
  ...kindsOrExtensions: readonly string[]
): string[] {
  const extensions = kindsOrExtensions.flatMap(name =>
    Object.hasOwn(FILE_TYPE_EXTENSIONS, name) ? FILE_TYPE_EXTENSIONS[name] : [name],
  );
  return allowed.length === 0
    ? extensions
    : [...new Set(allowed)].filter(extension => extensions.includes(extension));
}

export const isAttachmentTypeAllowed = (
  allowed: readonly string[] | undefined,
  ...kindsOrExtensions: readonly string[]
): boolean => getAllowedAttachmentExtensions(allowed, ...kindsOrExtensions).length > 0;
