namespace Orbolo.Leaderboard;

/// <summary>The measures that all rank lists share.</summary>
public static class ListLayout
{
    public const float ItemWidth = 665;

    static LeaderboardListLayoutData? data;

    public static LeaderboardListLayoutData Data => data ??= Load();

    public static float CellGapY => Data.CellGapY;

    public static float ItemHeight => Data.ItemHeight;

    public static float DivideLineHeight => Data.DivideLineHeight;

    static LeaderboardListLayoutData Load()
    {
        if (Json.Fields.TryRead<LeaderboardListLayoutData>(DataFile.Load(LeaderboardListLayoutData.ResourceName), out var table)
            && table != null)
            return table;
        DebugWrapper.LogError("ListLayout :: LeaderboardListLayoutData not found in Resources, using default values");
        return new();
    }
}

/// <summary>The table of that name.</summary>
public sealed class LeaderboardListLayoutData
{
    public const string ResourceName = "LeaderboardListLayoutData";

    [Stored] float cellGapY = 8;
    [Stored] float itemHeight = 101;
    [Stored] float divideLineHeight = 50;

    public float CellGapY => cellGapY;

    public float ItemHeight => itemHeight;

    /// <summary>Of a row between two blocks of a list.</summary>
    public float DivideLineHeight => divideLineHeight;
}

/// <summary>The colours of names in the player's own row, and in all others.</summary>
public static class ItemNameColor
{
    public static readonly Tint OtherNameColor = Tint.Bytes(52, 30, 16);
    public static readonly Tint MyNameColor = Tint.Bytes(4, 80, 0);
    public static readonly Tint OtherTeamColor = Tint.Bytes(82, 74, 74);
    public static readonly Tint MyTeamColor = Tint.Bytes(41, 116, 0);
}
