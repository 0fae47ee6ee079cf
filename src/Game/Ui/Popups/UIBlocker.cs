namespace Orbolo;

/// <summary>
/// The curtain under an open popup. It takes every touch for what lies beneath, and tells the popup of clicks. Curtains
/// are pooled, and known by the instance id of their popup.
/// </summary>
public partial class UIBlocker : Component, IPointerDown, IPointerClick, IPointerUp
{
    const string PoolName = "UIBlocker";
    const float FadeSeconds = .2f;

    static readonly Dictionary<int, UIBlocker> Instances = [];
    static double lastHideTime = -1, lastShowTime = -1;

    [Bound] internal Canvas canvas = null!;
    [Bound] internal Image image = null!;

    Action? onClick;
    Tween alphaTweener;
    bool isDownHandler = true;

    public Image UIImage => image;

    /// <summary>A tap now is likely the second of two that were meant for the popup. The touch that closed it doesn't count.</summary>
    public static bool HasJustGone => lastHideTime < Time.Now && Time.Now - lastHideTime < 0.3f;

    public static ZelqResult Setup(int key, Action? onClick, string sortingLayer, int sortingOrder, float curtainAlpha,
        bool isPointerDownHandler, bool show)
    {
        ZelqLogger.Log($"Called {typeof(UIBlocker).FullName}:{nameof(Setup)}\nsortingLayer={sortingLayer}, sortingOrder={sortingOrder}");
        if (!Instances.TryGetValue(key, out var blocker) || !blocker.IsAlive())
        {
            var taken = PoolWrapper.GetItem<UIBlocker>(PoolName);
            if (taken.HasError())
                return taken;
            Instances[key] = blocker = taken.Data;
        }
        blocker.onClick = onClick;
        var canvas = blocker.canvas;
        canvas.Camera = CameraController.CurrentCamera;
        canvas.SortingLayer = sortingLayer;
        canvas.Order = sortingOrder;
        blocker.isDownHandler = isPointerDownHandler;
        ScreenContentArea.Attach(canvas);
        if (show)
            blocker.ShowInternal(curtainAlpha);
        return ZelqResult.Success;
    }

    /// <summary>Fades in, unless another curtain was there a moment ago: that would flicker.</summary>
    public ZelqResult ShowInternal(float curtainAlpha)
    {
        KillIfTweening();
        ClearingCurtain.End();
        lastShowTime = Time.Now;
        if (Time.Now - lastHideTime < FadeSeconds)
            image.Alpha = curtainAlpha;
        else
            alphaTweener = Tween.Alpha(image, 0, curtainAlpha, FadeSeconds);
        return ZelqResult.Success;
    }

    /// <summary>Clicks count no more; the picture stays for one frame, or is gone at once.</summary>
    public static ZelqResult Hide(int key, bool deactivateImmediately)
    {
        if (!Instances.Remove(key, out var blocker) || !blocker.IsAlive())
            return ZelqResult.Success;
        blocker.onClick = null;
        lastHideTime = Time.Now;
        blocker.KillIfTweening();
        if (deactivateImmediately)
            blocker.gameObject.SetActive(false);
        WaitAndAbandon(blocker).Forget();
        return ZelqResult.Success;
    }

    public static UIBlocker? GetUIBlocker(int key) => Instances.GetValueOrDefault(key).Live();

    public static ZelqResult UIBlockerIsDownHandler(int key, bool value)
    {
        if (GetUIBlocker(key).Live() is { } blocker)
            blocker.isDownHandler = value;
        return ZelqResult.Success;
    }

    public ZelqResult KillIfTweening()
    {
        alphaTweener.Kill();
        alphaTweener = default;
        return ZelqResult.Success;
    }

    /// <summary>If the page changes now, the curtain stays until all is dark: the page would light up for a moment.</summary>
    static async Task<ZelqResult> WaitAndAbandon(UIBlocker blocker)
    {
        var (page, hidden) = (PageManager.CurrentPage, Time.Now);
        await Wait.NextFrame();
        while (PageManager.IsChanging && ReferenceEquals(PageManager.CurrentPage, page))
            await Wait.NextFrame();
        if (blocker.Live() is { gameObject.ActiveInHierarchy: true } && ReferenceEquals(PageManager.CurrentPage, page)
            && lastShowTime < hidden)
            ClearingCurtain.Begin(blocker.canvas, blocker.image.Color with { A = blocker.image.Alpha * Lightness });
        PoolWrapper.Abandon(blocker.Live()?.gameObject);
        return ZelqResult.Success;
    }

    // With a gamepad's cursor every curtain reacts to the click.

    public void OnPointerDown(PointerEvent e)
    {
        if (isDownHandler && !GamepadInput.IsRoutingPointer)
            onClick?.Invoke();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!isDownHandler || GamepadInput.IsRoutingPointer)
            onClick?.Invoke();
    }

    public void OnPointerUp(PointerEvent e)
    {
    }
}
