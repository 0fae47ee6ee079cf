namespace Orbolo.Tests;

/// <summary>A canvas on a screen of 720 x 1280, where one unit is one pixel, and the project's own font.</summary>
public abstract class UiTest : EngineTest
{
    protected readonly Canvas Canvas;

    protected UiTest()
    {
        Screen.Resize(720, 1280);
        new GameObject("Camera").Add<Camera>();
        Canvas = GameObject.Rect("Canvas").Add<Canvas>();
        Canvas.Add<UiRaycaster>();
    }

    /// <summary>A rectangle whose centre stands at a place counted from the canvas's middle.</summary>
    protected T Make<T>(float x, float y, float width, float height, Transform? parent = null) where T : Component, new()
    {
        var made = GameObject.Rect(typeof(T).Name, parent ?? Canvas.transform).Add<T>();
        made.gameObject.rect.SizeDelta = new(width, height);
        made.gameObject.rect.AnchoredPosition = new(x, y);
        return made;
    }

    /// <summary>The pixel at a place counted from the canvas's middle.</summary>
    protected static Vector2 At(float x, float y) => new(360 + x, 640 + y);

    protected static FontAsset Font(string name = "Baloo2-Bold") =>
        fonts.TryGetValue(name, out var known) ? known : fonts[name] = FontAsset.FromFile(FindFont(name));

    static readonly Dictionary<string, FontAsset> fonts = [];

    protected static string FindFont(string name)
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Path.Combine(at.FullName, "content", "fonts", name + ".ttf") is var path && File.Exists(path))
                return path;
        throw new FileNotFoundException(name);
    }
}
