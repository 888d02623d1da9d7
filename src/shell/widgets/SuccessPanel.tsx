import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink } from '../theme/look';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Panel } from './Panel';

type Props = {
  title: string;
  text?: string;
  onBackKey?(): void;
  /** The buttons. */
  children: ReactNode;
};

/** A dialog with a green check mark that confirms what was saved. */
export const SuccessPanel = ({ title, text, onBackKey, children }: Props) => (
  <Panel label={title} onBackKey={onBackKey}>
    <AppText kind="title" role="heading" style={styles.centred}>
      {title}
    </AppText>
    <View style={styles.mark}>
      <Icon name="check-circle-outline" size={72} color={ink.green} />
    </View>
    {text !== undefined && <AppText kind="input">{text}</AppText>}
    {children}
  </Panel>
);

const styles = StyleSheet.create({ centred: { textAlign: 'center' }, mark: { alignItems: 'center' } });
