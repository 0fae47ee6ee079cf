/*
 * Fills a player's save with varied progress, sends it through the server and checks that another
 * computer receives the same records. EarnedCopy gives the records as key and text, once as sent
 * and once as held after the sync, and AssertSame compares them. The league's record depends on a
 * running season, so a second test earns it in play.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>Every record of a player who has met the features goes through the server to another computer.</summary>
public class WholeCopyJourney : ContestJourney
{
    const string League = "league_collection";

    [Fact]
    public void Every_record_comes_back_as_it_went()
    {
        Begin(new()
        {
            Level = 400,
            Coins = 700,
            Items = { ["fire"] = 4 },
            Saved = AlbumPlayer.With(static badge => badge % 3, stars: 12).Saved,
        });
        for (var day = 0; day < 3; day++)
        {
            Pass(days: day);
            Dismiss();
            WinLevel();
            Dismiss();
        }
        ProfileManager.Instance.CachedName = "Mara";
        ProfileManager.Instance.MyAvaterIdx = 5;
        UserLevelData.SetStarCount(7, 1);
        UserLevelData.SetClearedOnFirstTry(9, false);
        UserLevelData.SetClearedOnFirstTry(10, true);
        LocalTimerManager.SetInfiniteItemTimerMin("inf_magicbomb", 600);
        Preferences.SetText("REWARD", "1,1,1,0,0,0,0");
        var sent = EarnedCopy.Make();
        Assert.Equal(28, sent.Count);
        Assert.True(SorvanicHelper.SaveExternalDataToClient(sent));
        // Compared on the same computer first, so a record changed by loading alone isn't blamed
        // on the server.
        AssertSame(sent, EarnedCopy.Read());
        SignInFirst();

        BeginOnAnotherDevice(new() { Level = 2 });
        // A new player may share just the league's record with the sent copy; any other match
        // would come back equal even if nothing had been transferred.
        Assert.Equal([League], EarnedCopy.Read().Where(fresh => sent[fresh.Key] == fresh.Value).Select(static fresh => fresh.Key));
        Dictionary<string, string>? come = null;
        // Taken at the moment the sync completes, before further play can change a record.
        SorvanicHelper.OnCompleteDataSync += (_, _) => come = EarnedCopy.Read();
        SignIn();
        Choose(KeepServer);
        WaitUntil(() => come is not null, "the copy doesn't come");
        AssertSame(sent, come!);
    }

    [Fact]
    public void The_record_of_the_league_comes_back_while_its_season_runs()
    {
        Begin(new() { Level = 1001, KeepsPopups = true });
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();
        WinLevel();
        DismissUntil<ReadyPopup>();
        Dismiss();
        var sent = EarnedCopy.Read()[League];
        SignInFirst();

        BeginOnAnotherDevice(new() { Level = 2 });
        Assert.NotEqual(sent, EarnedCopy.Read()[League]);
        SignIn();
        Choose(KeepServer);
        Seconds(5);
        Assert.Equal(sent, EarnedCopy.Read()[League]);
    }

    /// <summary>
    /// Goes through the held records; one whose key was not sent fails at the lookup.
    /// </summary>
    static void AssertSame(Dictionary<string, string> sent, Dictionary<string, string> held) =>
        Assert.All(held, record => Assert.Equal(sent[record.Key], record.Value));
}
