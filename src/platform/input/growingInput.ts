/** The style that lets a multi-line input grow with its text. Phones do that by themselves. */
export const growingInput: object = {};
