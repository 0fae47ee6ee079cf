namespace Orbolo;

// Counting and recolouring.
partial class EditCtrl
{
    /// <param name="countOfAll">Bubbles, and the covers on them.</param>
    /// <param name="countOfCurBubbles">Of the brush's kind of piece.</param>
    /// <param name="countOfCurCovers">Of the brush's kind of cover.</param>
    public readonly record struct LevelInfo(int countOfAll, int countOfCurBubbles, int countOfCurCovers);

    const int LastSingleColor = 9;

    [FailureValue(Neutral.Zero)]
    public LevelInfo GetLevelInfo()
    {
        int all = 0, bubbles = 0, covers = 0;
        foreach (var cell in AllCells)
        {
            if (RecordAt(grid, cell) is not { } bubble)
                continue;
            all++;
            bubbles += IsSameType(currentBubble.Rizuzi.t, bubble.t) ? 1 : 0;
            if (RecordAt(gridCover, cell) is not { } cover)
                continue;
            all++;
            covers += IsSameType(currentBubbleCover.Rizuzi.t, cover.t) ? 1 : 0;
        }
        return new(all, bubbles, covers);
    }

    /// <summary>Kinds that turn into each other, and the three arrows, count as one.</summary>
    [CalledPerFrame]
    public static bool IsSameType(int type1Int, int type2Int) => FamilyOf((BubbleType)type1Int) == FamilyOf((BubbleType)type2Int);

    [NonTryCatchable]
    internal static BubbleType FamilyOf(BubbleType type) => type switch
    {
        BubbleType.GhostDisable => BubbleType.GhostEnable,
        BubbleType.BlackHoleDisable => BubbleType.BlackHoleEnable,
        BubbleType.Minus => BubbleType.Plus,
        _ => PuzzleCtrl.IsArrowType(type) ? BubbleType.ArrowLeftRight : type,
    };

    /// <summary>Changes the records of plain bubbles. The views show it when the level is loaded again.</summary>
    public ZelqResult ChangeColor(BubbleColor prev, BubbleColor after)
    {
        foreach (var bubble in GetBubbles().Select(static view => view.bubbleInfo)
            .Where(static bubble => bubble.Kind == BubbleType.Normal))
        {
            if (bubble.c <= LastSingleColor)
                bubble.c = Swapped(bubble.c);
            else if (bubble.c != BubbleHandler.RandomColor)
                bubble.c = DuoColor.Of(Swapped(DuoColor.Second(bubble.c)), Swapped(DuoColor.First(bubble.c)));
        }
        return ZelqResult.Success;

        int Swapped(int color) => color == (int)prev ? (int)after : color;
    }
}
