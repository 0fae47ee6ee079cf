/*
 * Presents race prizes in two ways: as a trophy and box beside a lane, and as a bubble that opens
 * from a tapped picture. A reward box is built switched off and takes its look from SetData. The
 * tooltip gets its rewards through InitializeTooltip, and taps then switch the bubble on and off.
 * The bubble is created when it is first needed, reused while it lives, and destroyed when the
 * component is disabled.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>The trophy of a lane, with its prize.</summary>
public class BaseRaceRewardBox : Component
{
    [Bound] internal Image trophy = null!, box = null!;
    [Bound] internal Animator animator = null!;

    public virtual ZelqResult SetData(VantrelRaceItemData entry)
    {
        // The trophy depends on the rank alone, whereas the box follows ShowsBoxOf, so a racer
        // beyond the chest ranks can still have a box.
        var hasPrize = entry.Rank <= Contests.ChestRanks;
        var metal = Contests.ByRank(entry.Rank, 1, 2, 3);
        trophy.SetShown(hasPrize);
        trophy.Sprite = RaceLook.Trophy(metal);
        box.SetShown(ShowsBoxOf(entry));
        box.Sprite = Sprites.Get($"race_box_{metal}");
        PlayAnimation("appear", null).Forget();
        return ZelqResult.Success;
    }

    /// <param name="callback">Is called when the animation is through.</param>
    [SkipExecTimeCheck]
    public virtual async Task<ZelqResult> PlayAnimation(string name, Action? callback)
    {
        animator.Play(name);
        // Callers that pass no callback get their result at once, while the clip is still playing.
        if (callback is null)
            return ZelqResult.Success;
        await Wait.Seconds(GetAnimationLength(animator, name));
        callback();
        return ZelqResult.Success;
    }

    /// <summary>
    /// An unknown length becomes 0, which lets PlayAnimation go on to its callback instead of
    /// failing.
    /// </summary>
    [FailureValue(-1f)]
    public virtual float GetAnimationLength(Animator animator, string animName) => animator.LengthOf(animName) ?? 0;

    protected virtual bool ShowsBoxOf(VantrelRaceItemData entry) => entry.IsMe;

    /// <summary>
    /// The type parameter chooses the rule for showing the box; the layout is the same but for the
    /// box's offset, boxAt.
    /// </summary>
    internal static T Build<T>(Component parent, Vector2 boxAt) where T : BaseRaceRewardBox, new()
    {
        var reward = parent.Rect("Reward", 90, 90).Add<T>();
        reward.trophy = reward.Icon("race_trophy_1", 92).Named("Trophy").Off();
        reward.box = reward.Icon("race_box_1", 58).At(boxAt.X, boxAt.Y).Off();
        // Grows from 30 % to full size in .4 seconds, with OutBack carrying it briefly past full
        // size.
        reward.animator = reward.Add<Animator>().State("idle").State("appear", new Clip(.4f).Scale((0, .3f), (.4f, 1, Ease.OutBack)));
        return reward;
    }
}

public class VantrelRaceRewardBox : BaseRaceRewardBox;

public class StarRaceRewardBox : BaseRaceRewardBox
{
    protected override bool ShowsBoxOf(VantrelRaceItemData entry) => true;
}

/// <summary>A picture that shows the rewards of a rank in a bubble when it is tapped.</summary>
public class VantrelRaceShowReward : Component
{
    internal bool enabledRewardBubble = true;

    /// <summary>Where the bubble points; without it, at the picture's middle.</summary>
    [Bound(Optional = true)] internal Transform? rewardBubbleRoot;

    internal HorizontalPosition horizontalPosition = HorizontalPosition.Auto;
    [Bound] internal float bubbleContentOffsetX;

    /// <summary>
    /// Null until InitializeTooltip has run; till then taps and forced shows do nothing.
    /// </summary>
    [NotCopied] IReadOnlyList<RewardInfo>? rewards;
    [NotCopied] RewardBubble? activeRewardBubble;

    /// <summary>The bubble lies in front of the whole popup, and stays inside it.</summary>
    bool usePopupCanvas;

    /// <summary>
    /// Live() turns a destroyed bubble into null, so a stale reference doesn't count as shown.
    /// </summary>
    bool IsShown => activeRewardBubble.Live() is { gameObject.ActiveSelf: true };

    protected override void OnDisable() => ReleaseRewardBubble();

    public ZelqResult InitializeTooltip(IReadOnlyList<RewardInfo>? rewards, bool usePopupCanvas)
    {
        this.rewards = rewards;
        this.usePopupCanvas = usePopupCanvas;
        // An open bubble would still show the previous rewards, so it is closed when new ones
        // arrive.
        return HideRewardBubble();
    }

    public void OnClickIcon()
    {
        // Checked before the sound and the haptic, so a picture without rewards gives no feedback.
        if (!enabledRewardBubble || rewards is not { Count: > 0 })
            return;
        VantrelRaceHelper.PlayButtonSound();
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (IsShown)
            HideRewardBubble();
        else
            ShowRewardBubbleForced();
    }

    public ZelqResult ShowRewardBubbleForced()
    {
        // Having nothing to show is no failure. The check for an active component matters because
        // OnDisable is what releases the bubble: one made afterwards would miss that clean-up.
        if (rewards is not { Count: > 0 } || !IsActiveAndEnabled)
            return ZelqResult.Success;
        var anchor = rewardBubbleRoot.Live() ?? transform;
        // Prefers the canvas of the enclosing popup, then the root of the canvas around this
        // picture. Without usePopupCanvas it stays null, and the bubble is created below its
        // anchor.
        var canvas = usePopupCanvas ? GetInParents<BasePopupHandler>().Live()?.Canvas.Live() ?? Canvas.Of(transform).Live()?.Root : null;
        var parent = canvas == null ? anchor : canvas.transform;
        activeRewardBubble = activeRewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)?.Create<RewardBubble>(parent);
        if (activeRewardBubble.Live() is not { } bubble)
            return ZelqResult.Failure;

        bubble.transform.SetAsLastSibling();
        // The parent may be the canvas, so the place has to be taken from the anchor.
        bubble.transform.Position = anchor.Position;
        bubble.transform.LocalScale = Vector3.One;
        bubble.SetTransform(VerticalPosition.Above, horizontalPosition, bubbleContentOffsetX);
        bubble.Show(rewards);
        // Comes after Show, so that the bubble is fitted with its rewards in it.
        bubble.FitToCanvas(canvas.Live()?.transform as RectTransform);
        return ZelqResult.Success;
    }

    /// <summary>For templates.</summary>
    internal static VantrelRaceShowReward AddTo(Image picture)
    {
        var tooltip = picture.Add<VantrelRaceShowReward>();
        tooltip.rewardBubbleRoot = picture.Rect("Bubble anchor", 0, 0).At(0, 0, ChildAlign.UpperCentre);
        picture.IsRaycastTarget = true;
        // The button has no look of its own for a press, since the tweener below shrinks the
        // picture.
        picture.Add<Button>().OnClick(tooltip.OnClickIcon).Look = ControlLook.None;
        picture.Add<VantrelRaceButtonTweener>();
        return tooltip;
    }

    ZelqResult HideRewardBubble()
    {
        activeRewardBubble.Live()?.KillAll();
        activeRewardBubble.SetShown(false);
        return ZelqResult.Success;
    }

    void ReleaseRewardBubble()
    {
        // Hides first, while the reference still stands, then destroys the bubble and clears the
        // field, so the next show creates a new one.
        HideRewardBubble();
        Destroy(activeRewardBubble.Live()?.gameObject);
        activeRewardBubble = null;
    }
}
