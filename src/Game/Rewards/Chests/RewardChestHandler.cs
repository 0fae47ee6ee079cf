/*
 * Draws up to five rewards into its cells and opens over them with the clip made for their number.
 * SetupRewards must run first, since OpenRewards throws without its list. OpenRewards then waits
 * on isDone, which OnCompleteAnim sets at the end of the clip.
 */
namespace Orbolo;

/// <summary>A small chest that opens over up to five rewards, and whose clips say when they are done. No screen shows it.</summary>
public class RewardChestHandler : Component
{
    internal static readonly int
        Ready = Animator.Hash("idle"),
        Open1 = Animator.Hash("1open"),
        Open2 = Animator.Hash("2open"),
        Open3 = Animator.Hash("3open"),
        Open4 = Animator.Hash("4open"),
        Open5 = Animator.Hash("5open");

    Animator? animator;
    RewardDrawer[]? rewardDrawers;
    bool isDone;
    List<RewardInfo>? rewardInfos;

    /// <summary>
    /// Looked up again once the kept one is no longer live.
    /// </summary>
    public Animator Animator => animator = animator.Live() ?? Get<Animator>()!;
    /// <summary>
    /// Inactive cells are included, because SetupRewards turns the spare ones off and a later call
    /// may need them again.
    /// </summary>
    public RewardDrawer[] RewardDrawers => rewardDrawers ??= [.. AllInChildren<RewardDrawer>(includeInactive: true)];

    public ZelqResult SetupRewards(List<RewardInfo> infos)
    {
        rewardInfos = CollectionRewardGate.Resolve(infos);
        foreach (var (index, cell) in RewardDrawers.Index())
        {
            // With three rewards, cells 0 to 2 are shown and drawn and the others are hidden.
            cell.gameObject.SetActive(index < rewardInfos.Count);
            if (index < rewardInfos.Count)
                cell.DrawReward(rewardInfos[index]);
        }
        return ZelqResult.Success;
    }

    /// <summary>Ends when the clip calls <see cref="OnCompleteAnim"/>.</summary>
    [SkipExecTimeCheck]
    public async Task OpenRewards()
    {
        if (rewardInfos is null)
            throw new NullReferenceException("need call SetupRewards()");
        // Cleared before the trigger, or a second opening would end at once on the first one's
        // flag.
        isDone = false;
        // A count of 0 or above 5 throws here, before the animator is touched.
        var trigger = rewardInfos.Count switch
        {
            1 => Open1,
            2 => Open2,
            3 => Open3,
            4 => Open4,
            5 => Open5,
            _ => throw new ArgumentException($"rewardCount={rewardInfos.Count}"),
        };
        Animator.Enabled = true;
        Animator.SetTrigger(trigger);
        await Wait.Until(() => isDone, Alive);
    }

    public ZelqResult OnCompleteAnim()
    {
        isDone = true;
        return ZelqResult.Success;
    }

    public ZelqResult PlayOpenBoxSound()
    {
        SoundWrapper.Play("sfx_reward_chest_jump");
        return ZelqResult.Success;
    }
}
