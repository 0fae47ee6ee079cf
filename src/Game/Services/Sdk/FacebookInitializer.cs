/*
 * Starts the social network's client on request and, apart from that, sends its limited-data-use
 * option once from a startup task. The task doesn't start the client itself: it waits until FB
 * reports that it is initialized, which Initialize brings about. A flag in the preferences then
 * lets later launches return early. AdSettings passes options of the same kind to the ads library
 * through its Java class.
 */
using Orbolo.Device.SignIn;

namespace ZelqPlatform.FacebookSDK;

/// <summary>Starts the social network's client, and once for each installation limits what it may do with the player's data.</summary>
public static class FacebookInitializer
{
    const string FacebookLduFlagEnabledKey = "ZelqPlatform_FacebookLduFlagEnabled";

    public static int Initialize()
    {
        // ActivateApp needs a started client, so on the first call it runs as the callback of
        // Init, and Success is returned without waiting for it.
        if (FB.IsInitialized)
            FB.ActivateApp();
        else
            FB.Init(FB.ActivateApp);
        return ZelqConstants.Success;
    }

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad() => LimitDataUse().Forget();

    static async Task LimitDataUse()
    {
        if (Preferences.Has(FacebookLduFlagEnabledKey))
        {
            EngineLog.Info("FacebookSDK LDU already enabled");
            return;
        }
        if (!FB.IsInitialized)
            EngineLog.Info("FacebookSDK ready for FB.Init");
        await Patience.Whenever(static () => FB.IsInitialized);
        FB.Mobile.SetDataProcessingOptions(["LDU"], country: 0, state: 0);
        // Written after the option is set, so a game closed during the wait tries again at its
        // next launch.
        Preferences.SetInt(FacebookLduFlagEnabledKey, 1);
        EngineLog.Info("FacebookSDK LDU enabled");
    }
}

/// <summary>The same limits for the network's ads.</summary>
public static class AdSettings
{
    public static int SetDataProcessingOptions(string[] dataProcessingOptions) => Pass([dataProcessingOptions]);

    public static int SetDataProcessingOptions(string[] dataProcessingOptions, int country, int state) =>
        Pass([dataProcessingOptions, country, state]);

    static int Pass(object[] arguments)
    {
        NativeObject.Class("com.facebook.ads.AdSettings").Call("setDataProcessingOptions", arguments);
        return ZelqConstants.Success;
    }
}
