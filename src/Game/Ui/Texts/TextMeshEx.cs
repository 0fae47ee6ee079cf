namespace Orbolo;

/// <summary>Counts the number in a text up or down, through every number between.</summary>
public class TextMeshEx : Component
{
    const string NUMBERS = "0123456789";

    /// <summary>The one made last, on which all counting runs: as a rule the director's.</summary>
    public static TextMeshEx? instance;

    protected override void OnCreate() => instance = this;

    public ZelqResult IncreaseNumberWithAnimation(Label label, int goal, float duration)
    {
        instance!.StartRoutine(Count(label, goal, duration));
        return ZelqResult.Success;
    }

    /// <summary>The digits of the text as one number; 0 when there are none, or too many.</summary>
    [FailureValue(0)]
    public static int TrimToNumber(Label label) => int.TryParse(string.Concat(label.Text.Where(NUMBERS.Contains)), out var number)
        ? number
        : 0;

    static IEnumerator Count(Label label, int goal, float duration)
    {
        var value = TrimToNumber(label);
        var span = Math.Abs(goal - value);
        var direction = Math.Sign(goal - value);
        var step = 0;
        for (var elapsed = 0f; value != goal && label != null; elapsed += Time.Delta)
        {
            for (; value != goal && elapsed >= duration / span * step; step++)
            {
                value += direction;
                label.Text = value.ToString("N0");
            }
            yield return null;
        }
    }
}
