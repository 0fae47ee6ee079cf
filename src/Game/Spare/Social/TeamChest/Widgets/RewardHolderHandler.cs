/*
 * Draws rewards into a chest and plays the opening for their number. SetupRewards must come before
 * OpenRewards, which fires a trigger such as "2open" and waits for isDone. The clips from Build
 * call PlayOpenBoxSound and OnCompleteAnim by name, and the latter ends the wait.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A chest that springs open and shows one to three rewards.</summary>
public class RewardHolderHandler : Component
{
    const int MostRewards = 3;

    [Bound] internal RewardDrawer[] rewardDrawers = null!;
    [Bound] internal Transform coinTf = null!;

    [NotCopied] List<BandChestRewardInfo>? rewardInfos;
    bool isDone;

    public Transform GetCoinTf() => coinTf;

    public void SetupRewards(List<BandChestRewardInfo> rewards)
    {
        rewardInfos = rewards;
        // Zip stops at the shorter side: two rewards leave the third drawer as it was, and a
        // fourth reward isn't drawn, but makes OpenRewards throw.
        foreach (var (drawer, info) in rewardDrawers.Zip(rewards))
            drawer.DrawReward(info);
    }

    [SkipExecTimeCheck]
    public async Task OpenRewards()
    {
        var count = rewardInfos?.Count ?? throw new InvalidOperationException("need call SetupRewards()");
        if (count is < 1 or > MostRewards)
            throw new InvalidOperationException($"rewardCount={count}");
        // Cleared before the trigger, or a flag left from an earlier opening would end the wait at
        // once.
        isDone = false;
        Get<Animator>()!.SetTrigger($"{count}open");
        await Wait.Until(() => isDone, Alive);
    }

    public void PlayOpenBoxSound() => QNSoundHelper.Play(BandChestLook.OpenSound);

    public void OnCompleteAnim() => isDone = true;

    [Template("BandChestRewardBox")]
    static GameObject Build()
    {
        var holder = GameObject.Rect("Reward box").Add<RewardHolderHandler>();
        holder.Icon("teamchest_closed_3", 220).Named("Chest");
        // Scale 0 hides the drawers until a clip enlarges them. The names must match the parts
        // that the clips look for.
        holder.rewardDrawers = [.. Enumerable.Range(0, MostRewards).Select(i => RewardDrawer.Build(holder).Named($"Reward {i}").Scaled(0))];
        holder.coinTf = holder.rewardDrawers[0].transform;
        var animator = holder.Add<Animator>().State("idle");
        for (var count = 1; count <= MostRewards; count++)
        {
            var clip = new Clip(1).Call(.3f, nameof(PlayOpenBoxSound)).Call(1, nameof(OnCompleteAnim));
            clip.Part("Chest").Scale((0, 1), (.3f, .85f), (.6f, 1, Ease.OutBack));
            // Only the drawers in use get keys, so with two rewards "Reward 2" stays at scale 0.
            for (var i = 0; i < count; i++)
            {
                var x = BandChestRewardInPopup.OffsetOf(i, count) * 1.6f;
                clip.Part($"Reward {i}").Scale((.3f, 0), (.7f, 1, Ease.OutBack)).MoveX((.3f, 0), (.7f, x))
                    .MoveY((.3f, 0), (.7f, 170, Ease.OutBack));
            }
            animator.TriggerState($"{count}open", clip);
        }
        return holder.gameObject;
    }
}
