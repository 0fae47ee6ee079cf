using System.Globalization;

namespace Orbolo;

/// <summary>What gauges with a whole maximum share: the value that they show now, and their text.</summary>
public abstract class GaugeBase : Component
{
    [Bound(Optional = true)] internal Label? gaugeText;

    /// <summary>The value shown now; between two whole numbers while it moves.</summary>
    protected float current;

    public int MaxValue { get; set; }

    public ZelqResult UpdateText(int curValue, int maxValue)
    {
        gaugeText.Live()?.Text = string.Create(CultureInfo.InvariantCulture, $"{curValue} / {maxValue}");
        return ZelqResult.Success;
    }

    protected void UpdateText() => UpdateText((int)MathF.Round(current), MaxValue);

    /// <summary>Ends with the motion. A cancelled one has gone to its end, and that is no failure.</summary>
    protected static async Task<ZelqResult> Finish(Tween motion, object id, CancellationToken cancellation)
    {
        try
        {
            return await motion.WaitForCompletionAsync(cancellation);
        }
        catch (OperationCanceledException)
        {
            Tweens.Kill(id);
            return ZelqResult.Success;
        }
    }
}
