/*
 * Displays that turn a progress value, a count or a scale into something visible. The base class
 * reads Value as the start of a tween and writes it at each step, so a getter has to give back
 * what was last set, or a new change would start with a jump. Some read it from the component they
 * drive, others keep it in a field.
 */
using System.Globalization;

namespace ZelqModule.Utility;

/// <summary>Fills a part of a picture.</summary>
public class ProgressBar : ProgressiveFloatUI
{
    [Bound] internal Image barImage = null!;

    public override float Value { get => barImage.FillAmount; set => barImage.FillAmount = value; }
}

/// <summary>Fades a group.</summary>
public class Fader : ProgressiveFloatUI
{
    [Bound(Optional = true)] internal CanvasGroup? canvasGroup;
    [Bound(Optional = true)] internal bool isReversed;

    public override float Value
    {
        get => canvasGroup == null ? 0 : Turned(canvasGroup.Alpha);
        set
        {
            if (canvasGroup != null)
                canvasGroup.Alpha = Turned(value);
        }
    }

    /// <summary>
    /// Its own inverse, so it serves reading and writing alike: reversed, a value of .25 is stored
    /// as alpha .75 and read back as .25.
    /// </summary>
    float Turned(float value) => isReversed ? 1 - value : value;
}

/// <summary>Goes from one colour to another.</summary>
public class ColorChanger : ProgressiveFloatUI
{
    [Bound] internal Graphic targetGraphic = null!;
    [Bound] internal Tint beforeColor = Tint.White, afterColor = Tint.White;

    /// <summary>
    /// Kept apart because the number can't be read back from the blended colour. It holds the
    /// unclamped value, so an overshooting ease may pass 1 while the colour stops at afterColor.
    /// </summary>
    float value;

    public override float Value
    {
        get => value;
        set
        {
            this.value = value;
            targetGraphic.Color = Tint.Lerp(beforeColor, afterColor, Math.Clamp(value, 0, 1));
        }
    }
}

/// <summary>Moves and scales something from one state to another.</summary>
public class RectTransformer : ProgressiveFloatUI
{
    [Bound(Optional = true)] internal RectTransform? targetTransform;
    [Bound] internal Vector2 beforePosition, afterPosition, beforeScale = Vector2.One, afterScale = Vector2.One;

    float value;

    public override float Value
    {
        get => value;
        set
        {
            // Stored before the null test, so the value still advances when there is nothing to
            // move.
            this.value = value;
            if (targetTransform == null)
                return;
            var t = Math.Clamp(value, 0, 1);
            targetTransform.AnchoredPosition = Vector2.Lerp(beforePosition, afterPosition, t);
            targetTransform.LocalScale = new(Vector2.Lerp(beforeScale, afterScale, t), 0);
        }
    }
}

/// <summary>A number that counts.</summary>
public class TextNumberCounter : ProgressiveIntUI
{
    [Bound(Optional = true)] internal Label? numberText;
    [Bound(Optional = true)] internal bool thousandSeparation;

    Label NumberText => numberText.Live() ?? (numberText = Get<Label>()!);

    public override int Value
    {
        // The shown text is the only store. Commas are removed first, so "1,234" reads as 1234;
        // empty or non-numeric text counts as 0.
        get => int.TryParse(NumberText.Text.Replace(",", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;
        set => NumberText.Text = NumberToString(value);
    }

    string NumberToString(int number) => number.ToString(thousandSeparation ? "N0" : "D", CultureInfo.InvariantCulture);
}

/// <summary>Its own scale.</summary>
public class Stretcher : ProgressiveVector3UI
{
    public override Vector3 Value { get => transform.LocalScale; set => transform.LocalScale = value; }
}
