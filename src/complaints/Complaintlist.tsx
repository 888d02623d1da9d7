import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';

/** Placeholder for a ticket list: nothing opens it, and its button has no action. Tickets start at `Selectcomplaint`. */
export function Complaintlist() {
  return (
    <Screen title="Register Ticket">
      <Card>
        <Button title=" Register a New Ticket " onPress={() => {}} />
      </Card>
    </Screen>
  );
}
