/*
 * Lets a season end while the player sits on a tab of the lobby, then presses what is there and
 * checks what was bought, paid and begun. The tests start minutes before the end, move the clock
 * with Pass and not with a restart, and so meet pages built for the season that is over. Only the
 * late delivery of a pass needs a restart.
 */
using Orbolo.Device.Purchasing;

namespace Orbolo.Tests.Rounds;

/// <summary>A tab of the lobby stays open over the end of a season, and the player presses everything on it.</summary>
public class TabEndJourney : RoundEndJourney
{
    static CollectionUserData Album => CollectionManager.Data;

    /// <summary>
    /// The season ends at 23:00 and the next starts at 00:00. Twenty minutes on it is 23:10, when
    /// none runs and none may be sold; eighty minutes on it is 00:10.
    /// </summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(80, true)]
    public void The_store_sells_the_pass_of_the_season_that_runs_then_or_none(double minutes, bool isSold)
    {
        Begin(new() { Level = 95, Date = "2027-03-12 22:50" });
        Tap(Find<LevelSceneMenu>().Shop);
        Settle();
        Pass(minutes: minutes);
        PressEverythingOn(Find<StorePopupHandler>());
        ComeBackOften();
        CheckPurchases();
        Assert.Equal(isSold, SeasonPassManager.Instance.IsPremium);
    }

    [Fact]
    public void The_albums_next_season_is_open_at_the_first_look()
    {
        Begin(AlbumPlayer.With(static badge => badge % 2) with { Date = "2027-03-31 23:50" });
        Pass(minutes: 20);
        Tap(Find<LevelSceneMenu>().CollectionTabButton!);
        Settle();
        Assert.Equal(("S4", false), (Album.seasonId, Sees("A new collection is starting soon!")));
    }

    [Fact]
    public void The_album_pays_what_it_owes_and_begins_the_next_season()
    {
        Begin(AlbumPlayer.With(static badge => badge < CollectionUserData.BadgesPerSet ? 0 : 1, stars: 200) with
        {
            Date = "2027-03-31 23:50",
            Coins = 0,
        });
        Tap(Find<LevelSceneMenu>().CollectionTabButton!);
        Settle();
        // The player began with this set empty. It is filled only now, with the tab already open,
        // so its reward is still owed when the season ends.
        for (var badge = 0; badge < CollectionUserData.BadgesPerSet; badge++)
            Album.SetOwned(badge, 1);
        CollectionManager.Save();
        Pass(minutes: 20);
        PressEverythingOn(Find<CollectionTabView>());
        ComeBackOften();
        Assert.Equal((1030, "S4"), (Wallet.GetItemCount("coin"), Album.seasonId));
    }

    [Fact]
    public void A_pass_that_arrives_after_its_season_is_that_of_the_next()
    {
        Begin(new() { Level = 42, Date = "2027-03-12 22:59" });
        StandInShop.Outcome = ShopOutcome.DeliversAtNextStart;
        Await(OfferService.Instance.PurchaseOffer(SeasonPassManager.Instance.Offer));
        Pass(minutes: 5);
        WinLevel();
        Dismiss();
        Restart();
        Assert.True(SeasonPassManager.Instance.IsPremium);
        // It was 23:04 at the restart, between two seasons. Now it is 00:04, and the start of the
        // next season must not take the pass away.
        Pass(minutes: 60);
        ComeBackOften();
        Assert.True(SeasonPassManager.Instance.IsPremium);
    }
}
