using WebUtility = System.Net.WebUtility;

namespace ZelqPlatform.DeepLink;

/// <summary>The link that opened the game. It is read when somebody first asks, and kept for the run.</summary>
public static class DeepLinkReceiver
{
    public delegate void OnDeepLink(string host, IReadOnlyDictionary<string, string> queryParams);

    static string? host;
    static IReadOnlyDictionary<string, string>? urlParamDict;

    public static string? Host
    {
        get
        {
            if (host is null)
                SetHostAndUrlParamDict();
            return host;
        }
    }

    public static IReadOnlyDictionary<string, string>? UrlParamDict
    {
        get
        {
            if (urlParamDict is null)
                SetHostAndUrlParamDict();
            return urlParamDict;
        }
    }

    /// <summary>False when no link opened the game, or it can't be read.</summary>
    public static bool CallIfActivated(OnDeepLink? onDeepLink)
    {
        if (Host is not { } linkHost || UrlParamDict is not { } queryParams)
            return false;
        ZelqLogger.Log("DeepLinkReceiver.OnDeepLinkActivated passed");
        onDeepLink?.Invoke(linkHost, queryParams);
        return true;
    }

    internal static int SetHostAndUrlParamDict()
    {
        var url = GameLoop.Link;
        if (string.IsNullOrEmpty(url) || !url.StartsWith(DeepLinkConstant.CurrentAppUrl.Replace("://", ""), StringComparison.Ordinal))
            return ZelqConstants.Fail;
        var link = new Uri(url, UriKind.Absolute);
        host = link.Host;
        urlParamDict = ParseQuery(link.Query);
        return ZelqConstants.Success;
    }

    /// <summary>Names that differ only in case are one, spelt as at first; its values are joined with commas.</summary>
    /// <exception cref="FormatException">A piece has no name.</exception>
    [NonTryCatchable]
    static Dictionary<string, string> ParseQuery(string query)
    {
        if (query is "" or "?")
            return [];
        return WebUtility.HtmlDecode(query[1..]).Split('&')
            .Select(static piece => piece.Split('=', 2) is [var name, var value]
                ? (Name: WebUtility.UrlDecode(name), Value: WebUtility.UrlDecode(value))
                : throw new FormatException("A parameter of the link has no name."))
            .GroupBy(static pair => pair.Name, static pair => pair.Value, StringComparer.OrdinalIgnoreCase)
            .ToDictionary(static values => values.Key, static values => string.Join(',', values));
    }
}
