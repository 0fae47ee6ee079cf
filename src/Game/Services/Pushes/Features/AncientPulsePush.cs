/*
 * Works out which of seven notifications about Ancient Pulse a player should get, from the season
 * and his progress in it. GetPushInfos takes a Snapshot from Capture, lets Plan turn it into a
 * table of keys and dates, and makes notifications of that. Plan gets the state from the snapshot
 * alone, including two functions that it calls only when their answer matters. Season ends are
 * exclusive throughout: the last second plus one.
 */
using static Orbolo.PushSchedule;

namespace Orbolo;

/// <summary>Calls the player into a season, and through it once he has joined.</summary>
public sealed class AncientPulsePush : PushBase
{
    const string Prefix = "AncientPulsePush_";
    const int Hour = 20, UseBallThreshold = 30, Slots = 4;

    static readonly PushTexts partners = new("🤝", "More Partners Await!", "Find all 4 partners to open more treasure chests!", " 🧰");

    static readonly (string Name, PushTexts Texts)[] all =
    [
        ("Start", new("🏺", "Ancient Pulse Begins!", "Join 4 partners and unlock ancient treasures together!", " 🗝️")),
        ("Join", new("🏺", "The Ruins Are Calling!", "Your partners are waiting! Join Ancient Pulse now!", " 🗝️")),
        ("Partner2", partners),
        ("Partner5", partners),
        ("End2", new("⏳", "2 Days Left!", "Use your Energy Balls before Ancient Pulse ends!", " 🔮")),
        ("LastDay", new("🚨", "Last Chance!", "Ancient Pulse ends soon! Reach the final chest now!", " 🧰")),
        ("Result", new("🏆", "Ancient Pulse Finished!", "Your rewards are waiting! Claim them now!", " 🎁")),
    ];

    /// <summary>In local time.</summary>
    public sealed record Period(DateTime Start, DateTime EndExclusive);

    /// <summary>How things stand at one pause.</summary>
    /// <param name="Joined">The season that the player has joined; it may be over.</param>
    public sealed record Snapshot(DateTime Now, Period? Current, Period? Next, Period? Joined = null)
    {
        public int MatchedSlotCount { get; init; }
        public int TokenCount { get; init; }
        public bool IsGrandPrizeClaimed { get; init; }
        /// <summary>
        /// A function, because the time to ask about is known only inside Plan. The default answers
        /// no, which keeps End2 out of the plan.
        /// </summary>
        public Func<DateTime, bool> HasUnfilledSlotAt { get; init; } = static _ => false;
        public Func<bool> HasUnclaimedStepAtSeasonEnd { get; init; } = static () => false;
    }

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var plan = Plan(Capture());
        foreach (var (name, texts) in all)
        {
            // A name without a date loses any alarm still standing under it, even one from an
            // earlier run that RegisteredPushes doesn't know. Names here and in Plan must match,
            // or a planned date is never used.
            if (plan.TryGetValue(Prefix + name, out var date))
                yield return texts.At(Prefix + name, date);
            else
                Alarm.Unregister(Prefix + name);
        }
    }

    static Snapshot Capture()
    {
        var manager = AncientPulseManager.Instance;
        var now = DateTimeWrapper.Now;
        // Without any season Plan returns an empty table, so GetPushInfos withdraws all seven.
        if (!AncientPulseManager.IsEventShipped || !manager.IsEnabled || !manager.IsAvailableLevel || LowSpecDeviceHelper.IsLowSpec)
            return new(now, null, null);
        // A player who hasn't joined still gets both seasons passed on, as Start and Join are
        // meant for him.
        if (manager.UserData is not { isJoinLogged: true, Season: { HasValidStart: true } saved } data)
            return new(now, Season(next: false), Season(next: true));
        return new(now, Season(next: false), Season(next: true), new(ToLocal(saved.StartTime), ToLocal(saved.EndTime).AddSeconds(1)))
        {
            MatchedSlotCount = saved.MatchedSlotCount,
            TokenCount = data.TokenCount,
            IsGrandPrizeClaimed = data.isGrandPrizeClaimed,
            HasUnfilledSlotAt = manager.HasUnfilledSlotAt,
            HasUnclaimedStepAtSeasonEnd = manager.HasUnclaimedStepAtSeasonEnd,
        };

        Period? Season(bool next) =>
            AncientPulseLiveOps.TrySeason(now, next, out var season) ? new(season.StartLocal, season.EndLocal.AddSeconds(1)) : null;
    }

    public static Dictionary<string, DateTime> Plan(Snapshot state)
    {
        var plan = new Dictionary<string, DateTime>();
        AddJoinPush("Start", 0, false);
        AddJoinPush("Join", 48, true);
        // The pattern fails on null, so everything below has a joined season, and AddInSaved can
        // rely on start and end.
        if (state.Joined is not var (start, end))
            return plan;

        if (start <= state.Now && state.Now < end)
        {
            if (state.MatchedSlotCount < Slots)
            {
                // 24 hours in is the second day and 96 the fifth, hence the names.
                AddInSaved("Partner2", StartDayAt(start.AddHours(24), Hour), true);
                AddInSaved("Partner5", StartDayAt(start.AddHours(96), Hour), true);
            }
            if (!state.IsGrandPrizeClaimed)
            {
                var twoDaysLeft = LastBeforeEnd(end.AddHours(-48), Hour);
                // The slot is checked for the time at which the push would arrive, not for now,
                // and in UTC.
                if (state.TokenCount >= UseBallThreshold && state.HasUnfilledSlotAt(ToUtc(twoDaysLeft)))
                    AddInSaved("End2", twoDaysLeft, false);
                AddInSaved("LastDay", LastBeforeEnd(end, Hour), false);
            }
        }
        // Stands outside the check above, as the joined season may be over with its result still
        // to be announced. The date is tested first, so the function runs only for a push that can
        // still come.
        if (StartDayAt(end, Hour) > state.Now && state.HasUnclaimedStepAtSeasonEnd())
            Add("Result", StartDayAt(end, Hour), false);
        return plan;

        void AddJoinPush(string name, int hours, bool notToday)
        {
            // Takes the first season whose date is still ahead and within it. If the player has
            // joined that one, nothing is added and the later season isn't tried.
            foreach (var season in new[] { state.Current, state.Next }.OfType<Period>())
            {
                var date = StartDayAt(season.Start.AddHours(hours), Hour);
                if (date <= state.Now || date >= season.EndExclusive)
                    continue;
                if (state.Joined?.Start != season.Start)
                    Add(name, date, notToday);
                return;
            }
        }

        void AddInSaved(string name, DateTime date, bool notToday)
        {
            // Counting back from the end can lead to a date before a short season's start; the
            // range drops it.
            if (state.Now < date && start <= date && date < end)
                Add(name, date, notToday);
        }

        void Add(string name, DateTime date, bool notToday)
        {
            // With notToday set, a pause at 10:00 leaves out a push due at 20:00 the same day,
            // since the player has already been in.
            if (!notToday || date.Date != state.Now.Date)
                plan[Prefix + name] = date;
        }
    }
}
