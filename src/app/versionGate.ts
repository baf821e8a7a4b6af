type Version = { version: string; build: string };

const digits = (text: string | undefined) => (text && /^\d+$/.test(text) ? Number(text) : Number.NaN);

/** Major, minor and patch as one number; a version that is not three numbers is none. */
function comparable(version: string): number {
  const [major, minor, patch] = version.split('.').map(digits);
  return (major ?? Number.NaN) * 1_000_000 + (minor ?? Number.NaN) * 1000 + (patch ?? Number.NaN);
}

/** Whether the installed app may still run. What can't be compared may not. */
export function isVersionSupported(installed: Version, oldestSupported: Version): boolean {
  const [own, oldest] = [comparable(installed.version), comparable(oldestSupported.version)];
  return own > oldest || (own === oldest && digits(installed.build) >= digits(oldestSupported.build));
}
