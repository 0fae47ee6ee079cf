using System.Globalization;
using System.Text.RegularExpressions;
using ZelqPlatform.Sorvanic;
using Kept = System.Collections.Generic.SortedDictionary<string, string>;

namespace Orbolo.Tests;

/// <summary>
/// A new computer, and one on which much has happened, take the same copy of a save. Then both hold the same, and the events stand as on
/// the computer that wrote the copy. A feature that keeps something of the old save fails this.
/// </summary>
public class SameCopyJourney : AccountJourney
{
    /// <summary>What rightly belongs to the computer: a pattern for its preferences, and why.</summary>
    static readonly Dictionary<string, string> ownKeys = new()
    {
        ["^(ZAV_DEVICE_ID|DeviceUniqueId|TROVANE_|GO_LB_|SORVANIC_|installed$|InstallTime|first_run_time)"] = "who it is",
        ["^(AEO_|Accum|24Session|Daily(Session|PUSH)|DAILYPUSH|boottime|playtime|iaa_|ltv$|promotion|WeeklyVisit)"] = "statistics",
        ["^(ACHIEVEMENT_REPORTED_|ClearInfo|WinStreakLogger|TILLOW_STAGE|LastPlayed|LAST_LEVEL_CLEAR_|lastPlayed)"] = "what it played last",
        [@"^PLURRIN\.LastStage$"] = "the level that its records name",
        ["(EndLog|JoinLog|EventInfoEnd|EventInfoJoin)(Week|Season)$"] = "what it has reported of its rounds",
        ["^(Alarm|QN_ALARM_)"] = "its notifications",
        ["^(HAVE_EVER_SEEN_|POPUP_|BUNDLE_|LEVEL_CLEAR_BUNDLE|LUCKY_BOX_POPUP_|show_|Promotion|DidShow)"] = "what it has shown",
        ["(_DATE_CHECK_KEY|JOIN_TIME|SavedTime)_(high|low)Bits$|^DOUBLE_TICKET_CLEAR_COUNT_TODAY$"] = "times at which it did something",
        ["^(IsLegacy|PC_DATETIME_)"] = "with which version it began",
        ["_DIFFICULTY_COEFFICIENT_KEY$"] = "how hard its levels are",
        ["^liveops_cycle_"] = "the events' settings at the begin of a round",
        ["^(AncientPulseSettledEnd|MergeTimerSpent|PaidRounds_|SEASON_PASS_SETTLED_SEASONS)"] = "what a clock set back mustn't begin again",
        ["^(SEASONAL_DASH_ENDED_NOTICE|SEASON_PASS_LAST_PLAYED_|SeasonPassBeforePlayed)"] = "the ends of seasons that no copy holds",
        ["^(TEAM_BATTLE_LAST_|SeasonalRush(Theme|NextRoundStart)Key$)"] = "what it last saw of the server's events",
        ["^PURCHASES_MADE$"] = "what was bought on it",
        ["^inf_"] = "free boosters: those of a copy are added",
        ["^welcomeback_"] = "its welcome after a long time",
        ["^(wallet_inventory|DYNAMIC_OFFER_PLAYER_PROFILE)$"] = "sealed; the records show them",
        ["^record player_profile_data$"] = "prices stay as they were when the game began",
    };

    /// <summary>What the writer's computer has done since the copy was written, at its own start.</summary>
    static readonly string[] writersOwn = ["record wallet", "record player_profile_data", "record personal_user_data"];

    /// <summary>All other records differ before, so that something can be left of them. <see cref="EarnedCopy"/> sees to that.</summary>
    static readonly HashSet<string> unearned = ["record gem_dig", "record tidy_mart", "record league_collection"];

    DateTime today;

    [Theory]
    [InlineData("2027-03-21", 2)]
    [InlineData("2027-03-21", 8)]
    [InlineData("2027-03-21", 30)]
    [InlineData("2027-03-18", 2)]
    [InlineData("2027-03-18", 16)]
    public void A_copy_makes_all_computers_the_same(string date, int daysOld)
    {
        today = DateTime.Parse(date, CultureInfo.InvariantCulture).AddHours(12);
        var used = Live(NewFolder(), new() { Level = 700 }, today.AddDays(-23 - daysOld), static () => { });
        var writer = Live(With(serverOf: used), new() { Level = 400, Coins = 700 }, today.AddDays(-daysOld), () =>
        {
            TakeCopy();
            ProfileManager.Instance.SetName("Mara");
            ProfileManager.Instance.SetMyFrame(ProfileManager.FrameType.PURPLE);
            Wallet.Gain("premiumpass", 1);
            SeasonPassManager.Instance.GainTierProgress(3, showBannerGainAnimation: false);
        });

        var own = Hold(With(serverOf: writer, deviceOf: writer), new(), static () => { });
        var fresh = Hold(With(serverOf: writer), new() { Level = 2 }, TakeCopy);
        Kept before = [];
        var taken = Hold(With(serverOf: writer, deviceOf: used), new(), () =>
        {
            Assert.True(SorvanicHelper.SaveExternalDataToClient(EarnedCopy.Make()));
            before = Records();
            Scene.ShowPopup(nameof(SeasonPassPopup), new SeasonPassPopup.Param { from = "test", how = How.START_EXPOSURE });
            Seconds(2);
            TakeCopy();
        });
        Assert.Subset(unearned, before.Keys.Where(record => taken[record] == before[record]).ToHashSet());

        AssertSame(fresh, taken);
        AssertSame(StandingOf(own), StandingOf(fresh));
    }

    /// <summary>What he has reached, what ended seasons owe him, and who he is to others.</summary>
    static Kept StandingOf(Kept kept) => new(kept
        .Where(static entry => Regex.IsMatch(entry.Key, "^(record |SEASONPASS_UNCLAIMED_|PROFILE_NAME$|MY_PROFILE_FRAME_KEY$)"))
        .Where(static entry => !writersOwn.Contains(entry.Key))
        .ToDictionary());

    static void AssertSame(Kept expected, Kept actual)
    {
        var differing = expected.Keys.Union(actual.Keys)
            .Where(key => expected.GetValueOrDefault(key) != actual.GetValueOrDefault(key))
            .Where(static key => !ownKeys.Keys.Any(own => Regex.IsMatch(key, own)))
            .Select(key => $"{key}: {expected.GetValueOrDefault(key) ?? "nothing"} became {actual.GetValueOrDefault(key) ?? "nothing"}");
        Assert.Empty(differing);
    }

    /// <summary>Two days of play on one computer.</summary>
    string Live(string home, MadePlayer player, DateTime from, Action first)
    {
        BeginAt(home, player, from);
        first();
        for (var day = 0; day < 2; day++)
        {
            Pass(days: day);
            Dismiss();
            WinLevel();
            Dismiss();
        }
        End();
        return home;
    }

    /// <summary>What the computer holds today.</summary>
    Kept Hold(string home, MadePlayer player, Action first)
    {
        BeginAt(home, player with { KeepsPopups = true }, today);
        first();
        Dismiss();
        Seconds(2);
        var kept = Records();
        foreach (var banner in Active<BaseOverlayPack>())
            kept["banner " + banner.GetType().Name] = "shown";
        foreach (var key in Preferences.Keys)
            if (ValueOf(key) is { } value)
                kept[key] = value;
        End();
        return kept;
    }

    static Kept Records() => new(SorvanicHelper.Converters.ToDictionary(
        static converter => "record " + converter.Key, static converter => WithoutDice(converter.LoadFromClient(-1)!.ToJsonStr())));

    /// <summary>Of a timer only the end, and null for one that is over and for what is as if it had never been set.</summary>
    static string? ValueOf(string key)
    {
        var text = Preferences.GetText(key);
        if (text.Contains("destTimeString"))
            return LocalTimerManager.IsRunning(key) ? $"{LocalTimerManager.GetEndTime(key)}" : null;
        var value = $"{Preferences.GetInt(key)} {Preferences.GetFloat(key)} {text}";
        return value == "0 0 " ? null : WithoutDice(value);
    }

    /// <summary>A new board is dealt anew, and a new season has other rivals. Free boosters stay beside those of the copy.</summary>
    static string WithoutDice(string text) =>
        Regex.Replace(text, """,?\\?"(us|b|cells|inf_.._e)\\?":(\d+|\[\[.*?\]\]|\[\{.*?\}\]\}\])""", "");

    void BeginAt(string home, MadePlayer player, DateTime time) => Begin(player with { Home = home, Date = $"{time:yyyy-MM-dd HH:mm}" });

    void End()
    {
        Quit();
        Server.Dispose();
    }

    void TakeCopy()
    {
        SignIn();
        WaitUntil(
            static () => Active<SaveYourProgressPopupHandler>().Count == 0 || Asks(),
            "the sign-in doesn't end", 60);
        if (Asks())
            Choose(KeepServer);

        static bool Asks() => Active<SyncInProgressPopupHandler>().Count > 0;
    }

    string With(string serverOf, string? deviceOf = null)
    {
        var home = NewFolder();
        Directory.Move(CopyOf(Path.Combine(serverOf, "server")), Path.Combine(home, "server"));
        if (deviceOf is not null)
            Directory.Move(CopyOf(Path.Combine(deviceOf, "device")), Path.Combine(home, "device"));
        return home;
    }
}
