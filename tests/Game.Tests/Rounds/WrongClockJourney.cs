/*
 * Checks that a single start with a wrong clock neither loses progress nor pays a reward again.
 * For each event the player earns and claims in a first round, does so again in the next, then
 * quits, starts at a wrong hour and starts once more at the right one. Each event brings its own
 * delegates for playing, claiming and describing its state as text, and the test compares that
 * text and the player's belongings before and after.
 */
using System.Globalization;
using Orbolo.AncientPulse;
using Orbolo.Merge;

namespace Orbolo.Tests.Rounds;

/// <summary>A player has played a round and is in the next when his clock is wrong for one start.</summary>
public class WrongClockJourney : RoundEndJourney
{
    const int Day = 24;

    /// <summary>
    /// In hours, added to a time shortly after a round began. For Merge, 2027-03-29 08:30 becomes
    /// 07:30 on the same day with the first, which falls before the new round, and 2028-03-27 08:30
    /// with the last.
    /// </summary>
    static readonly int[] hoursWrong = [-1, -14 * Day, 70 * Day, 364 * Day];

    /// <param name="Next">In the first hour of the round after that of <paramref name="First"/>.</param>
    /// <param name="Play">Earns something to claim, and buys what is sold.</param>
    /// <param name="Claim">All that there is.</param>
    /// <param name="Standing">Progress, claims, and what was bought.</param>
    sealed record PlayedEvent(string Name, string First, string Next, Action Play, Action Claim, Func<string> Standing);

    /// <summary>
    /// Standing is compared as a string, so whatever has to outlast the wrong start must be written
    /// into it. The patterns with var match anything and only give the data a short name.
    /// </summary>
    static readonly PlayedEvent[] events =
    [
        new("Merge", "2027-03-16 12:00", "2027-03-29 08:30",
            static () =>
            {
                Game.CompleteTutorial();
                Game.CheatGive(MergeConfig.A(6));
                MergeBundleOffer.GrantPass();
                MergeBundleOffer.GrantDailyBundle();
            },
            static () => Game.ClaimAllUnclaimed(),
            static () => MergeCompactData.FromUserData(Game.UserData) is var game
                ? $"{game.sk} {game.s} {game.ht} {game.cc} {game.pf} {game.pp} {Game.UserData.seed} {Game.UserData.hasPaidPass}"
                : ""),
        new("Album", "2027-03-20 12:00", "2027-04-01 00:30",
            static () =>
            {
                for (var badge = 0; badge < 120; badge++)
                    Album.SetOwned(badge, 1);
                Album.starCount = 30;
                CollectionManager.Save();
            },
            static () => CollectionSetRewardFlow.Pending(Album).ToList().ForEach(static set => CollectionSetRewardFlow.TryClaim(set)),
            static () => $"{Album.seasonId} {Album.badgeOwned} {Album.setRewardClaimed} {Album.starCount}"),
        new("Pulse", "2027-03-20 12:00", "2027-04-12 00:30",
            static () =>
            {
                Pulse.AcceptInvite(7, 0);
                Pulse.CheatAddSlotEP(0, Pulse.UserData.SlotGoal / 2);
                Pulse.CheatAddTokens(9);
            },
            static () => Pulse.CollectAllPendingRewards(out _),
            // Its partners play on until the end, so that may pay more than he has claimed.
            static () => $"{Pulse.SeasonStartUtc} {Pulse.Tier} {Pulse.UserData.TokenCount} {Pulse.GetSlot(0)!.MyEP}"),
        new("WipeUp", "2027-03-16 12:00", "2027-03-29 08:30",
            static () =>
            {
                Wipe.ConfirmJoin(fromForcedPopup: false);
                Wipe.CheatJumpToStep(4);
            },
            static () => Wipe.ClaimAllAvailableRewards(saveImmediately: true),
            static () => Wipe.UserData is var climb
                ? $"{climb.seasonKey} {climb.tier} {climb.score} {string.Join(' ', climb.stepRewardClaimed)}"
                : ""),
    ];

    /// <summary>
    /// Every event is paired with every error of the clock, which makes sixteen cases from four and
    /// four.
    /// </summary>
    public static TheoryData<string, int> Starts => [.. from one in events from hours in hoursWrong select (one.Name, hours)];

    static MergeManager Game => MergeManager.Instance;

    static AncientPulseManager Pulse => AncientPulseManager.Instance;

    static WipeUpManager Wipe => WipeUpManager.Instance;

    static CollectionUserData Album => CollectionManager.Data;

    [Theory, MemberData(nameof(Starts))]
    public void It_takes_nothing_and_pays_nothing_twice(string name, int hours)
    {
        var played = events.Single(one => one.Name == name);
        Begin((name == "Album" ? AlbumPlayer.With(static _ => 0) : new()) with { Level = 90, Date = played.First });
        Dismiss();
        played.Play();
        played.Claim();
        var now = DateTime.Parse(played.Next, CultureInfo.InvariantCulture);
        StartOn(now);
        played.Play();
        // The second time starts from a state that has already been through one wrong start and
        // back, so damage that shows only on repetition is found too.
        for (var time = 0; time < 2; time++)
        {
            played.Claim();
            // Taken after claiming, so that from here on nothing is left to be paid on either
            // clock.
            var expected = played.Standing();
            StartOn(now.AddHours(hours));
            AssertNothingToClaim(played);
            StartOn(now);
            Assert.Equal(expected, played.Standing());
            AssertNothingToClaim(played);
        }
    }

    /// <summary>
    /// Claims once more and expects the belongings unchanged. It has to follow a claim in the same
    /// state, or a reward rightly owed would fail it.
    /// </summary>
    static void AssertNothingToClaim(PlayedEvent played)
    {
        var owned = Belongings;
        played.Claim();
        Assert.Equal(owned, Belongings);
    }

    /// <summary>
    /// The clock is set while the game isn't running, so the game meets the new time at its start
    /// and not as time passing.
    /// </summary>
    void StartOn(DateTime date)
    {
        Quit();
        Clock.UtcNow = date;
        Start();
        Dismiss();
        ComeBackOften();
    }
}
