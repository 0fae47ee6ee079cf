namespace ZelqPlatform.Core;

/// <summary>The settings of a build: who it is for, and the keys of outside services.</summary>
public sealed class ConfigurationTable
{
    public string appname = "";
    public string flurrykey = "";
    public string helpshift_apikey = "";
    public string admob_appid = "";
    public string auto_campaign_mgr = "";
    public string team = "";
    public string kochava_appid = "";

    /// <summary>The game's id in the stores that number their programs.</summary>
    public string storekey = "";

    /// <summary>Who publishes this build.</summary>
    public string pubid = "";

    public string helpshift_domain = "";
    public string googleplaygames_key = "";
    public string facebook_secret = "";
    public string fabrickey = "";
    public string bundle = "";
    public PlatformContext.StoreType storeType;
    public string facebook_appid = "";
    public string facebook_clienttoken = "";
    public string helpshift_appid = "";
    public string appsflyer_appid = "";
    public string backtrace_address = "";
    public string vungle_appid = "";

    /// <summary>The same as <see cref="appsflyer_appid"/> unless it is given.</summary>
    public string appsflyer_sdk_token = "";
}
