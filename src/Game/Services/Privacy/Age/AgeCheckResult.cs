namespace ZelqPlatform.AgeSignals;

/// <summary>What the law keeps from a supervised minor.</summary>
[Flags]
public enum Restrictions
{
    None = 0,
    TargetedAds = 1,
    ConsentPopup = 2,
    Chat = 4,
    Purchases = 8,

    /// <summary>Offers made for the player, and draws.</summary>
    DynamicMerchandising = 16,

    /// <summary>The system's question whether he may be tracked.</summary>
    AttPrompt = 32,

    /// <summary>The consent form.</summary>
    UmpPopup = 64,
}

/// <summary>Whether a guardian has approved of a large change of the game.</summary>
public enum SignificantChangeStatus { Ok = 0, Pending = 1, Denied = 2, NotGranted = 3 }

public enum AgeSignalUnknownReason { Unknown = 0, NotEligible = 1, DeclinedSharing = 2, Declared = 3, Other = 4 }

/// <param name="Threshold">Years.</param>
public readonly record struct StoreApiLaw(Restrictions Preset, int Threshold);

public static class RestrictionPresets
{
    public const Restrictions
        Coppa = Restrictions.TargetedAds | Restrictions.UmpPopup,
        Louisiana = Restrictions.ConsentPopup,
        Texas = Restrictions.ConsentPopup | Restrictions.AttPrompt,
        BrazilEca = Restrictions.TargetedAds | Restrictions.Chat | Restrictions.Purchases | Restrictions.DynamicMerchandising
            | Restrictions.AttPrompt;

    /// <summary>By country.</summary>
    public static readonly IReadOnlyDictionary<string, StoreApiLaw> StoreApiRegulations = new Dictionary<string, StoreApiLaw>(
        StringComparer.OrdinalIgnoreCase)
    {
        ["BR"] = new(BrazilEca, 18),
        ["US"] = new(Texas, 18),
    };
}

public readonly record struct AgeCheckResult(
    bool IsMinor, Restrictions Restrictions, SignificantChangeStatus SignificantChange = SignificantChangeStatus.Ok,
    bool IsCompleted = true)
{
    public static AgeCheckResult Adult() => new(false, Restrictions.None);

    /// <summary>For a device that can't be asked.</summary>
    public static AgeCheckResult Fallback() => new(true, Restrictions.TargetedAds, IsCompleted: false);

    public bool IsRestricted(Restrictions r) => (Restrictions & r) != 0;

    public override string ToString() =>
        $"AgeCheckResult(IsCompleted={IsCompleted}, IsMinor={IsMinor}, Restrictions={Restrictions}, SignificantChange={SignificantChange})";
}

public static class RegionHelper
{
    public static string? CurrentLocale() => NativeInterface.GetCurrentLocaleID();

    public static bool IsTarget(IEnumerable<string>? targetCountries) =>
        CurrentLocale() is { Length: > 0 } country && targetCountries?.Contains(country, StringComparer.OrdinalIgnoreCase) == true;
}

/// <summary>The listener of an older form of the check. Nobody calls it any more.</summary>
public interface IAgeSignalsListener
{
    void OnVerified();
    void OnSupervised(int ageLower, int ageUpper, UserStatus userStatus, SignificantChangeStatus significantChange);
    void OnUnknown(AgeSignalUnknownReason reason);
    void OnError(string message);
}

/// <summary>Nothing that the age check calls may throw at its caller.</summary>
[NonTryCatchable]
static class Guarded
{
    internal static bool Run(string warning, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(warning + exception);
            return false;
        }
    }
}
