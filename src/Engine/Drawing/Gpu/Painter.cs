/*
 * Draws one finished batch in two passes over the same steps: first what stands in the world,
 * through the camera, then the overlay on top of it. Paint fixes the size of the picture and
 * closes the batch before anything is uploaded, and Run and the clipping work from that shared
 * state. Layers nest: between its begin and end steps a layer takes the drawing, and clips and
 * views count from the topmost one.
 */
using System.Diagnostics;

namespace Orbolo.Engine;

/// <summary>Sends a batch to the graphics card, as a camera sees it, and keeps the layers that masks need.</summary>
sealed class Painter(IGpu gpu)
{
    readonly Layers layers = new(gpu);
    readonly PagesAhead ahead = new();
    int width, height, layerQuad;

    internal void Paint(Batch batch, Texture? onto, int toWidth, int toHeight, Camera? camera)
    {
        width = toWidth;
        height = toHeight;
        layers.Begin(onto, width, height);
        layerQuad = batch.End();
        // Without a camera the whole division falls back to 1, so the scale is the height itself;
        // 1080 pixels and a HalfHeight of 5 give 108 pixels per unit.
        if (gpu.IsSoftware)
            FineSize.Ask(batch, height / (2 * camera?.HalfHeight ?? 1), width / (float)Screen.Width, isStill: onto is not null);
        ahead.Begin(batch, readsAll: onto is not null || Screen.IsCovered);
        if (onto is not null)
            for (var i = 0; i < batch.Steps.Count; i++)
                batch.Steps[i].Texture?.Await();
        gpu.Upload(batch.Vertices);
        gpu.SetTarget(onto, width, height);
        gpu.SetClip(0, 0, width, height);
        gpu.Clear(camera?.Background ?? Tint.Black);
        if (Screen.IsCovered)
            PrepareHidden(batch);
        else if (camera is not null)
            Run(batch, camera.ViewOf(width, height), overlay: false);
        // Maps window pixels to -1..1, so x = 960 of 1920 becomes 0. It takes the window's size,
        // not the target's, so the overlay fills a target of another size too.
        Run(batch, new Affine(2f / Screen.Width, 0, 0, 2f / Screen.Height, -1, -1, 0, 1), overlay: true);
        layers.Tidy();
        PagesInWaiting.Tidy();
    }

    /// <summary>One picture takes long without a graphics card. The game catches up on three frames at once.</summary>
    void PrepareHidden(Batch batch)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var step in batch.Steps)
        {
            // Checked only between steps, so one slow page can overrun the limit.
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > GameLoop.FixedSeconds * 3)
                return;
            if (!step.IsOverlay && step.Texture is { IsTarget: false } texture)
                gpu.Prepare(texture);
        }
    }

    void Run(Batch batch, in Affine view, bool overlay)
    {
        gpu.SetView(layers.ViewOf(view));
        for (var i = 0; i < batch.Steps.Count; i++)
        {
            var step = batch.Steps[i];
            if (step.IsOverlay != overlay)
                continue;
            switch (step.Kind)
            {
                case DrawStepKind.Quads:
                    // Comes before the clip test, so that steps out of sight also make room for
                    // reading further pages.
                    ahead.MoveTo(i);
                    if (!SetClip(step.Clip, view))
                        continue;
                    var material = step.Material ?? Material.Default;
                    gpu.Draw(step.Texture!, material, material.Blend, step.First, step.Count);
                    break;
                case DrawStepKind.BeginLayer:
                    // Open comes first, because the clip and view below are reckoned from the new
                    // top layer.
                    layers.Open(PixelsOf(step.Clip, view));
                    SetClip(step.Clip, view);
                    gpu.SetView(layers.ViewOf(view));
                    gpu.Clear(Tint.Clear);
                    break;
                case DrawStepKind.EndLayer:
                    // Closing first makes the outer layer the top again, and the finished one is
                    // clipped and placed in that.
                    var done = layers.Close();
                    SetClip(step.Clip, view);
                    gpu.SetView(layers.Top.PlaceOf(done));
                    gpu.Draw(done.Texture!, Material.Default, step.Blend, layerQuad, 1);
                    gpu.SetView(layers.ViewOf(view));
                    break;
            }
        }
    }

    /// <summary>False when nothing of the box is on the screen.</summary>
    bool SetClip(Box? box, in Affine view)
    {
        var pixels = PixelsOf(box, view);
        gpu.SetClip(pixels.X - layers.Top.X, pixels.Y - layers.Top.Y, pixels.Width, pixels.Height);
        return pixels is { Width: > 0, Height: > 0 };
    }

    /// <summary>What the box covers of the picture, from the lower left corner.</summary>
    (int X, int Y, int Width, int Height) PixelsOf(Box? box, in Affine view)
    {
        if (box is not { } cut)
            return (0, 0, width, height);
        Vector2 a = view.Apply(cut.Min), b = view.Apply(cut.Max), size = new(width, height);
        // From -1..1 to pixels: -0.5 on a width of 800 gives 200. A box wholly outside shrinks to
        // nothing, which SetClip answers with false.
        var min = Vector2.Clamp((Vector2.Min(a, b) + Vector2.One) / 2 * size, Vector2.Zero, size);
        var max = Vector2.Clamp((Vector2.Max(a, b) + Vector2.One) / 2 * size, Vector2.Zero, size);
        int x = (int)MathF.Round(min.X), y = (int)MathF.Round(min.Y), right = (int)MathF.Round(max.X), top = (int)MathF.Round(max.Y);
        return (x, y, right - x, top - y);
    }
}
