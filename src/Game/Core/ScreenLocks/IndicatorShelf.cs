namespace ZelqModule.Core;

/// <summary>One lock's indicators: each is made once from the template of its name and used again.</summary>
sealed class IndicatorShelf
{
    readonly Dictionary<string, IndicatorWithMessage> made = [];

    /// <summary>The indicator that the lock shows and hides now.</summary>
    public IndicatorWithMessage? Current { get; private set; }

    /// <summary>Makes the indicator of this name the current one, or the default one when it has no template.</summary>
    [NonTryCatchable]
    public bool TrySelect(string? name)
    {
        if (string.IsNullOrEmpty(name))
            name = IndicatorWithMessage.DefaultResourceName;

        if (made.GetValueOrDefault(name).Live() is { } known)
        {
            Current = known;
            return true;
        }

        if (Templates.Get(name) is { } template)
        {
            Current = made[name] = template.Create<IndicatorWithMessage>();
            return true;
        }

        Debugger.Warning("Screen lock indicator not found in Resources: " + name);
        return name != IndicatorWithMessage.DefaultResourceName && TrySelect(null);
    }

    public void Hide() => Current.Live()?.HideInternal();
}
