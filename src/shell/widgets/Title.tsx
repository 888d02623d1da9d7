import { use, type ComponentProps } from 'react';

import { AppText } from './AppText';
import { TitleOfLayer } from './Layers';

/** The title of a screen, sheet or dialog. The screen reader of iOS starts there when a sheet or dialog opens. */
export const Title = (props: ComponentProps<typeof AppText>) => <AppText ref={use(TitleOfLayer)} kind="title" role="heading" {...props} />;
