/*
 * Answers, for each kind of loss, whether failing now would cost it and how it is drawn on the
 * page of losses. IsAtStake maps a Loss to its NeedToShow check, and Draw fills that loss's icon
 * or counter and returns its text. The checks read the running level and the event managers at the
 * moment of the call, so an answer can change as the level goes on. The static ForceHide flags are
 * shared by all users of the class and switch off four of the checks.
 */
namespace Orbolo;

// When each loss is at stake, and what is said of it.
partial class FailInfoHandler
{
    /// <summary>Set while no move is made: leaving then costs no streak.</summary>
    public static bool ForceHideSuperBooster, ForceHideToTheMoon, ForceHideCarnivalMidway, ForceHideWipeUp;

    /// <summary>All four at once.</summary>
    public static void SpareStreaks(bool areSpared) =>
        ForceHideSuperBooster = ForceHideToTheMoon = ForceHideCarnivalMidway = ForceHideWipeUp = areSpared;

    /// <summary>The showdown says the same.</summary>
    const string CarnivalMidwayDescription = @"Keep your winning streak!\nDon't lose your progress!";
    const string SuperBoosterDescription = @"Keep your Super Beam alive!\nDon't lose your winning streak!";
    const string SuperBoosterRestoreDescription = "Win this level to restore your Super Beam immediately!";
    /// <summary>
    /// DrawSeasonalRush puts the coloured token count and name in place of {0}.
    /// </summary>
    const string SeasonalRushDescription = "You will lose your 1st try {0} forever!";
    const string ToTheMoonTitle = "Almost There!";
    const string ToTheMoonDescription = @"Keep your streak and rewards!\nDon't let your progress disappear!";
    const string WipeUpDescription = "Keep the lift going!\nDon’t let a rope snap!";
    const string SeasonPassTierDescription = "You collected enough keys to claim rewards!";
    /// <summary>
    /// Goes to TryDescWithColor with both Super Beam sentences, which contain these same words;
    /// change them together.
    /// </summary>
    const string LoseSuperBoosterName = "Super Beam";
    const string LoseFirstTryBadgeName = "1st try badge";
    const string LoseBlastMineName = "Blast Score";
    const string LoseMoonberryName = "Moon berries";
    const string LoseSeasonPassKeyName = "Keys";
    const string LoseMiniLightningName = "Mini Lightning";

    /// <summary>
    /// Read anew at each use, so these helpers need a level to be running.
    /// </summary>
    static PuzzleCtrl PC => Coordinate.PC;
    static int LevelNumber => PC.currentLevel.levelNumber;
    static Common.DifficultyType Difficulty => PC.currentLevel.difficultyType;
    /// <summary>
    /// Common gate of the moon, carnival, rope and blast checks; the other losses don't ask for it.
    /// </summary>
    static bool Counts => Common.IsUnclearedOrLeague(LevelNumber, PC.GameMode);
    /// <summary>
    /// Progress without the keys picked up in this level; 0 when there is no user data.
    /// </summary>
    static int SavedKeys => SeasonPassManager.Instance.UserData?.progress ?? 0;

    public static bool NeedToShowSuperBooster =>
        SuperBoosterManager.Instance.NeedToShowSuperBoosterInFailInfo(LevelNumber, PC.GameMode) && !ForceHideSuperBooster;

    public static bool NeedToShowSuperBoosterRestore =>
        SuperBoosterManager.Instance.NeedToShowSuperBoosterRestoreInFailInfo(LevelNumber, PC.GameMode);

    /// <summary>
    /// Holding no tokens means there is nothing to lose, even with the event unlocked.
    /// </summary>
    public static bool NeedToShowSeasonalCollectEvent => VantrelRushHelper.IsUnlock && VantrelRushHelper.SeasonalTokenCount > 0;

    /// <summary>
    /// Has no ForceHide flag, so SpareStreaks doesn't silence it.
    /// </summary>
    public static bool NeedToShowShowdownLive => ShowdownLiveManager.Instance.WillBreakStreakOnFail;

    public static bool NeedToShowToTheMoon =>
        ToTheMoonManager.Instance is { UserData: { isFinishEvent: false, winingCount: > 0 }, IsActivePeriod: true }
        && ToTheMoonManager.isRunning && Counts && !ForceHideToTheMoon;

    public static bool NeedToShowCarnivalMidway =>
        LocalTimerManager.IsRunning(TimerKeys.CarnivalMidway)
        && CarnivalMidwayManager.Instance.UserData is { eventState: CarnivalMidwayState.Active, streakCount: > 0 }
        && PC.moveCount > 0 && Counts && !ForceHideCarnivalMidway;

    /// <summary>
    /// The rope check takes the manager's own verdict first, and still needs a level that counts
    /// and the flag to be off.
    /// </summary>
    public static bool NeedToShowWipeUp => WipeUpManager.Instance.WillLoseRopeOnFail && Counts && !ForceHideWipeUp;

    /// <summary>
    /// The level must lie beyond the highest cleared one: with 41 cleared, level 42 can lose the
    /// badge but a replay of 41 can't.
    /// </summary>
    public static bool NeedToShowFirstTryBadge => PlayerInfo.HighestClearedLevelNumber < LevelNumber && FirstTryClearHelper.CanLoseChance;

    /// <summary>
    /// Needs at least one bomb destroyed in this session, since Draw turns that count into the
    /// score shown.
    /// </summary>
    public static bool NeedToShowBlastMine => BlastMineManager.IsScoringActive && PC.sessionBombDestroyCount > 0 && Counts;

    public static bool NeedToShowMoonlitHarvest => MoonlitHarvestManager.Instance.WillMissGainOnFail;

    public static bool NeedToShowCollectEvent =>
        LocalTimerManager.IsRunning(TimerKeys.CollectEvent) && CollectEventManager.Instance.CollectCountInGame > 0;

    /// <summary>
    /// Concerns the keys collected in this level, not the saved ones, so it is false while none
    /// have been picked up.
    /// </summary>
    public static bool NeedToShowSeasonPassCollect =>
        LocalTimerManager.IsRunning(TimerKeys.SeasonPass) && SeasonPassManager.Instance.CollectCountInGame > 0;

    public static bool NeedToShowMiniLightning => PC.recyclerState.HasMiniLightning;

    /// <summary>The keys of this level would reach another tier, or complete the last one.</summary>
    public static bool NeedToShowSeasonPassTier()
    {
        // Without new keys before and after would be equal, so no tier could be reached.
        if (!NeedToShowSeasonPassCollect)
            return false;
        var pass = SeasonPassManager.Instance;
        var before = SavedKeys;
        var after = SavedKeys + pass.CollectCountInGame;
        // With 18 saved keys and 3 collected, the tiers at 18 and 21 are compared. The second test
        // catches the completion of the last tier, where the tier number need not rise.
        return pass.GetTier(after) > pass.GetTier(before) || pass.IsClearAllTierIfProgress(after) != pass.IsClearAllTierIfProgress(before);
    }

    /// <summary>
    /// The last arm takes MiniLightning and any value not listed, so a new Loss needs its own arm
    /// here and in Draw, whose default does the same.
    /// </summary>
    public static bool IsAtStake(Loss loss) => loss switch
    {
        Loss.SuperBooster => NeedToShowSuperBooster,
        Loss.SuperBoosterRestore => NeedToShowSuperBoosterRestore,
        Loss.SeasonalRush => NeedToShowSeasonalCollectEvent,
        Loss.ShowdownLive => NeedToShowShowdownLive,
        Loss.ToTheMoon => NeedToShowToTheMoon,
        Loss.CarnivalMidway => NeedToShowCarnivalMidway,
        Loss.WipeUp => NeedToShowWipeUp,
        Loss.SeasonPassTier => NeedToShowSeasonPassTier(),
        Loss.FirstTryBadge => NeedToShowFirstTryBadge,
        Loss.BlastMine => NeedToShowBlastMine,
        Loss.MoonlitHarvest => NeedToShowMoonlitHarvest,
        Loss.Collect => NeedToShowCollectEvent,
        Loss.SeasonPassKey => NeedToShowSeasonPassCollect,
        _ => NeedToShowMiniLightning,
    };

    /// <returns>The sentence of a loss that has a page to itself, else its name; null when it can't be drawn.</returns>
    string? Draw(Loss loss)
    {
        // Only whether the multiplier exceeds 1 is passed on, so the score calculators treat 2 and
        // 3 alike.
        var isDoubled = badgeAnimMultiplier > 1;
        switch (loss)
        {
            case Loss.SuperBooster:
                superBoosterPopupBanner.SetStateInContinuePopup();
                return TryDescWithColor(SuperBoosterDescription, LoseSuperBoosterName);
            case Loss.SuperBoosterRestore:
                superBoosterPopupBanner.SetRestoreInContinuePopup();
                return TryDescWithColor(SuperBoosterRestoreDescription, LoseSuperBoosterName);
            case Loss.SeasonalRush:
                return DrawSeasonalRush();
            case Loss.ShowdownLive:
                showdownliveMultiplier.SetWinStreak(ShowdownLiveManager.Instance.CurrentWinStreak, immediate: true);
                return Text(CarnivalMidwayDescription);
            case Loss.ToTheMoon:
                return DrawToTheMoon(ToTheMoonManager.Instance);
            case Loss.CarnivalMidway:
                // Reads UserData without a null check, relying on NeedToShowCarnivalMidway having
                // matched it first.
                carnivalMidwayFailCount.Text =
                    $"{CarnivalMidwayManager.Instance.UserData.streakCount}/{CarnivalMidwayManager.Instance.CurrentStreakGoal}";
                carnivalStageIcon.Live()?.Refresh();
                return Text(CarnivalMidwayDescription);
            case Loss.WipeUp:
                wipeUpIcon.Live()?.ShowLossPreview(WipeUpManager.Instance.UserData.lifeRope);
                return Text(WipeUpDescription);
            case Loss.SeasonPassTier:
                // Goal over goal draws the gauge full, since the keys of this level would complete
                // the tier.
                var goal = SeasonPassManager.Instance.GetDisplayGoalCount();
                seasonPassGauge.UpdateGaugeImmediate(goal, goal);
                // Uses the tier of the saved keys alone, which is the one about to be filled, not
                // the one that would follow.
                seasonPassTierHolder.Setup(SeasonPassManager.Instance.GetTier(SavedKeys), isOpened: true);
                return Text(SeasonPassTierDescription);
            case Loss.FirstTryBadge:
                return Text(LoseFirstTryBadgeName);
            case Loss.BlastMine:
                // The player sees the score that the destroyed bombs are worth at this difficulty,
                // not the number of bombs.
                var blasted = BlastMineScoreCalculator.Compute(PC.sessionBombDestroyCount,
                    BlastMineScoreCalculator.FromEngineDifficulty(Difficulty), isDoubled);
                return Count(blastMineCount, blasted, Text(LoseBlastMineName));
            case Loss.MoonlitHarvest:
                // Depends on difficulty and doubling alone; nothing collected in the level enters
                // into it.
                var berries = MoonlitHarvestScoreCalculator.Compute(MoonlitHarvestManager.ToDifficulty(Difficulty), isDoubled);
                return Count(moonlitHarvestCount, berries, Text(LoseMoonberryName));
            case Loss.Collect:
                // One setting picks both the icon and the noun, so that picture and text agree.
                var countsSparks = CollectEventManager.Instance.ShouldCountSparkBubble;
                collectEventIcon.TrySprite(countsSparks ? "loss_spark" : "loss_orange");
                var name = countsSparks ? Text("spark") : $"{Text("Orange")} {Text("bubbles")}";
                return Count(collectEventCount, CollectEventManager.Instance.CollectCountInGame, name);
            case Loss.SeasonPassKey:
                return Count(seasonPassCollectCount, SeasonPassManager.Instance.CollectCountInGame, Text(LoseSeasonPassKeyName));
            default:
                return Text(LoseMiniLightningName);
        }
    }

    /// <summary>
    /// Falls back to a default theme for the name and colour when none is current, and leaves the
    /// icon untouched unless the rush theme is valid.
    /// </summary>
    string DrawSeasonalRush()
    {
        var theme = SeasonalRushThemeHandler.CurrentTheme ?? new();
        var name = Count(seasonalCollectEventCount, VantrelRushHelper.SeasonalTokenCount, Text(theme.seasonEventKey));
        // The theme's colour is meant for paper; here it stands on the dark hill.
        var (red, green, blue, _) = Tint.Lerp(theme.seasonIconTextColor, Pal.White, .6f);
        if (SeasonalRushThemeHandler.ValidRushTheme())
            seasonalCollectEventIcon.TrySprite(SeasonalRushThemeHandler.ValidTheme?.seasonIcon ?? "");
        return LocalizedStringFormatter.Format(SeasonalRushDescription, $"<color=#{Hex(red)}{Hex(green)}{Hex(blue)}>{name}</color>");

        // Turns a part from 0 to 1 into two hex digits. A channel of 0 is first raised to 0.6 by
        // the blend with white, so it becomes 153 or "99"; a full one stays "FF".
        static string Hex(float part) => $"{(int)MathF.Round(part * 255):X2}";
    }

    string DrawToTheMoon(ToTheMoonManager moon)
    {
        // The milestone counts from 0, so 0 shows "1st", 1 "2nd" and 2 "Final"; any other value
        // also falls back to "1st".
        toTheMoonSignboardText.Write(moon.CurrentMilestone switch { 1 => "2nd", 2 => "Final", _ => "1st" });
        toTheMoonFailCount.Text = moon.GetMilestoneLevelText(moon.UserData.winingCount, showMilestoneCompletion: false) ?? "";
        // Replaces the static title that the continue popup reads, so the title has to be read
        // after the drawing.
        if (moon.CurrentMilestone >= 2)
            CurrentLocalizedTitle = $"<material=MikadoBold_Normal_White_Normal><color=#FE822F>{Text(ToTheMoonTitle)}</color></material>";
        return Text(ToTheMoonDescription);
    }
}
