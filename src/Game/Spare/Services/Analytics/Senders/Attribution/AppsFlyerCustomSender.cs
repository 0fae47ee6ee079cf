/*
 * Builds tracking addresses from a caller's parameters and requests them with GET, one kind for
 * impressions and one for clicks. Both senders let Complete fill in the fixed fields and check the
 * keys, then start SendEventLog as a routine. That routine makes the last checks and may end
 * without sending. Success therefore means that the routine was started, not that a request went
 * out.
 */
namespace ZelqPlatform.AnalyticsAppsflyer;

/// <summary>Tells the attribution service that an ad for another of the maker's games was seen or clicked.</summary>
public static class AppsFlyerCustomSender
{
    const string pubid = "quennick", cost_model = "CPI", cost_currency = "USD";

    /// <summary>
    /// Complete supplies pid, af_cost_model and af_cost_currency, so a caller of the two senders
    /// has to bring the other five.
    /// </summary>
    static readonly string[] keys = ["appid", "af_siteid", "af_ad", "pid", "af_cost_model", "af_cost_currency", "af_cost_value", "c"];

    /// <summary>Settings; nothing is sent while they are empty.</summary>
    static string clickURL => Configuration.Get("CrossPromotionClickUrl", "");

    static string impressionURL => Configuration.Get("CrossPromotionImpressionUrl", "");

    public static bool ValidateParameters(Dictionary<string, string> param)
    {
        // With no key missing, FirstOrDefault gives null and the parameters pass. Only the
        // presence of a key is checked, so an empty value passes too.
        if (keys.FirstOrDefault(key => !param.ContainsKey(key)) is not { } missing)
            return true;
        ZelqLogger.Log($"AppsFlyerCustomSender.ValidateParameters::paramters are invalid!!! ({missing})");
        return false;
    }

    public static int SendCPImpressionEvent(Dictionary<string, string> ps)
    {
        if (!Complete(ps))
        {
            ZelqLogger.Log("AppsFlyerCustomSender.SendCPImpressionEvent::paramters are invalid!!!");
            return ZelqConstants.Fail;
        }
        var idName = IsNumbered(ps) ? "advertising_id" : "idfa";
        ZelqLogger.Log(
            $"AppsFlyerCustomSender.SendCPImpressionEvent::send to appsflyer. {AppPart(ps)} {idName} : {Profile.VID}{Summary(ps, " : ")}");
        TaskManager.StartRoutine(SendEventLog(impressionURL, $"{AppPart(ps)}?&{idName}={Escape(Profile.VID)}{Query(ps)}"));
        return ZelqConstants.Success;
    }

    public static int SendCPClickEvent(Dictionary<string, string> ps)
    {
        if (!Complete(ps))
        {
            ZelqLogger.Log("AppsFlyerCustomSender.SendCPClickEvent::parameters are invalid!!!");
            return ZelqConstants.Fail;
        }
        ZelqLogger.Log($"AppsFlyerCustomSender.SendCPClickEvent::send to appsflyer. {AppPart(ps)}{Summary(ps, ":")}");
        TaskManager.StartRoutine(SendEventLog(clickURL, $"{AppPart(ps)}?{Query(ps)}"));
        return ZelqConstants.Success;
    }

    static IEnumerator SendEventLog(string URL, string param)
    {
        if (URL is "" || !Reachability.IsOnline)
            yield break;
        // Where consent is needed, the routine ends here before any request exists, as the address
        // can carry the player's identifier.
        if (Platform.IsNeedTargetingAdsAgree() && !Platform.IsTOSAgreed)
        {
            ZelqLogger.Log("AppsFlyerCustomSender.SendEventLog:: GDPR not agreed");
            yield break;
        }
        using var request = new WebRequest("GET", URL + param);
        request.Send().Forget();
        while (!request.IsDone)
            yield return null;
        ZelqLogger.Log($"AppsFlyerCustomSender.SendLog result : {request.Error}");
    }

    static bool Complete(Dictionary<string, string> ps)
    {
        // Writes into the caller's own dictionary and replaces what it held under these three
        // keys. This has to come before the validation, which requires them.
        ps["pid"] = pubid;
        ps["af_cost_model"] = cost_model;
        ps["af_cost_currency"] = cost_currency;
        return ValidateParameters(ps);
    }

    static bool IsNumbered(Dictionary<string, string> ps) => ps["appid"].Any(char.IsAsciiDigit);

    /// <summary>
    /// An appid of "12345" becomes "id12345", while "com.sample.game" stays as it is.
    /// </summary>
    static string AppPart(Dictionary<string, string> ps) => (IsNumbered(ps) ? "id" : "") + Escape(ps["appid"]);

    /// <summary>
    /// Each pair brings its own leading "&amp;", so the text can follow either "?" or another pair.
    /// A value "summer sale" under "c" gives "&amp;c=summer+sale". The appid is left out because it
    /// already stands before the "?".
    /// </summary>
    static string Query(Dictionary<string, string> ps) =>
        string.Concat(Entries(ps).Select(entry => $"&{Escape(entry.Key)}={Escape(entry.Value)}"));

    static string Summary(Dictionary<string, string> ps, string sign) =>
        string.Concat(Entries(ps).Select(entry => $" {entry.Key}{sign}{entry.Value}"));

    static IEnumerable<KeyValuePair<string, string>> Entries(Dictionary<string, string> ps) => ps.Where(entry => entry.Key != "appid");

    static string Escape(string text) => System.Net.WebUtility.UrlEncode(text);
}
