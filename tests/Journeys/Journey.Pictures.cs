namespace Orbolo.Journeys;

// Pictures of the way.
partial class Journey
{
    /// <summary>Names a folder into which the journeys of the tests draw their pictures.</summary>
    const string FolderVariable = "ORBOLO_PICTURES";

    GameWindow? window;
    FilmStrip? film;

    /// <summary>In pixels. The tests take it from the variable ORBOLO_SIZE, such as 1280x720.</summary>
    internal static (int Width, int Height) WindowSize { get; set; } =
        Environment.GetEnvironmentVariable("ORBOLO_SIZE")?.Split('x') is [var width, var height]
            ? (int.Parse(width), int.Parse(height))
            : (720, 1280);

    /// <summary>Takes the pictures for a program that has a window of its own.</summary>
    internal static Action<string>? Painter { get; set; }

    static string? PictureFolder => Environment.GetEnvironmentVariable(FolderVariable);

    /// <summary>Draws the screen as it is now, where pictures are asked for.</summary>
    protected void Picture(string name)
    {
        TryLanguages();
        if (Painter is not null)
            Painter(name);
        else if (window is not null)
            Snapshot.Save(Path.Combine(PictureFolder!, name + ".png"));
    }

    /// <summary>
    /// Where pictures are asked for, draws every frame from here on, a second to a picture. It ends at the next call, with null for good.
    /// </summary>
    protected void Film(string? name)
    {
        film?.Dispose();
        film = name is not null && window is not null ? new(Path.Combine(PictureFolder!, name)) : null;
    }

    void OpenWindow()
    {
        if (Painter is null && PictureFolder is not null)
            window ??= new(new() { Size = (64, 64), IsHidden = true });
    }

    void CloseWindow()
    {
        Film(null);
        window?.Dispose();
    }

    /// <summary>Opens a popup for a picture, and closes it without asking it.</summary>
    protected void Glance(string picture, string popup, object? param = null, float seconds = 3)
    {
        Scene.ShowPopup(popup, param);
        Seconds(seconds);
        Picture(picture);
        Scene.CloseByNamePopup(popup);
        Seconds(1);
    }
}
