/*
 * Lets the user begin a ticket in one of two ways. Choosing a contract stores its id and enables
 * Scan, whose screen validates the asset against that contract. General Complaints needs no
 * contract and goes straight to the form. The cards below the choice are independent of both ways.
 */
import { useState } from 'react';

import { hideToast, showToast } from '@/shell/dialogs';
import { LookupField } from '@/shell/lookups/LookupField';
import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, useWatch } from '@/shell/store';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Screen } from '@/shell/widgets/Screen';

import { loadContracts, type ContractRow } from './requests';
import { Section } from './Section';
import { UnroutedTicketCards } from './UnroutedTicketCards';
import { UnsentPhotosCard } from './UnsentPhotosCard';

/** Starts a ticket: for a scanned asset of a contract, or a general one. */
export function Selectcomplaint() {
  // Keeps the whole row, since the field needs the name to show and the id to mark the choice.
  const [contract, setContract] = useState<ContractRow>();
  useWatch([], () => showToast(CommonMessages.SelectContract));

  const chooseContract = (row: ContractRow) => {
    setContract(row);
    // `Complaintscan` reads this id from the store. Scan stays disabled until a contract is chosen
    // on this screen, so an id left from an earlier visit isn't used unnoticed.
    cdispatch({ type: 'ContractIDPK', payload: row.ContractIDPK });
  };

  const Scanpage = () => openRoute('Complaintscan');

  const Skippage = () => {
    // The toast asks for a contract, which a general ticket doesn't need.
    hideToast();
    // Emptied before the form opens; otherwise the asset of an earlier scan would turn this into
    // an asset ticket.
    cdispatch({ type: 'complaintassetdata', payload: [] });
    openRoute('Requestcomplaint');
  };

  // The header's back action goes to home, while the back key goes through `goBack`.
  return (
    <Screen title="Register Ticket" onBack={() => openRoute('home')} onBackKey={goBack}>
      <Section title="Asset Related Ticket">
        <LookupField
          label=""
          placeholder="Select Contract"
          value={contract?.ContractName}
          title="Contract"
          ask={(_page, search) => loadContracts(search)}
          idColumn="ContractIDPK"
          nameColumn="ContractName"
          chosen={contract?.ContractIDPK}
          onChoose={chooseContract}
          search="service"
          searchPlaceholder="Search..."
          keepsRows
        />
        <AppText color="quiet">Select the contract and scan barcode for asset related complaints.</AppText>
        <ButtonRow>
          <Button title="Scan" icon={{ name: 'qrcode-scan' }} disabled={!contract} onPress={Scanpage} />
          <Button title="General Complaints" kind="second" onPress={Skippage} />
        </ButtonRow>
      </Section>
      <UnroutedTicketCards />
      <UnsentPhotosCard />
    </Screen>
  );
}
