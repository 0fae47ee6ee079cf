/*
 * Sends badges between players while the server drops, garbles or refuses answers, and checks that
 * no copy is lost, doubled or charged wrongly. The tests either play both sides on separate save
 * folders, or let Bob, a test player who talks to the server directly, take the other part. Faults
 * are set on Server just before the call that is to meet them. Most results are then read from
 * Album, often after a restart, so that the saved state is what counts.
 */
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

// Badges on their way between teammates, over a line that fails.
public partial class AlbumJourney
{
    const string ListRoute = "getTransfers", ReceiveRoute = "ReceiveTransfers";

    [Fact]
    public void Two_games_swap_a_badge_though_the_answer_is_lost_and_the_game_killed()
    {
        var bob = JoinBob(AlbumPlayer.With(static _ => 0));
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.RequestAsync(Guitar)));
        // The folder holds the asker's saved game. It is put back later to return to him after the
        // other player's turn.
        var asker = Folder;

        BeginOnAnotherDevice(AlbumPlayer.With(static badge => badge == Guitar ? 2 : 0));
        JoinTeamOf(bob, "Nils");
        Seconds(1);
        Tap(Find<TeamChatCollectionBadgeRequest>().sendButton!);
        WaitFor<CollectionSendBadgeConfirmPopup>();
        Tap("Send");
        // The sender had two copies, and one has left his album.
        WaitUntil(static () => Album.GetOwned(Guitar) == 1, "the badge wasn't sent");
        Quit();

        Folder = asker;
        Player = Player with { KeepsPopups = true };
        // The server carries out the receive but its answer is lost, and the kill follows as soon
        // as the call has been counted.
        Server.LoseNextReply(ReceiveRoute);
        Launch();
        WaitUntil(() => Server.Calls(ReceiveRoute) == 1, "he doesn't fetch it");
        Kill();
        DismissUntil<CollectionReceivePopup>();
        Dismiss();
        Restart();
        Dismiss();
        // One badge after one call: it can't have come from asking again, so the game must have
        // kept what it needed before it called.
        Assert.Equal((1, 1), (Album.GetOwned(Guitar), Server.Calls(ReceiveRoute)));
    }

    [Fact]
    public void No_bad_answer_loses_a_badge_or_doubles_it()
    {
        var bob = JoinBob(AlbumPlayer.With(static _ => 0));
        Tap(Find<LevelSceneMenu>().Home);
        Seconds(1);
        const string Refusal = """{"result":"fail"}""";
        // The answer is lost, empty, no JSON, nested far too deep, or a proper refusal.
        string?[] answers = [null, "", "<html>", new('[', 2_000_000), Refusal];
        var sent = 0;
        foreach (var route in (string[])[ListRoute, ReceiveRoute])
        {
            foreach (var answer in answers)
            {
                // Puts a fresh transfer straight into the server's table, so every round has
                // exactly one badge to fetch.
                Server.Core.Transact(() => Server.Core.Db.Run(
                    $"INSERT INTO badge_transfers VALUES ({$"t{sent}"}, {TrovaneHelper.UserId}, {TransferFrom(bob)})"));
                sent++;
                if (answer is null)
                    Server.LoseNextReply(route);
                else
                    Server.GarbleNextReply(route, answer);
                var warned = Warnings.Count;
                Assert.Equal(0, Await(CollectionReceive.ReceiveAsync()));
                // A broken answer is warned of exactly once; for a refusal the warning may be
                // absent, but there is never a second.
                Assert.InRange(
                    Warnings.Skip(warned).Count(static line => line.Contains(nameof(CollectionTransferApi))), answer == Refusal ? 0 : 1, 1);
                // The failed try leaves the badge to be had: the next try brings 1, and the one
                // after it 0.
                Assert.Equal(1, Await(CollectionReceive.ReceiveAsync()));
                Assert.Equal(0, Await(CollectionReceive.ReceiveAsync()));
            }
        }
        // Two routes with five answers make ten transfers, and all ten wait in the album.
        Assert.Equal(sent, Album.pendingReceives.Count);

        static string TransferFrom(TestChatter sender) =>
            $$"""{"senderId":"{{sender.Player.UserId}}","requestInfo":{"id":"S3","index":{{Guitar}}},"count":1}""";
    }

    [Fact]
    public void A_transfer_is_handed_over_once_and_to_nobody_else()
    {
        var request = MeetBobsRequest(out var bob);
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.SendAsync(request, Guitar)));

        var stranger = Server.NewPlayer();
        var id = (string?)Assert.Single(Waiting(bob.Player))!["_id"];
        Assert.Empty(Waiting(stranger));
        // The values are worked out from left to right, and the order matters: the stranger fails,
        // Bob succeeds, and his second try fails because the transfer is used up.
        Assert.Equal((false, true, false), (Takes(stranger), Takes(bob.Player), Takes(bob.Player)));
        Assert.Empty(Waiting(bob.Player));

        static System.Text.Json.Nodes.JsonArray Waiting(TestPlayer player) =>
            player.Post("/band/transfers/" + ListRoute, new { })["transfers"]!.AsArray();
        // The server names what it couldn't hand over, so an empty list means success.
        bool Takes(TestPlayer player) =>
            player.Post("/band/transfers/" + ReceiveRoute, new { transferIds = new[] { id } })["failedItems"]!.AsArray().Count == 0;
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Over_a_line_that_dies_a_request_or_a_send_costs_only_if_it_has_arrived(bool isSend, bool hasArrived)
    {
        var request = MeetBobsRequest(out _);
        // If the call is not to arrive, the server is down before it starts. Otherwise it goes
        // down right after the call has left, and the answer alone is lost.
        Server.IsDown = !hasArrived;
        var sharing = isSend ? CollectionShare.SendAsync(request, Guitar) : CollectionShare.RequestAsync(Socks);
        Server.IsDown = true;
        Assert.Equal(CollectionShareResult.ServerFailed, Await(sharing));
        // The player can't know yet whether it arrived, so both cases fail alike and cost nothing
        // for now.
        Assert.Equal((2, false), Stock());

        Server.IsDown = false;
        // Once the chat is open again, an arrived send costs one copy and an arrived request
        // starts the cooldown; what never arrived costs nothing. The second restart shows that the
        // price isn't taken twice.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Tap(Find<LevelSceneMenu>().Team);
            Find<TeamChatUI>();
            Seconds(2);
            Assert.Equal((hasArrived && isSend ? 1 : 2, hasArrived && !isSend), Stock());
        }

        static (int Copies, bool HasCooldown) Stock() => (Album.GetOwned(Guitar), Album.requestCooldownUntil != "");
    }

    [Fact]
    public void A_send_that_the_server_refuses_costs_no_copy()
    {
        var request = MeetBobsRequest(out var bob);
        // Bob asks for the socks after the game has read his request for the guitar, and the
        // server then refuses the older one.
        bob.Ask("requestGift", new { teamId = bob.TeamId, requestInfo = new { id = "S3", index = Socks }, goalCount = 1 });
        Assert.Equal(CollectionShareResult.ServerFailed, Await(CollectionShare.SendAsync(request, Guitar)));
        Assert.Equal((2, 0), (Album.GetOwned(Guitar), Album.dailySendCount));
    }

    [Fact]
    public void A_request_to_a_dead_server_starts_no_cooldown_and_a_resident_answers_the_next()
    {
        Begin(AlbumPlayer.With(static _ => 0));
        OpenTab();
        Tap<TeamListItem>();
        JoinShownTeam();

        Server.IsDown = true;
        Seconds(1);
        Assert.Equal(CollectionShareResult.ServerFailed, Await(CollectionShare.RequestAsync(Guitar)));
        // A cooldown would block the request that follows once the server is back.
        Assert.Equal(TimeSpan.Zero, CollectionSharing.RemainingCooldown(Album, TimeHelper.NowUtc));

        Server.IsDown = false;
        Restart();
        Tap(Find<LevelSceneMenu>().Team);
        Find<TeamChatUI>();
        Seconds(2);
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.RequestAsync(Guitar)));
        Pass(minutes: 10);
        Restart();
        DismissUntil(static () => Album.GetOwned(Guitar) == 1, "nobody has answered");
    }

    /// <summary>The player has a spare of what Bob asks for.</summary>
    ZelqPlatform.Band.ChatMessage MeetBobsRequest(out TestChatter bob)
    {
        bob = JoinBob(AlbumPlayer.With(static badge => badge == Guitar ? 2 : 0));
        bob.Ask("requestGift", new { teamId = bob.TeamId, requestInfo = new { id = "S3", index = Guitar }, goalCount = 1 });
        // The request has to be seen in the chat before the open ones are listed, or the list
        // could still be empty.
        Find<TeamChatCollectionBadgeRequest>();
        return Assert.Single(CollectionShare.FindOpenRequests(Guitar, TimeHelper.NowUtc));
    }
}
