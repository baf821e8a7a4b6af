type Version = { version: string; build: string };

const digits = (text: string | undefined) => (text && /^\s*\d+\s*$/.test(text) ? Number(text) : Number.NaN);

/** Major, minor and patch as one number; a version that is not three numbers is none. */
function comparable(version: string): number {
  const [major, minor, patch] = version.split('.').map(digits);
  return (major ?? Number.NaN) * 1_000_000 + (minor ?? Number.NaN) * 1000 + (patch ?? Number.NaN);
}

/** Part by part, since an iPhone's build may be "1.0.3". */
function isBuildSupported(installed: string, oldest: string): boolean {
  const [ours, theirs] = [installed.split('.').map(digits), oldest.split('.').map(digits)];
  for (let index = 0; index < Math.max(ours.length, theirs.length); index++) {
    const [our, their] = [ours[index] ?? 0, theirs[index] ?? 0];
    if (our !== their) return our > their;
  }
  return true;
}

/** Whether the installed app may still run. It is as old as itself; what else can't be compared may not. */
export function isVersionSupported(installed: Version, oldestSupported: Version): boolean {
  const [own, oldest] = [comparable(installed.version), comparable(oldestSupported.version)];
  if (installed.version !== oldestSupported.version && own !== oldest) return own > oldest;
  return (
    installed.build === oldestSupported.build || isBuildSupported(installed.build, oldestSupported.build)
  );
}
