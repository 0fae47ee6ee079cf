/*
 * Draws the player's or the team's rank and the prize for it over a themed scene. TeamBattlePopup
 * first switches scoreBoardRoot and rankedTextGo, then calls SetMyTeamRankAndReward on every
 * refresh and tab change. That order matters, because the active state of scoreBoardRoot is what
 * tells a final result from a running battle here. The two templates share one Build and differ in
 * the look alone.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The scene of a theme over the standings: the rank at the left, what it wins at the right.</summary>
public class TeamBattlePopupTop : Component
{
    const float SideX = 246, SideY = 350, ContributionRewardScale = 1.3f;

    /// <summary>Shown once the battle is over.</summary>
    [Bound] internal GameObject scoreBoardRoot = null!;

    /// <summary>
    /// The holder is the object of unrankedText itself, so switching it shows or hides that text.
    /// </summary>
    [Bound] internal GameObject unrankedRewardHolder = null!, rankedTextGo = null!;
    [Bound] internal Label unrankedText = null!;
    [Bound] internal TeamBattleTeamRankHolder rankHolder = null!;
    [Bound] internal TeamBattleRewardHolder rewardHolder = null!;
    [Bound] internal RewardDrawer contributionReward = null!;

    /// <summary>The rank and the reward of the team, or of the player in it.</summary>
    public void SetMyTeamRankAndReward(TeamBattleEventData data, bool isTeamTab)
    {
        // Missing info gives rank 0, which is looked up like any other rank and yields an empty
        // list when the table has no such key.
        var rank = (isTeamTab ? data.MyTeamInfo?.rank : data.MyInfo?.rank) ?? 0;
        var isOver = scoreBoardRoot.ActiveSelf;
        // Who brought no point takes no reward, however well the team did.
        var prizes = isOver && data.MyInfo is not { point: > 0 } ? null : isTeamTab ? data.TeamRewardInfo : data.ContributionRewardInfo;
        // Rank 3 on the team tab takes entry 3 of TeamRewardInfo. A null table and a rank without
        // an entry both end as an empty list, which brings up the text instead of a prize.
        var rewards = prizes?.GetValueOrDefault(rank) ?? [];
        rankHolder.SetTabRank(rank, isTeamTab);
        unrankedRewardHolder.SetActive(rewards.Count == 0);
        unrankedText.Write(isOver ? "No reward this time" : "Rank up to win rewards!");
        rewardHolder.SetRewardInfo(isTeamTab ? rewards : null);
        // The team tab passes its whole list, the contribution tab only the first reward, as there
        // is a single cell for it. An empty list gives null and hides the cell.
        DrawContributionReward(isTeamTab ? null : rewards.FirstOrDefault());
    }

    void DrawContributionReward(RewardInfo? reward)
    {
        contributionReward.SetShown(reward is not null);
        if (reward is not null)
            contributionReward.DrawNewReward(new(reward.rewardId, reward.rewardCount));
    }

    [Template("top_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match);

    [Template("top_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff);

    static GameObject Build(TeamBattleKit.Look look)
    {
        var key = look.Event.Key;
        var top = TeamBattleKit.Part<TeamBattlePopupTop>();
        top.EventScene(look.Event.Scene);
        top.Icon(look.Event.Hero, 280).FromTop(0, 312);

        var board = top.Picture("teambattle_board_" + look.Suffix).FromTop(-SideX, SideY);
        var rank = top.rankHolder = board.Add<TeamBattleTeamRankHolder>();
        rank.rankRoot = board.Label("Team", new(22, Pal.Mint), 124).At(0, 46).gameObject;
        // Shares its place with the Team caption, so only one of the two may be active; Team is
        // the one at the start.
        rank.noRankRoot = board.Label("You", new(22, Pal.Mint), 124).At(0, 46).Off().gameObject;
        rank.rankText = board.Label("", new(54, KeyColour.Honey.Light), 124).At(0, 4);

        var prize = top.Rect("Prize", 0, 0).FromTop(SideX, SideY);
        prize.Halo(250, KeyColour.Honey.Light with { A = .55f });
        prize.Twinkles(170, 140, perSecond: 2);
        top.rewardHolder = TeamBattleRewardHolder.Build(prize, 156);
        top.contributionReward = prize.RewardCell().Scaled(ContributionRewardScale).Off();
        // Hidden until the first draw, which also replaces the words once the battle is over.
        top.unrankedText = prize.Words("Rank up to win rewards!", 26, key, 180, lines: 3).Off();
        top.unrankedRewardHolder = top.unrankedText.gameObject;

        var result = top.Box("toast", 300, 52).FromTop(0, 452).Off();
        result.Label("Final results", new(28, Pal.White), 270);
        // Starts hidden, so the top counts as a running battle until RefreshUIs says otherwise.
        top.scoreBoardRoot = result.gameObject;
        // Hangs under the prize but is switched by the popup's isRewardable, not by the rank drawn
        // here.
        top.rankedTextGo = prize.Words("You won!", 30, key, 190).At(0, 104).Off().gameObject;
        return top.gameObject;
    }
}
