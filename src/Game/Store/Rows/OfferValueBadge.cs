/*
 * Turns an offer's value and price into a percentage, writes it on a label, and hides its own
 * object when the percentage isn't above zero. A caller runs Show first and PlayValueUpAppear
 * after it, because the flight starts only on an object that Show has left active. Show, Hide and
 * PlayValueUpAppear all begin by finishing a running flight, so the rest position and scale are
 * never read halfway through one. One tween then drives scale, position, label and glow from a
 * single time between 0 and 1.
 */
namespace Popup.StorePopup;

/// <summary>A seal that says in percent how much an offer is worth, or how much of its worth is free.</summary>
public class OfferValueBadge : Component
{
    public enum Kind { Efficiency = 0, Sale = 1 }

    const float ReferenceBadgeSize = 90;
    const int PercentSizeRatio = 130;
    const float AppearDelay = .35f, AppearDuration = 1;

    /// <summary>The part of the time in which it flies in.</summary>
    const float LandTime = .1f;

    static readonly Vector2 EfficiencyLabelSize = new(60, 50), SaleLabelSize = new(70, 60);
    static readonly Vector2 FlyInOffset = new(-131.1f, 121.3f), CenterPivot = new(.5f, .5f);
    /// <summary>
    /// The arrays run in parallel: entry i of a scale array is reached at the fraction
    /// BounceTimes[i] of the flight. They must keep equal lengths, and the last scale must be 1 for
    /// the seal to end at its resting size.
    /// </summary>
    static readonly float[] BounceTimes = [0, .1f, .2667f, .4333f], BadgeScales = [2.706f, .797f, 1.088f, 1],
        LabelScales = [1, .876f, 1.097f, 1];

    [Bound(Optional = true)] internal Kind kind;
    [Bound(Optional = true)] internal Label? label;

    /// <summary>Glows while the seal settles.</summary>
    [Bound(Optional = true)] internal GameObject? valueUpEffect;

    /// <param name="wordKey">Stands below the number, on one line.</param>
    public static string PercentText(int percent, string wordKey) =>
        $"<size={PercentSizeRatio}%>{percent}%</size>\n{LocalizationHelper.GetString(wordKey)?.Replace(' ', '\u00A0')}";

    /// <summary>The offer has become better or cheaper, and the player hasn't seen that yet.</summary>
    public static bool IsValueUp(FinalOffer? offer) =>
        offer is { ValueUpStatus: OfferTierStatus.Notify } or { TierDownStatus: OfferTierStatus.Notify };

    /// <summary>
    /// The label grows in proportion to the seal: a Sale seal 180 wide is twice the reference, so
    /// its label gets (140, 120).
    /// </summary>
    public static Vector2 LabelSizeFor(Kind kind, float badgeSize) =>
        badgeSize / ReferenceBadgeSize * (kind == Kind.Sale ? SaleLabelSize : EfficiencyLabelSize);

    public void Show(IEnumerable<RewardInfo>? rewards, string? shopId) => Show(OfferValue.ValueOf(rewards), OfferValue.PriceOf(shopId));

    /// <summary>It hides when there is nothing to boast of.</summary>
    public void Show(decimal value, decimal price)
    {
        StopValueUpAppear();
        var percent = kind == Kind.Sale ? OfferValue.SalePercent(value, price) : OfferValue.EfficiencyPercent(value, price);
        // At zero or below the old text stays on the label, as the object is hidden anyway.
        gameObject.SetActive(percent > 0);
        if (percent > 0 && label != null)
            RtlTextHelper.SetText(label, PercentText(percent, kind == Kind.Sale ? "Sale!" : "Value!"));
    }

    public void Hide()
    {
        StopValueUpAppear();
        gameObject.SetActive(false);
    }

    /// <summary>Flies in from the upper left and bounces.</summary>
    public void PlayValueUpAppear()
    {
        StopValueUpAppear();
        if (!gameObject.ActiveSelf)
            return;

        var rect = (RectTransform)transform;
        var restPos = rect.AnchoredPosition;
        var restScale = rect.LocalScale;
        var labelScale = label != null ? label.transform.LocalScale : Vector3.One;
        // The way from the pivot to the middle of the seal, then turned by the seal's own angle
        // into the parent's axes. A pivot of (0, 0) with size 90 by 90 and scale 1 gives (45, 45);
        // a centred pivot gives zero.
        var toCentre = new Vector2(restScale.X, restScale.Y) * rect.Size * (CenterPivot - rect.Pivot);
        var restCenter = Vector2.Transform(toCentre, Matrix3x2.CreateRotation(float.DegreesToRadians(rect.LocalAngle)));
        // Hidden during the delay, or the seal would stand at rest for .35 seconds before it flies
        // in.
        gameObject.SetActive(false);
        Tween.Value(0, 1, AppearDuration, Pose)
            .Ease(Ease.Linear)
            .Delay(AppearDelay)
            .Id(this)
            .LinkTo(this)
            .OnStart(() => gameObject.SetActive(true));

        void Pose(float t)
        {
            var scale = BounceValue(t, BadgeScales);
            rect.LocalScale = restScale * scale;
            // Scaling works about the pivot, so the last term shifts the seal back to keep its
            // middle in place. At t = 1 the scale is 1 and both offsets are zero, which leaves
            // exactly the rest position.
            rect.AnchoredPosition = restPos + FlyInOffset * (1 - Smooth(t / LandTime)) + restCenter * (1 - scale);
            label.Live()?.transform.LocalScale = labelScale * BounceValue(t, LabelScales);
            valueUpEffect.Live()?.SetActive(t is >= LandTime and < 1);
        }
    }

    void StopValueUpAppear()
    {
        // Completing rather than just killing lets the last pose be applied, which puts position
        // and scale back to their resting values.
        Tweens.Kill(this, complete: true);
        valueUpEffect.Live()?.SetActive(false);
    }

    static float BounceValue(float t, float[] values)
    {
        // Finds the stretch that holds t and eases between its two ends. For BadgeScales at t =
        // .05 the first stretch is half over, so the result is midway between 2.706 and .797,
        // about 1.75. From .4333 on, the last value holds.
        for (var i = 0; i + 1 < BounceTimes.Length; i++)
            if (t < BounceTimes[i + 1])
                return float.Lerp(values[i], values[i + 1], Smooth((t - BounceTimes[i]) / (BounceTimes[i + 1] - BounceTimes[i])));
        return values[^1];
    }

    static float Smooth(float u)
    {
        u = Math.Clamp(u, 0, 1);
        return u * u * (3 - 2 * u);
    }
}
