/*
 * Shows and hides the indicator of the single screen lock. Show selects an indicator by name on
 * the shared static shelf, then sets up the one that the shelf now has as current. Text reads and
 * writes that same current one, and Hide goes through the shelf as well.
 */
namespace ZelqModule.Core;

/// <summary>What a screen lock shows: a curtain over the whole screen, a message and a spinner.</summary>
public sealed class IndicatorWithMessage : Component
{
    public const string DefaultResourceName = "IndicatorWithMessage";

    // The indicators of the single lock; the counted lock has its own.
    static readonly IndicatorShelf instances = new();

    [Bound] internal GameObject indicator = null!;

    public static string Text
    {
        // Without a live current indicator, reading gives an empty string and writing does
        // nothing.
        get => instances.Current.Live()?.InternalText ?? "";
        set => instances.Current.Live()?.InternalText = value;
    }

    internal string InternalText { get; set; } = "";

    internal static int Show(bool enableCurtain, string message, bool enableIndicator) =>
        Show("", enableCurtain, message, enableIndicator);

    internal static int Show(string indicatorName, bool enableCurtain, string message, bool enableIndicator)
    {
        // A failed selection returns before Current is touched; only a successful one justifies
        // the null-forgiving access below.
        if (!instances.TrySelect(indicatorName))
            return ZelqConstants.Fail;

        instances.Current!.ShowInternal(enableCurtain, message, enableIndicator);
        return ZelqConstants.Success;
    }

    public static int Hide() => HideCurrent();

    internal static int HideCurrent()
    {
        instances.Hide();
        return ZelqConstants.Success;
    }

    internal int ShowInternal(bool enableCurtain, string showMessage, bool enableIndicator)
    {
        gameObject.SetActive(true);
        // The message counts only together with the curtain: (false, "Loading...", true) leaves
        // the text empty, yet the spinner is on.
        InternalText = enableCurtain ? showMessage : "";
        indicator.SetActive(enableCurtain || enableIndicator);
        return ZelqConstants.Success;
    }

    internal int HideInternal()
    {
        gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    protected override void OnCreate() => gameObject.KeepAcrossScenes();

    [Template(DefaultResourceName)]
    internal static GameObject Template()
    {
        var root = new GameObject(DefaultResourceName);
        root.Add<IndicatorWithMessage>().indicator = new GameObject("Spinner", root.transform);
        return root;
    }
}
