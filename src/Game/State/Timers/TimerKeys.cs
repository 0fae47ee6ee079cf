/*
 * Holds the keys under which shared timers are stored and looked up. TimerHolder finds a constant
 * by reflection from the name in its template, so renaming one breaks the templates that name it
 * without a compile error: the holder then logs an error and gets an empty key.
 */
namespace Orbolo;

/// <summary>The keys of the timers that more than one feature knows. A <see cref="TimerHolder"/> names one of these constants.</summary>
public static class TimerKeys
{
    /// <summary>
    /// A template with timerType "Tomorrow" gets "TOMORROW_LOCAL_TIMER_KEY" as its TimerKey.
    /// </summary>
    public const string Tomorrow = "TOMORROW_LOCAL_TIMER_KEY";
    public const string WeekdayEvent = "WEEKDAY_EVENT_TIMER_KEY";
    public const string SeasonalDash = "SEASONAL_DASH_TIMER_KEY";
    public const string SeasonPass = "SEASON_PASS_GLOBAL_TIMER_KEY";
    public const string EndlessTreasure = "ENDLESS_TREASURE_TIMER_KEY";
    public const string ToTheMoon = "TO_THE_MOON_TIMER_KEY";
    public const string ToTheMoonFail = "TO_THE_MOON_FAIL_TIMER_KEY";
    public const string ToTheMoonDaily = "TO_THE_MOON_DAILY_TIMER_KEY";
    public const string CollectEvent = "COLLECT_EVENT_TIMER_KEY";
    public const string SuperBooster = "SUPERBOOSTER_TIMER_KEY";
    /// <summary>
    /// The value can't be worked out from the name, as here, so both must be kept as they stand.
    /// </summary>
    public const string SeasonalRushNextRoundWait = "SEASONAL_RUSH_WAIT_TIMER_KEY";
    public const string CoinDash = "COIN_DASH_TIMER_KEY";
    public const string GemDig = "GEM_DIG_TIMER_KEY";
    public const string TidyMart = "TIDY_MART_TIMER_KEY";
    public const string CarnivalMidway = "CARNIVAL_MIDWAY_TIMER_KEY";
    public const string LuckyBoxCooldown = "LUCKY_BOX_COOLDOWN_TIMER_KEY";
    public const string QuestSeason = "QUEST_SEASON_TIMER_KEY";
    public const string ShowdownLive = "SHOWDOWN_LIVE_TIMER_KEY";
    public const string BlastMine = "BLAST_MINE_TIMER_KEY";
    public const string BlastMineDaily = "BLAST_MINE_DAILY_TIMER_KEY";
    public const string MoonlitHarvest = "MOONLIT_HARVEST_TIMER_KEY";
    public const string AncientPulse = "ANCIENT_PULSE_TIMER_KEY";
    public const string WipeUp = "WIPE_UP_TIMER_KEY";
    public const string LuckyDraw = "LUCKY_DRAW_TIMER_KEY";
    public const string Merge = "MERGE_TIMER_KEY";

    /// <summary>The holder waits until code gives it a key.</summary>
    public const string? DoNotSetOnEnable = null;
}
