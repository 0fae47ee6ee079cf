using System.Globalization;

namespace ZelqModule.Network;

// A server that answers "service unavailable" is left alone until the time that it names, or for twenty minutes.
public static partial class WebRequestHelper
{
    const string RETRY_AFTER = "Retry-After";
    const string DATE = "Date";
    const int DEFAULT_RETRY_AFTER_SEC = 1200;

    static readonly string[] httpDates = ["r", "dddd, dd-MMM-yy HH:mm:ss 'GMT'", "ddd MMM d HH:mm:ss yyyy"];
    static readonly Dictionary<string, ServiceUnavailableInfo> serviceUnavailableInfos = [];

    /// <param name="hasRetryAfter">The server itself named the time.</param>
    readonly record struct ServiceUnavailableInfo(DateTime untilUtc, bool hasRetryAfter);

    public static bool IsServiceUnavailable(string? url) => TryGetLivedInfo(url, out _);

    /// <summary>True while any server is left alone.</summary>
    public static bool IsServiceUnavailable() => TryGetLivedSummary(out _);

    /// <summary>The latest of the times that servers have named; null when none has.</summary>
    public static DateTime? GetServiceUnavailableUntilUtc() => TryGetLivedSummary(out var latest) ? latest : null;

    public static DateTime? GetServiceUnavailableUntilUtc(string? url) =>
        TryGetLivedInfo(url, out var info) && info.hasRetryAfter ? info.untilUtc : null;

    internal static void RecordServiceUnavailable(string url, WebRequestError error)
    {
        if (!error.isServiceUnavailable || GetHost(url) is not { Length: > 0 } host)
            return;

        error.TryGetResponseHeader(RETRY_AFTER, out var value);
        var hasRetryAfter = TryParseRetryAfter(value, GetServerNowUtc(error), out var untilUtc);
        if (!hasRetryAfter)
        {
            untilUtc = Time.UtcNow.AddSeconds(DEFAULT_RETRY_AFTER_SEC);
            Debugger.Warning(
                $"WebRequestHelper :: 503 without valid {RETRY_AFTER}({value}). block {DEFAULT_RETRY_AFTER_SEC}s. host:{host}");
        }

        serviceUnavailableInfos[host] = new(untilUtc, hasRetryAfter);
        Debugger.Info($"WebRequestHelper :: service unavailable. host:{host}, untilUtc:{untilUtc:O}, hasRetryAfter:{hasRetryAfter}");
    }

    /// <summary>One entry covers every scheme, port and path of a host.</summary>
    static string? GetHost(string? url) => Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.Host : null;

    static DateTime? GetServerNowUtc(WebRequestError error) =>
        error.TryGetResponseHeader(DATE, out var value) && TryParseHttpDate(value, out var utc) ? utc : null;

    /// <summary>
    /// Only a date counts, not a number of seconds. With the server's own time
    /// beside it, a wrong clock of the device doesn't matter.
    /// </summary>
    static bool TryParseRetryAfter(string? value, DateTime? serverNowUtc, out DateTime untilUtc)
    {
        if (!TryParseHttpDate(value, out untilUtc))
            return false;
        if (serverNowUtc is not { } serverNow)
            return true;

        var delay = untilUtc - serverNow;
        if (delay <= TimeSpan.Zero)
            return false;
        untilUtc = Time.UtcNow + delay;
        return true;
    }

    static bool TryParseHttpDate(string? value, out DateTime utc)
    {
        const DateTimeStyles style = DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal | DateTimeStyles.AllowWhiteSpaces;
        utc = DateTime.MinValue;
        var culture = CultureInfo.InvariantCulture;
        return !double.TryParse(value, culture, out _)
            && (DateTime.TryParseExact(value, httpDates, culture, style, out utc) || DateTime.TryParse(value, culture, style, out utc));
    }

    static bool TryGetLivedInfo(string? url, out ServiceUnavailableInfo info)
    {
        info = default;
        if (GetHost(url) is not { Length: > 0 } host || !serviceUnavailableInfos.TryGetValue(host, out var known))
            return false;
        if (Time.UtcNow >= known.untilUtc)
        {
            serviceUnavailableInfos.Remove(host);
            return false;
        }
        info = known;
        return true;
    }

    static bool TryGetLivedSummary(out DateTime? latestFromServerUtc)
    {
        latestFromServerUtc = null;
        var now = Time.UtcNow;
        foreach (var (host, info) in serviceUnavailableInfos)
            if (now >= info.untilUtc)
                serviceUnavailableInfos.Remove(host);
            else if (info.hasRetryAfter && !(info.untilUtc <= latestFromServerUtc))
                latestFromServerUtc = info.untilUtc;
        return serviceUnavailableInfos.Count > 0;
    }
}
