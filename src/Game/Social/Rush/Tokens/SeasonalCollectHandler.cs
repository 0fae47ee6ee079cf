/*
 * Chooses the bubbles of a level that carry tokens, attaches the tokens, and shows a tutorial that
 * points at those in view. CreateIcons comes first: it checks whether this play may have tokens,
 * draws targets from each band of lines, and fills showList and isCreateIcon.
 * ShowRushPlayTutorialPopup relies on both and does nothing if no icons were made or no theme is
 * valid. After Clear there is no grid left, so CreateIcons answers Failure.
 */
namespace ZelqPlatform.VantrelRush.Template;

/// <summary>Puts the tokens of the rush on the bubbles of a level, and points at them once in a season.</summary>
public class SeasonalCollectHandler(PuzzleCtrl controller)
{
    /// <summary>Each band of this many lines gets a handful of tokens.</summary>
    const int ChunkSize = 9;

    const int MinItemCount = 5, MaxItemCount = 7;
    const int Columns = 11;
    const float TutorialDelay = .5f, MessageHeight = 200;

    PuzzleCtrl? puzzleCtrl = controller;

    /// <summary>The bubbles with a token that are in view, the lowest first.</summary>
    List<BubbleHandler> showList = [];

    bool isCreateIcon;

    BubbleGrid? Grid => puzzleCtrl.Live()?.grid;

    /// <param name="saveLevelRetryCount">How often the level was tried before.</param>
    /// <param name="retryCount">The continues of this play.</param>
    public ZelqResult CreateIcons(GameMode mode, int levelNumber, int saveLevelRetryCount, int retryCount)
    {
        // Reset before any check, since showList is cleared only further down: after an early
        // return this flag is what keeps the tutorial from using old bubbles.
        isCreateIcon = false;
        if (Grid == null)
            return ZelqResult.Failure;
        if (!CheckStartEvent(mode, levelNumber, saveLevelRetryCount, retryCount))
            return ZelqResult.Success;

        showList.Clear();
        var targets = FindCollectObjectTargets();
        if (targets.Count == 0)
            return ZelqResult.Success;
        isCreateIcon = true;
        CreateIconsInternal(targets);
        // Set only once tokens are really on the board, so a level without a suitable bubble
        // doesn't use up the season's first time.
        VantrelRushHelper.IsSeasonalCollectEventPlayFirstTime = 1;
        return ZelqResult.Success;
    }

    /// <summary>The first level of a season has tokens in any case; after it, only the first try at a new one.</summary>
    public static bool CheckStartEvent(GameMode mode, int levelNumber, int saveLevelRetryCount, int retryCount)
    {
        if (!VantrelRushHelper.IsUnlock || !VantrelRushHelper.IsRankingAliveIn(VantrelRushHelper.GetMyData()))
            return false;
        // Stands before the retry rules because the first level of a season passes whatever its
        // tries or mode. ResetSeasonData puts the value back to 0 for a new season.
        if (VantrelRushHelper.IsSeasonalCollectEventPlayFirstTime != 1)
            return true;
        if (retryCount > 0)
            return false;
        // Outside the normal mode the league's retry state decides alone; level numbers play no
        // part.
        if (mode != GameMode.Normal)
            return !VantrelLeagueHelper.CurLeagueRetryState;
        // With level 40 as the highest cleared, level 41 gets tokens on its first try.
        // SetTryLevelHistory then records 41, and the last condition refuses it from there on.
        return saveLevelRetryCount <= 0 && levelNumber > PlayerInfo.HighestClearedLevelNumber
            && levelNumber != VantrelRushHelper.IsSeasonalCollectEventPlayLevel;
    }

    /// <summary>Plain, uncovered bubbles, band by band from the foot of the board.</summary>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> FindCollectObjectTargets()
    {
        List<BubbleHandler> targets = [];
        if (Grid.Live() is not { } grid)
            return targets;

        // A highest line of 20 gives the bands 20 to 12, 11 to 3 and 2 to 0; the last one may be
        // shorter than the others.
        for (var top = grid.GetHighY(); top >= 0; top -= ChunkSize)
        {
            List<BubbleHandler> candidates = [];
            for (var y = top; y > top - ChunkSize && y >= 0; y--)
                for (var x = 0; x < Columns; x++)
                    if (grid.Get(x, y).Live() is { } bubble && IsPlain(bubble) && !PuzzleCtrl.IsDuoBubble(bubble.bubbleInfo)
                        && grid.GetCover(x, y) == null)
                        candidates.Add(bubble);

            // Three candidates are all taken. With five candidates and a draw of seven, Take below
            // still yields only five.
            var count = candidates.Count < MinItemCount ? candidates.Count : Rng.Range(MinItemCount, MaxItemCount + 1);
            // Every candidate draws one lot and the lowest lots win, which gives a random choice
            // without repeating a bubble.
            var drawn = candidates.ConvertAll(static bubble => (Bubble: bubble, Lot: Rng.Value));
            targets.AddRange(drawn.OrderBy(static draw => draw.Lot).Take(count).Select(static draw => draw.Bubble));
        }
        return targets;
    }

    public ZelqResult CreateIconsInternal(List<BubbleHandler> targets)
    {
        var firstInView = Grid!.GetHighY() - ChunkSize;
        foreach (var target in targets)
            target.AddSeasonalIcon();
        showList = [.. targets.Where(target => target.bubbleInfo.y >= firstInView).OrderBy(static target => target.transform.Position.Y)];
        return ZelqResult.Success;
    }

    /// <param name="anchor">The message stands above it.</param>
    [SkipExecTimeCheck]
    public Task<ZelqResult> ShowRushPlayTutorialPopup(Transform anchor, CancellationToken alive) => Quietly.Run(async () =>
    {
        if (!isCreateIcon || showList.Count == 0 || SeasonalRushThemeHandler.ValidTheme is not { } theme)
            return;

        // Recorded before the delay, so a level that is left during the wait counts as shown too.
        VantrelRushHelper.IsShownSeasonalRushTutorialPopup = 1;
        var token = $"<color=#{ConvertColorToHexValue(theme.seasonIconTextColor)}>{theme.TokenName}</color>";
        // The message is formatted and coloured already, hence no localization in the popup. The
        // bubbles are tested for being plain again, as they may have changed since the tokens were
        // placed.
        var param = new PlayTutorialPopup.Param
        {
            type = PlayTutorialPopup.TutorialType.InGame,
            message = LocalizedStringFormatter.Format(theme.tutorialInfoInPlayScene, token),
            isUseLocalization = false,
            targetObjs = [.. showList.Where(IsPlain).Select(static bubble => bubble.gameObject)],
            isHideIndicator = true,
            messageBoxTransform = anchor,
            tutorialIndicatorLocalY = MessageHeight,
            isUseBgScaleUp = true,
            isUseRibbon = true,
            isUseDepthSortByIndex = true,
        };
        await Wait.Seconds(TutorialDelay, alive);
        await Scene.ShowAsync(nameof(PlayTutorialPopup), param);
        // The empty list makes a further call return at once until CreateIcons fills it again.
        showList.Clear();
    });

    [FailureValue(Neutral.Empty)]
    public static string ConvertColorToHexValue(Tint color)
    {
        // Two digits for each channel, without alpha: .5 becomes 127.5, rounds to 128 and is
        // written as 80. Values outside 0 to 1 are clamped first, so 1.5 gives FF.
        return $"{Part(color.R):X2}{Part(color.G):X2}{Part(color.B):X2}";

        static int Part(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }

    public ZelqResult Clear()
    {
        puzzleCtrl = null;
        return ZelqResult.Success;
    }

    static bool IsPlain(BubbleHandler bubble) => bubble.bubbleInfo.Kind == BubbleType.Normal;
}
