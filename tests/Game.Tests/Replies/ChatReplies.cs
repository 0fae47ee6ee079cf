/*
 * Checks gifts and badges that pass between teammates when a call or its reply goes wrong. JoinBob
 * brings a second player into the team, who acts on the server directly and whose log shows what
 * really reached the chat. Ask performs the action under the trouble, with canAsk telling whether
 * the game still offers it. Afterwards both sides are compared: what the player has, and how many
 * messages or transfers the server holds.
 */
namespace Orbolo.Tests.Replies;

public class ChatReplies : ReplyJourney
{
    /// <summary>
    /// The index of the badge in the album, the same number that a request carries to the server.
    /// </summary>
    const int Guitar = 33;

    static TeamDBController Service => TeamDBController.Instance;

    [Theory, Asks("/chat/receiveGift")]
    public void The_coins_of_a_teammate(Trouble trouble)
    {
        var bob = JoinBob(new() { Level = 21, Coins = 100 });
        bob.GiveToTeam();
        Seconds(.5f);
        Ask(
            trouble,
            () =>
            {
                OpenTab();
                Tap(Find<TeamChatReceiveGift>().claimButton);
            },
            canAsk: static () => Service.Chats.Exists(static chat => chat.CanReceiveReward));
        OpenTab();
        Seconds(1);
        // From 100 coins to 150: the gift counts once, and the chat must no longer offer it.
        Assert.Equal((150, false), (Count("coin"), Service.Chats.Exists(static chat => chat.CanReceiveReward)));
    }

    [Theory, Asks("/chat/sendGift")]
    public void The_gift_that_a_season_pass_brings_the_team(Trouble trouble)
    {
        var bob = JoinBob(new() { Level = 60 });
        // Nobody can tap for this gift again, so canAsk is false. What failed stays pending in the
        // cache, and by the time the chat has been open for a while it has to be sent.
        Ask(trouble, static () => SeasonPassGiftRequestCache.SendGiftRequestAndNotifyAsync().Forget(), canAsk: static () => false);
        OpenTab();
        Seconds(3);
        bob.Connect();
        Assert.False(SeasonPassGiftRequestCache.TryGetPending(out _));
        Assert.Single(bob.Log(), static message => message.ToJsonString().Contains("premium", StringComparison.Ordinal));
    }

    [Theory, Asks("/chat/requestGift")]
    public void A_badge_that_he_asks_for(Trouble trouble)
    {
        var bob = JoinBob(AlbumPlayer.With(static _ => 0));
        Ask(
            trouble, static () => CollectionShare.RequestAsync(Guitar).Forget(),
            canAsk: () =>
            {
                OpenTab();
                Seconds(2);
                // An empty cooldown means that the game knows of no request, so asking again is
                // allowed. The chat is opened first, to let it learn of one that did arrive.
                return CollectionManager.Data.requestCooldownUntil == "";
            });
        bob.Connect();
        // Requests have the type "r". Exactly one may be in the chat, even if the player had to
        // ask twice.
        Assert.Single(bob.Log(), static message => (string?)message["type"] == "r");
        Assert.NotEqual("", CollectionManager.Data.requestCooldownUntil);
    }

    [Theory, Asks("/chat/transferGift")]
    public void A_badge_that_he_gives(Trouble trouble)
    {
        // Two of the badge, so that one can be given away and one kept.
        var bob = JoinBob(AlbumPlayer.With(static badge => badge == Guitar ? 2 : 0));
        bob.Ask("requestGift", new { teamId = bob.TeamId, requestInfo = new { id = "S3", index = Guitar }, goalCount = 1 });
        Seconds(.5f);
        Ask(
            trouble,
            () =>
            {
                var request = Assert.Single(CollectionShare.FindOpenRequests(Guitar, TimeHelper.NowUtc));
                CollectionShare.SendAsync(request, Guitar).Forget();
            },
            canAsk: () =>
            {
                OpenTab();
                Seconds(2);
                // Once the gift has arrived the request is no longer open, so a lost reply doesn't
                // lead to a second badge.
                return CollectionShare.FindOpenRequests(Guitar, TimeHelper.NowUtc).Count > 0;
            });
        var sent = bob.Player.Post("/band/transfers/getTransfers", new { })["transfers"]!.AsArray();
        // One badge is left of two, and Bob has one transfer waiting: neither side may count the
        // gift twice.
        Assert.Equal((1, 1), (CollectionManager.Data.GetOwned(Guitar), sent.Count));
    }

    [Theory, Asks("/band/transfers/ReceiveTransfers")]
    public void A_badge_that_a_teammate_has_sent(Trouble trouble)
    {
        var bob = JoinBob(AlbumPlayer.With(static _ => 0));
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.RequestAsync(Guitar)));
        // The transfer has to name the message that it answers, so the id is taken from Bob's log.
        var request = (string?)bob.Log().Single(static message => (string?)message["type"] == "r")["_id"];
        bob.Ask("transferGift", new { teamId = bob.TeamId, chatId = request, count = 1 });
        Ask(trouble, static () => CollectionReceive.ReceiveAsync().Forget(), canAsk: static () => false);
        // One badge and nothing left pending; a missing list counts as an empty one.
        Assert.Equal((1, 0), (CollectionManager.Data.GetOwned(Guitar), CollectionManager.Data.pendingReceives?.Count ?? 0));
    }
}
