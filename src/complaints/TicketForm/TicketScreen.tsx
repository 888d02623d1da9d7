/*
 * Lays out a ticket screen around the sections that the caller passes as children. Everything it
 * shows about progress comes from `form.registration`: busy, already saved, and an overlay drawn
 * after the sections. Submit stays the same button before and after saving, and the form decides
 * what is left to do.
 */
import { format } from 'date-fns/format';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { goBack } from '@/shell/navigation';
import type { Value } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { Footer } from '@/shell/widgets/Footer';
import { NoticeBand } from '@/shell/widgets/NoticeBand';
import { Screen } from '@/shell/widgets/Screen';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { Section } from '../Section';
import { UnsentPhotosCard } from '../UnsentPhotosCard';
import { TicketField } from './TicketField';
import type { TicketForm } from './useTicketForm';

/**
 * A `complaintNo` of null or undefined leaves the place after the colon blank.
 */
type Props = { form: TicketForm; title: string; complaintNo: Value; onBack(): void; children: ReactNode };

/** The frame of both ticket screens: the primary details, the screen's own sections, and Submit with what follows it. */
export function TicketScreen({ form, title, complaintNo, onBack, children }: Props) {
  // The function runs on the first render only, so the time stays that of opening and doesn't move
  // as the user types.
  const [openedAt] = useState(() => format(new Date(), 'dd-MM-yyyy HH:mm:ss a'));
  // Once the ticket is saved the photo strip goes away. The notice waits until nothing is running,
  // so it appears only when another tap on Submit is needed.
  const { busy, isSaved, overlay } = form.registration;
  return (
    <Screen
      title={title}
      onBack={onBack}
      onBackKey={goBack}
      footer={
        <>
          {isSaved && !busy && <NoticeBand text="The ticket is saved. Tap Submit to finish its approval or assignment." />}
          <Footer title=" Submit " busy={busy} nextBtn={form.Submit} />
        </>
      }
    >
      <UnsentPhotosCard />
      <Section title="Primary Details">
        {!isSaved && <PhotoStrip photos={form.photos} list="attachments" disabled={form.isFrozen} />}
        <View style={styles.facts}>
          <ValueLine label="Complaint No " value={`:   ${complaintNo ?? ''}`} />
          <ValueLine label="Date and Time " value={`:   ${openedAt}`} />
        </View>
        <TicketField form={form} name="complaintType" label="Complaint Type *" />
      </Section>
      {children}
      {overlay}
    </Screen>
  );
}

const styles = StyleSheet.create({ facts: { gap: space.pair } });
