/*
 * Holds the views for rewards: a single cell, a chest that opens on up to three cells, and a gain
 * that floats away. For the chest, SetupRewards must come before OpenRewards, which fires the
 * trigger for the number of rewards and waits. The clip built for that number calls OnCompleteAnim
 * at its end, which sets isDone and lets the wait finish. BandChestRewardHolder stands apart and
 * runs its own tween with each ShowReward.
 */
namespace ZelqPlatform.BandChest;

/// <summary>A plain cell for one line of a reward: its icon and "x3".</summary>
public class RewardDrawer : Component
{
    [Bound] internal GameObject root = null!;
    [Bound] internal Image rewardImage = null!;
    [Bound] internal Label rewardCount = null!;

    public static string? GetSpriteName(BandChestRewardInfo info) =>
        info.itemId == "pickaxe" ? "icon_pickaxe" : Orbolo.RewardDrawer.GetRewardSpriteName(info.itemId);

    public virtual bool DrawReward(BandChestRewardInfo? info, bool setNativeSize = false, bool showX = true)
    {
        if (IsMissing(info, nameof(DrawReward)))
            return false;
        root.SetActive(true);
        DrawSprite(info, setNativeSize);
        DrawCountText(info, showX);
        return true;
    }

    /// <summary>A picture that can't be found leaves the old one.</summary>
    public virtual bool DrawSprite(BandChestRewardInfo? info, bool setNativeSize)
    {
        // Both exits come before the picture is touched, so a null reward or a missing sprite
        // changes neither the tooltip nor the size.
        if (IsMissing(info, nameof(DrawSprite)) || GetSprite(info!) is not { } sprite)
            return false;
        CollectionPackTooltip.Attach(rewardImage, info!.itemId);
        rewardImage.Sprite = sprite;
        if (setNativeSize)
            rewardImage.SetNativeSize();
        if (setNativeSize && CollectionPackItem.IsPack(info.itemId))
            rewardImage.Rect.SizeDelta *= Orbolo.RewardDrawer.NativeSizeRatio(info.itemId, info.count, large: false);
        return true;
    }

    public virtual bool DrawCountText(BandChestRewardInfo? info, bool showX)
    {
        if (IsMissing(info, nameof(DrawCountText)))
            return false;
        rewardCount.Text = CollectionPackItem.IsPack(info!.itemId) ? "" : $"x{info.count}";
        return true;
    }

    public virtual Sprite? GetSprite(BandChestRewardInfo info) =>
        GetSpriteName(info) is { } name ? SpriteCacheWrapper.Get(name).Data : null;

    public void HideAll() => root.SetActive(false);

    /// <summary>
    /// The callers take true to mean that the assertion failed, and leave with false.
    /// </summary>
    static bool IsMissing(BandChestRewardInfo? info, string step) =>
        DebugWrapper.CheckAssert(info is not null, () => $"RewardDrawer :: {step} :: info is null.");

    internal static RewardDrawer Build(Component parent)
    {
        var drawer = parent.Rect("Reward", 80, 80).Add<RewardDrawer>();
        var root = drawer.Rect("Root").Fill();
        drawer.root = root.gameObject;
        drawer.rewardImage = root.Icon("icon_coin00_l", 72).Pivot(.5f, .5f);
        drawer.rewardCount = root.Label("", new(22, Pal.White), 84).InkOutlined().At(0, -28);
        return drawer;
    }
}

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
        // Zip stops at the shorter of the two: with two rewards the third drawer isn't drawn, and
        // rewards beyond the last drawer are passed over until OpenRewards refuses their count.
        foreach (var (drawer, info) in rewardDrawers.Zip(rewards))
            drawer.DrawReward(info);
    }

    [SkipExecTimeCheck]
    public async Task OpenRewards()
    {
        var count = rewardInfos?.Count ?? throw new InvalidOperationException("need call SetupRewards()");
        if (count is < 1 or > MostRewards)
            throw new InvalidOperationException($"rewardCount={count}");
        // This must be cleared before the trigger, or the true left by an earlier opening would
        // end the new wait at once.
        isDone = false;
        // The trigger's name must match a state made in Build: two rewards give "2open".
        Get<Animator>()!.SetTrigger($"{count}open");
        await Wait.Until(() => isDone, Alive);
    }

    public void PlayOpenBoxSound() => QNSoundHelper.Play(BandChestLook.OpenSound);

    /// <summary>
    /// The clip calls this by name at its last moment; without that call OpenRewards would go on
    /// waiting.
    /// </summary>
    public void OnCompleteAnim() => isDone = true;

    [Template("BandChestRewardBox")]
    static GameObject Build()
    {
        var holder = GameObject.Rect("Reward box").Add<RewardHolderHandler>();
        holder.Icon("teamchest_closed_3", 220).Named("Chest");
        // The clips find their parts by these names. The drawers start at scale 0, so none is seen
        // before a clip makes it grow.
        holder.rewardDrawers = [.. Enumerable.Range(0, MostRewards).Select(i => RewardDrawer.Build(holder).Named($"Reward {i}").Scaled(0))];
        holder.coinTf = holder.rewardDrawers[0].transform;
        var animator = holder.Add<Animator>().State("idle");
        // One state is made for each count, since the places of the rewards depend on how many
        // there are. The clip for two moves "Reward 0" and "Reward 1" and has no part for "Reward
        // 2".
        for (var count = 1; count <= MostRewards; count++)
        {
            var clip = new Clip(1).Call(.3f, nameof(PlayOpenBoxSound)).Call(1, nameof(OnCompleteAnim));
            clip.Part("Chest").Scale((0, 1), (.3f, .85f), (.6f, 1, Ease.OutBack));
            for (var i = 0; i < count; i++)
            {
                var x = BandChestRewardInPopup.OffsetOf(i, count) * 1.6f;
                // The rewards leave at .3, with the sound and the chest's lowest point, and arrive
                // at .7, before the clip reports its end at 1.
                clip.Part($"Reward {i}").Scale((.3f, 0), (.7f, 1, Ease.OutBack)).MoveX((.3f, 0), (.7f, x)).MoveY((.3f, 0), (.7f, 170, Ease.OutBack));
            }
            animator.TriggerState($"{count}open", clip);
        }
        return holder.gameObject;
    }
}

/// <summary>An icon with "+3" that pops up and floats away.</summary>
public class BandChestRewardHolder : Component
{
    [Bound] internal Image image = null!;
    [Bound] internal Label text = null!;

    public ZelqResult Init()
    {
        gameObject.SetActive(true);
        // Position, scale and color are put back here because the last showing left the picture
        // raised and both parts transparent.
        image.transform.LocalPosition = image.transform.LocalScale = Vector3.Zero;
        image.Color = text.Color = Tint.White;
        return ZelqResult.Success;
    }

    public ZelqResult ShowReward(string spriteName, int count)
    {
        Init();
        image.Sprite = SpriteCacheHelper.Get(spriteName);
        text.Text = $"+{count}";
        // Growing, settling and waiting take .9 seconds; then the fade and the rise start
        // together. The fade is over at 1.9 seconds and the rise at 2.9, and the object stays
        // active afterwards.
        Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(image.transform, 1.1f, .3f))
            .Append(Tween.Scale(image.transform, 1, .3f))
            .Wait(.3f)
            .Append(Tween.Alpha(image, 0, 1))
            .Join(Tween.Alpha(text, 0, 1))
            .Join(Tween.MoveAnchoredY(image.Rect, 80, 2));
        return ZelqResult.Success;
    }

    [Template(nameof(BandChestRewardHolder))]
    static GameObject Build()
    {
        var holder = GameObject.Rect("Gain").Add<BandChestRewardHolder>();
        holder.image = holder.Icon(BandChestLook.Lantern);
        // The text is made under the image and so shares its scale and movement, but it needs a
        // fade of its own in ShowReward.
        holder.text = holder.image.Label("", new(28, Pal.White), 100).InkOutlined().At(0, -40);
        return holder.gameObject;
    }
}
