/*
 * Identifies the installation: VID is kept in Preferences, the prefix lives in memory, and the
 * version is fixed.
 */
namespace ZelqPlatform.Core;

public static class Profile
{
    public static string VID
    {
        get
        {
            // The first read stores a new GUID; later reads return the same text, even after a
            // restart, while the key exists.
            if (!Preferences.Has("Profile.VID"))
                Preferences.SetText("Profile.VID", Guid.NewGuid().ToString());
            return Preferences.GetText("Profile.VID");
        }
    }

    public static string InstallTimeStr => "";
    public static string InstallVersion => CurrentVersion;
    public static string InstallPrefix => Prefix;
    public static string CurrentVersion => "1.0.0";
    public static string Prefix { get; private set; } = "";
    public static bool IsEnableCheat => false;

    public static int SetPrefix(string prefix)
    {
        Prefix = prefix;
        return ZelqConstants.Success;
    }
}
