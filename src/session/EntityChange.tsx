import { openRoute } from '@/shell/navigation';
import { TextButton } from '@/shell/widgets/TextButton';

/** The way back for a user who has entered the key of another customer: the device would lead to that one for ever. */
export const EntityChange = () => <TextButton text="Change entity key" onPress={() => openRoute('Keypage')} />;
