/*
 * Animates how a popup opens and closes, by tweening the scale, place or alpha of its bound root.
 * PopupManager awaits AnimationIn between OnWillEnter and OnDidEnter, and AnimationOut between
 * OnWillLeave and OnDidLeave, so input stays locked for as long as the returned task runs. Only
 * the tween of the root is awaited; curtain and alpha tweens run beside it. An entrance sets its
 * own starting values, because the exit before it may have left others.
 */
namespace ZelqModule.Gondrel;

/// <summary>Pops up with a small bounce, and is gone at once.</summary>
public class DefaultAnimation : Component, IPopupAnimation
{
    [Bound(Optional = true)] internal Image? _curtain;
    [Bound] internal RectTransform _root = null!;
    [Bound] internal float _inCurtainAlpha = .75f, _inCurtainDuration = .12f, _inDuration = .25f;

    public async Task<int> AnimationIn()
    {
        Curtains.FadeIn(_curtain, _inCurtainAlpha, _inCurtainDuration);
        _root.LocalScale = Vector3.Zero;
        // The three steps share out _inDuration as .48 + .32 + .2 = 1. With .25 seconds that is
        // .12 up to 102 %, .08 back to 99.5 % and .05 to rest at full size.
        await Tween.Sequence().Id("Gondrel_PopupOpen").LinkTo(_root)
            .Append(Tween.Scale(_root, 1.02f, _inDuration * .48f))
            .Append(Tween.Scale(_root, .995f, _inDuration * .32f))
            .Append(Tween.Scale(_root, 1, _inDuration * .2f))
            .Await(Alive);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The task is already complete, so the manager goes straight on to hide the popup.
    /// </summary>
    public Task<int> AnimationOut() => Task.FromResult(ZelqConstants.Success);
}

/// <summary>Grows and shrinks, and fades too if wished.</summary>
public class ScaleAnimation : Component, IPopupAnimation
{
    [Bound(Optional = true)] internal Image? _curtain;
    [Bound] internal RectTransform _root = null!;
    [Bound] internal float _inCurtainAlpha = .75f, _inCurtainDuration = .125f, _inDuration = .25f, _outDuration = .2f;
    [Bound] internal Vector3 _inStartScale, _outEndScale;
    [Bound] internal Ease _inEaseType = Ease.OutBack, _outEaseType = Ease.Linear;
    [Bound] internal bool _inFadeRoot, _outFadeRoot;

    CanvasGroup? canvasGroup;

    protected override void OnCreate()
    {
        // A group that is already there is used; one is added only if a fade is wished. Without
        // either the field stays null, and the fades that need it are skipped.
        canvasGroup = _root.Get<CanvasGroup>();
        if (canvasGroup == null && (_inFadeRoot || _outFadeRoot))
            canvasGroup = _root.Add<CanvasGroup>();
    }

    public async Task<int> AnimationIn()
    {
        Curtains.FadeIn(_curtain, _inCurtainAlpha, _inCurtainDuration);
        // Takes as long as the scaling below, so awaiting that one covers both.
        if (_inFadeRoot)
            _ = Tween.Alpha(canvasGroup, 0, 1, _inDuration).LinkTo(_root);
        _root.LocalScale = _inStartScale;
        await Tween.Scale(_root, 1, _inDuration).Ease(_inEaseType).Await(Alive);
        return ZelqConstants.Success;
    }

    public async Task<int> AnimationOut()
    {
        if (_curtain != null)
            _ = Tween.Color(_curtain, Tint.Clear, _outDuration);
        if (_outFadeRoot)
            _ = Tween.Alpha(canvasGroup, 0, _outDuration).LinkTo(_root);
        await Tween.Scale(_root, _outEndScale, _outDuration).Ease(_outEaseType).Await(Alive);
        // The fade leaves alpha at 0. Without this the next entrance would stay invisible if
        // _inFadeRoot is off.
        canvasGroup.Live()?.Alpha = 1;
        return ZelqConstants.Success;
    }
}

/// <summary>Slides in from an edge of the screen, and out over another.</summary>
public class SlideAnimation : Component, IPopupAnimation
{
    /// <summary>
    /// RANDOM is replaced by a number from Rng.Range(1, 5) that is cast to this type, so the four
    /// edges must keep the numbers 1 to 4.
    /// </summary>
    public enum DIRECTION { RANDOM = 0, LEFT = 1, RIGHT = 2, UP = 3, DOWN = 4 }

    [Bound] internal RectTransform _root = null!;
    [Bound] internal DIRECTION _inDirection, _outDirection;
    [Bound] internal float _inDuration = .5f, _outDuration = .5f;
    [Bound] internal Ease _inEaseType = Ease.OutBack, _outEaseType = Ease.InBack;

    Vector2 pixelSize;

    /// <summary>
    /// Measured once; later slides go on using this size.
    /// </summary>
    protected override void OnCreate() => pixelSize = GetPixelSize();

    [FailureValue(Neutral.Zero)]
    public Vector2 GetPixelSize()
    {
        // Takes the corners (1, 1) and (0, 0) of the view to screen pixels and subtracts them,
        // which leaves width and height.
        var camera = Camera.Main!;
        return camera.WorldToScreen(camera.ViewportToWorld(Vector3.One)).AsVector2()
            - camera.WorldToScreen(camera.ViewportToWorld(Vector3.Zero)).AsVector2();
    }

    /// <summary>
    /// With a pixelSize of (1920, 1080), LEFT gives (-1920, 0) and UP gives (0, 1080). RANDOM is
    /// drawn anew at each call.
    /// </summary>
    [FailureValue(Neutral.Zero)]
    public Vector2 GetTargetPosition(DIRECTION direction) => (direction == DIRECTION.RANDOM ? (DIRECTION)Rng.Range(1, 5) : direction) switch
    {
        DIRECTION.LEFT => new(-pixelSize.X, 0),
        DIRECTION.RIGHT => new(pixelSize.X, 0),
        DIRECTION.UP => new(0, pixelSize.Y),
        DIRECTION.DOWN => new(0, -pixelSize.Y),
        _ => Vector2.Zero,
    };

    public async Task<int> AnimationIn()
    {
        _root.AnchoredPosition = GetTargetPosition(_inDirection);
        await Tween.MoveAnchored(_root, Vector2.Zero, _inDuration).Ease(_inEaseType).Await(Alive);
        return ZelqConstants.Success;
    }

    public async Task<int> AnimationOut()
    {
        _root.AnchoredPosition = Vector2.Zero;
        await Tween.MoveAnchored(_root, GetTargetPosition(_outDirection), _outDuration).Ease(_outEaseType).Await(Alive);
        // Back to the middle, since another animation, such as a global one, may show the popup
        // next without setting its position.
        _root.AnchoredPosition = Vector2.Zero;
        return ZelqConstants.Success;
    }
}

static class Curtains
{
    /// <summary>
    /// Starts from clear, so that a reopened popup doesn't begin with the dark curtain of last
    /// time. Without a curtain nothing happens.
    /// </summary>
    internal static void FadeIn(Image? curtain, float alpha, float seconds)
    {
        if (curtain == null)
            return;
        curtain.Color = Tint.Clear;
        _ = Tween.Color(curtain, Tint.Black with { A = alpha }, seconds);
    }
}
