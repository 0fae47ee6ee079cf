namespace Orbolo;

// What this bubble is worth, and the number that floats up from it.
partial class BubbleHandler
{
    /// <summary>For a pop; the pop multiplies it by the combo.</summary>
    public int GetPopScore() => matchScore;

    [FailureValue(0)]
    public int GetDropScore() => BubbleScore.GetDropScore(bubbleInfo.Kind);

    /// <summary>Of a bubble that stands for some places in a row of the clear bonus: the sum of what each place earns.</summary>
    [NonTryCatchable]
    public static int GetClearBonusScore(int clearIndex, int indexSpan) =>
        BubbleConstants.DefaultClearBubbleScore * (clearIndex * indexSpan + indexSpan * (indexSpan - 1) / 2);

    [NonTryCatchable]
    public int GetClearScore(int clearIndex, int indexSpan) => PuzzleCtrl.IsChargingBubble(bubbleInfo.Kind)
        ? BubbleConstants.DefaultClearChargingBubbleScore
        : GetClearBonusScore(clearIndex, indexSpan);

    /// <summary>Whether it adds to the turn's score while the matches are collected.</summary>
    public bool CanAddPopScore() => bubbleInfo.Kind switch
    {
        BubbleType.Lightning or BubbleType.Cloud or BubbleType.Balloon or BubbleType.WaterBalloon or BubbleType.Jar or BubbleType.Orb
            or BubbleType.Fireball or BubbleType.SparkBall or BubbleType.BonusMove or BubbleType.ColorPinWheel or BubbleType.RubberDuck
            or BubbleType.Lava or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp
            or BubbleType.Butterfly or BubbleType.Key or BubbleType.Capsule => true,
        BubbleType.Wood or BubbleType.Bulb or BubbleType.LuckyPouch => bubbleInfo.c == 0,
        _ => false,
    };

    /// <param name="neighborColor">May stand for two colours.</param>
    [NonTryCatchable]
    public static bool HasSameColor(int neighborColor, int curColor) =>
        neighborColor == curColor || neighborColor >= 10 && DuoColor.Has(neighborColor, curColor);

    /// <summary>The order in which neighbours are matched: boosters that reach an area first, then rainbows.</summary>
    [NonTryCatchable]
    public int GetMatchPriority() => bubbleInfo.Kind switch
    {
        BubbleType.Lightning or BubbleType.MiniBomb or BubbleType.MagicBomb or BubbleType.Lava
            or BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp or BubbleType.Butterfly => 0,
        BubbleType.Rainbow => 1,
        _ => 9,
    };

    public ZelqResult CreateBubbleScore(int score, BubbleScoreUseType scoreType = BubbleScoreUseType.DEFAULT) =>
        Coordinate.PC.ShowScoreAt(transform.Position - new Vector3(0, 0, 50), score, scoreType);
}
