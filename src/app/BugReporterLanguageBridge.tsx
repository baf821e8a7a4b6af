import { useEffect } from 'react';
import { updateLanguage } from '@/services/crashReporting';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';

/** Keeps the crash reporter's own dialogs in the app's language. */
export function BugReporterLanguageBridge() {
  const language = useAppSelector(getCurrentLanguage);
  useEffect(() => updateLanguage(language), [language]);
  return null;
}
