namespace ZelqModule.QNConsent;

/// <summary>The parts of the dialogs that stand above the screen lock, outside of the game's stack of popups.</summary>
[NonTryCatchable]
static class Dialogs
{
    public const float Width = 640;

    const int AboveTheLock = short.MaxValue + 1;

    /// <exception cref="InvalidOperationException">There is no such template.</exception>
    public static T Create<T>(string template, Transform? parent, string caller) where T : Component =>
        (Templates.Get(template) ?? throw new InvalidOperationException($"{caller} resource is null")).Create<T>(parent);

    public static GameObject Root<T>(string name) where T : Component, new()
    {
        var root = GameObject.Rect(name);
        var canvas = root.Add<Canvas>();
        (canvas.Mode, canvas.Order) = (CanvasMode.Overlay, AboveTheLock);
        root.Add<UiRaycaster>();
        root.Add<T>();
        return root;
    }

    /// <summary>A panel on a shade that takes every touch.</summary>
    public static GameObject Window<T>(string title, float height, Action<T, Image> fill, Tone ribbon = Tone.Blue) where T : Component, new()
    {
        var root = GameObject.Rect(typeof(T).Name);
        var window = root.Add<T>().Fill();
        window.Rect("Shade").Fill().Add<Image>().Tinted(Pal.LagoonDark with { A = .75f });
        var panel = window.Panel(Width, height);
        panel.Ribbon(title, ribbon, 420).At(0, -4, ChildAlign.UpperCentre);
        fill(window, panel);
        root.Add<FindAndLocalizeAllText>();
        return root;
    }

    /// <summary>A switch with a text beside it.</summary>
    public static Toggle Choice(this Image panel, float y, string name, string text, out Label label)
    {
        var row = panel.Well(Width - 64, 132).At(0, y);
        label = row.Label(text, TextLook.Body with { Size = 24 }, 420, 4).At(56, 0).Aligned(TextAlign.Left);
        return row.Toggle().At(-226, 0).Named(name);
    }

    public static CustomButton Close(this Image panel) =>
        panel.RoundButton("close", size: 72).At(-22, -12, ChildAlign.UpperRight).Named("Close");
}
