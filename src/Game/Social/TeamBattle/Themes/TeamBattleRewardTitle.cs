/*
 * Builds the reward ribbon for each of the two themes and gives callers its description label to
 * fill.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The ribbon of a theme over its rewards.</summary>
public class TeamBattleRewardTitle : Component
{
    [Bound] internal Label rewardDescText = null!;

    public Label RewardDescText => rewardDescText;

    [Template("reward_title_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match.Event);

    [Template("reward_title_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff.Event);

    static GameObject Build(EventLook look)
    {
        // The component goes on the parent of what ChestTitle returns, so the whole ribbon becomes
        // the template's root.
        var title = ContestKit.ChestTitle(look).transform.Parent!.Add<TeamBattleRewardTitle>();
        title.rewardDescText = title.Words("", 34, look.Key).At(0, -110);
        return title.gameObject;
    }
}
