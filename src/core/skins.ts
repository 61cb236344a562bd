/**
 * Names the two skins and tells them apart; an undefined or unknown name is neither classic nor
 * modern.
 */
export const SKINS = {CLASSIC: 'CLASSIC', MODERN: 'MODERN'} as const;

export type Skin = keyof typeof SKINS;

export const EXPECTED_SKINS: readonly Skin[] = Object.values(SKINS);

export const isClassicSkin = (skin: string | undefined): boolean => skin === SKINS.CLASSIC;
export const isModernSkin = (skin: string | undefined): boolean => skin === SKINS.MODERN;
