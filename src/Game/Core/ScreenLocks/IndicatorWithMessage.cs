namespace ZelqModule.Core;

/// <summary>What a screen lock shows above everything else: a curtain over the whole screen, a spinner and a message.</summary>
public sealed class IndicatorWithMessage : Component
{
    public const string DefaultResourceName = "IndicatorWithMessage";

    const float CurtainAlpha = 0.8f;

    // The indicators of the single lock; the counted lock has its own.
    static readonly IndicatorShelf instances = new();

    [Bound] internal Image curtain = null!;
    [Bound] internal Label message = null!;
    [Bound] internal GameObject indicator = null!;

    /// <summary>Takes the touches of the world behind the interface.</summary>
    [Bound] internal Transform boxCollider = null!;

    public static string Text
    {
        get => instances.Current.Live()?.InternalText ?? "";
        set => instances.Current.Live()?.InternalText = value;
    }

    internal string InternalText
    {
        get => message.Text;
        set => message.Text = value;
    }

    internal static int Show(bool enableCurtain, string message, bool enableIndicator) =>
        Show("", enableCurtain, message, enableIndicator);

    internal static int Show(string indicatorName, bool enableCurtain, string message, bool enableIndicator)
    {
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

    /// <summary>Without the curtain it stays in place, transparent, and says nothing.</summary>
    internal int ShowInternal(bool enableCurtain, string showMessage, bool enableIndicator)
    {
        gameObject.SetActive(true);
        if (Camera.Main.Live() is { } camera)
            boxCollider.Position = camera.transform.ToWorld(Vector3.UnitZ);

        curtain.Color = Tint.Black with { A = enableCurtain ? CurtainAlpha : 0f };
        // Silently: the message may be the game's name, and the texts may not be loaded yet.
        InternalText = enableCurtain ? SheetTexts.Table?.Invoke(showMessage) ?? showMessage : "";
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
    internal static GameObject Template() => Build(DefaultResourceName);

    /// <summary>The store shows its own while it waits for a purchase.</summary>
    [Template("PurchaseIndicatorWithMessage")]
    static GameObject PurchaseTemplate() => Build("PurchaseIndicatorWithMessage");

    static GameObject Build(string name)
    {
        var root = GameObject.Rect(name);
        var canvas = root.Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = short.MaxValue;
        root.Add<UiRaycaster>(); // the curtain takes every touch, also while it is transparent

        var curtain = GameObject.Rect("Curtain", root.transform).Add<Image>();
        curtain.Rect.Stretch();

        var spinner = Spinner.Build(root.transform, 110);
        var message = GameObject.Rect("Message", root.transform).Add<Label>();
        message.Rect.AnchoredPosition = new(0, -110);
        message.Rect.SetSize(new(600, 80));
        message.FontSize = 36;
        message.Align = TextAlign.Centre;

        var indicator = root.Add<IndicatorWithMessage>();
        indicator.curtain = curtain;
        indicator.message = message;
        indicator.indicator = spinner.gameObject;
        indicator.boxCollider = new GameObject("Blocker", root.transform).transform;
        indicator.boxCollider.Add<HitBox>().Size = new(1e6f);
        return root;
    }
}
