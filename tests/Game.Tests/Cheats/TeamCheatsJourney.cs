/*
 * Works the developer panel and the tier window as a tester would, and checks that the cheats go
 * through the real server, chat and album. Each test first calls BeginWithAlbum, directly or
 * through JoinATeam, so that a season is running and its opening popups don't get in the way. The
 * buttons are found by their shown text, much of it Korean, so a changed label breaks the test
 * that taps it.
 */
using ZelqPlatform.BandChest;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests;

/// <summary>The cheats that need a team and its server.</summary>
public class TeamCheatsJourney : DeveloperJourney
{
    static CollectionUserData Album => CollectionManager.Data;

    [Fact]
    public void Battle_points_reach_the_server_and_the_tier_window_asks_the_real_rule()
    {
        JoinATeam("2027-03-13 12:00");
        Tap<TeamBattleBanner>();
        var standings = DismissUntil<TeamBattlePopup>();
        OpenPanel("팀배틀");
        Enter(Row("PointAmount"), "-5");
        Tap("포인트 업로드");
        // The old popup has to be gone before a new one counts; a check of the current popup alone
        // could be met by the one that was already open. A destroyed popup compares equal to null
        // although the variable still holds it.
        WaitUntil(() => standings == null && Scene.CurrentPopup.Live() is TeamBattlePopup, "the standings don't open again");
        // Fetches all data from the server again, so the point below is the server's and not a
        // local guess. The -5 that was typed in ends up as 1.
        Tap("모든 데이터 서버에서 갱신");
        Seconds(3);
        Assert.Equal(1, TeamBattleHelper.EventData.MyInfo!.point);
        Key(KeyCode.Escape);
        Dismiss();

        WithAlt(KeyCode.T);
        Tap("티어 분배");
        Tap("내 팀 실제 값 입력칸에 채우기");
        Tap("티어 계산");
        // The expected tier comes from the game's own rule, fed with the running event's table, so
        // the window can't pass with a rule of its own.
        See($"결과 : <b>{TeamBattleHelper.GetTier(TeamBattleHelper.EventData.CurrentOngoingEventInfo!.tierInfo)}  (레벨합 ");
        Tap("경계값 표 만들기 / 갱신");
        Picture("cheat-window-tiers");
        Enter(Find<TeamBattleInfoTierTestView>().GetInChildren<TextField>()!, "x");
        Tap("티어 계산");
        // The message asks for numbers only, as an x can't be read as one.
        See("숫자만 입력할 것");
        Tap("InfoPopup 뷰 (S-01)");
        Tap("S-01-c · NotEnoughMember (10인 미만 — Continue)");
        WaitFor<TeamBattleInfoPopup>();
        // The same keys that opened the window close it.
        WithAlt(KeyCode.T);
        Assert.Empty(Active<TeamBattleInfoTierTestView>());
    }

    [Fact]
    public void Chest_points_reach_the_server()
    {
        JoinATeam("2027-03-10 12:00");
        WaitUntil(
            static () => BandChestManager.Instance.managerState == BandChestManager.BandChestManagerState.Stable, "the chest doesn't run");
        // Calls made while joining are skipped, so an earlier updatePoint can't satisfy the check.
        var before = Server.Exchanges.Count;
        OpenPanel("서버이벤트");
        Tap("팀 체스트 +100");
        Seconds(2);
        Assert.Contains(
            Server.Exchanges.Skip(before), static call => call.Request.Path.EndsWith("updatePoint", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void A_teammate_asks_for_a_badge_and_answers_the_players_request()
    {
        JoinATeam("2027-03-10 12:00");
        var teams = TeamDBController.Instance;
        OpenPanel("배지 컬렉션");
        // The ids of the chats so far tell the new request from any that residents had already
        // posted.
        var before = teams.Chats.Select(static chat => chat.UId).ToList();
        Tap("팀원 명의 요청");
        WaitUntil(() => teams.Chats.Exists(chat => !before.Contains(chat.UId) && chat.Type == ChatType.ItemRequest), "no request comes");
        var asked = teams.Chats.Last(static chat => chat.Type == ChatType.ItemRequest);
        Assert.NotEqual(teams.MyData.UId, asked.SenderId);
        // A teammate asks for something that the player can spare, so he must own at least two.
        Assert.True(Album.GetOwned(asked.itemIndex) > 1);

        // Takes the first badge that the rules let him request, and throws if there is none.
        var lacking = Enumerable.Range(0, CollectionUserData.TotalBadges)
            .First(static badge =>
                CollectionSharing.CanRequest(Album, CollectionManager.Table, badge, Time.UtcNow) == CollectionRequestBlock.None);
        Assert.Equal(CollectionShareResult.Success, Await(CollectionShare.RequestAsync(lacking)));
        Seconds(1);
        Tap("팀원 명의 전송");
        Seconds(2);
        Tap("받은 배지 지금 받기");
        Key(KeyCode.Escape);
        DismissUntil(() => Album.IsOwned(lacking), "the badge doesn't arrive");
    }

    [Fact]
    public void A_chest_opens_over_a_waiting_pack_and_the_whole_album_is_completed()
    {
        BeginWithAlbum("2027-03-10 12:00");
        OpenPanel("배지 컬렉션");
        var coins = Wallet.GetItemCount(Common.ITEM_COIN);
        Tap("배지팩 위에 팩 상자 겹치기");
        Key(KeyCode.Escape);
        WaitFor<RewardChestNewPopup>();
        Dismiss();
        Assert.True(Wallet.GetItemCount(Common.ITEM_COIN) >= coins + 100);

        OpenTab(PanelTab);
        Tap("CompleteCollectionAndShow");
        // All 135 badges in 15 sets are there at once, but the round is counted after the popups
        // have been dismissed.
        Assert.Equal((135, 15), (Album.CollectedKinds, CollectionManager.Profile.completedSets));
        Key(KeyCode.Escape);
        Dismiss();
        Assert.Equal(1, CollectionManager.Profile.completedRounds);
    }

    /// <summary>His season has begun, and its start is behind him.</summary>
    void BeginWithAlbum(string date)
    {
        Begin(new() { IsDeveloper = true, Level = 60, Date = date });
        // Cleared before Sync so that no ended season stands in the way of the current one. The
        // popup flags come after Sync, so they override what a starting season has set, and Save
        // lets them survive a restart.
        Album.lastEndedSeasonId = "";
        CollectionSeasonFlow.Sync(out _);
        Album.startPopupShown = true;
        Album.startPackPending = false;
        CollectionManager.Save();
    }

    void JoinATeam(string date)
    {
        BeginWithAlbum(date);
        Tap(Find<LevelSceneMenu>().Team);
        Tap<TeamListItem>();
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        Seconds(.5f);
        Type("Mira");
        Tap("OK");
        Find<TeamChatUI>();
        // The chat was found first, which shows that he is in the team; the test then goes on from
        // a fresh launch with that membership.
        Restart();
    }
}
