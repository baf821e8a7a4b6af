import { getSandboxHost } from '@/config/settings';

/**
 * Where the development stand-ins of outside services write what they were told: the sandbox shows it
 * and tests read it. Without a sandbox, as in a release, nothing is sent.
 */
export function logToSandbox(service: string, operation: string, details?: unknown): void {
  const host = getSandboxHost();
  if (!host) return;
  const entry = { method: 'POST', headers: { 'Content-Type': 'application/json' } };
  fetch(`${host}/log/${service}`, { ...entry, body: JSON.stringify({ operation, details }) }).catch(() => {});
}
