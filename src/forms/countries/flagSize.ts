/** The picture of all flags: as many in a row, in the order of the table of countries. */
export const FLAG_COLUMNS = 16;
export const FLAG_WIDTH = 24;
export const FLAG_HEIGHT = 20;
