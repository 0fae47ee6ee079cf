/*
 * Holds the fixed layouts of the Gem Dig boards and looks up a case's board, rewards and chest.
 * Case numbers start at 1 and the arrays at 0, so the lookups subtract one, and a number out of
 * range throws. Layouts are fixed in code, while rewards are read from GemDigConfig.Current on
 * each call and so follow the live settings.
 */
namespace Orbolo;

/// <summary>A gem of a case: its size in tiles, and its place in the suitcase.</summary>
public readonly record struct MineralSpec(int Width, int Height, Vector2 SlotPos)
{
    public int BoardWidth => Width;

    public int BoardHeight => Height;
}

/// <summary>
/// With GuaranteeFirstTap the gems are placed at the first tap, depending on the tile tapped;
/// without it they are placed when the stage is prepared.
/// </summary>
public readonly record struct CaseData(int BoardRows, int BoardCols, MineralSpec[] Minerals, bool GuaranteeFirstTap)
{
    public int TileCount => BoardRows * BoardCols;
}

public enum GemDigChestType { Single = 0, Box1 = 1, Box2 = 2, Box3 = 3 }

/// <summary>The ten boards of a round, counted from 1.</summary>
[NonTryCatchable]
public static class GemDigCaseConfig
{
    public const int MaxCaseNumber = TokenRoundManager.StageCount, UnlockLevelNumber = TokenRoundManager.OpeningLevel;

    /// <summary>
    /// Each row gives the side of the board, the first-tap guarantee, and then width, height, X and
    /// Y per gem. The first is a board of 16 tiles whose gems cover 2 + 4 + 3 = 9. Saved boards
    /// refer to gems by their index here, so reordering or resizing them changes how those are
    /// read.
    /// </summary>
    public static readonly CaseData[] Cases =
    [
        Case(4, true, (2, 1, 0, 60), (2, 2, 0, -65), (3, 1, 0, 150)),
        Case(5, true, (1, 2, -120, 85), (1, 2, 120, 85), (3, 1, -120, -55), (3, 1, 120, -55)),
        Case(5, true, (1, 2, -160, 105), (1, 2, 160, 105), (2, 2, -160, -55), (2, 2, 160, -55), (2, 3, 0, 30)),
        Case(6, true, (2, 1, -160, -60), (2, 1, 160, -60), (2, 2, -160, 80), (2, 2, 160, 80), (2, 3, 0, 30)),
        Case(6, true, (2, 1, 0, -10), (3, 1, -140, -90), (3, 1, 140, -90), (2, 2, 0, 110), (2, 3, -170, 70), (2, 3, 170, 70)),
        Case(7, true, (2, 1, -190, 75), (2, 1, 190, 75), (3, 1, -130, -85), (3, 1, 130, -85), (3, 3, 0, 70)),
        Case(7, false, (1, 2, -230, -20), (1, 2, 0, -20), (2, 2, -30, 121), (2, 2, -191, 121), (2, 3, -110, -30), (3, 1, 160, -80),
            (3, 3, 160, 90)),
        Case(7, false, (2, 1, -120, 190), (2, 1, 120, 190), (2, 2, -120, 70), (2, 2, 120, 70), (2, 3, -230, -50), (2, 3, 230, -50),
            (2, 4, 0, -20)),
        Case(8, false, (2, 1, -220, -120), (2, 1, -50, -120), (3, 1, -40, 190), (3, 1, 190, 190), (1, 4, -290, 70), (1, 4, -210, 70),
            (3, 3, -60, 40), (4, 4, 190, 0)),
        Case(8, false, (2, 1, -170, 180), (2, 1, 170, 180), (1, 4, -290, 50), (1, 4, 290, 50), (2, 2, 0, 150), (2, 3, -180, 10),
            (2, 3, 180, 10), (3, 3, 0, -50)),
    ];

    public static RewardInfo[][] CaseRewards => GemDigConfig.Current.CaseRewards;

    public static CaseData GetCase(int caseNumber) => Cases[caseNumber - 1];

    public static RewardInfo[] GetCaseRewards(int caseNumber) => CaseRewards[caseNumber - 1];

    /// <summary>
    /// Goes by the number of rewards, not their worth: 3 or 4 give Box2, and an empty list falls
    /// through to Single.
    /// </summary>
    public static GemDigChestType GetChestType(IReadOnlyList<RewardInfo> rewards) => rewards.Count switch
    {
        >= 5 => GemDigChestType.Box3,
        >= 3 => GemDigChestType.Box2,
        2 => GemDigChestType.Box1,
        _ => GemDigChestType.Single,
    };

    /// <summary>
    /// Boards are square, so one size serves as both rows and columns.
    /// </summary>
    static CaseData Case(int size, bool guaranteeFirstTap, params (int Width, int Height, int X, int Y)[] gems) =>
        new(size, size, [.. gems.Select(gem => new MineralSpec(gem.Width, gem.Height, new(gem.X, gem.Y)))], guaranteeFirstTap);
}
