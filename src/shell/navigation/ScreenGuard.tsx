/*
 * Catches an error thrown while its children render and puts an error page in their place. React
 * sets the one flag through the static method, and the page's retry button resets it, which
 * renders the children afresh. If they throw again, the error page returns.
 */
import { Component, type ReactNode } from 'react';

import { space } from '../theme/look';
import { ActionBar } from '../widgets/ActionBar';
import { AppText } from '../widgets/AppText';
import { Button } from '../widgets/Button';
import { Card } from '../widgets/Card';
import { Screen } from '../widgets/Screen';
import { goBack } from './index';

type Props = { children: ReactNode };

/** An error boundary: a screen that fails to render shows a message and a way back instead of crashing the app. */
export class ScreenGuard extends Component<Props, { failed: boolean }> {
  state = { failed: false };

  /**
   * React merges the returned object into the state and renders again.
   */
  static getDerivedStateFromError = () => ({ failed: true });

  render() {
    return this.state.failed ? <Failed onTryAgain={() => this.setState({ failed: false })} /> : this.props.children;
  }
}

/**
 * On the bottom screen `goBack` does nothing, so there only the retry helps.
 */
const Failed = ({ onTryAgain }: { onTryAgain(): void }) => (
  <Screen
    title="Error"
    footer={
      <ActionBar>
        <Button title="Back" kind="neutral" onPress={goBack} />
        <Button title="Try again" onPress={onTryAgain} />
      </ActionBar>
    }
  >
    <Card>
      <AppText kind="input" role="alert" style={{ padding: space.part }}>
        This page cannot be shown. What you entered on other pages is still there.
      </AppText>
    </Card>
  </Screen>
);
