namespace ZelqPlatform.HelpDesk;

/// <summary>Where the player gets help. The facts that were set travel with his request.</summary>
public interface IHelpable
{
    int Initialize();
    int ShowHelp();
    int ShowContact();
    int SetCustomMetaData(string metaKey, string metaValue);
}

/// <summary>The help desk, or a mail where that can't run. Before the first scene there is neither, and calls are dropped.</summary>
public static class Help
{
    const int LowestSystemForHelpDesk = 7;

    static IHelpable? instance;

    public static int ShowHelp()
    {
        SetCustomMetaData("purchase_count", $"{Platform.TotalPurchaseCount}");
        SetCustomMetaData("purchase_amount", $"{Platform.TotalPurchaseAmount}");
        AnalyticsHelper.LogEvent("helpshift_click");
        instance?.ShowHelp();
        return ZelqConstants.Success;
    }

    public static int ShowContact() => instance?.ShowContact() ?? ZelqConstants.Success;

    public static int SetCustomMetaData(string metaKey, string metaValue) =>
        instance?.SetCustomMetaData(metaKey, metaValue) ?? ZelqConstants.Success;

    /// <summary>The first number in a system's description.</summary>
    internal static int? GetAndroidMainVersion(string system) =>
        int.TryParse(
            string.Concat(system.SkipWhile(static letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit)), out var version)
            ? version
            : null;

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void BeforeSceneLoad()
    {
        if (ApplicationUtil.IsAmazonStore)
        {
            ZelqLogger.Log("ModuleName: Help-basemethod: BeforeSceneLoadUsing Email - Amazon Store");
            instance = new Email();
            return;
        }
        var version = GetAndroidMainVersion(DeviceInfo.OperatingSystem);
        ZelqLogger.Log($"osVersion is {version}");
        instance = version >= LowestSystemForHelpDesk ? new HelpShiftManager() : new Email();
        instance.Initialize();
    }
}
