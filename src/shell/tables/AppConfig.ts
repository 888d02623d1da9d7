/** Settings of this build. They come from the environment; the defaults serve the sample tenant. */
export const AppConfig = {
  MapAPIKey: process.env.EXPO_PUBLIC_MAP_API_KEY ?? '',
  /** Where a browser takes the ground of its maps from, such as "https://tiles.example/{z}/{x}/{y}.png". */
  MapTiles: process.env.EXPO_PUBLIC_MAP_TILES ?? '',
  Api: process.env.EXPO_PUBLIC_API ?? '',
  Success: 200,
  Faild: 400,
} as const;
