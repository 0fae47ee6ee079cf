/*
 * Shows a good on the board and the effects it can play, and states what it needs from the board
 * that owns it. Initialize gives it its picture and makes it either a front good with a slot or a
 * dark shape without one; PromoteToFront later turns the second into the first. The flags
 * interactable and promoting decide whether it may be picked up or play a hint. The board decides
 * where goods go, and reaches them through StandOn, PlayDrop and the other public methods.
 */
namespace Orbolo.TidyMart;

/// <summary>What a good asks of its board.</summary>
public interface ITidyMartBoardController
{
    /// <summary>A dragged good moves here, above the board.</summary>
    RectTransform DragLayer { get; }

    bool CanDragStart(int cellIndex, int slotIndex);

    /// <summary>
    /// Null when the good is over no slot that can take it; the good then snaps back.
    /// </summary>
    TidyMartSlotView? FindDropSlot(TidyMartObjectView obj);

    /// <summary>After a move the good is the controller's.</summary>
    TidyMartDropOutcome HandleDrop(TidyMartSlotView? src, TidyMartSlotView? dst);

    void SnapBack(TidyMartObjectView obj, bool animate);
}

/// <summary>A good: in a front row, where it can be dragged, or as a dark shape behind it.</summary>
public partial class TidyMartObjectView : Component
{
    public const float ObjectScale = .9f, MatchEffectDelay = .25f;

    const float SilhouetteAlpha = .8f, DropAnimDuration = .5f, PickAnimDuration = .4f, HintScaleUp = 1.15f, HintScaleDuration = .2f;
    const int HintLoopCount = 2;
    const string MatchEffectName = "TidyObjectMatch";

    static readonly int PickTrigger = Animator.Hash("pick"), DropTrigger = Animator.Hash("drop");
    static readonly Vector2 shadowIdleOffset = new(10, 0), shadowSelectedOffset = new(20, -5);

    /// <summary>
    /// Both clips end at the angle and scale they start from, so the animator can be switched off
    /// after them without leaving the body bent.
    /// </summary>
    static readonly Clip Pick = new Clip(PickAnimDuration).Part("Body")
        .Angle((0, 0), (.09f, -11), (.2f, 8), (.3f, -4), (PickAnimDuration, 0))
        .Scale((0, 1), (.12f, 1.2f), (PickAnimDuration, 1));

    static readonly Clip Drop = new Clip(DropAnimDuration).Part("Body")
        .Angle((0, 0), (DropAnimDuration, 0))
        .ScaleX((0, 1), (.08f, 1.16f), (.2f, .94f), (.34f, 1.03f), (.44f, 1))
        .ScaleY((0, 1), (.08f, .82f), (.2f, 1.08f), (.34f, .97f), (.44f, 1));

    [Bound] internal Image image = null!, silhouetteOverlay = null!, shadow = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;
    [Bound] internal Animator animator = null!;

    ITidyMartBoardController? controller;
    /// <summary>
    /// Kept apart because a good in mid-promotion is already interactable, yet OnPointerDown still
    /// turns it down.
    /// </summary>
    bool interactable, promoting;
    Tween hintTween;
    /// <summary>
    /// Counts the one-shots started; the number tells a finished one whether a later one has taken
    /// over.
    /// </summary>
    int animPlayToken;

    public int ObjectId { get; private set; }

    /// <summary>None behind the front row.</summary>
    public TidyMartSlotView? SourceSlot { get; private set; }

    /// <summary>Of a dark shape; -1 in the front row.</summary>
    public int LayerColumn { get; private set; } = -1;

    public RectTransform Rect => gameObject.rect;

    public void Initialize(int objectId, Sprite? sprite, TidyMartSlotView? slot, ITidyMartBoardController controller, bool silhouette)
    {
        ObjectId = objectId;
        SourceSlot = slot;
        this.controller = controller;
        // Off until a one-shot needs it; PlayAnimatorOneShot switches it on.
        animator.Enabled = false;
        image.Sprite = shadow.Sprite = silhouetteOverlay.Sprite = sprite;
        image.SetNativeSize();
        shadow.SetNativeSize();
        // The good takes the size of its picture, so SetNativeSize has to come first.
        Rect.SetSize(image.Rect.Size);
        shadow.Rect.AnchoredPosition = shadowIdleOffset;
        ResetToBoardScale();
        SetSilhouette(silhouette);
    }

    public void SetSilhouette(bool on)
    {
        // A dark shape casts no shadow, catches no pointer and plays no hint; a front good does
        // the opposite on all three counts.
        interactable = shadow.Enabled = image.IsRaycastTarget = !on;
        silhouetteOverlay.gameObject.SetActive(on);
        silhouetteOverlay.Color = Tint.Black with { A = SilhouetteAlpha };
    }

    public void SetLayerColumn(int column) => LayerColumn = column;

    /// <summary>It comes into colour, and can be picked up once it has.</summary>
    public void PromoteToFront(TidyMartSlotView slot, float fadeDuration)
    {
        // From here on the good knows its slot, and LayerColumn goes back to -1 as it is no longer
        // a shape behind.
        SourceSlot = slot;
        LayerColumn = -1;
        // The front state is set at once, and promoting alone holds back the drag until the fade
        // is over.
        promoting = interactable = shadow.Enabled = image.IsRaycastTarget = true;
        // An older fade could otherwise finish later and clear promoting too early.
        Tweens.Kill(silhouetteOverlay);
        Tween.Alpha(silhouetteOverlay, 0, fadeDuration).OnComplete(() =>
        {
            promoting = false;
            silhouetteOverlay.gameObject.SetActive(false);
        });
    }

    /// <summary>Stands it on the lower edge of a rectangle.</summary>
    /// <param name="x">Along that edge, from 0 to 1.</param>
    public void StandOn(RectTransform parent, float x = .5f)
    {
        Rect.SetParent(parent, keepWorld: false);
        // Both anchors sit on one point of the lower edge: x = .5 is its middle. With the pivot at
        // the good's foot, a zero position makes it stand exactly there.
        Rect.AnchorMin = Rect.AnchorMax = new(x, 0);
        Rect.AnchoredPosition = Vector2.Zero;
        // The new parent may have another scale, and a hint or a drag may have left its own, so
        // the board scale is set again.
        ResetToBoardScale();
    }

    public void ResetToBoardScale() => transform.LocalScale = new(ObjectScale);

    public void PlayDrop()
    {
        PlayDropSound();
        PlayAnimatorOneShot(DropTrigger, DropAnimDuration).Forget();
    }

    [SkipExecTimeCheck]
    public async Task PlayMatchEffectAsync(Transform parent)
    {
        interactable = false;
        PlayAnimatorOneShot(PickTrigger, PickAnimDuration).Forget();
        // Taken before the wait, since the good may have been moved or removed by the time the
        // effect starts. The parent's position is preferred to that of the good itself.
        var position = (transform.Parent.Live() ?? transform).Position;
        await Wait.Seconds(MatchEffectDelay, Alive);
        if (EffectHandler.CreateEffect(MatchEffectName, parent).Live() is { } effect)
            effect.transform.Position = position;
    }

    public void PlayHint()
    {
        if (!interactable)
            return;
        // A hint still running is ended first, so that the new one starts from the board scale.
        StopHint();
        // Grows from .9 to .9 * 1.15 = 1.035 and back, .2 seconds each way; two loops take .8
        // seconds.
        hintTween = Tween.Sequence()
            .Append(Tween.Scale(transform, ObjectScale * HintScaleUp, HintScaleDuration).Ease(Ease.OutQuad))
            .Append(Tween.Scale(transform, ObjectScale, HintScaleDuration).Ease(Ease.InQuad))
            .Loops(HintLoopCount)
            .LinkTo(this);
    }

    public void StopHint()
    {
        // Killing the tween can leave the good half grown, hence the reset.
        hintTween.Kill();
        ResetToBoardScale();
    }

    internal static void PlayDropSound()
    {
        SoundWrapper.Play("tidymart/drop_object");
        HapticHelper.TryPlayHaptic(HapticType.Light);
    }

    [Template(nameof(TidyMartObjectView))]
    static GameObject Build()
    {
        // The pivot lies at the middle of the foot, which StandOn relies on.
        var view = GameObject.Rect(nameof(TidyMartObjectView)).rect.Pivot(.5f, 0).Add<TidyMartObjectView>();
        var body = view.Rect("Body").Pivot(.5f, .1f).Fill();
        view.shadow = body.Rect("Shadow").Add<Image>().Tinted(Tint.Hex(0x42203A, .16f));
        view.image = body.Rect("Picture").Add<Image>();
        view.silhouetteOverlay = view.image.Rect("Dark").Fill().Add<Image>();
        // The picture alone catches the pointer; SetSilhouette switches that on and off.
        view.shadow.IsRaycastTarget = view.silhouetteOverlay.IsRaycastTarget = false;
        view.canvasGroup = view.Add<CanvasGroup>();
        view.animator = view.Add<Animator>().State("idle").TriggerState("pick", Pick).TriggerState("drop", Drop);
        return view.gameObject;
    }

    [Template(MatchEffectName)]
    static GameObject BuildMatchEffect()
    {
        var root = GameObject.Rect(MatchEffectName).rect;
        root.Rect("Light").Add<Particles>().Flash(70).Local();
        root.Rect("Ring").Add<Particles>().Wave(50).Local();
        root.Add<EffectHandler>().particle = root.Rect("Sparks").Add<Particles>().Sparks(70, 10).Local();
        return root.gameObject;
    }

    /// <summary>The animator runs only as long as the latest of these.</summary>
    [SkipExecTimeCheck]
    async Task PlayAnimatorOneShot(int trigger, float duration)
    {
        // The animator has to be on before it is given a trigger.
        animator.Enabled = true;
        animator.SetTrigger(trigger);
        // Suppose a pick of .4 seconds starts, and a drop of .5 seconds follows .3 seconds later.
        // The pick's wait ends at .4 with token 1 while the counter is at 2, so it leaves the
        // animator on; the drop's wait ends at .8 and switches it off.
        var token = ++animPlayToken;
        await Wait.Seconds(duration, Alive);
        if (token == animPlayToken)
            animator.Enabled = false;
    }
}
