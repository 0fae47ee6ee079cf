/*
 * Draws a reward chest for one rank and plays its opening. Initialize must come before OpenChest:
 * it picks the sprites, fills the drawers and stores the reward count that OpenChest turns into an
 * animator trigger. Build prepares a trigger and clip for each count from 1 to 5, so a count
 * outside that range has nothing to play.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>A box in the metal of a rank, whose lid flies off to show its rewards.</summary>
public class VantrelRaceChest : Component
{
    const int MostRewards = 5, OpenMilliseconds = 1050;
    const int Icon = 0, Body = 1, Lid = 2;

    /// <summary>
    /// Indexed by boxIndex, so the order must stay that of the ranks. Body and lid names carry
    /// boxIndex + 1 instead: index 0 gives a name that ends in _1.
    /// </summary>
    static readonly string[] iconNames = ["obj_rewardbox_free1", "obj_rewardbox_brown", "obj_rewardbox_green1"];

    /// <summary>It has a trigger for each number of rewards.</summary>
    [Bound] internal Animator animator = null!;

    [Bound] internal Image bodyImg = null!, headClosedImg = null!;
    [Bound] internal RewardDrawerHolder drawerHolder = null!;

    int itemCount;

    /// <param name="boxIndex">0 is gold, 1 silver, 2 bronze.</param>
    /// <param name="type">0 for the whole box, 1 for its body, 2 for its lid.</param>
    public static string? GetChestSpriteName(int boxIndex, int type) => (boxIndex, type) switch
    {
        (>= 0 and < Contests.ChestRanks, Icon) => iconNames[boxIndex],
        (>= 0 and < Contests.ChestRanks, Body or Lid) => $"obj_rewardbox_DiruveRode_{(type == Body ? "bottom" : "top")}_{boxIndex + 1}",
        _ => throw new ArgumentOutOfRangeException(nameof(boxIndex), $"tier={boxIndex}, type={type}"),
    };

    public List<RewardDrawer> GetDrawers() => drawerHolder.GetDrawers();

    public ZelqResult Initialize(int boxIndex, IReadOnlyList<RewardInfo> rewardInfos)
    {
        // An index outside the ranks throws inside GetChestSpriteName, before anything is drawn.
        if (GetChestSpriteName(boxIndex, Body) is not { } body)
            return ZelqResult.Failure;
        bodyImg.Sprite = Sprites.Get(body);
        headClosedImg.Sprite = Sprites.Get(GetChestSpriteName(boxIndex, Lid)!);
        drawerHolder.DrawDrawers(rewardInfos, glow: true, useNewDrawer: true);
        itemCount = rewardInfos.Count;
        // The range is checked after the drawing, so the drawers and itemCount are already set
        // when the check runs.
        var fits = itemCount is >= 1 and <= MostRewards;
        return DebugWrapper.CheckAssert(fits, () => $"VantrelRaceChest.Initialize :: reward count out of range!!: {itemCount}")
            ? ZelqResult.Failure
            : ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenChest()
    {
        animator.SetTrigger($"{itemCount}");
        // The wait doesn't watch the animator. A clip made longer in Build needs a larger
        // OpenMilliseconds too.
        await TaskSelector.Delay(OpenMilliseconds);
        return ZelqResult.Success;
    }

    [Template(nameof(VantrelRaceChest))]
    static GameObject Build()
    {
        var chest = GameObject.Rect(nameof(VantrelRaceChest)).rect.Sized(600, 600).Add<VantrelRaceChest>();
        chest.drawerHolder = chest.RewardRow(scale: 0);
        // The sprites of index 0 only fill the template, since Initialize replaces them. The names
        // matter more, because the clips find the lid by "Lid".
        chest.bodyImg = chest.Picture(GetChestSpriteName(0, Body)!).Named("Body");
        chest.headClosedImg = chest.Picture(GetChestSpriteName(0, Lid)!).Named("Lid");
        chest.animator = chest.Add<Animator>().State("idle");
        for (var count = 1; count <= MostRewards; count++)
        {
            // Many rewards are drawn smaller to fit the row: 1 to 3 get the cap of 1.4, 4 get 1.25
            // and 5 get 1.
            var size = Math.Min(1.4f, 5f / count);
            chest.animator.TriggerState($"{count}", new Clip(1)
                .Part("Lid").MoveY((0, 0), (.2f, 0), (.6f, 300, Ease.OutQuad)).Alpha((0, 1), (.4f, 1), (.6f, 0))
                .Part("Rewards").MoveY((0, 0), (.4f, 0), (1, 150, Ease.OutBack)).Scale((0, 0), (.4f, 0), (1, size, Ease.OutBack)));
        }
        return chest.gameObject;
    }
}
