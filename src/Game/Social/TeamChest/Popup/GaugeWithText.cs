namespace ZelqPlatform.BandChest;

/// <summary>The team's lanterns as a number, and as a bar that reaches each goal's sign when that goal is reached.</summary>
public class GaugeWithText : Component
{
    [Bound] internal MaskedGauge bar = null!;
    [Bound] internal Label gaugeText = null!;

    /// <summary>Where the signs stand, as parts of the bar.</summary>
    internal float[] goalFills = [];

    [NotCopied] Tween motion;

    public void SetColor(Tint color) => gaugeText.Color = color;

    public void UpdateGauge(int lastConfirmPoint, int value, int maxValue, bool instant, float duration)
    {
        motion.Kill();
        var target = maxValue == 0 ? 0 : value >= maxValue ? 1 : CurrentFill();
        Show(instant ? value : lastConfirmPoint);
        if (!instant)
            motion = Tween.Value(lastConfirmPoint, value, duration, Show).LinkTo(this);

        void Show(float current)
        {
            bar.SetRatio(value < 1 ? 0 : current / value * target);
            gaugeText.Text = $"{MathF.Round(current)} / {maxValue}";
        }
    }

    float CurrentFill()
    {
        var manager = BandChestManager.Instance;
        var next = manager.Progress.GetAchievedPublicRewardCount();
        return float.Lerp(goalFills.ElementAtOrDefault(next - 1), goalFills[next], manager.GetCurrentPopupProgress());
    }
}
