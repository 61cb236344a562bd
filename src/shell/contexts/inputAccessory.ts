/** Text fields name it to get what stands above the keyboard on iOS. */
export const INPUT_ACCESSORY_NATIVE_ID = 'QLR_TEXT_INPUT';
