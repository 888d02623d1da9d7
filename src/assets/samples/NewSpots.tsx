/*
 * Lays out a form whose inputs share one record of texts, keyed by their titles. The pick fields
 * are empty and have no handler, and both buttons only show an alert.
 */
import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import { PickField } from '@/shell/lookups/PickField';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Footerview } from '@/shell/widgets/Footerview';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';
import { SectionTitle } from '@/shell/widgets/SectionTitle';

const submit = () => alert('Adding new asset');

/** A mock-up of the form for a new spot. Nothing reads its entries. */
export function NewSpots() {
  // A title that has not been typed into has no entry yet and is shown as ''. Two inputs with the
  // same title would share one text, so titles must differ.
  const [texts, setTexts] = useState<Record<string, string>>({});
  // Returns the props that tie one input to its entry, ready to be spread into Mytextinput.
  const field = (title: string) => ({
    title,
    value: texts[title] ?? '',
    // Copies the other texts first, because setTexts replaces the whole record; without the
    // spread, typing in one field would empty the others.
    onChangeText: (text: string) => setTexts({ ...texts, [title]: text }),
  });
  return (
    <Screen title="Spot" footer={<Footerview title="NewSpot" />}>
      <SectionTitle title="Adding New Spot" />
      <Card apart>
        {['Select Floor', 'Spot Code', 'Spot Name', 'Enter Sq. feet'].map((title) => (
          <Mytextinput key={title} {...field(title)} />
        ))}
        <Mytextinput {...field('Additional Information')} multiline numberOfLines={2} />
        {['Select Division', 'Select Discipline', 'Select Frequency'].map((placeholder) => (
          <PickField key={placeholder} label="" value="" placeholder={placeholder} />
        ))}
        <ButtonRow>
          <Button title="Add Asset" kind="second" iconAfter={{ name: 'chevron-right' }} onPress={submit} />
          <Button title="Submit" onPress={submit} />
        </ButtonRow>
      </Card>
    </Screen>
  );
}
