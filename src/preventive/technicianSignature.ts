import type { Drawing } from '@/capture/signature/signature';

/** Drawn on the details page or on the defect page. */
export const technicianSignature: Drawing = { value: '3', param: 'Tech', ImgCode: '11', ModFormID: 784 };
