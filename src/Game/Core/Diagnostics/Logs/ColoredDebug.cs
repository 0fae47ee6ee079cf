namespace ZelqModule.Utility;

/// <summary>The colours of a console that can show them.</summary>
public enum DebugColor
{
    Cyan = 0,
    Lime = 1,
    Yellow = 2,
    White = 3,
    Orange = 4,
    Purple = 5,
    Red = 6,
}

/// <summary>Writes straight to the engine's console, past the log level. The colour is looked up; this console shows none.</summary>
public static class ColoredDebug
{
    const string EnablePrefixKey = "ColoredDebug_EnablePrefix";
    const string PrefixKey = "ColoredDebug_Prefix";

    /// <summary>Writes <see cref="Prefix"/> as a line of its own before each message.</summary>
    public static bool EnablePrefix
    {
        get => Preferences.GetInt(EnablePrefixKey) == 1;
        set => Preferences.SetInt(EnablePrefixKey, value ? 1 : 0);
    }

    public static string Prefix
    {
        get => Preferences.GetText(PrefixKey, "#####################");
        set => Preferences.SetText(PrefixKey, value);
    }

    public static string GetHtmlColorCode(DebugColor color) => color switch
    {
        DebugColor.Cyan => "00FFFF",
        DebugColor.Lime => "00FF22",
        DebugColor.Yellow => "FFFF00",
        DebugColor.White => "FFFFFF",
        DebugColor.Orange => "FAD656",
        DebugColor.Purple => "C99BFF",
        DebugColor.Red => "D77265",
        _ => throw new ArgumentOutOfRangeException(nameof(color), color, null),
    };

    public static int Log(object? message, DebugColor color) => Log(message, GetHtmlColorCode(color));

    public static int Log(object? message, string htmlColorCode)
    {
        if (EnablePrefix)
            EngineLog.Info(Prefix);
        EngineLog.Info(message?.ToString() ?? "");
        return ZelqConstants.Success;
    }
}
