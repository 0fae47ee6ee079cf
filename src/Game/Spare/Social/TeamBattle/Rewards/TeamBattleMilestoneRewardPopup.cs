/*
 * Shows milestone rewards as visible cells, refuses to open without any, and leaves claiming and
 * closing to the base class.
 */
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The rewards of milestones.</summary>
public class TeamBattleMilestoneRewardPopup : TeamBattleRewardPopupBase
{
    public sealed record Param(IReadOnlyList<GameReward>? Rewards);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param { Rewards: { Count: > 0 } rewards })
            return Refuse(ZelqResult.Failure);
        Draw(rewards, showsCells: true);
        return ZelqResult.Success;
    }

    protected override IDisposable? PrepareFlight()
    {
        // The cells fly from where they already stand, so only their scale is set, to the same 1.3
        // that Draw gave them.
        drawers.ForEach(static drawer => drawer.Scaled(DisplayScale));
        // The base class disposes this lock when the flight ends, even by an exception.
        return new ScreenMultiLock();
    }

    [Template(nameof(TeamBattleMilestoneRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<TeamBattleMilestoneRewardPopup>(static (popup, root) => popup.BuildParts(root));
}
