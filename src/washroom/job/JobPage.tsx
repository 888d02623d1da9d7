/*
 * Draws what the pages of a job have in common: the header, a strip with the work-order number,
 * the page's own content and its footer. One onBack serves both the header button and the back
 * key. The only state held here is the chosen language and whether its popup is open. NoJob shows
 * an empty screen under the same title.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { line, margin, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { ChoicePopup } from '@/shell/widgets/ChoicePopup';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Screen, ScreenFrame } from '@/shell/widgets/Screen';

import { Header } from '../Header';
import type { StartedJob } from './currentJob';

const title = 'Washroom Cleaning';
/**
 * Has to contain 'English', the starting value in JobPage, for the popup to open with a chosen
 * entry.
 */
const languages = ['English', 'தமிழ்', 'বাংলা', 'हिन्दी'];

type Props = {
  job: StartedJob;
  /**
   * Called at each press without a check here, so a page that must not be left for the moment has
   * to ignore the call itself, as the completion page does while it is busy.
   */
  onBack(): void;
  /** Stands at the right of the work-order number. */
  link?: ReactNode;
  footer: ReactNode;
  /**
   * The frame does not scroll, so long content has to bring its own scrolling.
   */
  children: ReactNode;
};

/** The frame of both pages of a job. The language choice has no effect yet. */
export function JobPage({ job, onBack, link, footer, children }: Props) {
  // Belongs to the mounted page, so a choice made on one job page does not carry over to the
  // other.
  const [language, setLanguage] = useState('English');
  const [isChoosing, setChoosing] = useState(false);
  return (
    <ScreenFrame
      scrolls={false}
      header={
        <Header leftIcon="chevron-left" title={title} rightLabel="Language" leftBtnClick={onBack} rightBtnClick={() => setChoosing(true)} />
      }
      onBackKey={onBack}
      footer={footer}
    >
      <View style={styles.strip}>
        <View style={styles.number}>
          <AppText kind="tile">{`Work order No : ${job.row.SSCreWorkOrder}`}</AppText>
          {link}
        </View>
      </View>
      {children}
      {isChoosing && (
        <ChoicePopup label="Language" choices={languages} chosen={language} onChoose={setLanguage} onClose={() => setChoosing(false)} />
      )}
    </ScreenFrame>
  );
}

/** A job page whose route was opened without a started job. */
export const NoJob = () => (
  <Screen title={title} scrolls={false}>
    <EmptyState />
  </Screen>
);

const styles = StyleSheet.create({
  strip: { backgroundColor: surface.card, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: line.hair },
  number: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.part,
    minHeight: moderatescale(44),
    marginHorizontal: margin,
    paddingHorizontal: space.card,
  },
});
