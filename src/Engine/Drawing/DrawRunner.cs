namespace Orbolo.Engine;

/// <summary>Draws the frame, when there is something to draw with.</summary>
static class DrawRunner
{
    static readonly Batch batch = new();
    static IGpu? gpu;
    static Painter? painter;

    /// <summary>Null in a headless game, which draws nothing.</summary>
    internal static IGpu? Gpu
    {
        get => gpu;
        set
        {
            gpu = value;
            painter = value is null ? null : new(value);
        }
    }

    /// <summary>What is drawn into instead of the window.</summary>
    internal static Texture? Target { get; set; }

    /// <summary>Set for frames that nobody will see, because the game is catching up.</summary>
    internal static bool IsSkipped { get; set; }

    internal static void Step()
    {
        if (painter is null || IsSkipped)
            return;
        if (Snapshot.Film is { } film)
            film();
        else
            Draw(Target, Screen.Width, Screen.Height, Camera.Main);
    }

    internal static void Draw(Texture? target, int width, int height, Camera? camera)
    {
        if (painter is null)
            return;
        batch.Begin();
        DrawList.Fill(batch);
        GlyphWork.Collect(waits: target is not null);
        painter.Paint(batch, target, width, height, camera);
    }

    internal static void Reset()
    {
        gpu?.FreePages();
        PagesInWaiting.Reset();
        DrawList.Reset();
        Camera.Reset();
        SpriteMask.Reset();
        Sprites.Reset();
        Screen.Reset();
        Assets.Reset();
        Materials.Reset();
    }
}
