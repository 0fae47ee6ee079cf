namespace ZelqModule.CheatPad;

/// <summary>Marks a member of a panel as one of its items. Properties come first, then all buttons, each in the order written.</summary>
[AttributeUsage(AttributeTargets.Property)]
public abstract class CheatUIAttributeBase(string labelText) : Attribute
{
    public string LabelText => labelText;
}

/// <summary>For a method without arguments and without a result.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatButtonAttribute(string label) : CheatUIAttributeBase(label);

public sealed class CheatToggleAttribute(string labelText) : CheatUIAttributeBase(labelText);

/// <summary>A line that is read once.</summary>
public sealed class CheatTextAttribute() : CheatUIAttributeBase("");

public sealed class CheatInputAttribute(string labelText) : CheatUIAttributeBase(labelText);

public sealed class CheatIntInputAttribute(string labelText) : CheatUIAttributeBase(labelText);

public sealed class CheatIntSliderAttribute(string labelText, int minValue, int maxValue) : CheatUIAttributeBase(labelText)
{
    public int MinValue => minValue;
    public int MaxValue => maxValue;
}

public sealed class CheatFloatSliderAttribute(string labelText, float minValue = 0, float maxValue = 1) : CheatUIAttributeBase(labelText)
{
    public float MinValue => minValue;
    public float MaxValue => maxValue;
}

/// <summary>For an enumeration whose values count from 0.</summary>
public sealed class CheatDropdownAttribute(string label) : CheatUIAttributeBase(label);
