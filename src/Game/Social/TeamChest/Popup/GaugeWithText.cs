namespace ZelqPlatform.BandChest;

/// <summary>The team's lanterns as a number, and as a bar that reaches each goal's sign when that goal is reached.</summary>
public class GaugeWithText : Component
{
    [Bound] internal MaskedGauge bar = null!;
    [Bound] internal Label gaugeText = null!;

    /// <summary>Where the signs stand, as parts of the bar.</summary>
    internal float[] goalFills = [];

    [NotCopied] Tween motion;

    public int MaxValue { get; private set; }

    public void SetColor(Tint color) => gaugeText.Color = color;

    public void UpdateText(int curValue, int maxValue) => gaugeText.Text = $"{curValue} / {maxValue}";

    /// <summary>Null when nothing moves.</summary>
    public Tween? UpdateGauge(int lastConfirmPoint, int value, int maxValue, bool instant, float duration)
    {
        motion.Kill();
        MaxValue = maxValue;
        var target = maxValue == 0 ? 0 : value >= maxValue ? 1 : CurrentFill();
        Show(maxValue == 0 ? 0 : instant ? value : lastConfirmPoint);
        if (instant || maxValue == 0)
            return null;
        return motion = Tween.Value(lastConfirmPoint, value, duration, Show).LinkTo(this);

        void Show(float current)
        {
            bar.SetRatio(value < 1 ? 0 : current / value * target);
            UpdateText((int)MathF.Round(current), MaxValue);
        }
    }

    float CurrentFill()
    {
        var manager = BandChestManager.Instance;
        var next = manager.Progress.GetAchievedPublicRewardCount();
        return float.Lerp(goalFills.ElementAtOrDefault(next - 1), goalFills[next], manager.GetCurrentPopupProgress());
    }
}
