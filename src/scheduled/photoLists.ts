/** What the before and after photos of all scheduled modules have in common. */
export const beforePhotos = { limit: 10, text: (count: number) => `Take Before Picture       ${count}/10 ` };
export const afterPhotos = { limit: 10, asksForCameraOnUse: true, text: (count: number) => `Take After Picture       ${count}/10 ` };
