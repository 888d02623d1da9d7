/** Settings of this build. They come from the environment; the defaults serve the sample tenant. */
export const AppConfig = {
  MapAPIKey: process.env.EXPO_PUBLIC_MAP_API_KEY ?? '',
  Api: process.env.EXPO_PUBLIC_API ?? '',
  Success: 200,
  Faild: 400,
} as const;
