/*
 * Decides which event icons stand in the bubble for one level and puts the same text under each.
 * ShowWithData stores the Param in Data before it calls Init, which calls SetActions. That updates
 * the themed pictures and pairs each check with FixedString; Init then runs the checks one by one.
 * Most of them read Data through Level, and they ask the events for their present state, so the
 * icons are those of the moment of showing.
 */
using System.Runtime.CompilerServices;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo;

/// <summary>Shows the events whose rewards a level multiplies. Its data are a <see cref="Param"/>.</summary>
public class DoubleTagBubble : TextWithItemBubble
{
    /// <summary>
    /// With level 50 as the highest cleared, level 51 counts and level 50 does not, while a League
    /// level counts whatever its number.
    /// </summary>
    public sealed record Param(GameMode gameMode, int levelNumber)
    {
        /// <summary>It is no replay of a cleared level.</summary>
        internal bool Counts => gameMode == GameMode.League || levelNumber > PlayerInfo.HighestClearedLevelNumber;
    }

    // An event gives nothing in the level with which it opens.
    const int DigAndMartOpeningLevel = 40, MergeOpeningLevel = 85;
    /// <summary>
    /// Compared with the highest cleared level, not with the level shown: 15 cleared gives no icon,
    /// 16 can.
    /// </summary>
    const int PiggyBankOpeningLevel = 15;

    /// <summary>The pictures, in the order of the checks.</summary>
    internal static readonly string[] Icons =
    [
        "double_collect", "double_league", "double_piggybank", "double_teamchest", "double_seasonpass",
        "double_rush", "double_gemdig", "double_tidymart", "double_showdown", "double_teambattle",
        "double_blastmine", "moonlit_berry", "double_pulse", "double_wipeup", "double_merge",
    ];

    /// <summary>These change with the season or theme of their event.</summary>
    [Bound] internal Image collectIcon = null!, rushIcon = null!, battleIcon = null!, mergeIcon = null!;

    /// <summary>Stands under every icon, such as "x2".</summary>
    public string FixedString { get; set; } = "";

    public override ZelqResult SetActions()
    {
        // Position ties a check to its picture: the sixth check decides on items[5], which is
        // double_rush. BubbleKit builds items and texts from Icons, so a new event needs its check
        // and its picture at the same place in both lists; unequal counts make Init fail.
        Func<bool>[] checks =
        [
            CheckCollectEventActive, CheckLeagueActive, CheckPiggyBankActive, CheckTeamChestActive, CheckSeasonPassActive,
            CheckSeasonIconActive, CheckGemDigActive, CheckTidyMartActive, CheckShowdownLiveActive, CheckTeamBattleActive,
            CheckBlastMineActive, CheckMoonlitHarvestActive, CheckAncientPulseActive, CheckWipeUpActive, CheckMergeActive,
        ];
        ShowThemes();
        // Both the check and FixedString are read when Init calls the function, not here, so the
        // text may still change until then.
        checkActiveItemActions = [.. checks.Select(check => (Func<(bool, string)>)(() => (check(), FixedString)))];
        return ZelqResult.Success;
    }

    void ShowThemes()
    {
        collectIcon.TrySprite(CollectEventLook.Shown.Token);
        // Without a valid theme the icon keeps the picture it has.
        if (SeasonalRushThemeHandler.ValidTheme is { } theme)
            rushIcon.TrySprite(theme.seasonIcon);
        TeamEventThemeResource.Apply(battleIcon, TeamBattleHelper.CurrentThemeConfig.currencySpritePath);
    }

    /// <summary>
    /// The compiler fills in the name of the calling check for the assertion message. Missing or
    /// wrong data gives null, which matches none of the property patterns, so those checks answer
    /// false.
    /// </summary>
    Param? Level([CallerMemberName] string check = "")
    {
        DebugWrapper.CheckAssert(Data is Param, () => $"DoubleTagBubble.{check}::invalid Data type");
        return Data as Param;
    }

    bool CheckCollectEventActive() => Level() is { Counts: true } && CollectEventManager.Instance.IsRunning();

    bool CheckLeagueActive() =>
        Level() is { gameMode: GameMode.League } && VantrelLeagueHelper.CurState == VantrelLeagueHelper.State.InProgress;

    /// <summary>
    /// Reads no Param, so the level shown, replayed or not, makes no difference.
    /// </summary>
    static bool CheckPiggyBankActive() =>
        PlayerInfo.HighestClearedLevelNumber > PiggyBankOpeningLevel && PiggyBankManager.State == PIGGYBANK_STATE.READY;

    bool CheckTeamChestActive() =>
        Level() is { Counts: true } && BandChestManager.Instance.managerState == BandChestManager.BandChestManagerState.Stable;

    bool CheckSeasonPassActive() =>
        Level() is { Counts: true }
        && SeasonPassManager.Instance.IsAvailableLevel
        && SeasonPassManager.Instance.IsAvailableDay
        && LocalTimerManager.IsRunning(TimerKeys.SeasonPass);

    bool CheckSeasonIconActive()
    {
        if (Level() is not { } level || !VantrelRushHelper.IsUnlock)
            return false;
        if (VantrelRushHelper.GetMyData() is not { } rush || !VantrelRushHelper.IsRankingAliveIn(rush)
            || !SeasonalRushThemeHandler.ValidRushTheme())
            return false;
        // Any value but 1 settles it here, without a look at retries or at the level.
        if (VantrelRushHelper.IsSeasonalCollectEventPlayFirstTime != 1)
            return true;

        // Tokens begin with a level that is begun afresh.
        if (UserLevelData.GetReTryCount(level.levelNumber) > 0)
            return false;
        // A League level now depends on the retry state alone. Any other must be no replay and not
        // the level noted in IsSeasonalCollectEventPlayLevel: with 50 cleared and 51 noted, level
        // 51 gets no icon and level 52 does.
        return level.gameMode == GameMode.League
            ? !VantrelLeagueHelper.CurLeagueRetryState
            : level.Counts && level.levelNumber != VantrelRushHelper.IsSeasonalCollectEventPlayLevel;
    }

    /// <summary>
    /// Counts is not asked, so a replayed level can show the icon too; level 40 does not, in any
    /// mode.
    /// </summary>
    bool CheckGemDigActive() =>
        Level() is { levelNumber: not DigAndMartOpeningLevel } && GemDigManager.Instance.IsEventAvailable
            && GemDigManager.Instance.IsTimerRunning;

    bool CheckTidyMartActive() =>
        Level() is { levelNumber: not DigAndMartOpeningLevel } && TidyMartManager.Instance.IsEventAvailable
            && TidyMartManager.Instance.IsTimerRunning;

    bool CheckShowdownLiveActive() => Level() is { Counts: true } && ShowdownLiveManager.Instance.IsScoringActive;

    bool CheckTeamBattleActive() =>
        Level() is { Counts: true }
        && TeamBattleHelper.State == TeamBattleScreenState.Participating
        && TeamBattleHelper.EventDataHandler.EventData is { MyInfo.canParticipate: true };

    bool CheckBlastMineActive() => Level() is { Counts: true } && BlastMineManager.IsScoringActive;

    bool CheckMoonlitHarvestActive() => Level() is { Counts: true } && MoonlitHarvestManager.Instance.IsScoringActive;

    bool CheckAncientPulseActive() =>
        Level() is { Counts: true }
            && AncientPulseManager.Instance is { IsAvailableLevel: true, IsTimerRunning: true, UserData.isFinished: false };

    bool CheckWipeUpActive() => Level() is { Counts: true } && WipeUpManager.Instance.IsScoringActive;

    /// <summary>
    /// Besides answering, it puts the season's picture on mergeIcon, which ShowThemes does not
    /// touch. That happens only when the event is available and running; without a seed sprite the
    /// old picture stays.
    /// </summary>
    bool CheckMergeActive()
    {
        if (Level() is not { levelNumber: not MergeOpeningLevel } || !MergeManager.Instance.IsEventAvailable
            || !MergeManager.Instance.IsTimerRunning)
            return false;
        if (mergeIcon != null && MergeSeasonInfo.SeedSprite is { } seed)
            mergeIcon.Sprite = seed;
        return true;
    }
}
