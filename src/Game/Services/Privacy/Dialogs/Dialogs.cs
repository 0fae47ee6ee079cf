namespace ZelqModule.QNConsent;

/// <summary>The parts of the dialogs that stand above the screen lock, outside of the game's stack of popups.</summary>
[NonTryCatchable]
static class Dialogs
{
    /// <summary>Of a panel, upright and across, in the measures of the game's other screens.</summary>
    public const float Width = 640, WideWidth = 1040;

    /// <summary>Above the lock.</summary>
    public const int Order = short.MaxValue + 1;

    const float ShortSide = 640, LongSide = 1136;

    /// <exception cref="InvalidOperationException">There is no such template.</exception>
    public static T Create<T>(string template, Transform? parent, string caller) where T : Component =>
        (Templates.Get(template) ?? throw new InvalidOperationException($"{caller} resource is null")).Create<T>(parent);

    /// <summary>Sets the size that the canvas of a root always has room for.</summary>
    public static void UpdateUIWithOrientation(Component context, bool isAcross)
    {
        if (context.Get<Canvas>().Live() is { } canvas)
            canvas.ReferenceSize = isAcross ? new(LongSide, ShortSide) : new(ShortSide, LongSide);
        else
            Assertion.Check(false, context.GetType().Name + ".UpdateUIWithOrientation: scaler is null");
    }

    public static bool IsLandscape(this ScreenOrientation orientation) =>
        orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;

    public static string ConvertOrientationToNoDirectionName(ScreenOrientation orientation)
    {
        Assertion.Check(
            orientation is not (ScreenOrientation.Unknown or ScreenOrientation.AutoRotation),
            $"AccountDeletionBehaviour.ConvertOrientationToNoDirectionName invalid orientation: {orientation}");
        return orientation.IsLandscape() ? "landscape" : "portrait";
    }

    /// <summary>A dialog that no click reaches would hold the screen for ever.</summary>
    public static void EnsureEventSystem(string caller)
    {
        if (!EventSystem.IsEnabled)
            Create<EventSystemStarter>(nameof(EventSystem), null, caller);
    }

    public static GameObject Root<T>(string name) where T : Component, new()
    {
        var root = GameObject.Rect(name);
        var canvas = root.Add<Canvas>();
        canvas.Mode = CanvasMode.Overlay;
        canvas.Order = Order;
        root.Add<UiRaycaster>();
        root.Add<T>();
        return root;
    }

    /// <summary>A panel on a shade that takes every touch.</summary>
    public static GameObject Window<T>(string title, float height, Action<T, Image> fill, Tone ribbon = Tone.Blue, float width = Width)
        where T : Component, new()
    {
        var root = GameObject.Rect(typeof(T).Name);
        var window = root.Add<T>().Fill();
        window.Rect("Shade").Fill().Add<Image>().Tinted(Pal.LagoonDark with { A = .75f });
        var panel = window.Panel(width, height).Scaled(ShortSide / Screen.LayoutWidth);
        panel.Ribbon(title, ribbon, 420).At(0, -4, ChildAlign.UpperCentre);
        fill(window, panel);
        root.Add<FindAndLocalizeAllText>();
        root.Add<DialogWindow>();
        return root;
    }

    /// <summary>From one switch to the next. A wide panel has lower rows.</summary>
    public static float RowStep(float width) => width > Width ? 108 : 148;

    /// <summary>A switch with a text beside it.</summary>
    public static Toggle Choice(this Image panel, float y, string name, string text, out Label label)
    {
        var width = panel.Rect.SizeDelta.X;
        var row = panel.Well(width - 64, RowStep(width) - 16).At(0, y);
        label = row.Label(text, TextLook.Body with { Size = 24 }, width - 220, width > Width ? 2 : 4).At(56, 0).Aligned(TextAlign.Left);
        return row.Toggle().At(94 - width / 2, 0).Named(name);
    }

    public static CustomButton Close(this Image panel) =>
        panel.RoundButton("close", size: 72).At(-22, -12, ChildAlign.UpperRight).Named("Close");
}

/// <summary>Tells whether a dialog is up, which the player has to reach although the screen is locked.</summary>
sealed class DialogWindow : Component
{
    static int openCount;

    public static bool IsOpen => openCount > 0;

    protected override void OnEnable() => openCount++;

    protected override void OnDisable() => openCount--;
}

/// <summary>Switches the delivery of clicks on.</summary>
sealed class EventSystemStarter : Component
{
    protected override void OnEnable() => EventSystem.IsEnabled = true;
}
