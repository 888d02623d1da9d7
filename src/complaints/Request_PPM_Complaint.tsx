/*
 * Shows the ticket form for a corrective complaint, prefilled from the work order selected in the
 * store. `ticketForWorkOrder` makes the starting ticket, `useTicketForm` holds it together with
 * the corrective rules, and each field reads and changes it through `form`. `TicketScreen` adds
 * the photos, the complaint type and Submit around the sections given here.
 */
import { openRoute } from '@/shell/navigation';
import { cleanText } from '@/shell/service/cleanText';
import { useFields } from '@/shell/store';
import { Mytextinput } from '@/shell/widgets/Mytextinput';

import { Section } from './Section';
import { ticketForWorkOrder } from './TicketForm/ticket';
import { TicketField } from './TicketForm/TicketField';
import { correctiveRules } from './TicketForm/ticketRules';
import { TicketScreen } from './TicketForm/TicketScreen';
import { useTicketForm } from './TicketForm/useTicketForm';

/**
 * Serves both as the header's back action and as the callback given to the form, so both lead to
 * the work order's details.
 */
const backToDetails = () => openRoute('PPMDetails');

/** Raises a corrective complaint for the asset of the current preventive work order. */
export function Request_PPM_Complaint() {
  // The field holds a list, and its first row is the work order. An empty list gives an empty
  // object, so the ticket is still built, only without prefilled values.
  const [workOrder = {}] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  const form = useTicketForm(ticketForWorkOrder(workOrder), correctiveRules, backToDetails);
  // The client's work order number is only displayed here, as the complaint number in the primary
  // details.
  const { description, clientWorkOrderNo } = form.ticket;

  // The nature may be typed as well as picked; typed text is stored with an empty id. The
  // description is cut off at 250 characters, and it can't be edited while the form is frozen.
  return (
    <TicketScreen form={form} title="Corrective maintenance" complaintNo={clientWorkOrderNo} onBack={backToDetails}>
      <Section title="Complainer Details">
        <TicketField form={form} name="contract" label="Contract *" />
        <TicketField form={form} name="location" label="Location *" />
        <TicketField form={form} name="building" label="Building *" />
        <TicketField form={form} name="floor" label="Floor *" />
        <TicketField form={form} name="spot" label="Spot *" />
        <TicketField form={form} name="serviceType" label="Service Type *" />
      </Section>
      <Section title="Complaint Details">
        <TicketField
          form={form}
          name="nature"
          label="Nature Of Complaint *"
          placeholder="Nature Of Complaint *"
          title="Nature of complaint"
          acceptsText
        />
        <TicketField form={form} name="division" label="Division" placeholder="Select Division *" showsLabel />
        <TicketField form={form} name="priority" label="Priority *" showsLabel />
        <TicketField form={form} name="discipline" label="Discipline" showsLabel />
        <Mytextinput
          title={description === '' ? 'Enter Description' : 'Description'}
          placeholder="Type your description here..."
          value={description}
          onChangeText={(text) => form.change({ description: text })}
          editable={!form.isFrozen}
          maxLength={250}
          cleaning={cleanText}
        />
      </Section>
    </TicketScreen>
  );
}
