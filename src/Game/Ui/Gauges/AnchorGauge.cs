namespace Orbolo;

/// <summary>
/// A gauge whose filling grows between two anchors of its track, with a check mark and an effect for a goal that is reached.
/// </summary>
public abstract class AnchorGauge : GaugeBase
{
    const float CheckImageScale = .4f;
    protected const string ProgressSound = "progressbar_up";

    /// <summary>Its right anchor shows the value.</summary>
    [Bound] internal RectTransform fillRect = null!;
    [Bound(Optional = true)] internal Transform? rewardEffectRoot;
    [Bound(Optional = true)] internal GameObject? checkImage;

    // Where an empty and a full gauge end.
    internal float startAnchorX;
    internal float endAnchorX = 1;

    public bool IsFull => MaxValue >= 1 && current.Approximately(MaxValue);

    public float CurrentValue => current;

    public ZelqResult UpdateText(string msg)
    {
        if (gaugeText != null)
            RtlTextHelper.SetText(gaugeText, msg);
        return ZelqResult.Success;
    }

    public ZelqResult PlayRewardEffect()
    {
        EffectHandler.CreateEffect("CheckEffect", rewardEffectRoot);
        return ZelqResult.Success;
    }

    public virtual ZelqResult ActiveCheckImage(bool isActive, float duration)
    {
        if (checkImage.Live() is not { } check)
            return ZelqResult.Success;
        check.SetActive(isActive);
        if (isActive)
            Tween.Scale(check, 0, CheckImageScale, duration);
        return ZelqResult.Success;
    }

    /// <summary>The part of the gauge that is filled up to this anchor.</summary>
    protected float FillOfAnchor(float anchorX) => endAnchorX == startAnchorX
        ? 0
        : Math.Clamp((anchorX - startAnchorX) / (endAnchorX - startAnchorX), 0, 1);

    protected float AnchorOf(float fill) => startAnchorX + Math.Clamp(fill, 0, 1) * (endAnchorX - startAnchorX);

    protected void SetFill(float anchorX)
    {
        fillRect.AnchorMax = fillRect.AnchorMax with { X = anchorX };
        fillRect.SizeDelta = fillRect.SizeDelta with { X = 0 };
    }
}
