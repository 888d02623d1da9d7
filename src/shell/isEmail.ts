/** Validates an email address by the same rule as the service. */
export const isEmail = (text: string): boolean => /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/.test(text);
