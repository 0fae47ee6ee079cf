namespace Orbolo;

/// <param name="Tier">A smaller one is more important.</param>
/// <param name="EventId">Empty where no live event governs it.</param>
public readonly record struct PushSource(int Tier, PushBase Push, string EventId = "");

/// <summary>The pushes of all features as one, so that only one notification comes at any moment.</summary>
public sealed class TieredAggregatePush(IReadOnlyList<PushSource>? sources) : PushBase
{
    public static TieredAggregatePush Create(bool includeEventPushes) =>
        new([.. includeEventPushes ? EventSources() : [], new(6, new ComeBackPush()), new(6, new DailyPush())]);

    static PushSource[] EventSources() =>
    [
        new(1, new LuckyBoxCooltimePush(), "lucky_box"),
        new(2, new DailyRewardPush()),
        new(2, new SeasonalRushPush(), "seasonal_rush"),
        new(3, new SeasonPassPush(), "season_pass"),
        new(3, new ShowdownLivePush(), "showdown_live"),
        new(3, new BlastMinePush(), "blast_mine"),
        new(3, new MoonlitHarvestPush(), "moonlit_harvest"),
        new(3, new AncientPulsePush(), "ancient_pulse"),
        new(4, new GemDigPush(), "gem_dig"),
        new(4, new TidyMartPush(), "tidy_mart"),
        new(4, new MergePush(), "merge"),
        new(4, new TeamBattlePush(), "team_battle"),
        new(4, new DiruveRodePush(), "vantrel_race"),
        new(4, new StarRacePush(), "star_race"),
        new(5, new LeaguePush(), "league"),
        new(5, new DailyQuestJourneyPush(), "daily_quest_journey"),
        new(5, new DailyQuestRushPush(), "daily_quest_rush"),
    ];

    [FailureValue(Member = nameof(None))]
    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var winners = Resolve(sources ?? [], DateTimeWrapper.Now, out var retiredKeys);
        // An earlier pause may have scheduled what has lost now.
        foreach (var key in retiredKeys)
            Alarm.Unregister(key);
        return winners;
    }

    static IEnumerable<PushInfo> None => [];

    /// <param name="retiredKeys">The keys of all that lost or were dropped.</param>
    [NonTryCatchable]
    public static List<PushInfo> Resolve(IEnumerable<PushSource> sources, DateTime now, out List<string> retiredKeys)
    {
        var winners = new OrderedDictionary<DateTime, (int Tier, PushInfo Info)>();
        var seen = new HashSet<string>();
        foreach (var source in sources)
            foreach (var info in Collect(source.Push))
            {
                if (info.key != "")
                    seen.Add(info.key);
                var isResult = info.key.Contains("_Result", StringComparison.Ordinal);
                if (WillBeDropped(info, now) || !PushSchedule.AllowsEventDate(source.EventId, info.date, isResult))
                    continue;
                if (!winners.TryGetValue(info.date, out var rival) || source.Tier < rival.Tier)
                    winners[info.date] = (source.Tier, info);
            }
        var result = winners.Values.Select(winner => winner.Info).ToList();
        retiredKeys = [.. seen.Except(result.Select(info => info.key))];
        return result;
    }

    /// <summary>A push that fails keeps what it had offered until then.</summary>
    static List<PushInfo> Collect(PushBase push)
    {
        var copies = new List<PushInfo>();
        try
        {
            foreach (var info in push.GetPushInfos())
                if (info is not null)
                    copies.Add(info with { });
        }
        catch (Exception e)
        {
            ZelqLogger.LogError($"{push.GetType().Name} 푸시 수집 실패: {e}");
        }
        return copies;
    }

    /// <summary>What the manager would refuse mustn't take a moment from another.</summary>
    public static bool WillBeDropped(PushInfo info, DateTime now) =>
        info.date <= now || info.date.Hour is < PushInitializer.DoNotDisturbEnd or >= PushInitializer.DoNotDisturbStart;
}
