namespace Orbolo;

/// <summary>Where the device says that it is.</summary>
public static class RegionChecker
{
    static bool? isKR;

    /// <summary>Found out once in a run.</summary>
    public static bool IsKR() => isKR ??= AskForKR();

    static bool AskForKR()
    {
        var localeId = NativeInterface.GetCurrentLocaleID();
        ZelqLogger.Log("Current localeId is : " + localeId);
        return localeId?.Contains("KR", StringComparison.OrdinalIgnoreCase) == true;
    }
}
