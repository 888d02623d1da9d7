/** Settings of this build. They come from the environment; the defaults serve the sample tenant. */
export const AppConfig = {
  MapAPIKey: process.env.EXPO_PUBLIC_MAP_API_KEY ?? '',
  /** The tile URL template for web maps, such as "https://tiles.example/{z}/{x}/{y}.png". */
  MapTiles: process.env.EXPO_PUBLIC_MAP_TILES ?? '',
  /** The attribution for the map tiles. */
  MapSource: process.env.EXPO_PUBLIC_MAP_SOURCE ?? '',
  /** The address that opens the messaging application with a message; takes `text` and `phone`. */
  MessageLink: process.env.EXPO_PUBLIC_MESSAGE_LINK ?? 'messenger://send',
  /** The store page of the Kelvo helpdesk application. */
  HelpdeskPage: process.env.EXPO_PUBLIC_HELPDESK_PAGE ?? 'https://store.example/kelvo-helpdesk',
  /** Four digits sent as name and password when the portal's authorisation is used instead. */
  WebLoginPlaceholder: process.env.EXPO_PUBLIC_WEB_LOGIN_PLACEHOLDER ?? '0000',
  /** The tenant path that lists an asset's pictures. */
  admincall: process.env.EXPO_PUBLIC_PICTURE_LIST_PATH ?? 'AdminImageRegistry_Select/',
  Api: '',
  Success: 200,
  Faild: 400,
} as const;
