/*
 * Plays the team tab from the lock at level 20 to founding, joining, chatting, gifts and requests,
 * also with a server that is slow, down or loses messages. The game is driven by taps, while other
 * players are TestChatters that talk to the same server core without a game. What such a player
 * does on the server and what he announces over the chat are separate calls, and the game often
 * learns of the first through the second. Coins are read before an action and compared afterwards,
 * and many tests restart the game to see that nothing is paid or sent twice.
 */
using ZelqPlatform.Band.Database.ZelquarServer;
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

public class TeamJourney : TeamPlayerJourney
{
    static TeamDBController Service => TeamDBController.Instance;

    static int Coins => RewardManager.GetItemCount("coin");

    /// <summary>
    /// Level 20 is still locked; the tests that start at 21 find the tab open.
    /// </summary>
    [Fact]
    public void Below_level_twenty_the_tab_is_locked()
    {
        Begin(new() { Level = 20 });
        OpenTab();
        Assert.Contains("Level 20", Find<BandLockedUI>().unLockText.Text);
        Picture("team-locked");
    }

    [Fact]
    public void The_tab_opens_as_soon_as_the_player_is_logged_in()
    {
        Begin(new() { Level = 21 });
        WaitUntil(() => Service.IsTeamDBValid, "The team service doesn't come.");
        Seconds(1);
        Assert.False(Active<LevelSceneHandler>().Single().teamRoot.lockUI.ActiveSelf);

        // The menu's dot invites him to the new tab with a count of 1, and opening the tab once
        // clears it.
        var dot = Find<LevelSceneMenu>().Team.GetInChildren<Badge>()!;
        Assert.Equal(1, dot.GetCount());
        Picture("team-dot");
        OpenTab();
        Assert.Equal(0, dot.GetCount());
    }

    [Fact]
    public void A_refused_call_says_why_and_a_lost_one_is_an_unknown_error()
    {
        Begin(new() { Level = 21 });
        WaitUntil(() => Service.IsTeamDBValid, "The team service doesn't come.");
        var token = TrovaneHelper.AccessToken;
        Assert.Equal(DBErrorCode.NotExistTeamID, Await(ZelqTeamServerConnector.GetTeamInfoAsync(token, new("no team"))).error);
        Assert.Equal(DBErrorCode.NoAuthority, Await(ZelqTeamServerConnector.RefuseJoinAsync(token, new("no team", "nobody"))).error);

        // Without a server the call still returns instead of throwing: the error is UnknownError,
        // and the list of teams is empty but not null.
        Server.IsDown = true;
        var list = Await(ZelqTeamServerConnector.GetTeamListAsync(token, default, maxCount: 5));
        Assert.Equal(DBErrorCode.UnknownError, list.error);
        Assert.Empty(list.data.Teams!);
    }

    [Fact]
    public void A_player_joins_a_team_chats_claims_a_gift_and_leaves()
    {
        Begin(new() { Level = 21, Coins = 100 });
        OpenTab();
        Picture("team-join");
        Tap<TeamListItem>();
        WaitFor<TeamInfoPopup>();
        Picture("team-info");
        JoinShownTeam();
        Assert.Equal("Mira", Active<PlayerPlate>().Single().nameText.Text);
        // Tags and a backslash check that the text is shown as it was typed, neither read as
        // markup nor changed on its way through the server.
        Write("Hello <b>all</b> \\");
        See("Hello <b>all</b> \\");
        Write("you idiot");
        See("Inappropriate text!");

        Pass(days: 14);
        Dismiss();
        WaitUntil(() => Service.Chats.Any(chat => chat.CanReceiveReward) && Active<TeamChatUI>().Count > 0, "No gift came.");
        Seconds(1);
        var chat = Find<TeamChatUI>();
        // The table is moved to the last gift that can still be taken, since the search below goes
        // through the active rows and needs one on the screen.
        chat.tableView.FocusItem(chat.ChatMsgs.FindLastIndex(message => message.CanReceiveReward), .5f);
        Seconds(.2f);
        Picture("team-chat");
        var before = Coins;
        var claim = Active<TeamChatReceiveGift>().First(gift => gift.Message.CanReceiveReward);
        var gift = claim.Message;
        Tap(claim.claimButton);
        // The same gift is asked for a second time, past the button, while the first claim may
        // still be under way. The sum below allows for 50 coins once.
        chat.OnClickGiftRequest(gift, default);
        Seconds(1);
        Assert.Equal(before + 50, Coins);
        Assert.True(claim.claimedObject.ActiveSelf);
        Assert.Contains(Service.Chats, message => message.Message == "Hello <b>all</b> \\");

        Tap("Team info");
        Tap(WaitFor<TeamInfoPopup>().leaveButton);
        Tap(WaitFor<CommonTwoButtonPopup>().redBtn);
        Find<TeamListUI>();
        Assert.False(Service.HasTeam());
    }

    [Fact]
    public void A_server_that_starts_after_the_game_is_found_from_the_lobby()
    {
        Begin(new() { Level = 21 });
        Server.IsDown = true;
        Restart();
        OpenTab();
        See("Can't connect right now");
        Server.IsDown = false;
        // Nothing is tapped in this time, so the game has to find the server again by its own
        // retries.
        Seconds(20);
        Tap<TeamListItem>();
        WaitFor<TeamInfoPopup>();
    }

    [Fact]
    public void A_player_founds_a_team_and_leads_it()
    {
        Begin(new() { Level = 60, Coins = 60 });
        // Two letters are one too few. The refusal must cost nothing: after "E" is added to make
        // "ACE", the balance ends at 10, which is 60 less one fee of 50.
        FillTeamForm("AC");
        Tap("Found");
        See("A team's name needs at least 3 characters.");
        Tap("Name field");
        Type("E");
        Tap("Description field");
        Type("We play a little every evening, help each other with the hard levels and never miss a chest.");
        // Up and down again returns the required level to where it was, so both buttons are used
        // without changing the team.
        Tap("Required level up");
        Tap("Required level down");
        Tap("Team badge");
        WaitFor<SelectBadgePopup>();
        Picture("team-badges");
        Tap("band_BadgeSelectButton");
        Tap("Description field");
        Picture("team-create");
        Tap("Found");
        TakeName();
        Find<TeamChatUI>();
        Assert.Equal((10, "ACE", MemberRank.Leader), (Coins, Service.TeamData.Name, Service.MyData.Rank));
        See("Team Chest starts!");

        Tap("Team info");
        Tap(WaitFor<TeamInfoPopup>().editBtn);
        WaitFor<TeamEditPopup>();
        Tap("Team type up");
        Picture("team-edit");
        Tap("Save");
        WaitFor<TeamInfoPopup>();
        Assert.True(Service.TeamData.IsClosed);
        Leave();

        // Fifteen minutes give the server's residents time to knock. The leader is the first
        // member, so the two accepted requests bring the number to 2 and then to 3.
        Pass(minutes: 15);
        Dismiss();
        for (var members = 2; members <= 3; members++)
        {
            Tap("Accept");
            WaitUntil(() => Service.TeamData.Members!.Count == members, "Nobody was accepted.");
            Seconds(.5f);
        }
        Picture("team-requests");
        Tap("Team info");
        // DoToMember takes the first plain member. The one promoted here has left that rank, so
        // the second call finds the other one, who is then kicked and blacklisted.
        var promoted = DoToMember("Make Co-leader");
        Assert.Equal(MemberRank.CoLeader, Service.FindMember(promoted)!.Value.Rank);
        var kicked = DoToMember("Kick");
        Assert.Null(Service.FindMember(kicked));
        Assert.Contains(kicked, Service.TeamData.BlackList!);
    }

    [Fact]
    public void A_friends_new_team_is_in_the_list_that_was_empty()
    {
        Begin(new() { Level = 21, Residents = 0 });
        OpenTab();
        See("No team found.");
        Picture("team-none");
        // Leaves the tab before Bob founds his team, so that the list is read anew when the tab is
        // opened again and doesn't come from what was kept.
        Tap(Find<LevelSceneMenu>().Home);
        Seconds(6); // the list is kept for five
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift");
        JoinTeamOf(bob);
    }

    [Fact]
    public void Who_was_promoted_meets_the_next_applicant_and_the_number_of_members_follows_the_notices()
    {
        Begin(new() { Level = 21 });
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift");
        JoinTeamOf(bob);
        bob.Connect();
        var ann = new TestChatter(Server.Core, Server.NewPlayer(), "Ann");
        // Joining changes the server's list, and the notice that follows tells the game of it. The
        // second round shows that the same notices work again, with the number going from 2 to 3
        // and back twice.
        for (var time = 0; time < 2; time++)
        {
            ann.Join(bob.TeamId);
            ann.Say("[Ann] joined the team!", "s", "join");
            SeeMembers(3);
            ann.Remove(ann.Id);
            ann.Say("[Ann] left the team!", "s", "leave");
            SeeMembers(2);
        }

        bob.Connect();
        // He is made an officer and the team is closed, so Ann's next Join is a request and the
        // Accept button is his to tap. That tap also proves that the game knows his new rank.
        bob.SetRank(Service.MyData.UId, "Co-Leader");
        bob.Post("update", new { teamId = bob.TeamId, type = "Private", requiredLevel = 0 });
        ann.Join(bob.TeamId);
        ann.Connect();
        ann.Say("[Ann] requesting to join!", "j");
        Tap("Accept");
        SeeMembers(3);

        void SeeMembers(int count) => See($"{count}/50");
    }

    /// <summary>
    /// Ten knocks at two-second intervals may cause one reading of the members, or two if a new
    /// minute begins among them. One reading per knock would give ten.
    /// </summary>
    [Fact]
    public void Who_knocks_again_and_again_makes_a_member_s_game_read_the_members_once_a_minute()
    {
        var bob = JoinBob();
        bob.Post("update", new { teamId = bob.TeamId, type = "Private", requiredLevel = 0 });
        var ann = new TestChatter(Server.Core, Server.NewPlayer(), "Ann");
        ann.Join(bob.TeamId);
        var before = Server.Calls("/members/read");
        for (var time = 0; time < 10; time++)
            Knock();
        Assert.InRange(Server.Calls("/members/read") - before, 1, 2); // a minute may have begun meanwhile

        bob.SetRank(Service.MyData.UId, "Co-Leader");
        // After a full minute the next knock may read the members again. The Accept button then
        // shows that his new rank came along, although the knocks before it had used up their
        // reading.
        Seconds(60);
        ann.Connect();
        Knock();
        Tap("Accept");

        void Knock()
        {
            ann.Say("[Ann] requesting to join!", "j");
            Seconds(2);
        }
    }

    [Fact]
    public void Who_changes_his_name_at_a_closed_door_enters_under_the_new_one()
    {
        Begin(new() { Level = 21, Items = new() { ["change_name"] = 1 } });
        // He knocks under his old name and changes it while the request waits.
        var bob = KnockAtBobs();

        Tap<ProfileBanner>();
        Tap("Edit");
        Tap(WaitFor<ProfileEditPopup>().nameTab);
        Tap("Change name");
        GiveName("Robin");
        Tap("Change");
        Seconds(3);
        Dismiss();
        var me = Service.MyData.UId;
        Restart();
        OpenTab();
        bob.Connect();
        // There has to be a single request in the log, as the change of name must not leave a
        // second one. Bob's notice takes its name from that entry.
        var request = Assert.Single(bob.Log());
        bob.SetRank(me, "Member");
        bob.Say($"[{request["userName"]}] was accepted to the team!", "s", "accept", me);
        Find<TeamChatUI>();
        // The name is compared in two places, the player's own data and the team's list of
        // members, because one could be new while the other is still old.
        Assert.Equal(("Robin", "Robin"), (Service.MyData.Name, Service.FindMember(me)!.Value.UserName));
    }

    [Fact]
    public void A_name_that_he_takes_while_the_server_is_away_reaches_his_team()
    {
        JoinBob(new() { Level = 21 });
        // The server is down while the name is taken, and the game is quit before the line is
        // back. The new name must therefore be kept on the device and sent after the next start.
        Server.IsDown = true;
        Await(ProfileManager.Instance.ChangeMyNameAsync("Robin"));
        ProfileManager.Instance.SetName("Robin");
        Quit();
        Server.IsDown = false;
        Start();
        Seconds(10);
        Await(Service.UpdateMyInfoAsync());
        Assert.Equal("Robin", Service.FindMember(Service.MyData.UId)!.Value.UserName);
    }

    [Fact]
    public void An_applicant_is_accepted_by_another_player_chats_and_is_kicked()
    {
        Begin(new() { Level = 21 });
        var bob = KnockAtBobs();
        var me = Service.MyData.UId;
        Restart();
        OpenTab();
        bob.Connect();
        Assert.Equal(me, (string?)Assert.Single(bob.Log())["userId"]);
        bob.SetRank(me, "Member");
        bob.Say("[Mira] was accepted to the team!", "s", "accept", me);
        Find<TeamChatUI>();
        Write("Thanks!");
        Assert.Contains(bob.Hear(), heard => (string?)heard.Value["context"] == "Thanks!");
        // A text shaped like a timestamp has to stay a text. A JSON reader that turns such strings
        // into dates would show it in another form.
        bob.Say("2027-03-10T12:00:00Z");
        See("2027-03-10T12:00:00Z");
        // Bob's name changes on the server without a word in the chat, and his next message has to
        // bring the new one to the screen.
        bob.Post("members/updateScore", new { targetUserId = bob.Id, teamId = bob.TeamId, userName = "Robin", score1 = 30, score2 = 0 });
        bob.Say("It's still me.");
        See("Robin");

        // The removal changes the server, and the event tells the game. Both are needed before the
        // tab goes back to the list of teams.
        bob.Remove(me);
        bob.Emit("kick", new { teamId = bob.TeamId, userId = me });
        Find<TeamListUI>();
    }

    [Fact]
    public void The_log_comes_back_whole_after_the_server_was_down_and_every_text_fits_its_bubble()
    {
        var bob = JoinBob();
        // Three hard cases for the layout: a script that runs from right to left, emoji, and 500
        // letters without a space at which a line could break.
        string[] texts = ["مرحبا بالجميع، هيا نلعب معا اليوم", "🎉🎉 well done 👋", new string('w', 500)];
        foreach (var text in texts)
        {
            bob.Say(text);
            Seconds(.3f);
            var label = Assert.Single(Active<TeamChatNormal>(), talk => talk.msg.Text == text).msg;
            // The drawn text may exceed its label by one unit in width or height, which leaves
            // room for rounding.
            Assert.True(label.TextBounds.Width <= label.Rect.Size.X + 1 && label.TextBounds.Height <= label.Rect.Size.Y + 1, text);
            Picture($"team-text-{text.Length}");
        }

        var log = Service.Chats.ConvertAll(chat => chat.UId);
        Server.IsDown = true;
        See("Can't connect");
        Picture("team-disconnected");
        Seconds(8);
        Server.IsDown = false;
        Find<TeamChatUI>();
        Seconds(1);
        // The ids are compared in order, so a message that is lost, doubled or moved by the
        // reconnection fails here.
        Assert.Equal(log, Service.Chats.Select(chat => chat.UId));
        Assert.Equal(texts, Find<TeamChatUI>().ChatMsgs.Where(chat => chat.Type == ChatType.Normal).Select(chat => chat.Message));
    }

    [Fact]
    public void Who_leaves_as_the_connection_breaks_is_out_once_it_is_back()
    {
        JoinBob(new() { Level = 60 });
        Tap("Team info");
        var popup = WaitFor<TeamInfoPopup>();
        // The request is never answered while this holds. He counts as a member until an answer
        // comes, so the team must still be there after ten seconds.
        Server.DelaySeconds = double.PositiveInfinity;
        GoOut();
        Seconds(10);
        Assert.True(Service.HasTeam());
        Server.DelaySeconds = 0;
        WaitUntil(() => !Service.HasTeam(), "He is still in the team.");
        // The info popup has stayed open, and leaving once more from a team he is out of must end
        // in the invitation to join, with the popup closed.
        GoOut();
        See("Join a team!");
        Assert.Null(Scene.CurrentPopup);

        void GoOut()
        {
            Tap(popup.leaveButton);
            Tap(WaitFor<CommonTwoButtonPopup>().redBtn);
            Seconds(1);
        }
    }

    [Fact]
    public void A_gift_is_paid_by_the_servers_answer_also_after_the_chat_was_left()
    {
        var bob = JoinBob();
        var ann = new TestChatter(Server.Core, Server.NewPlayer(), "Ann");
        ann.Join(bob.TeamId);
        ann.GiveToTeam();
        bob.GiveToTeam();
        Seconds(.5f);
        var chat = Find<TeamChatUI>();
        var before = Coins;
        var gifts = Service.Chats.FindAll(message => message.CanReceiveReward);

        // A gift with an id that the server doesn't know must pay nothing. The two real ones give
        // 50 each, hence 100 below.
        chat.OnClickGiftRequest(gifts[0] with { UId = "made up" }, default);
        gifts.ForEach(gift => chat.OnClickGiftRequest(gift, default));
        // Changes the tab right after the claims, before the game is played on, so the answers
        // find the chat already left.
        Find<TeamRoot>().OnClickTab(TabIndex.GroupSearch);
        Seconds(1);
        Assert.Equal(before + 100, Coins);
        Assert.All(gifts, gift => Assert.False(Service.ChatDict[gift.UId].CanReceiveReward));
    }

    [Fact]
    public void A_gift_whose_answer_was_lost_is_paid_once_by_the_next_log()
    {
        var bob = JoinBob();
        bob.GiveToTeam();
        Seconds(.5f);
        var before = Coins;
        Find<TeamChatUI>().OnClickGiftRequest(Service.Chats.Single(message => message.CanReceiveReward), default);
        // The claim was sent but no time has passed, so nothing is paid yet. The kill in the loop
        // then takes the answer away.
        Assert.Equal(before, Coins);
        // The first start has to pay the 50 coins from the log, the second must not pay them
        // again.
        for (var start = 0; start < 2; start++)
        {
            Kill();
            OpenTab();
            Assert.DoesNotContain(Find<TeamChatUI>().ChatMsgs, message => message.CanReceiveReward);
            Assert.Equal(before + 50, Coins);
        }
    }

    [Fact]
    public void The_red_number_counts_the_gifts_that_came_during_a_level_and_goes_with_the_team()
    {
        var bob = JoinBob();
        Tap(Find<LevelSceneMenu>().Home);
        // The gift is sent while a level is played, so the number has to be brought up to date
        // when he is back in the lobby.
        StartLevel();
        bob.Connect();
        bob.GiveToTeam();
        Seconds(1);
        LoseLevel();
        Dismiss();
        WaitUntil(() => Gifts() == 1, "The gift isn't counted.");

        bob.Connect();
        bob.Remove(Service.MyData.UId);
        bob.Emit("kick", new { teamId = bob.TeamId, userId = Service.MyData.UId });
        WaitUntil(() => Gifts() == 0, "The gift stays counted.");

        static int Gifts() => BadgeManager.Instance.GetLastNodesCount(BadgeTypeImpl.RedDot, TeamRoot.GiftBadgePath, useRecursive: true);
    }

    /// <summary>
    /// In three of the cases the server founds the team and the game learns of it late or not at
    /// all. In the fourth the request itself is lost, so nothing may be charged and he has to tap
    /// again.
    /// </summary>
    [Theory]
    [InlineData("lost reply"), InlineData("slow reply"), InlineData("kill"), InlineData("lost request")]
    public void A_team_that_was_founded_is_paid_and_entered_once(string trouble)
    {
        const string Route = "/teams/create";
        Begin(new() { Level = 60, Coins = 60 });
        FillTeamForm();
        if (trouble == "lost reply")
            Server.LoseNextReply(Route);
        if (trouble == "lost request")
            Server.LoseNextRequest(Route);
        Server.DelaySeconds = trouble is "slow reply" or "kill" ? 5 : 0;
        Tap("Found");
        TakeName();
        if (trouble == "lost request")
        {
            See("The connection is unstable. Please try again later.");
            Assert.Equal(60, Coins);
            Tap("Found");
        }
        // The server must have the request before the kill, or there would be no founded team to
        // come back to.
        WaitUntil(() => Server.Calls(Route) == 1, "He founds no team.");
        Server.DelaySeconds = 0;
        if (trouble == "kill")
        {
            Kill();
            OpenTab();
        }
        Find<TeamChatUI>();
        // The fee of 50 is taken from 60 once. The restart below then shows that it isn't taken
        // again, and that his joining stands in the log a single time.
        Assert.Equal(10, Coins);
        Restart();
        OpenTab();
        Find<TeamChatUI>();
        Assert.Equal((10, MemberRank.Leader), (Coins, Service.MyData.Rank));
        Assert.Single(Service.Chats, static chat => chat.SubType == ChatSubType.Join);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_applicant_whose_answer_was_lost_has_knocked_and_can_try_again_when_he_is_refused(bool isKilled)
    {
        Begin(new() { Level = 21 });
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift", isClosed: true);
        OpenTab();
        // Opens the closed team's popup directly by its id, without going through the list or the
        // search.
        TeamInfoPopup.OpenPopup(bob.TeamId, "", null).Forget();
        WaitFor<TeamInfoPopup>();
        Server.LoseNextReply("/members/create");
        // In the kill case the reply is also delayed, so that the game dies while it waits and has
        // to learn of its request after the restart.
        Server.DelaySeconds = isKilled ? 5 : 0;
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        TakeName();
        if (isKilled)
        {
            WaitUntil(() => Server.Calls("/members/create") == 1, "He doesn't ask.");
            Server.DelaySeconds = 0;
            Kill();
            OpenTab();
        }
        else
            See("Your request is pending approval");
        Seconds(2);
        bob.Connect();
        // One entry in the log means that the lost answer didn't make him knock twice.
        Assert.Equal(Service.MyData.UId, (string?)Assert.Single(bob.Log())["userId"]);

        // The refusal is made on the server without telling the game. The popup, opened anew, must
        // offer the join button again.
        bob.Post("members/refuseJoin", new { teamId = bob.TeamId, targetUserId = Service.MyData.UId });
        TeamInfoPopup.OpenPopup(bob.TeamId, "", null).Forget();
        Assert.True(WaitFor<TeamInfoPopup>().joinBtn.gameObject.ActiveSelf);
    }

    [Fact]
    public void A_refusal_that_fails_keeps_the_request()
    {
        Begin(new() { Level = 60, Coins = 60 });
        FoundTeam(isClosed: true);
        Find<TeamChatUI>();
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Join(Service.TeamData.UId);
        bob.Say("Hello", "j");
        WaitUntil(() => Requests() == 1, "Nobody knocks.");

        // After a lost request the server knows nothing, while after a lost reply it may already
        // have refused him. The leader can't tell the two apart, so the request stays in his chat,
        // and a later refusal has to succeed in both cases.
        foreach (var lose in (Action<string>[])[Server.LoseNextRequest, Server.LoseNextReply])
        {
            lose("/refuseJoin");
            Await(Service.DeclineJoinRequestAsync(Service.Chats.Find(static chat => chat.Type == ChatType.JoinRequest)));
            Seconds(1);
            Assert.Equal(1, Requests());
        }
        Await(Service.DeclineJoinRequestAsync(Service.Chats.Find(static chat => chat.Type == ChatType.JoinRequest)));
        WaitUntil(() => Requests() == 0, "The request stays.");

        static int Requests() => Service.Chats.Count(static chat => chat.Type == ChatType.JoinRequest);
    }

    [Fact]
    public void Of_two_games_on_one_server_one_accepts_the_other_into_its_closed_team_and_they_chat()
    {
        Begin(new() { Level = 21, Coins = 50 });
        FoundTeam(isClosed: true, "Bob");
        Find<TeamChatUI>();
        // The folder stands for a device. Remembering both lets ChangeTo go back and forth between
        // two players on one server.
        var leaders = Folder;

        BeginOnAnotherDevice(new() { Level = 21 });
        OpenTab();
        Tap(Find<SoloTeamTopNodeHandler>().searchButton);
        Tap("Search field");
        Type("Night Shift");
        Tap("Find");
        Tap<TeamListItem>();
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        TakeName();
        See("Your request is pending approval");
        var applicants = Folder;
        var mira = Service.MyData.UId;

        ChangeTo(leaders);
        // Taken before the tap, since the accepted request is needed once more below and may be
        // gone from the chat by then.
        var request = Service.Chats.Find(chat => chat.SenderId == mira);
        Tap("Accept");
        WaitUntil(() => Service.FindMember(mira) is { Rank: MemberRank.Member }, "She wasn't accepted.");
        Assert.Equal(DBErrorCode.None, Await(Service.AcceptJoinRequestAsync(request)).error); // as a second officer does
        Write("Welcome!");
        ChangeTo(applicants);
        See("Welcome!");
        Write("Thanks!");
        ChangeTo(leaders);
        See("Thanks!");

        void ChangeTo(string device)
        {
            // The running game is ended before the folder is changed, so that it doesn't go on
            // with the other player's files.
            Quit();
            Folder = device;
            Start();
            OpenTab();
        }
    }

    [Fact]
    public void The_gift_of_a_pass_that_was_bought_without_the_server_goes_out_once_later()
    {
        var bob = JoinBob();
        Server.IsDown = true;
        Seconds(1);
        // The sending is started and not awaited, because it can't succeed while the server is
        // down. It must still be pending after twenty seconds.
        SeasonPassGiftRequestCache.SendGiftRequestAndNotifyAsync().Forget();
        Seconds(20);
        Assert.True(SeasonPassGiftRequestCache.TryGetPending(out _));

        Server.IsDown = false;
        // The first start may send the waiting gift. The second would send it again if it were
        // still kept, and the log is then searched for a single entry.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            OpenTab();
            Seconds(3);
        }
        bob.Connect();
        Assert.False(SeasonPassGiftRequestCache.TryGetPending(out _));
        Assert.Single(bob.Log(), static message => message.ToJsonString().Contains("premium", StringComparison.Ordinal));
    }

    [Fact]
    public void Notices_of_events_show_the_name_and_the_score()
    {
        JoinBob();
        var chat = Find<TeamChatUI>();
        string[] notices =
        [
            "The team event has started", "The user with the highest score is Bob (85 points).", "Team Match starts!",
            "Team Match MVP: A (1) B (2)",
        ];
        // The messages are put straight into the view's list, so this test covers how they are
        // drawn and not how they arrive.
        chat.ChatMsgs.Clear();
        chat.ChatMsgs.AddRange(
            notices.Select(text => new ChatMessage { UId = text, Type = ChatType.System, Message = text, Extra = """{"eventId":1}""" }));
        // One request comes from somebody else and one from the player himself, so that both can
        // be seen in the picture.
        foreach (var sender in (string[])["somebody", Service.MyData.UId])
            chat.ChatMsgs.Add(new()
            {
                UId = sender,
                Type = ChatType.ItemRequest,
                SenderId = sender,
                Sender = "Willow",
                expiredAt = Clock.UtcNow.AddHours(5),
            });
        chat.tableView.RefreshAll(resetPos: true);
        Frame(2);
        Picture("team-notices");
        // Two of the four notices have a result to show. The score is the last number in brackets:
        // "A (1) B (2)" gives the name "A (1) B" and the score 2, so a name may hold brackets of
        // its own.
        Assert.Equal(
            [("Bob", "(score 85)"), ("A (1) B", "(score 2)")],
            Active<TeamChatEventResult>().Select(result => (result.userNameText.Text, result.scoreText.Text)));
    }

    TestChatter JoinBob() => JoinBob(new() { Level = 21 });

    /// <summary>Finds Bob's closed team, and waits at its door.</summary>
    TestChatter KnockAtBobs()
    {
        // The caller must have begun the game, as this goes straight to the tab. Bob founds his
        // team first, so that the search can find it.
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Found("Night Shift", isClosed: true);
        OpenTab();
        Tap(Find<SoloTeamTopNodeHandler>().searchButton);
        Tap("Search field");
        // Part of the name in small letters has to be enough to find "Night Shift".
        Type("night shi");
        Tap("Find");
        See("Night Shift");
        Picture("team-search");
        Tap<TeamListItem>();
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        TakeName();
        See("Your request is pending approval");
        return bob;
    }

    void Write(string text)
    {
        Tap("Message field");
        Type(text);
        Tap("Send message");
        // Gives the message time to reach the server and come back before the caller looks for it.
        Seconds(.3f);
    }

    /// <summary>Does it to a plain member, and answers his id.</summary>
    string DoToMember(string action)
    {
        WaitFor<TeamInfoPopup>();
        // There has to be a plain member in the open popup, or First throws. The id is noted
        // before the taps, since the row may show somebody else or be gone after the action.
        var row = Active<TeamMemberListItem>().First(row => row.MemberData.Rank == MemberRank.Member);
        var id = row.MemberData.UserId;
        Tap(row);
        Seconds(.3f);
        Picture("team-menu");
        Tap(action);
        var question = WaitFor<CommonTwoButtonPopup>();
        Picture("team-question");
        Tap(question.redBtn);
        WaitFor<TeamInfoPopup>();
        Seconds(.5f);
        return id;
    }
}
