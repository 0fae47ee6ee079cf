/*
 * Rows that stay tied to a property of a panel through a getter and a setter. CheatValueItem keeps
 * the order of the setup and reads the property again at each showing; its subclasses say how to
 * put the value into the control (Read) and which event to follow (Listen). A change by the user
 * goes through OnValueChanged to the setter. Initialize has to come before a row is of use, since
 * until then it has no delegates.
 */
namespace ZelqModule.CheatPad;

/// <summary>A row that reads its member whenever it is shown, and writes it when its control is changed.</summary>
public abstract class CheatValueItem<T> : Component
{
    [Bound] internal Label label = null!;

    protected Func<T>? getter;
    protected Action<T>? setter;
    /// <summary>
    /// OnEnable can run before Initialize has given the getter; this keeps Read from running
    /// without it.
    /// </summary>
    bool isInitialized;

    protected override void OnEnable()
    {
        if (isInitialized)
            Read();
    }

    /// <summary>Only the first call counts. The control listens only after it has its value, so that setting up writes nothing.</summary>
    [NonTryCatchable]
    protected int Bind(string labelText, Func<T>? get, Action<T>? set, Action? prepare = null)
    {
        if (isInitialized)
            return ZelqConstants.Success;
        isInitialized = true;
        getter = get;
        setter = set;
        label.Text = labelText;
        // Comes before the first Read, so that a slider has its range when it gets its value.
        prepare?.Invoke();
        Read();
        Listen();
        return ZelqConstants.Success;
    }

    protected abstract void Read();

    protected abstract void Listen();
}

public class CheatToggleItem : CheatValueItem<bool>
{
    [Bound] internal Toggle toggle = null!;

    public int Initialize(string labelText, Func<bool>? boolGetter, Action<bool>? boolSetter) => Bind(labelText, boolGetter, boolSetter);

    /// <summary>
    /// Without a setter the control still moves, but nothing is written.
    /// </summary>
    public void OnValueChanged(bool isOn) => setter?.Invoke(isOn);

    protected override void Read() => toggle.IsChecked = getter?.Invoke() ?? false;

    protected override void Listen() => toggle.Changed.Add(OnValueChanged);
}

public abstract class CheatFieldItem<T> : CheatValueItem<T>
{
    /// <summary>
    /// Followed through Ended and not at each key, so half-typed text never reaches the setter.
    /// </summary>
    [Bound] internal TextField inputField = null!;

    /// <summary>At the end of the editing.</summary>
    public abstract void OnValueChanged(string text);

    protected override void Listen() => inputField.Ended.Add(OnValueChanged);
}

public class CheatInputItem : CheatFieldItem<string>
{
    /// <summary>
    /// The wrapper turns both a missing getter and a null value into "". Read can therefore call
    /// the getter without a check.
    /// </summary>
    public int Initialize(string labelText, Func<string?>? stringGetter, Action<string>? stringSetter) =>
        Bind(labelText, () => stringGetter?.Invoke() ?? "", stringSetter);

    public override void OnValueChanged(string text) => setter?.Invoke(text);

    protected override void Read() => inputField.Text = getter!();
}

public class CheatIntInputItem : CheatFieldItem<int>
{
    public int Initialize(string labelText, Func<int>? intGetter, Action<int>? intSetter) => Bind(labelText, intGetter, intSetter);

    public override void OnValueChanged(string text)
    {
        // Text that is no int, such as "12a", an empty field or 99999999999, which is too large,
        // writes nothing; Read puts the property's value back in the field.
        if (int.TryParse(text, out var value))
            setter?.Invoke(value);
        else
            Read();
    }

    protected override void Read() => inputField.Text = $"{getter?.Invoke() ?? 0}";
}

public abstract class CheatSliderItem<T> : CheatValueItem<T>
{
    [Bound] internal Slider slider = null!;
    [Bound] internal Label valueDisplay = null!;

    public abstract void OnValueChanged(float value);

    protected override void Listen() => slider.Changed.Add(OnValueChanged);
}

public class CheatIntSliderItem : CheatSliderItem<int>
{
    public int Initialize(string labelText, Func<int>? intGetter, Action<int>? intSetter, int minValue, int maxValue) =>
        Bind(labelText, intGetter, intSetter, () => slider.SetRange(minValue, maxValue));

    public override void OnValueChanged(float value)
    {
        // Rounds, since a cast alone would cut 2.99 to 2. The label shows the number that was
        // asked for; what the setter made of it is seen at the next Read.
        var whole = (int)MathF.Round(value);
        valueDisplay.Text = $"{whole}";
        setter?.Invoke(whole);
    }

    protected override void Read()
    {
        // Without a getter the slider stays where it is. The label is taken from the slider and
        // not from the getter, so that the two agree.
        slider.Value = getter?.Invoke() ?? slider.Value;
        valueDisplay.Text = $"{slider.Value}";
    }
}

public class CheatFloatSliderItem : CheatSliderItem<float>
{
    public int Initialize(string labelText, Func<float>? floatGetter, Action<float>? floatSetter, float minValue, float maxValue) =>
        Bind(labelText, floatGetter, floatSetter, () => slider.SetRange(minValue, maxValue));

    public override void OnValueChanged(float value)
    {
        // Only the label is cut to two decimals: at 0.3333 it shows 0.33, while the setter gets
        // 0.3333.
        valueDisplay.Text = $"{value:F2}";
        setter?.Invoke(value);
    }

    protected override void Read()
    {
        slider.Value = getter?.Invoke() ?? slider.Value;
        valueDisplay.Text = $"{slider.Value:F2}";
    }
}
