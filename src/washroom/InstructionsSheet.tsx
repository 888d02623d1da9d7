/*
 * Shows a sheet with two swipeable pictures above a numbered list of safety instructions. The list
 * is requested when the sheet opens and passes through the store's `InstructionData`, which is
 * emptied first. The body shows dots while loading, then either a failure with a retry or the
 * rows. The pictures are built in and stay visible in all three cases.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { useLoad } from '@/shell/hooks/useLoad';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import { ink, line, radius, space, tint } from '@/shell/theme/look';
import { verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Picture } from '@/shell/widgets/Picture';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { requestInstructions } from './requests';

/**
 * `as const` keeps the names as literal types, which `Picture` can check against the pictures it
 * knows. Each entry is spread into `Picture`, so its keys must be props of that widget.
 */
const slides = [
  { name: 'instruction-gloves', label: 'Gloves and a face mask' },
  { name: 'instruction-wet-floor', label: 'A wet floor sign and a mop' },
] as const;

/** The safety instructions of the job with this work-order number. */
export function InstructionsSheet({ number, onClose }: { number: string; onClose(): void }) {
  const { InstructionData } = useFields('InstructionData');
  const { loading, failure, load } = useLoad();
  const isMounted = useIsMounted();

  const LoadHKInstructions = async () => {
    // The store outlives the sheet, so without this the instructions of the job opened before
    // could appear under this one.
    cdispatch({ type: 'InstructionData', payload: [] });
    const request = requestInstructions(number);
    // `load` follows the same promise that is awaited below, so one request feeds both the loading
    // and failure display and the rows.
    void load(request);
    const { ok, rows } = await request;
    // After a refusal the list stays empty. An answer that comes after the sheet has closed is
    // dropped, so it can't overwrite what a newly opened sheet has put in the store.
    if (ok && isMounted()) cdispatch({ type: 'InstructionData', payload: rows });
  };
  useWatch([], LoadHKInstructions);

  // Rows are numbered from 1 by their position, and one without a heading still takes its number,
  // so the second of them reads "2. " with nothing behind it.
  return (
    <Sheet label="Instructions" onClose={onClose}>
      <Slider />
      <AppText kind="title" role="heading" style={styles.heading}>
        Saftey Precautions:
      </AppText>
      <SheetBody>
        {loading ? (
          <Dots />
        ) : failure ? (
          <LoadFailure message={failure} onRetry={LoadHKInstructions} />
        ) : (
          InstructionData.map(({ InstructionHeading }, index) => (
            <AppText key={index} kind="input">{`${index + 1}. ${InstructionHeading ?? ''}`}</AppText>
          ))
        )}
      </SheetBody>
    </Sheet>
  );
}

/**
 * Each picture is as wide as the window, so one page of the scroll view equals one slide. The
 * offset divided by that width gives the current dot: at a width of 400, an offset of 190 gives
 * 0.475 and rounds to 0, while 240 gives 0.6 and rounds to 1. The dot thus changes halfway through
 * a swipe. A slide of another width would put the dots out of step.
 */
function Slider() {
  const { width } = useWindowDimensions();
  const [shown, setShown] = useState(0);
  return (
    <View style={styles.slider}>
      <ScrollView
        horizontal
        pagingEnabled
        tabIndex={0}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setShown(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {slides.map((slide) => (
          <Picture key={slide.name} {...slide} width={width} height={verticalscale(110)} />
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {slides.map(({ name }, index) => (
          <View key={name} style={[styles.dot, index === shown && styles.current]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { paddingTop: space.sheet, paddingBottom: space.card, gap: space.part, backgroundColor: tint.blue },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: space.part },
  dot: { width: space.part, height: space.part, borderRadius: radius.pill, backgroundColor: line.edge },
  current: { backgroundColor: ink.blue },
  heading: { paddingHorizontal: space.sheet, paddingTop: space.sheet },
});
