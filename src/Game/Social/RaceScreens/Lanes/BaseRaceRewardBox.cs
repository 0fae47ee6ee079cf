/*
 * Shows what a lane's rank earns: a trophy for the ranks up to Contests.ChestRanks, and a prize
 * box whose visibility ShowsBoxOf decides. Build lays out both pictures switched off, next to an
 * animator. SetData then picks sprites and visibility from the entry and starts the pop-in.
 * StarRaceRewardBox places its box first and then hands over to the base.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>The trophy of a lane, with its prize.</summary>
public class BaseRaceRewardBox : Component
{
    [Bound] internal Image trophy = null!, box = null!;
    [Bound] internal Animator animator = null!;

    public virtual ZelqResult SetData(VantrelRaceItemData entry)
    {
        var hasPrize = entry.Rank <= Contests.ChestRanks;
        var metal = Contests.ByRank(entry.Rank, 1, 2, 3);
        trophy.SetShown(hasPrize);
        trophy.Sprite = RaceLook.Trophy(metal);
        box.SetShown(ShowsBoxOf(entry));
        box.Sprite = Sprites.Get($"race_box_{metal}");
        // Not awaited: without a callback the task ends as soon as the clip has been started.
        PlayAnimation("appear", null).Forget();
        return ZelqResult.Success;
    }

    /// <param name="callback">Is called when the animation is through.</param>
    [SkipExecTimeCheck]
    public virtual async Task<ZelqResult> PlayAnimation(string name, Action? callback)
    {
        animator.Play(name);
        // Only a callback needs the end of the clip, so without one there is no wait.
        if (callback is null)
            return ZelqResult.Success;
        await Wait.Seconds(GetAnimationLength(animator, name));
        callback();
        return ZelqResult.Success;
    }

    /// <summary>
    /// A clip that the animator can't measure counts as 0 seconds long, so its callback follows
    /// without a real delay.
    /// </summary>
    [FailureValue(-1f)]
    public virtual float GetAnimationLength(Animator animator, string animName) => animator.LengthOf(animName) ?? 0;

    protected virtual bool ShowsBoxOf(VantrelRaceItemData entry) => entry.IsMe;

    internal static T Build<T>(Component parent, Vector2 boxAt) where T : BaseRaceRewardBox, new()
    {
        var reward = parent.Rect("Reward", 90, 90).Add<T>();
        reward.trophy = reward.Icon("race_trophy_1", 92).Named("Trophy").Off();
        reward.box = reward.Icon("race_box_1", 58).At(boxAt.X, boxAt.Y).Off();
        reward.animator = reward.Add<Animator>().State("idle").State("appear", new Clip(.4f).Scale((0, .3f), (.4f, 1, Ease.OutBack)));
        return reward;
    }
}

public class VantrelRaceRewardBox : BaseRaceRewardBox;

public class StarRaceRewardBox : BaseRaceRewardBox
{
    internal static readonly Vector2 BesideTrophy = new(34, -18);

    /// <summary>Without a trophy the box stands in the middle of its lane.</summary>
    public override ZelqResult SetData(VantrelRaceItemData entry)
    {
        // Only X depends on the rank: 34 beside a trophy, 0 without one. Y stays at -18 in both
        // cases.
        box.At(entry.Rank <= Contests.ChestRanks ? BesideTrophy.X : 0, BesideTrophy.Y);
        return base.SetData(entry);
    }

    protected override bool ShowsBoxOf(VantrelRaceItemData entry) => true;
}
