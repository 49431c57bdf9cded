import Alert from '@mui/material/Alert';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import InputAdornment from '@mui/material/InputAdornment';
import Link from '@mui/material/Link';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';
import Typography from '@mui/material/Typography';
import { SignInError } from '@velmora/session';
import { Eye, EyeOff } from 'lucide-react';
import { type SubmitEvent, useEffect, useRef, useState } from 'react';

import { Text, useText } from '../texts/index.ts';

export interface LoginFormProps {
  /** Address of the user whose session has ended; empty when nobody was signed in. */
  knownEmail: string;
  /** An account to try the application with, which one only has to confirm. */
  sample?: { email: string; password: string };
  /** Where a forgotten password is reset. */
  resetAddress: string;
  /** Fails with a `SignInError`. */
  onSignIn: (email: string, password: string) => Promise<void>;
}

type Field = 'email' | 'password';

export function LoginForm({ knownEmail, sample, resetAddress, onSignIn }: LoginFormProps) {
  const say = useText();
  const emailField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);
  const submitButton = useRef<HTMLButtonElement>(null);
  const [missing, setMissing] = useState<Field>();
  const [failure, setFailure] = useState<SignInError['reason']>();
  const [isBusy, setBusy] = useState(false);
  const [isPasswordShown, setPasswordShown] = useState(false);

  const isSample = sample !== undefined && (!knownEmail || knownEmail === sample.email);

  useEffect(() => {
    const start = (isSample && submitButton) || (knownEmail && passwordField) || emailField;
    start.current?.focus();
  }, [isSample, knownEmail]);

  const submit = async (event: SubmitEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isBusy) return;
    const email = emailField.current?.value.trim() ?? '';
    const password = passwordField.current?.value ?? '';
    const firstMissing = (!email && 'email') || (!password && 'password') || undefined;
    setMissing(firstMissing);
    setFailure(undefined);
    if (firstMissing) {
      (firstMissing === 'email' ? emailField : passwordField).current?.focus();
      return;
    }
    setBusy(true);
    try {
      await onSignIn(email, password);
    } catch (error) {
      const reason = error instanceof SignInError ? error.reason : 'service';
      setFailure(reason);
      if (reason === 'credentials') passwordField.current?.select();
    } finally {
      setBusy(false);
    }
  };

  return (
    <Stack component="form" noValidate onSubmit={(event) => void submit(event)} spacing={2.5}>
      {/* News finds room above the fields, which stay where they are. */}
      <Stack spacing={2.5} sx={{ minHeight: '30vh', justifyContent: 'flex-end' }}>
        <Typography variant="h1">
          <Text id="login.title" />
        </Typography>
        <div role="alert">
          {failure && (
            <Alert severity="error" role="none">
              <Text id={`login.${failure}`} />
            </Alert>
          )}
          {!failure && knownEmail && (
            <Alert severity="info" role="none">
              <Text id="login.ended" />
            </Alert>
          )}
        </div>
      </Stack>
      <TextField
        label={say('login.email')}
        type="email"
        autoComplete="username"
        defaultValue={isSample ? sample.email : knownEmail}
        inputRef={emailField}
        error={missing === 'email'}
        helperText={missing === 'email' && say('login.emailMissing')}
      />
      <TextField
        label={say('login.password')}
        type={isPasswordShown ? 'text' : 'password'}
        autoComplete="current-password"
        defaultValue={isSample ? sample.password : ''}
        inputRef={passwordField}
        error={missing === 'password'}
        helperText={missing === 'password' && say('login.passwordMissing')}
        slotProps={{
          input: {
            endAdornment: (
              <InputAdornment position="end">
                <IconButton
                  edge="end"
                  aria-label={say('login.showPassword')}
                  aria-pressed={isPasswordShown}
                  onClick={() => setPasswordShown(!isPasswordShown)}
                >
                  {isPasswordShown ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
                </IconButton>
              </InputAdornment>
            ),
          },
        }}
      />
      <Button ref={submitButton} type="submit" variant="contained" size="large" aria-disabled={isBusy}>
        <Text id={isBusy ? 'login.busy' : 'login.submit'} />
      </Button>
      <Link href={resetAddress} target="_blank" rel="noopener" variant="body2" sx={{ alignSelf: 'center' }}>
        <Text id="login.forgot" />
      </Link>
    </Stack>
  );
}
