namespace Orbolo.Device.Consent;

public interface IAgeSignalsCallBack
{
    void onVerified();
    void onSupervised(int ageLower, int ageUpper, string? userStatus, string? id, string? mostRecentApprovalDate);
    void onUnknown(string? reason);
    void onError(string? errorMessage);
}

/// <summary>What the store knows of the player's age, called by name. On a desktop that is nothing.</summary>
public sealed class AgeSignals
{
    public AgeSignals(Android.Activity activity)
    {
        if (IsMissing)
            throw new TypeLoadException("This device has no age signals.");
    }

    public static StandIn StandIn { get; } = new();

    public static bool IsMissing { get; set; }

    /// <summary>A status such as "SUPERVISED" makes the player a supervised minor.</summary>
    public static string? Supervision { get; set; }

    public void checkAgeSignalsAndroid(IAgeSignalsCallBack callback) => Check(nameof(checkAgeSignalsAndroid), callback);

    public void checkAgeSignalsAmazon(IAgeSignalsCallBack callback, string path, string authority) =>
        Check(nameof(checkAgeSignalsAmazon), callback);

    static void Check(string call, IAgeSignalsCallBack callback)
    {
        StandIn.Record(call);
        StandIn.Answer(() =>
        {
            if (StandIn.Fails)
                callback.onError("The service failed.");
            else if (Supervision is { } status)
                callback.onSupervised(13, 15, status, "minor", "");
            else
                callback.onUnknown("UNKNOWN");
        });
    }
}
