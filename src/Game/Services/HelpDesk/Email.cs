/*
 * Offers help by opening the player's mail program with a mail already addressed and partly
 * written. ShowHelp and ShowContact open the same general mail; SendAdReport opens one with the
 * stored facts of the ad shown last. Both kinds share the title from CreateMailTitle, which
 * includes the user id if SetCustomMetaData was given one, and MailUrl puts the link together.
 */
namespace ZelqPlatform.HelpDesk;

/// <summary>
/// The numbers are positions in the array reasons, so the two must keep the same order: Reward is 1
/// and gives "NO Reward".
/// </summary>
public enum AdReportReason { Bug = 0, Reward = 1, Inappropriate = 2, Report = 3 }

/// <summary>What is known of the ad that was shown last.</summary>
public readonly record struct AdMetaData(
    string adType, string responseId, string networkAdapterName, string adSourceId, string adSourceName,
    string adAdapterClassName, string adSourceInstanceId, string adSourceInstanceName, string adLatency);

/// <summary>Help by a mail to the support, whose subject says who writes and from where.</summary>
public sealed class Email : IHelpable
{
    const string Rule = "________";

    /// <summary>
    /// Static, so that the static SendAdReport also finds what was set through an instance. Of
    /// these facts the mail uses only the user id.
    /// </summary>
    static readonly Dictionary<string, string> customMetaData = [];
    static readonly string[] reasons = ["BUG", "NO Reward", "Inappropriate", "Report"];

    static string SupportEmail => Configuration.Get("SupportEmail", "");

    public int Initialize()
    {
        ZelqLogger.Log("HelpBase Email Initialize");
        return ZelqConstants.Success;
    }

    public int ShowHelp() => NativeInterface.OpenURL(GetHelpShiftMailUrl());

    public int ShowContact() => ShowHelp();

    public int SetCustomMetaData(string metaKey, string metaValue)
    {
        customMetaData[metaKey] = metaValue;
        return ZelqConstants.Success;
    }

    /// <summary>A mail about the ad that was shown last.</summary>
    public static int SendAdReport(AdReportReason reason) =>
        GetAdReportMailtoUrl(reason) is { } url ? NativeInterface.OpenURL(url) : ZelqConstants.Fail;

    internal static string GetHelpShiftMailUrl() => MailUrl(CreateMailTitle(), $"From my {DeviceInfo.Model}\r\n");

    /// <summary>
    /// The ad's facts stand between two rules, apart from the space left for the player's own
    /// words. A reason beyond the array's end throws.
    /// </summary>
    internal static string? GetAdReportMailtoUrl(AdReportReason reason) => MailUrl(
        $"[AD Report-{reasons[(int)reason]}] | {CreateMailTitle()}",
        $"Please write your information here.\n\n\n\n{Rule}\n"
            + $"Please send the information below without editing it.{DescribeLastAd()}{Rule}");

    /// <summary>
    /// Subject and body must be escaped: a bare "&amp;" would end the field, and line breaks aren't
    /// allowed in a link. The " | " of the title becomes "%20%7C%20".
    /// </summary>
    static string MailUrl(string subject, string body) =>
        $"mailto:{SupportEmail}?subject={EscapeURL(subject)}&body={EscapeURL(body)}";

    /// <summary>A space becomes "%20": mail programs don't read "+" as one.</summary>
    static string EscapeURL(string url) => Uri.EscapeDataString(url);

    /// <summary>
    /// Spaces are taken out of the app's id, so "My Game" in version 1.2 reads "MyGame-1.2".
    /// Without a user id the last part is "none".
    /// </summary>
    static string CreateMailTitle() => string.Join(
        " | ",
        PlatformContext.storeType,
        $"{PlatformContext.AppID.Replace(" ", "")}-{NativeInterface.GetBundleVersion()}",
        $"{DeviceInfo.Platform}, {DeviceInfo.OperatingSystem}",
        Profile.VID,
        customMetaData.GetValueOrDefault(TrovaneHelper.TROVANE_USER_ID_KEY, "none"));

    /// <summary>
    /// Begins and ends with a line break, which keeps the closing rule on a line of its own.
    /// </summary>
    static string DescribeLastAd()
    {
        var ad = GetAdMetaData();
        return $"\nadType: {ad.adType}\nresponse: {ad.responseId}\nnetworkAdapter: {ad.networkAdapterName}"
            + $"\nadSource: {ad.adSourceName}-{ad.adSourceId}\nadAdapterClass: {ad.adAdapterClassName}"
            + $"\nadSourceInstance: {ad.adSourceInstanceId}\nadSourceInstance: {ad.adSourceInstanceName}"
            + $"\nadLatency: {ad.adLatency}\n";
    }

    /// <summary>
    /// The arguments go by position and are all strings, so the compiler wouldn't notice two that
    /// changed places; keep them in the order of AdMetaData.
    /// </summary>
    static AdMetaData GetAdMetaData()
    {
        return new(
            Fact("adType"), Fact("responseId"), Fact("networkAdapterName"), Fact("adSourceId"), Fact("adSourceName"),
            Fact("adAdapterClassName"), Fact("adSourceInstanceId"), Fact("adSourceInstanceName"), Fact("adLatency"));

        // "adType" is read from "promotion.lastViewed.adType"; a fact that wasn't stored reads
        // "none".
        static string Fact(string name) => Preferences.GetText("promotion.lastViewed." + name, "none");
    }
}
