/*
 * Shows one reward slot, holding a single reward cell or a chest, with a claim button, a claimed
 * mark and a bubble that lists the contents. Draw sets the rewards, SetState then picks the
 * claimable, claimed or idle look, and PlayClaimedPop may follow a claim. OnUpdate bumps the claim
 * button to a beat taken from the clock, and OnLateUpdate ends the check effect. OnDisable drops
 * bubble and effect, so a pooled row carries neither along. Taps leave through onClaim and
 * onClick, which the owning row sets.
 */
using static Orbolo.Merge.MergeMotion.Pass;

namespace Orbolo.Merge;

/// <summary>The free or the paid reward of a tier: one thing, or a chest for several.</summary>
public partial class MergePassRewardSlot : Component
{
    const float ClaimedEffectLifetime = 1, NudgePeriod = 3, NudgeQuiet = 2;

    [Bound] internal GameObject contentRoot = null!, chestGlow = null!, claimedCheck = null!;
    [Bound] internal RewardDrawer rewardSingle = null!;
    [Bound] internal Image chest = null!;
    [Bound] internal Transform bubbleUpper = null!, bubbleLower = null!, claimRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;

    /// <summary>How large a seed is shown; beside a claim button all rewards shrink by the same part.</summary>
    internal float iconScale = .84f, iconScaleWithClaim = .72f;

    internal Action? onClaim, onClick;

    List<RewardInfo> rewards = [];
    Sprite? seedSprite;
    RewardBubble? bubble;
    /// <summary>
    /// Active while the claim button is shown; armed once a quiet stretch has been seen since the
    /// last SetState.
    /// </summary>
    bool nudgeActive, nudgeArmed;
    /// <summary>
    /// Both are points on the unscaled clock, so a changed time scale does not shift them.
    /// </summary>
    double nudgeJoinAfter, claimedEffectUntil;
    EffectHandler? claimedEffect;

    ScrollView? Scroll => GetInParents<ScrollView>();

    /// <summary>What floats here passes over the other rows.</summary>
    Transform FloatLayer => Scroll.Live()?.Content.Live() is { } content && content.Get<LayoutGroup>() == null ? content : transform;

    public void Draw(RewardInfo[] source, MergeTheme theme, string chestSprite)
    {
        // The resolved list, not the source array, decides between cell and chest. An empty one
        // hides both.
        rewards = EventRewardChestPreview.ResolveRewards(source);
        seedSprite = theme.GetSprite(MergeConfig.A(1));
        contentRoot.transform.Scaled(1);
        rewardSingle.Shown(rewards.Count == 1);
        chest.Shown(rewards.Count > 1);
        chestGlow.SetActive(rewards.Count > 1);
        if (rewards.Count > 1)
            chest.TryShow(chestSprite);
        if (rewards is not [var only])
            return;
        rewardSingle.DrawNewReward(only, glow: true);
        ApplySeedIcon(rewardSingle, only);
    }

    /// <summary>Answers whether the claim button has popped up.</summary>
    public bool SetState(bool canClaim, bool claimed, bool popClaim)
    {
        contentRoot.SetActive(!claimed);
        // Lifts the content by 16 above the claim button and shrinks it to .72 / .84, about .86,
        // so a seed drawn at .84 ends up at .72.
        contentRoot.transform.At(0, canClaim ? 16 : 0).Scaled(canClaim ? iconScaleWithClaim / iconScale : 1);
        Rest(claimedCheck.transform, isShown: claimed);
        // Has to be read before Rest shows the button. One that is already visible does not pop
        // again.
        var pops = canClaim && popClaim && !claimRoot.gameObject.ActiveSelf;
        Rest(claimRoot, isShown: canClaim);
        if (pops)
        {
            PlayEffectAt(claimRoot.Position);
            claimRoot.PopIn(PopDuration);
        }
        nudgeArmed = false;
        nudgeActive = canClaim;
        // The pop and the nudge both write claimRoot's scale, so the nudge keeps out until the pop
        // is over.
        nudgeJoinAfter = Time.Unscaled + (pops ? PopDuration : 0);
        return pops;
    }

    public void PlayClaimedPop()
    {
        // Does nothing until SetState has shown the mark, so the row must be refreshed first.
        if (!claimedCheck.ActiveSelf)
            return;
        claimedCheck.transform.PopIn(PopDuration);
        PlayEffectAt(claimedCheck.transform.Position);
    }

    internal static MergePassRewardSlot Build(Component parent, string card)
    {
        var area = parent.Box(card, 126, 118).Named("Reward slot");
        var slot = area.Add<MergePassRewardSlot>();
        area.AsButton().OnClick(slot.OnClickArea);
        var content = area.Rect("Content");
        slot.contentRoot = content.gameObject;
        slot.rewardSingle = content.RewardCell().At(0, 4);
        slot.chestGlow = content.Halo(140, Pal.Cream).gameObject;
        slot.chest = content.Picture("obj_rewardbox_green_s").Scaled(.72f);
        slot.chest.AsButton().OnClick(slot.OnClickChest);
        slot.claimedCheck = area.Icon("seal_chosen", 72).Off().gameObject;
        slot.claimRoot = area.Rect("Nudge").At(0, -44).Off();
        slot.btnClaim = slot.claimRoot.Button("Claim", Tone.Green, 122, 48).OnClick(slot.OnClickClaim);
        slot.bubbleUpper = area.Rect("Above").At(0, 44);
        slot.bubbleLower = area.Rect("Below").At(0, -44);
        return slot;
    }

    /// <summary>All claim buttons bump together, twice in the last of every three seconds. None joins in halfway.</summary>
    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!nudgeActive || Time.Unscaled < nudgeJoinAfter)
            return;
        // Runs from -2 up to 1 in each three seconds, negative while quiet. The remainder is taken
        // in double before the cast, so a long uptime costs no precision.
        var phase = (float)(Time.Unscaled % NudgePeriod) - NudgeQuiet;
        nudgeArmed |= phase < 0;
        // A parabola for each half second: phase 0 gives 1 and scale 1, phase .25 gives 0 and the
        // peak 1.15, and towards .5 it falls back to 1. The second bump peaks at .75.
        var fromPeak = 1 - 4 * (phase % .5f);
        var scale = nudgeArmed && phase >= 0 ? 1 + .15f * (1 - fromPeak * fromPeak) : 1;
        if (claimRoot.LocalScale.X != scale)
            claimRoot.LocalScale = new(scale);
    }

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        // The effect may sit in the scroll content rather than in this slot, so it is also ended
        // early once it has scrolled out of the window.
        if (claimedEffect != null && (Time.Unscaled >= claimedEffectUntil || !IsInsideViewport(claimedEffect.transform.Position)))
            StopClaimedEffect();
    }

    protected override void OnDisable()
    {
        HideBubble();
        StopClaimedEffect();
    }

    /// <summary>
    /// Stops a running pop, which would go on changing the scale, and leaves the part at scale 1
    /// for the next pop or nudge.
    /// </summary>
    static void Rest(Transform part, bool isShown)
    {
        Tweens.Kill(part);
        part.LocalScale = Vector3.One;
        part.Shown(isShown);
    }

    void ApplySeedIcon(RewardDrawer drawer, RewardInfo reward)
    {
        if (reward.ItemId != MergeConfig.SeedItemId || seedSprite == null || drawer.ItemImage.Live() is not { } icon)
            return;
        icon.SetNative(seedSprite);
        // Divides by the icon's own scale so that the seed ends up at iconScale. An own scale of
        // .5 multiplies the size by 1.68, which shows as .84. The lower bound prevents division by
        // zero.
        icon.Rect.SizeDelta *= iconScale / Math.Max(icon.Rect.LocalScale.Y, .0001f);
    }

    /// <summary>
    /// Without a live scroll window any point counts as inside.
    /// </summary>
    bool IsInsideViewport(Vector3 point) => Scroll.Live()?.Window.Live() is not { } window
        || window.ToLocal(point) is var local && window.Rect.Contains(new(local.X, local.Y));

    void PlayEffectAt(Vector3 position, float scale = 1)
    {
        if (!IsInsideViewport(position))
            return;
        StopClaimedEffect();
        // The scale is converted from the slot's to the layer's, so the effect keeps its size
        // relative to the slot whichever parent it gets.
        claimedEffect = FloatLayer.EffectAt(MergeKit.EffectCheck, position, scale * transform.ScaleIn(FloatLayer));
        claimedEffectUntil = Time.Unscaled + ClaimedEffectLifetime;
    }

    void StopClaimedEffect()
    {
        // Later it is back in its pool, and may be somebody else's.
        if (Time.Unscaled < claimedEffectUntil)
            claimedEffect.Live()?.DestroyEffect();
        claimedEffect = null;
    }

    void ShowBubble()
    {
        if (rewards.Count == 0 || GetInParents<BasePopupHandler>().Live()?.Canvas.Live() is not { } canvas)
            return;
        // A bubble that is still alive is reused, so repeated taps do not stack several.
        bubble = bubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(canvas.transform);
        // A slot in the lower half of the window opens its bubble upwards and one in the upper
        // half downwards, towards the middle. With no window it opens upwards.
        var isAbove = Scroll.Live()?.Window.Live() is not { } window || window.ToLocal(transform.Position).Y < window.Rect.Centre.Y;
        bubble.ShowFor(
            isAbove ? bubbleUpper : bubbleLower, Vector3.Zero, isAbove ? VerticalPosition.Above : VerticalPosition.Below, rewards);
    }

    void HideBubble()
    {
        Destroy(bubble.Live()?.gameObject);
        bubble = null;
    }

    void OnClickClaim() => onClaim?.Invoke();

    void OnClickArea() => onClick?.Invoke();

    /// <summary>
    /// The chest is a button of its own on top of the area, so it passes the tap on before showing
    /// its contents.
    /// </summary>
    void OnClickChest()
    {
        OnClickArea();
        ShowBubble();
    }
}
