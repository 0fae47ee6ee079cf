/*
 * Keeps the player's flag word, one int whose single bits are switches and whose bits 8 to 11 hold
 * the ad frequency, and answers questions about it through masks. SetUserLv replaces the word: it
 * puts the word in memory and in the preferences, passes the local log switch on to both loggers
 * and raises OnCompleteSetUserLv. Init sends the stored word through the same method at start-up;
 * until then the default applies.
 */
namespace ZelqPlatform.Core;

/// <summary>What is known of this installation and this player.</summary>
public static partial class Profile
{
    // The bits of the flag word. The server sets them for single players.
    public const int SUPERUSER = 1 << 30;
    public const int LOG_LOCAL = 1 << 29;
    public const int LOG_REMOTE = 1 << 28;
    public const int ENABLE_CHEAT = 1 << 27;
    public const int AD_TEST = 1 << 26;
    public const int DUMMY_AD = 1 << 24;
    public const int ECHO_INPUT = 1 << 23;
    public const int BIG_MOUTH = 1 << 22;
    public const int IAP_WHALE = 1 << 14;

    /// <summary>Four bits for how often ads show, in quarters.</summary>
    public const int AD_FREQ = 0xF00;
    /// <summary>
    /// The F_ values are counts of quarters before the shift into AD_FREQ, so F_THREE, 12, reads
    /// back as 12 / 4 = 3.
    /// </summary>
    public const int F_QUARTER = 1;
    public const int F_HALF = 2;
    public const int F_ONE = 4;
    public const int F_TWO = 8;
    public const int F_THREE = 12;

    /// <summary>
    /// 4 &lt;&lt; 8 is 1024: frequency 1 and every switch off.
    /// </summary>
    public const int DEFAULT_USER_LV = F_ONE << 8;

    const string UserLvKey = "Profile.userLv";

    static int userLv = DEFAULT_USER_LV;

    public delegate void OnCompleteSetUserLvEvent();

    public static event OnCompleteSetUserLvEvent? OnCompleteSetUserLv;

    public static int UserLv => userLv;

    public static bool IsSuperUser => Has(SUPERUSER);
    public static bool IsLogLocal => Has(LOG_LOCAL);
    public static bool IsLogRemote => Has(LOG_REMOTE);
    public static bool IsAdTest => Has(AD_TEST);
    public static bool IsDummyAD => Has(DUMMY_AD);
    public static bool IsEchoInput => Has(ECHO_INPUT);
    public static bool IsBigMouth => Has(BIG_MOUTH);
    public static bool IsIapWhale => Has(IAP_WHALE);

    /// <summary>In the developer's build, whatever the word says.</summary>
    public static bool IsEnableCheat => GameLoop.IsDeveloperBuild;

    /// <summary>Never: the word can come from outside, and simulated purchases are free.</summary>
    public static bool IsDummyIAP => false;

    /// <summary>
    /// Masks first, then shifts: a word of 0x800 gives 8, hence 2. Clear bits give 0.
    /// </summary>
    public static float AdFrequency => GetFloat4Bit((userLv & AD_FREQ) >> 8);

    static bool Has(int flag) => (userLv & flag) != 0;

    static float GetFloat4Bit(int iv) => iv / 4f;

    public static int SetUserLv(int lv)
    {
        // Zero counts as out of range too, and so does a word with bit 31 set, because that makes
        // the int negative.
        if (lv < 1)
        {
            ZelqLogger.LogWarning($"Profile.SetUserLv out of range set to default : {lv}");
            lv = DEFAULT_USER_LV;
        }

        // The word has to be in place before the lines below, since IsLogLocal and ToString read
        // it. The event comes last, so its handlers find the new word and the log switches already
        // in force.
        userLv = lv;
        // Written without Preferences.Save, so making it durable is left to a later save.
        Preferences.SetInt(UserLvKey, lv);
        Debugger.EnableLocalLog = IsLogLocal;
        ZelqLogger.EnableLocalLog = IsLogLocal;
        ZelqLogger.Log($"Profile.SetUserLv: {lv}  {ToString()}");
        OnCompleteSetUserLv?.Invoke();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Hides object.ToString, as a static class has no instance to print. The invariant culture
    /// keeps the decimal point in FQ the same on every device.
    /// </summary>
    public new static string ToString() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"SU({IsSuperUser}) LL({IsLogLocal}) LR({IsLogRemote}) EC({IsEnableCheat}) AT({IsAdTest}) "
            + $"DA({IsDummyAD}) EI({IsEchoInput}) IW({IsIapWhale}) FQ({AdFrequency})");
}
