namespace ZelqPlatform.DeepLink;

/// <summary>The scheme of links that open a game: "orbolo-deeplink://".</summary>
public static class DeepLinkConstant
{
    static string? currentAppUrl;

    /// <summary>The last part of the application's identifier; known once <see cref="CurrentAppUrl"/> was read.</summary>
    public static string RepoId { get; private set; } = "";

    public static string CurrentAppUrl => currentAppUrl ??= GetAppUrl(RepoId = AppInfo.Identifier.Split('.')[^1]);

    public static string GetAppUrl(string appname) => appname + "-deeplink://";
}

/// <summary>Opens another game of the family.</summary>
public static class DeepLinkCaller
{
    public static int OpenApp(string appname, IReadOnlyDictionary<string, string> args)
    {
        var query = string.Join('&', args.Select(static pair => pair.Key + "=" + System.Net.WebUtility.UrlEncode(pair.Value)));
        var url = DeepLinkConstant.GetAppUrl(appname) + (query.Length == 0 ? "" : "?" + query);
        ZelqLogger.Log("DeepLinkCaller.OpenApp " + url);
        NativeInterface.OpenURL(url);
        return ZelqConstants.Success;
    }
}
