/*
 * Lays out a confirmation inside a `Panel`: heading, check mark, optional text, then the caller's
 * buttons. It keeps no state of its own; the caller provides the buttons and the back key handler.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink } from '../theme/look';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Panel } from './Panel';
import { Title } from './Title';

type Props = {
  /**
   * Also names the panel for screen readers.
   */
  title: string;
  /**
   * Leave it undefined for no text; an empty string still renders a text element.
   */
  text?: string;
  onBackKey?(): void;
  /** The buttons. */
  children: ReactNode;
};

/** A dialog with a green check mark that confirms what was saved. */
export const SuccessPanel = ({ title, text, onBackKey, children }: Props) => (
  <Panel label={title} onBackKey={onBackKey}>
    <Title style={styles.centred}>{title}</Title>
    <View style={styles.mark}>
      <Icon name="check-circle-outline" size={72} color={ink.green} />
    </View>
    {text !== undefined && <AppText kind="input">{text}</AppText>}
    {children}
  </Panel>
);

const styles = StyleSheet.create({ centred: { textAlign: 'center' }, mark: { alignItems: 'center' } });
