/**
 * Lets `.css` imports pass the type check, typed as `any`.
 */
declare module '*.css';
