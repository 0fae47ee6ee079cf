namespace Orbolo;

// When each loss is at stake, and what is said of it.
partial class FailInfoHandler
{
    /// <summary>Set while no move is made: leaving then costs no streak.</summary>
    public static bool ForceHideSuperBooster, ForceHideToTheMoon, ForceHideCarnivalMidway, ForceHideWipeUp;

    const string StreakDescription = @"Keep your winning streak!\nDon't lose your progress!";

    static PuzzleCtrl PC => Coordinate.PC;
    static int LevelNumber => PC.currentLevel.levelNumber;
    static Common.DifficultyType Difficulty => PC.currentLevel.difficultyType;
    static bool Counts => Common.IsUnclearedOrLeague(LevelNumber, PC.GameMode);
    static int SavedKeys => SeasonPassManager.Instance.UserData?.progress ?? 0;

    public static bool NeedToShowSuperBooster => IsAtStake(Loss.SuperBooster);
    public static bool NeedToShowToTheMoon => IsAtStake(Loss.ToTheMoon);
    public static bool NeedToShowCarnivalMidway => IsAtStake(Loss.CarnivalMidway);

    public static bool IsAtStake(Loss loss) => loss switch
    {
        Loss.SuperBooster => SuperBoosterManager.Instance.NeedToShowSuperBoosterInFailInfo(LevelNumber, PC.GameMode) && !ForceHideSuperBooster,
        Loss.SuperBoosterRestore => SuperBoosterManager.Instance.NeedToShowSuperBoosterRestoreInFailInfo(LevelNumber, PC.GameMode),
        Loss.SeasonalRush => VantrelRushHelper.IsUnlock && VantrelRushHelper.SeasonalTokenCount > 0,
        Loss.ShowdownLive => ShowdownLiveManager.Instance.WillBreakStreakOnFail,
        Loss.ToTheMoon => ToTheMoonManager.Instance is { UserData: { isFinishEvent: false, winingCount: > 0 }, IsActivePeriod: true }
            && ToTheMoonManager.isRunning && Counts && !ForceHideToTheMoon,
        Loss.CarnivalMidway => LocalTimerManager.IsRunning(TimerKeys.CarnivalMidway)
            && CarnivalMidwayManager.Instance.UserData is { eventState: CarnivalMidwayState.Active, streakCount: > 0 }
            && PC.moveCount > 0 && Counts && !ForceHideCarnivalMidway,
        Loss.WipeUp => WipeUpManager.Instance.WillLoseRopeOnFail && Counts && !ForceHideWipeUp,
        Loss.SeasonPassTier => IsAtStake(Loss.SeasonPassKey) && ReachesTier(SeasonPassManager.Instance),
        Loss.FirstTryBadge => PlayerInfo.HighestClearedLevelNumber < LevelNumber && FirstTryClearHelper.CanLoseChance,
        Loss.BlastMine => BlastMineManager.IsScoringActive && PC.sessionBombDestroyCount > 0 && Counts,
        Loss.MoonlitHarvest => MoonlitHarvestManager.Instance.WillMissGainOnFail,
        Loss.Collect => LocalTimerManager.IsRunning(TimerKeys.CollectEvent) && CollectEventManager.Instance.CollectCountInGame > 0,
        Loss.SeasonPassKey => LocalTimerManager.IsRunning(TimerKeys.SeasonPass) && SeasonPassManager.Instance.CollectCountInGame > 0,
        _ => PC.recyclerState.HasMiniLightning,
    };

    static bool ReachesTier(SeasonPassManager pass)
    {
        var (before, after) = (SavedKeys, SavedKeys + pass.CollectCountInGame);
        return pass.GetTier(after) > pass.GetTier(before) || pass.IsClearAllTierIfProgress(after) != pass.IsClearAllTierIfProgress(before);
    }

    /// <returns>The sentence of a loss that has a page to itself, else its name; null when it can't be drawn.</returns>
    string? Draw(Loss loss)
    {
        var isDoubled = badgeAnimMultiplier > 1;
        switch (loss)
        {
            case Loss.SuperBooster:
                superBoosterPopupBanner.SetStateInContinuePopup();
                return TryDescWithColor(@"Keep your Super Beam alive!\nDon't lose your winning streak!", "Super Beam");
            case Loss.SuperBoosterRestore:
                superBoosterPopupBanner.SetRestoreInContinuePopup();
                return TryDescWithColor("Win this level to restore your Super Beam immediately!", "Super Beam");
            case Loss.SeasonalRush:
                return DrawSeasonalRush();
            case Loss.ShowdownLive:
                showdownliveMultiplier.SetWinStreak(ShowdownLiveManager.Instance.CurrentWinStreak, immediate: true);
                return Text(StreakDescription);
            case Loss.ToTheMoon:
                return DrawToTheMoon(ToTheMoonManager.Instance);
            case Loss.CarnivalMidway:
                carnivalMidwayFailCount.Text = $"{CarnivalMidwayManager.Instance.UserData.streakCount}/{CarnivalMidwayManager.Instance.CurrentStreakGoal}";
                carnivalStageIcon.Live()?.Refresh();
                return Text(StreakDescription);
            case Loss.WipeUp:
                wipeUpIcon.Live()?.ShowLossPreview(WipeUpManager.Instance.UserData.lifeRope);
                return Text("Keep the lift going!\nDon’t let a rope snap!");
            case Loss.SeasonPassTier:
                var goal = SeasonPassManager.Instance.GetDisplayGoalCount();
                seasonPassGauge.UpdateGaugeImmediate(goal, goal);
                seasonPassTierHolder.Setup(SeasonPassManager.Instance.GetTier(SavedKeys), isOpened: true);
                return Text("You collected enough keys to claim rewards!");
            case Loss.FirstTryBadge:
                return Text("1st try badge");
            case Loss.BlastMine:
                var blasted = BlastMineScoreCalculator.Compute(PC.sessionBombDestroyCount, BlastMineScoreCalculator.FromEngineDifficulty(Difficulty), isDoubled);
                return Count(blastMineCount, blasted, Text("Blast Score"));
            case Loss.MoonlitHarvest:
                var berries = MoonlitHarvestScoreCalculator.Compute(MoonlitHarvestManager.ToDifficulty(Difficulty), isDoubled);
                return Count(moonlitHarvestCount, berries, Text("Moon berries"));
            case Loss.Collect:
                var countsSparks = CollectEventManager.Instance.ShouldCountSparkBubble;
                collectEventIcon.TrySprite(countsSparks ? "loss_spark" : "loss_orange");
                var name = countsSparks ? Text("spark") : $"{Text("Orange")} {Text("bubbles")}";
                return Count(collectEventCount, CollectEventManager.Instance.CollectCountInGame, name);
            case Loss.SeasonPassKey:
                return Count(seasonPassCollectCount, SeasonPassManager.Instance.CollectCountInGame, Text("Keys"));
            default:
                return Text("Mini Lightning");
        }
    }

    string DrawSeasonalRush()
    {
        var theme = SeasonalRushThemeHandler.CurrentTheme ?? new();
        var name = Count(seasonalCollectEventCount, VantrelRushHelper.SeasonalTokenCount, Text(theme.seasonEventKey));
        var (red, green, blue, _) = theme.seasonIconTextColor;
        if (SeasonalRushThemeHandler.ValidRushTheme())
            seasonalCollectEventIcon.TrySprite(SeasonalRushThemeHandler.ValidTheme?.seasonIcon ?? "");
        return LocalizedStringFormatter.Format("You will lose your 1st try {0} forever!", $"<color=#{Hex(red)}{Hex(green)}{Hex(blue)}>{name}</color>");

        static string Hex(float part) => $"{(int)MathF.Round(part * 255):X2}";
    }

    string DrawToTheMoon(ToTheMoonManager moon)
    {
        toTheMoonSignboardText.Write(moon.CurrentMilestone switch { 1 => "2nd", 2 => "Final", _ => "1st" });
        toTheMoonFailCount.Text = moon.GetMilestoneLevelText(moon.UserData.winingCount, showMilestoneCompletion: false) ?? "";
        if (moon.CurrentMilestone >= 2)
            CurrentLocalizedTitle = $"<material=MikadoBold_Normal_White_Normal><color=#FE822F>{Text("Almost There!")}</color></material>";
        return Text(@"Keep your streak and rewards!\nDon't let your progress disappear!");
    }
}
