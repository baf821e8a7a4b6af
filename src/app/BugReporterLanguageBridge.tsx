import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { updateLanguage } from '@/services/crashReporting';
import { getCurrentLanguage } from '@/store/app/selectors';

/** Keeps the crash reporter's own dialogs in the app's language. */
export function BugReporterLanguageBridge() {
  const language = useSelector(getCurrentLanguage);
  useEffect(() => updateLanguage(language), [language]);
  return null;
}
