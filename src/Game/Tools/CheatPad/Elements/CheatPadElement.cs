/*
 * Gives the pad's controls one shape: a value held by the wrapped widget, an optional preference
 * key and a switch for interaction. OnCreate calls Load, so whoever builds a control must assign
 * its key and widget before OnCreate runs. Save writes back under the same key and does nothing
 * without one. Both return Success even when there was nothing to do.
 */
namespace ZelqModule.CheatPad;

/// <summary>A control of a view. One with a key loads its value from the preferences when it is made, and stores it when asked.</summary>
public abstract class CheatPadElement : Component
{
    internal string? key;

    public string? Key { get => key; set => key = value; }

    public abstract bool Interactable { get; set; }

    protected bool HasKey => !string.IsNullOrEmpty(key);

    /// <summary>
    /// Without a stored value Load leaves the widget alone, which keeps the default that the
    /// builder gave it.
    /// </summary>
    protected bool IsStored => HasKey && Preferences.Has(key!);

    protected override void OnCreate() => Load();

    public virtual int Load() => ZelqConstants.Success;

    /// <summary>Writing the preferences to the disk is left to the owner.</summary>
    public virtual int Save() => ZelqConstants.Success;
}

public class CheatPadLabel : CheatPadElement
{
    /// <summary>
    /// Has nothing to switch, so the setter drops its value and callers can treat a label like any
    /// other element.
    /// </summary>
    public override bool Interactable { get => false; set { } }
}

public class CheatPadInputField : CheatPadElement
{
    [Bound] internal TextField inputField = null!;

    public string Text { get => inputField.Text; set => inputField.Text = value; }

    public override bool Interactable { get => inputField.Interactable; set => inputField.Interactable = value; }

    public override int Load()
    {
        if (IsStored)
            Text = Preferences.GetText(key!);
        return ZelqConstants.Success;
    }

    public override int Save()
    {
        if (HasKey)
            Preferences.SetText(key!, Text);
        return ZelqConstants.Success;
    }
}

public class CheatPadToggle : CheatPadElement
{
    [Bound] internal Toggle toggle = null!;

    public bool IsOn { get => toggle.IsChecked; set => toggle.IsChecked = value; }

    public override bool Interactable { get => toggle.Interactable; set => toggle.Interactable = value; }

    public override int Load()
    {
        if (IsStored)
            IsOn = Preferences.GetInt(key!) != 0;
        return ZelqConstants.Success;
    }

    public override int Save()
    {
        if (HasKey)
            Preferences.SetInt(key!, IsOn ? 1 : 0);
        return ZelqConstants.Success;
    }
}

/// <summary>A factor in whole numbers or tenths.</summary>
public class CheatPadSliderField : CheatPadElement
{
    [Bound(Optional = true)] internal Label? sliderText;
    [Bound] internal Slider slider = null!;
    internal bool isInteger;

    public float Value { get => slider.Value; set => slider.Value = value; }

    public override bool Interactable { get => slider.Interactable; set => slider.Interactable = value; }

    protected override void OnCreate()
    {
        // Loads the stored value first, so that the text drawn below shows it and not the
        // builder's default.
        base.OnCreate();
        slider.WholeNumbers = isInteger;
        RedrawText(Value);
    }

    public override int Load()
    {
        if (IsStored)
            Value = Preferences.GetFloat(key!);
        return ZelqConstants.Success;
    }

    public override int Save()
    {
        if (HasKey)
            Preferences.SetFloat(key!, Value);
        return ZelqConstants.Success;
    }

    public void OnChangeSlider(float value)
    {
        // Snaps to tenths: 1.26 becomes 12.6, rounds to 13 and gives 1.3. Snapping 1.3 again gives
        // 1.3, so writing it back to the slider is stable.
        var snapped = MathF.Round(value * 10) / 10;
        Value = snapped;
        RedrawText(snapped);
    }

    public int RedrawText(float value)
    {
        // The cast cuts the fraction off, so 2.9 shows as x2 for whole numbers.
        if (sliderText != null)
            sliderText.Text = isInteger ? $"x{(int)value}" : $"x{value:0.0}";
        return ZelqConstants.Success;
    }
}
