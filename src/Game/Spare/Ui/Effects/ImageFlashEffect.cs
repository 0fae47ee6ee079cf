/*
 * Fades _overlayImage from clear to _glowColor and back in a loop, with a pause in between. Play
 * first stops what is running, then starts the loop directly or after _initialDelay. Two tweens
 * are held, one for the delay and one for the loop, and Stop must kill both before it clears the
 * overlay.
 */
namespace Orbolo;

/// <summary>Lets a glow over a picture flash again and again.</summary>
public class ImageFlashEffect : Component
{
    [Bound(Optional = true)] internal Image? _overlayImage;
    [Bound] internal float _interval = 2, _initialDelay, _flashUpDuration = .15f, _holdDuration = .05f,
        _flashDownDuration = .4f, _intensity = .8f;
    [Bound] internal Tint _glowColor = Tint.White;
    [Bound] internal bool _useUnscaledTime = true, _playOnEnable = true;

    [NotCopied] Tint _colorOff, _colorOn;
    [NotCopied] Tween _delaySequence, _loopSequence;

    /// <summary>
    /// The rest of the interval after the flash: 2 - .15 - .05 - .4 leaves 1.4 seconds. If the
    /// flash is longer than the interval the pause is 0, and a round lasts as long as the flash.
    /// </summary>
    float GapDuration => Math.Max(0, _interval - _flashUpDuration - _holdDuration - _flashDownDuration);

    protected override void OnCreate()
    {
        RefreshColors();
        if (_overlayImage == null)
            DebugWrapper.LogWarning("ImageFlashEffect.Awake: _overlayImage is not assigned");
        else
            _overlayImage.Color = _colorOff;
    }

    protected override void OnEnable()
    {
        if (_playOnEnable)
            Play();
    }

    protected override void OnDisable() => Stop();

    public void RefreshColors() => (_colorOff, _colorOn) = (_glowColor with { A = 0 }, _glowColor with { A = _intensity });

    public ZelqResult Play()
    {
        // Without this a second Play would leave two loops writing to the same image.
        Stop();
        if (_overlayImage == null)
        {
            DebugWrapper.LogWarning("ImageFlashEffect.Play: _overlayImage is null");
            return ZelqResult.Failure;
        }
        // Takes in changes to _glowColor and _intensity. The loop gets its colours when it is
        // built, so a running one keeps the old ones until the next Play.
        RefreshColors();
        _overlayImage.Color = _colorOff;
        if (_initialDelay > 0)
            _delaySequence = Tween.Call(_initialDelay, StartLoop).Unscaled(_useUnscaledTime).LinkTo(this);
        else
            StartLoop();
        return ZelqResult.Success;
    }

    void StartLoop() => _loopSequence = Tween.Sequence().Unscaled(_useUnscaledTime).LinkTo(this).Loops(-1)
        .Append(Tween.Value(_colorOff, _colorOn, _flashUpDuration, Show).Ease(Ease.OutQuad))
        .Wait(_holdDuration)
        .Append(Tween.Value(_colorOn, _colorOff, _flashDownDuration, Show).Ease(Ease.InQuad))
        .Wait(GapDuration);

    /// <summary>
    /// Stop also comes here from OnDisable, when the image may be missing or gone already.
    /// </summary>
    void Show(Tint colour) => _overlayImage.Live()?.Color = colour;

    public ZelqResult Stop()
    {
        _delaySequence.Kill();
        _loopSequence.Kill();
        Show(_colorOff);
        return ZelqResult.Success;
    }
}
