/*
 * Holds what the league's screens share: the names and look they are built with, two helpers that
 * draw a track's gauge and its rewards, and the templates of the title and the two rules popups.
 * The popup names are template keys here, and LeagueJoinPopup opens its rules by the same
 * constant, so a rename stays in step.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>The hall of champions, in which all screens of the league stand.</summary>
static class LeagueLook
{
    public const string Medal = "icon_sports_medal";
    public const string RulesPopup = "LeagueTutorialPopup", TrackRulesPopup = "LeagueCollectionTutorialPopup", TitleBanner = "LeagueTitle";

    public static readonly EventLook Look = new("League", KeyColour.Grape, "scene_hall", "league_hero");

    /// <summary>The track's gauge between the medal and the reward of its tier.</summary>
    public static (MaxAnchorGauge Gauge, RewardDrawer Reward) TrackGauge(this Component parent)
    {
        var gauge = parent.EventGauge(520, Tone.Purple, 44).At(-14, 0);
        gauge.Icon(Medal, 78).At(-12, 0, ChildAlign.MiddleLeft);
        var reward = gauge.Rect("Reward").At(20, 4, ChildAlign.MiddleRight).Scaled(.9f).RewardCell();
        // The check mark takes nearly the same place at the right end as the reward; as last
        // sibling it is drawn over it.
        gauge.checkImage!.transform.At(20, 0, ChildAlign.MiddleRight).SetAsLastSibling();
        return (gauge, reward);
    }

    /// <summary>Draws what a tier pays, and answers whether that is a chest.</summary>
    public static bool DrawTierReward(this RewardDrawer cell, IEnumerable<RewardInfo> rewards)
    {
        var shown = EventRewardChestPreview.ResolveRewards(rewards);
        // Runs before each drawing, so that a cell used for another tier does not keep an earlier
        // chest.
        EventRewardChestPreview.Clear(cell.ItemImage);
        cell.SetShown(shown.Count > 0);
        if (cell.DrawEventChest(shown, EventRewardChestKind.ChampionsLeaguePersonal))
            return true;
        // Only the first reward is drawn: three rewards that make no chest show as one. With none
        // the cell stays hidden.
        if (shown is [var first, ..])
            cell.DrawNewReward(first);
        return false;
    }

    [Template(TitleBanner)]
    static GameObject Title() => ContestKit.ChestTitle(Look).transform.Parent!.gameObject;

    /// <summary>
    /// The 3 and 5 medals named below are plain text and follow no setting.
    /// </summary>
    [Template(RulesPopup)]
    static GameObject Rules() => EventFrame.Help<SimpleTutorialPopup>(Look,
    [
        new("icon_bubblecount_L", "Clear stages to earn medals!"),
        new("league_medals", "Hard stages give 3 medals, super hard ones 5!"),
        new(Look.Hero, "Climb the ranks and become the champion!"),
    ]);

    [Template(TrackRulesPopup)]
    static GameObject TrackRules() => EventFrame.Help<SimpleTutorialPopup>(Look,
    [
        new("icon_bubblecount_L", "Clear stages to earn medals!"),
        new("league_medals", "Medals fill your own gauge."),
        new("race_chest_1", "Every milestone pays a reward!"),
    ]);
}
