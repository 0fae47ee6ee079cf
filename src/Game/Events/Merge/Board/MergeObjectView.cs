/*
 * Draws one merge object in its slot and plays its motions. Initialize sets identity, state and
 * looks, and ResetForReuse ends the press, the tweens and the changes they left, so that the view
 * can be used again. Hints, punches and appearances animate the inner visual, while drags and
 * flights move the root, so the two kinds don't compete for one transform. Crown and sparkle need
 * both the highest tier and the Open state.
 */
namespace Orbolo.Merge;

/// <summary>An object on the board, with its crate, its crown and its small motions.</summary>
public partial class MergeObjectView : Component
{
    const string MaxTierSparkleName = "M_MaxTierSparkle";

    [Bound] internal Image image = null!, crown = null!, lockCover = null!, hitArea = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    /// <summary>What is animated; the crate stands still.</summary>
    [Bound] internal RectTransform visual = null!;

    Tween hintTween;
    /// <summary>
    /// Where the visual rested before the hint, and where StopHint puts it back. It is zero until a
    /// hint is played, which is also the position Initialize gives.
    /// </summary>
    Vector3 hintOrigin;
    GameObject? maxTierSparkle;

    public MergeObjectId Id { get; private set; }

    public MergeSlotView? Slot { get; private set; }

    public MergeSlotState State { get; private set; }

    public bool IsPickable => State == MergeSlotState.Open;

    public Image Icon => image;

    public CanvasGroup Group => canvasGroup;

    public void Initialize(
        MergeObjectId id, MergeSlotState state, MergeSlotView slot, MergeTheme theme, IMergeBoardController controller, float sizeRatio)
    {
        Id = id;
        State = state;
        Slot = slot;
        this.controller = controller;
        ApplyLockCover(state, theme);
        hitArea.IsRaycastTarget = true;
        // A locked object is wholly hidden behind its cover; a half one is shown together with the
        // lower cover.
        visual.Shown(state != MergeSlotState.Locked);
        visual.LocalScale = Vector3.One;
        visual.LocalPosition = Vector3.Zero;
        image.SetNative(theme.GetSprite(id));
        // The size ratio goes on the image, not on the visual, because the motions bring the
        // visual back to scale 1.
        image.Tinted(Tint.White).Scaled(sizeRatio);
        crown.Shown(IsPickable && id.IsMaxTier);
        // A theme without a crown leaves the present sprite in place.
        crown.Sprite = theme.crownSprite ?? crown.Sprite;
        SetMaxTierSparkle(IsPickable && id.IsMaxTier);
        transform.LocalScale = Vector3.One;
    }

    public void ApplyLockCover(MergeSlotState state, MergeTheme theme)
    {
        lockCover.Shown(state != MergeSlotState.Open);
        // The locked cover fills the cell from its centre, while the half cover keeps its own size
        // and stands on the lower edge. Pivot and anchoring are set in both cases, as one view can
        // pass from one state to the other.
        if (state == MergeSlotState.Locked)
            lockCover.Pivot(.5f, .5f).Fill().Sprite = theme.tileSprite;
        else if (state == MergeSlotState.Half)
            lockCover.Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre).SetNative(theme.tileHalfSprite);
    }

    public void SetMaxTierSparkle(bool show)
    {
        // Created when first needed and afterwards only switched on and off. Without the template
        // there is simply no sparkle.
        if (show && maxTierSparkle == null)
            maxTierSparkle = Templates.Get(MaxTierSparkleName)?.Create(visual);
        maxTierSparkle.Live()?.SetActive(show);
    }

    /// <summary>Swells, and leans towards its partner.</summary>
    public void PlayHint(Vector3 nudge, float scaleUp, float halfDuration, int loops)
    {
        // Must come before the origin is read: a hint that is still leaning would otherwise give
        // its leaning position as the resting one.
        StopHint();
        hintOrigin = visual.LocalPosition;
        hintTween = Tween.Sequence().LinkTo(this).Loops(loops)
            .Append(Tween.Scale(visual, scaleUp, halfDuration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(visual, 1, halfDuration).Ease(Ease.InQuad));
        // With practically no nudge, shorter than .00001, the object swells without leaning.
        if (nudge.LengthSquared() < 1e-10f)
            return;
        // The lean runs beside the swelling: with a half duration of .4 it goes out from 0 to .4
        // and comes back from .4 to .8.
        hintTween.Insert(0, Tween.MoveLocal(visual, hintOrigin + nudge, halfDuration).Ease(Ease.OutQuad));
        hintTween.Insert(halfDuration, Tween.MoveLocal(visual, hintOrigin, halfDuration).Ease(Ease.InQuad));
    }

    public void StopHint()
    {
        hintTween.Kill();
        // A destroyed component compares equal to null, and its visual can't be touched any more.
        if (this == null)
            return;
        visual.LocalScale = Vector3.One;
        visual.LocalPosition = hintOrigin;
    }

    public void PlayPunch(float scale, float duration)
    {
        Tweens.Kill(visual);
        // Also sets the scale back to 1, so the punch doesn't start from a half-swollen object.
        StopHint();
        Tween.PunchScale(visual, scale, duration, vibrato: 1, elasticity: .5f);
    }

    public void PlayMergeAppear(float peakScale, float upDuration, float settleDuration)
    {
        Tweens.Kill(visual);
        visual.LocalScale = Vector3.Zero;
        // A sequence isn't found by the transform it moves unless it carries it as id; with it,
        // Tweens.Kill(visual) stops this one as well.
        Tween.Sequence().Id(visual).LinkTo(this)
            .Append(Tween.Scale(visual, peakScale, upDuration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(visual, 1, settleDuration).Ease(Ease.InOutQuad));
    }

    public void PlayAppear(float delay) => visual.PopIn(.25f).Delay(delay);

    public void ResetForReuse()
    {
        EndPress();
        // The drag is dropped without OnDragEnd, and forgetting the parent keeps a later
        // SnapToOrigin from moving the view to its old cell.
        dragging = false;
        originParent = null;
        Tweens.Kill(transform);
        Tweens.Kill(visual);
        // StopHint writes this value to the visual, so zeroing it first is what recentres the
        // visual.
        hintOrigin = Vector3.Zero;
        StopHint();
        canvasGroup.BlocksInput = true;
        canvasGroup.Alpha = 1;
        transform.LocalScale = Vector3.One;
        transform.LocalAngle = 0;
    }

    internal static MergeObjectView Build(Component parent, float size)
    {
        var view = parent.Rect("Object", size, size).Add<MergeObjectView>();
        // An invisible image over the whole cell catches the presses, whatever the shape of the
        // picture.
        view.hitArea = view.Add<Image>().Tinted(Tint.Clear);
        view.canvasGroup = view.Add<CanvasGroup>();
        view.visual = view.Rect("Visual", size, size);
        view.image = view.visual.Picture("merge_a1");
        view.crown = view.visual.Picture("merge_crown").At(30, 32);
        view.lockCover = view.Picture("merge_crate");
        return view;
    }

    [Template(MaxTierSparkleName)]
    static GameObject BuildSparkle()
    {
        var root = GameObject.Rect(MaxTierSparkleName).rect;
        root.Twinkles(70, 70, perSecond: 3).Size(16, 30);
        return root.gameObject;
    }
}
