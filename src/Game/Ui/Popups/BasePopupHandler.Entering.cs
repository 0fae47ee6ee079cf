namespace Orbolo;

public partial class BasePopupHandler
{
    /// <summary>The k-th open popup draws at this times k; everything of its own has room up to the next.</summary>
    const int OrderPerPopup = 1000;

    public virtual ZelqResult OnWillEnter(object? param)
    {
        PlaySound(PopupSoundEnter);
        // One that was asked for right after it may stand on the stack too.
        var order = PopupUtility.PlaceOf(this) * OrderPerPopup;
        if (Canvas.Live() is { } canvas)
            SetUpCanvas(canvas, order);
        if (AutoSetSortingOrder && Get<SortingGroup>().Live() is { } group)
            group.Order = SortingGroupBonusOrder + order;

        var name = GetName()!;
        PlayerPrefsHelper.SetDateTime(GetShowTimeKey(name), DateTimeWrapper.Now);
        SetHaveEverSeen(name, true);
        return ZelqResult.Success;
    }

    void SetUpCanvas(Canvas canvas, int order)
    {
        if (NeedSubCamera && !CameraController.IsOnSubCamera)
        {
            CameraController.ChangeToSub();
            didChangeCameraByThis = true;
        }
        canvas.Camera = CameraController.CurrentCamera;
        if (AutoSetSortingOrder)
            canvas.Order = order;
        if (UseBlocker)
            UIBlocker.Setup(InstanceId, OnClickOutside, canvas.SortingLayer, canvas.Order - 5, CurtainAlpha,
                IsPointerDownHandler, show: true);
        titleHolder.Live()?.SetDecoration();
    }

    public virtual ZelqResult OnDidEnter(object? param) => ZelqResult.Success;

    public virtual ZelqResult OnWillLeave()
    {
        if (didChangeCameraByThis && NeedSubCamera)
            CameraController.ChangeToMain();
        return ZelqResult.Success;
    }

    public virtual ZelqResult OnDidLeave()
    {
        PlaySound(PopupSoundLeave);
        if (UseBlocker && Canvas.Live() is not null)
            UIBlocker.Hide(InstanceId, DeactivateBlockerImmediatelyOnLeave);
        return ZelqResult.Success;
    }

    /// <summary>However a popup ends, its curtain must not stay over the game.</summary>
    protected override void OnDestroy() => UIBlocker.Hide(InstanceId, deactivateImmediately: true);

    /// <summary>A little bounce.</summary>
    [SkipExecTimeCheck]
    public virtual async Task<ZelqResult> AnimationIn()
    {
        LogCall(nameof(AnimationIn));
        if (AnimationRoot.Live() is not { } root)
            return ZelqResult.Success;
        // Who presses a button that still moves wants it pressed.
        using var _ = new PressHold();
        return await Bounce(root).WaitForCompletionAsync();
    }

    /// <summary>A quarter of a second.</summary>
    protected static Tween Bounce(Transform root) =>
        Tween.Sequence().Id(root).LinkTo(root)
            .Append(Tween.Scale(root, 1, 1.02f, .12f).Ease(Ease.OutQuart))
            .Append(Tween.Scale(root, .99f, .08f).Ease(Ease.OutQuart))
            .Append(Tween.Scale(root, 1, .05f));

    /// <summary>For what moves out by itself, after <see cref="OnWillLeave"/>.</summary>
    public virtual Task<ZelqResult> AnimationOut()
    {
        LogCall(nameof(AnimationOut));
        return Task.FromResult(ZelqResult.Success);
    }

    static void PlaySound(string? name)
    {
        if (!string.IsNullOrEmpty(name))
            SoundWrapper.Play(name);
    }
}
