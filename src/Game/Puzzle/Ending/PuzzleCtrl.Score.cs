namespace Orbolo;

// Score and the end of a level.
partial class PuzzleCtrl
{
    /// <summary>For so many seconds no combo text shows.</summary>
    public const float ComboTextBlockDuration = 2;

    internal ScoreInfo scoreInfo = new();

    [Bound] internal BubbleProgress scoreProgress = null!;
    [Bound] internal Label scoreText = null!;
    [Bound] internal MissionHandler missionHandler = null!;

    internal Routine? blockComboTextRoutine;

    internal bool isEndGameAlreadyCalled;

    /// <summary>From the winning turn until the page hears of it.</summary>
    bool isWinUntold;

    /// <summary>The next step of the clear bonus.</summary>
    internal int nextClearIndex = 1;

    internal readonly List<BubbleHandler> clearBubbles = [];
}
