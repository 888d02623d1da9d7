/*
 * Shows the form that registers a ticket, either for a scanned asset or without one. Which kind it
 * is depends on `complaintassetdata`: the scanner fills it and the general path empties it before
 * coming here. The chosen ticket and rules go into `useTicketForm`, and the fields read and change
 * the ticket through the form it returns. A flag from the service decides whether the nature of
 * the complaint may also be typed.
 */
import { useState } from 'react';

import { openRoute } from '@/shell/navigation';
import { cleanText } from '@/shell/service/cleanText';
import { useFields, useWatch } from '@/shell/store';
import { Mytextinput } from '@/shell/widgets/Mytextinput';

import { LoadNatureMandatoryFlag } from './requests';
import { Section } from './Section';
import { ResponseTimes } from './TicketForm/ResponseTimes';
import { emptyTicket, ticketForAsset } from './TicketForm/ticket';
import { TicketField } from './TicketForm/TicketField';
import { assetRules, generalRules } from './TicketForm/ticketRules';
import { TicketScreen } from './TicketForm/TicketScreen';
import { useTicketForm } from './TicketForm/useTicketForm';

/** Registers a ticket: for the scanned asset if there is one, else a general one. */
export function Requestcomplaint() {
  // Only the first row counts; an empty list leaves `asset` undefined, which means a general
  // ticket.
  const [asset] = useFields('complaintassetdata').complaintassetdata;
  // Ticket and rules are chosen by the same test and must stay a pair, or an asset's ticket would
  // be held to the general rules.
  const form = useTicketForm(asset ? ticketForAsset(asset) : emptyTicket, asset ? assetRules : generalRules, () => openRoute('home'));
  const { ticket, change, isFrozen } = form;
  // Shows the labels of division, priority and discipline together once a nature is set. Passing
  // false also overrides the field's default, so a division with a value stays without its label
  // until then.
  const hasNature = ticket.nature.name !== '';

  // Starts as false, so typing isn't offered before the service has allowed it.
  const [acceptsTypedNature, setAcceptsTypedNature] = useState(false);
  useWatch([], async () => {
    const { ok, rows } = await LoadNatureMandatoryFlag();
    // Only an explicit '0', as a number or as text, allows typing. A failed answer or one without
    // rows leaves the list as the only way: a missing flag becomes 'undefined', which isn't '0'.
    setAcceptsTypedNature(ok && String(rows[0]?.IsNocMandatory) === '0');
  });

  // Unlike the description, the client's work order number isn't cleaned or limited here. It goes
  // through `String` because the ticket may hold it as something other than text.
  return (
    <TicketScreen form={form} title="Register Ticket" complaintNo="Auto Generate" onBack={() => openRoute('Selectcomplaint')}>
      <Section title="Complainer Details">
        <TicketField form={form} name="contract" label="Contract *" />
        <TicketField form={form} name="location" label="Location *" />
        <TicketField form={form} name="building" label="Building *" />
        <TicketField form={form} name="floor" label="Floor" />
        <TicketField form={form} name="spot" label="Spot" />
        <TicketField form={form} name="serviceType" label="Service Type *" />
      </Section>
      <Section title="Complaint Details">
        <TicketField
          form={form}
          name="nature"
          label="Nature of Complaint *"
          placeholder="Nature of Complaint *"
          acceptsText={acceptsTypedNature}
        />
        <TicketField form={form} name="division" label="Division" placeholder="Select Division *" showsLabel={hasNature} />
        <TicketField form={form} name="priority" label="Priority *" showsLabel={hasNature} />
        <TicketField form={form} name="discipline" label="Discipline" showsLabel={hasNature} />
        <Mytextinput
          title="Enter Description"
          value={ticket.description}
          onChangeText={(description) => change({ description })}
          editable={!isFrozen}
          multiline
          numberOfLines={5}
          maxLength={250}
          cleaning={cleanText}
        />
        <Mytextinput
          title="Enter Client Workorder No"
          value={String(ticket.clientWorkOrderNo)}
          onChangeText={(clientWorkOrderNo) => change({ clientWorkOrderNo })}
          editable={!isFrozen}
        />
        <ResponseTimes times={ticket.times} />
      </Section>
    </TicketScreen>
  );
}
