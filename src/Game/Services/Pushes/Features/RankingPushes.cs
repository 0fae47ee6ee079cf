/*
 * Builds the notifications of team battles, races, leagues and other contests: their start, their
 * last day or their results. Each GetPushInfos gives nothing on a low-spec device or when the
 * event isn't open to the player; otherwise it turns the event's times into local push times and
 * picks texts by how far he has come. EventPush holds the common entry check, and RivalRacePush
 * the choice of start text for the two races built on it. Several offer dates that may have
 * passed, because PushManager.Register drops those.
 */
using static Orbolo.PushSchedule;

namespace Orbolo;

/// <summary>A push of a live event.</summary>
public abstract class EventPush : PushBase
{
    /// <summary>
    /// Subclasses ask this before they read any event data. A player who has cleared exactly
    /// unlockLevel is let in.
    /// </summary>
    protected static bool IsOpen(string eventId, int unlockLevel) =>
        LiveOpsExposureHelper.IsEventEnabled(eventId) && PlayerInfo.HighestClearedLevelNumber >= unlockLevel
            && !LowSpecDeviceHelper.IsLowSpec;
}

public sealed class TeamBattlePush : PushBase
{
    const int Hour = 18;

    static readonly Dictionary<TeamBattleTheme, (PushTexts Start, PushTexts LastDay)> TextsByTheme = new()
    {
        [TeamBattleTheme.TeamMatch] = (
            new("🏀", "Team Match Tips Off!", "Join a team to start competing in Team Match!", "👥"),
            new("🏆", "Team Match Ending Soon!", "Score more basket balls before Team Match ends!", "🏀")),
        [TeamBattleTheme.TeamCookoff] = (
            new("🍔", "Team Cookoff Is On!", "Team up and cook up a winning score!", "🔥"),
            new("🍽️", "Cookoff Ending Soon!", "Rack up points before Team Cookoff wraps up!", "🍔")),
    };

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (LowSpecDeviceHelper.IsLowSpec || !TeamBattleHelper.Initialized || !TeamBattleHelper.CanPlayTeamBattleLevel())
            yield break;
        if (TeamBattleHelper.EventDataHandler.EventData is not { CurrentOngoingEventInfo: { } battle } data)
            yield break;
        // A theme without texts costs this battle its pushes and leaves a warning. Indexing the
        // dictionary would throw instead, and that would also stop the pushes that PushManager has
        // yet to ask.
        if (!TextsByTheme.TryGetValue(data.Theme, out var texts))
        {
            ZelqLogger.LogWarning($"TeamBattlePush :: 푸시 문구가 없는 테마 '{data.Theme}' — 등록 생략");
            yield break;
        }
        var start = ToLocal(battle.startTime);
        var end = ToLocal(battle.endTime);
        // Only a player without a team is called to join, and only if the push would come before
        // the battle ends.
        if (data.MyTeamInfo is null && StartDayAt(start, Hour) < end)
            yield return texts.Start.At("TeamBattlePush_start", StartDayAt(start, Hour));
        // The "is var" part always matches and just names the value. Comparing with start drops
        // the reminder when the battle is too short to contain that hour.
        if (LastBeforeEnd(end, Hour) is var last && last > start && !IsVisitedDay(last))
            yield return texts.LastDay.At("TeamBattlePush_lastDay", last);
    }
}

public sealed class DiruveRodePush : EventPush
{
    const int Hour = 19;

    static readonly PushTexts
        start = new("🏁", "Ready, Set, Go!", "Outrun your rivals in Weekend Race!", "🥇"),
        end = new("⏳", "Race Ending Soon!", "Weekend Race is ending soon! Grab your spot before it's over!", "🏆");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        // The times come from the cached document, so nothing is offered until there is one.
        if (!IsOpen("vantrel_race", VantrelRaceHelper.UNLOCK_LEVEL) || VantrelRaceHelper.CachedRankingDocument is not { } race)
            yield break;
        yield return start.At("DiruveRodePush_Start", StartDayAt(ToLocal(race.startTime), Hour));
        // The reminder needs a season that still runs and an active race. The start push above has
        // no such test and is simply dropped by Register once its time has passed.
        if (!VantrelRaceHelper.IsSeasonOver() && VantrelRaceHelper.IsActiveRace())
            yield return end.At("DiruveRodePush_End", LastBeforeEnd(ToLocal(race.endTime), Hour));
    }
}

public sealed class StarRacePush : EventPush
{
    const int Hour = 19;

    static readonly PushTexts
        join = new("⭐️", "Duvo Zore is On!", "Be the first to send your balloon to the sky.", "🚀"),
        fly = new("✨", "Let's Fly!", "It’s time to send your balloon higher than the rest!", "🎈"),
        rivals = new("🏁", "Your Rivals Are Ready!", "Race to reach the finish line in the clouds!", "🥇");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (!IsOpen("star_race", StarRaceHelper.UNLOCK_LEVEL) || StarRaceHelper.CachedRankingDocument is not { } race)
            yield break;
        yield return join.At("StarRacePush_Join", StartDayAt(ToLocal(race.startTime), Hour));
        // Both texts share one key, so the player gets one of them and not both.
        yield return PushTexts.OneOf(fly, rivals).At("StarRacePush_Play", LastBeforeEnd(ToLocal(race.endTime), Hour));
    }
}

public sealed class SeasonalRushPush : PushBase
{
    const int Hour = 19;

    static readonly PushTexts
        lastDay = new("⏳", "Final Bloom!", "Gather your last Sunflowers before the event ends!", "🌻"),
        nextRound = new("🌻", "Round 2 Starts NOW!", "Collect Golden Sunflowers on the bubbles and take 1st place!", "👑");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (!VantrelRushHelper.IsUnlock || LowSpecDeviceHelper.IsLowSpec)
            yield break;
        var data = VantrelRushHelper.GetMyData();
        // The "data!" relies on IsRankingAliveIn being false for null.
        if (VantrelRushHelper.IsRankingAliveIn(data))
            yield return lastDay.At("SeasonalRushPush_lastDay", LastBeforeEnd(data!.localEndTime, Hour));
        var next = VantrelRushHelper.SeasonalRushNextRoundStartLocal;
        // MinValue means that no next round is known. Data that ends later than next shows that
        // the player already has a round running past that start, so he isn't called to it.
        if (next > DateTime.MinValue && (data is null || data.localEndTime <= next))
            yield return nextRound.At("SeasonalRushPush_nextRound", StartDayAt(next, Hour));
    }
}

/// <summary>Every evening of the league, for a week at most.</summary>
public sealed class LeaguePush : PushBase
{
    const int Hour = 19, MostDays = 7;

    static readonly PushTexts[] texts =
    [
        new("🏆", "Crown League", "Come play to be the Rizuzi Master!", "👑"),
        new("🛡️", "Defend your rank", "The Crown League is on!", "🔥"),
        new("🔥", "Crown League", "Play now to stay on top!", "🥇"),
    ];

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (VantrelLeagueHelper.GetMyData() is not { } data || LowSpecDeviceHelper.IsLowSpec)
            yield break;
        // Shuffled once and then taken in turn: evenings 0, 3 and 6 share a text, and no two
        // neighbours do.
        var order = texts.Shuffle(null).ToList();
        var today = DateTimeWrapper.Today;
        // A day counts if its first second is still within the league. With an end at midnight as
        // Monday begins, Sunday is the last day, since Monday's 00:00:01 comes too late.
        for (var i = 0; i < MostDays && today.AddDays(i).AddSeconds(1) <= data.localEndTime; i++)
            yield return order[i % order.Count].At($"LeaguePush_{i}", today.AddDays(i).AddHours(Hour));
    }
}

public sealed class BlastMinePush : PushBase
{
    static readonly PushTexts[] texts =
    [
        new("💥", "Blast Mine results are in!", "Your rank is waiting! Come see how you did!", "🔥"),
        new("💣", "Ranking is ready!", "Check your Blast Mine results now!", "🎁"),
        new("🧨", "Mine just blew up!", "Come dig up your results before they're buried!", "💰"),
    ];

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var mine = BlastMineManager.Instance;
        // TryGetRoundEndUtc stands last and sets the end that the push is reckoned from. The texts
        // speak of results, so the push comes ten minutes after the round and not before its end.
        if (mine.IsAvailableLevel && !LowSpecDeviceHelper.IsLowSpec && mine.HasJoinedRound && mine.TryGetRoundEndUtc(out var end))
            yield return PushTexts.OneOf(texts).At("BlastMinePush_Result", ToLocal(end).AddMinutes(10));
    }
}

/// <summary>A race of several rounds against simulated rivals.</summary>
/// <param name="join">For who hasn't joined.</param>
/// <param name="collect">For who has joined and hasn't scored.</param>
public abstract class RivalRacePush(PushTexts join, PushTexts collect) : EventPush
{
    const int Hour = 17;

    /// <summary>
    /// Takes UTC and gives local time. To compare the result with a round's bounds, convert it back
    /// with ToUtc, as ShowdownLivePush does.
    /// </summary>
    protected static DateTime PushTimeOf(DateTime roundUtc) => StartDayAt(ToLocal(roundUtc), Hour);

    /// <returns>Null for who plays already.</returns>
    protected PushTexts? ResolveStartPush(bool hasJoined, int score) => !hasJoined ? join : score < 1 ? collect : null;
}

/// <summary>
/// Looks up to three rounds ahead and treats only the joined one as the player's own. The others
/// get the join text whatever his score, because that score belongs to his current round.
/// </summary>
public sealed class ShowdownLivePush() : RivalRacePush(
    join: new("🔴", "Showdown Live is on!", "Showdown Live is on! Clear levels and climb the ranks!", "🏆🏆"),
    collect: new("✨", "Collect Showdown Balls!", "Go grab your first Showdown Ball!", "🔥"))
{
    const string EventId = "showdown_live";
    const int RoundsAhead = 3;

    static readonly PushTexts result = new("🎬", "Showdown Live finished!", "Check your final rank and rewards!", "🥇");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var live = ShowdownLiveManager.Instance;
        if (!IsOpen(EventId, live.UnlockLevel))
            yield break;
        if (live.HasJoinedSeason && live.TryGetRoundEndUtc(out var end))
            yield return result.At("ShowdownLivePush_Result0", PushTimeOf(end));

        // Stays null without a joined season or when its key can't be parsed; then no start in the
        // loop equals it.
        DateTime? joinedStart = live.HasJoinedSeason
            && ShowdownLiveSchedule.Instance.TryParseWindow(live.CurrentSeasonKey, out var began, out _) ? began : null;
        // The search begins a day back, so that a round which started within the last 24 hours is
        // found as well.
        var start = DateTimeWrapper.NowUtc.AddDays(-1);
        // Each start found is where the search for the next begins, so the loop steps from round
        // to round and stops early when the schedule has no more.
        for (var i = 0; i < RoundsAhead && LiveOpsContentSchedule.TryGetNextStartUtc(EventId, start, out start); i++)
        {
            var isOwn = start == joinedStart;
            // The push hour may fall well after a UTC start, hence the check against the round's
            // hours below. The key is built from the start's weekday: Friday gives (5 + 2) % 7 =
            // 0, Saturday 1 and Sunday 2, so rounds on different weekdays have different keys.
            var time = PushTimeOf(start);
            // Nobody can join in a round's last hour.
            if (ResolveStartPush(isOwn, live.CurrentScore) is { } texts && ToUtc(time) < start.AddHours(isOwn ? 24 : 23))
                yield return texts.At($"ShowdownLivePush_Start{((int)start.DayOfWeek + 2) % 7}", time);
        }
    }
}

/// <summary>
/// Unlike ShowdownLivePush, it doesn't look for the player's own round among the starts: joining
/// and score decide the text for the whole cycle.
/// </summary>
public sealed class MoonlitHarvestPush() : RivalRacePush(
    join, collect: new("🍇", "Time to Start Harvesting!", "Clear levels, climb the leaderboard, and get rewards!", "🏆✨"))
{
    const string EventId = "moonlit_harvest";

    static readonly PushTexts
        join = new("🌕", "Moonlit Harvest started!", "Collect Moon Berries and win special rewards!", "🍇🎁"),
        result = new("🏁", "Moonlit Harvest finished!", "Check your final rank and rewards!", "🥇🎁");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var harvest = MoonlitHarvestManager.Instance;
        if (!IsOpen(EventId, harvest.UnlockLevel))
            yield break;
        var now = DateTimeWrapper.NowUtc;
        var hasJoined = harvest.HasJoinedSeason;
        // One text serves all rounds of the cycle, and a player who has scored gets none of them.
        // Rounds already begun are offered too and left to Register.
        if (ResolveStartPush(hasJoined, harvest.CurrentScore) is { } texts)
            for (var round = 0; round < LiveOpsContentSchedule.Get(EventId).StartsPerCycle; round++)
            {
                var start = MoonlitHarvestSchedule.Instance.RoundStartUtc(now, round);
                yield return texts.At($"MoonlitHarvestPush_Start{round}", PushTimeOf(start));
            }
        if (hasJoined && harvest.TryGetRoundEndUtc(out var end))
            yield return result.At("MoonlitHarvestPush_Result0", PushTimeOf(end));
        // Stands outside the check above, so that even a player who has joined and scored hears of
        // the next start, with the join text.
        if (LiveOpsContentSchedule.TryGetNextStartUtc(EventId, now, out var next))
            yield return join.At("MoonlitHarvestPush_NextStart", PushTimeOf(next));
    }
}
