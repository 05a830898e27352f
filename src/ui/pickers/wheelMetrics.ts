export const WHEEL_ROW_HEIGHT = 44;
export const ROWS_BESIDE_CHOICE = 2;
