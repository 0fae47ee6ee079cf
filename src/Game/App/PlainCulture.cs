using System.Globalization;

namespace Orbolo;

/// <summary>
/// Saved keys, dates and requests read the same on every machine: under some cultures the year is another, "I" is not "i",
/// or 1.5 is 15. What needs the system's culture asks <see cref="DeviceInfo"/>.
/// </summary>
static class PlainCulture
{
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Use()
    {
        _ = DeviceInfo.Culture; // it notes the system's first
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
    }
}
