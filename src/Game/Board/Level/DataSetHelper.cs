namespace Orbolo;

/// <summary>Which set of levels the player has.</summary>
public static class DataSetHelper
{
    /// <summary>The main set, which also serves for what another one lacks.</summary>
    public const string MasterSet = "MASTER";

    /// <summary>The set whose boards are coloured in runs.</summary>
    public const string ExpandSet = "EXPAND";

    public static bool IsMasterSet => PlayerInfo.Prefix == MasterSet;
    public static bool IsAimSet => PlayerInfo.Prefix == "AIM";
    public static bool IsBSet => PlayerInfo.Prefix == "B";
    public static bool IsCSet => PlayerInfo.Prefix == "C";

    public static ZelqResult SetPrefix(string prefix)
    {
        ZelqLogger.Log("DataSetHelper.SetPrefix");
        PlayerInfo.Prefix = prefix;
        Profile.SetPrefix("." + prefix);
        return ZelqResult.Success;
    }

    /// <summary>For developers: the choice stays after a restart.</summary>
    public static ZelqResult SetPrefixByCheat(string prefix)
    {
        DataSetManager.ManualPostfix = prefix;
        return SetPrefix(prefix);
    }

    public static string GetBinaryFileName() => GetBinaryFileName(PlayerInfo.Prefix);

    public static string GetBinaryFileName(string dataSetName) => $"Data.Root.{dataSetName}.bin.bytes";
}
