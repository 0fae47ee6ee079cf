using System.Diagnostics;

namespace Orbolo.Engine;

/// <summary>Sends a batch to the graphics card, as a camera sees it, and keeps the layers that masks need.</summary>
sealed class Painter(IGpu gpu)
{
    /// <summary>Each layer is as large as the window.</summary>
    const int FramesToKeepLayers = 5 * 60;

    // The batch's positions are in the world; a layer is put down as one quad over the whole target.
    static readonly Affine whole = new(2, 0, 0, 2, -1, -1, 0, 1);
    readonly List<Texture> layers = [];
    Texture? target;
    int width, height, depth, layerQuad;
    long layeredAt;

    internal void Paint(Batch batch, Texture? onto, int toWidth, int toHeight, Camera? camera)
    {
        target = onto;
        width = toWidth;
        height = toHeight;
        depth = 0;
        layerQuad = batch.End();
        if (gpu.IsSoftware)
            FineSize.Ask(batch, height / (2 * camera?.HalfHeight ?? 1), width / (float)Screen.Width, isStill: onto is not null);
        // Pages that are missing are read side by side.
        for (var i = 0; i < batch.Steps.Count; i++)
            batch.Steps[i].Texture?.Prepare();
        if (onto is not null)
            for (var i = 0; i < batch.Steps.Count; i++)
                batch.Steps[i].Texture?.Await();
        gpu.Upload(batch.Vertices);
        gpu.SetTarget(target, width, height);
        gpu.SetClip(0, 0, width, height);
        gpu.Clear(camera?.Background ?? Tint.Black);
        if (Screen.IsCovered)
            PrepareHidden(batch);
        else if (camera is not null)
            Run(batch, camera.ViewOf(width, height), overlay: false);
        Run(batch, new Affine(2f / Screen.Width, 0, 0, 2f / Screen.Height, -1, -1, 0, 1), overlay: true);
        if (layers.Count > 0 && Time.Frame - layeredAt > FramesToKeepLayers)
            FreeLayers();
        PagesInWaiting.Tidy();
    }

    /// <summary>One picture takes long without a graphics card. The game catches up on three frames at once.</summary>
    void PrepareHidden(Batch batch)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var step in batch.Steps)
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > GameLoop.FixedSeconds * 3)
                return;
            if (!step.IsOverlay && step.Texture is { IsTarget: false } texture)
                gpu.Prepare(texture);
        }
    }

    void Run(Batch batch, in Affine view, bool overlay)
    {
        gpu.SetView(view);
        for (var i = 0; i < batch.Steps.Count; i++)
        {
            var step = batch.Steps[i];
            if (step.IsOverlay != overlay)
                continue;
            switch (step.Kind)
            {
                case DrawStepKind.Quads:
                    if (!SetClip(step.Clip, view))
                        continue;
                    var material = step.Material ?? Material.Default;
                    gpu.Draw(step.Texture!, material, material.Blend, step.First, step.Count);
                    break;
                case DrawStepKind.BeginLayer:
                    gpu.SetTarget(Layer(depth++), width, height);
                    SetClip(step.Clip, view);
                    gpu.Clear(Tint.Clear);
                    break;
                case DrawStepKind.EndLayer:
                    var done = layers[--depth];
                    gpu.SetTarget(depth == 0 ? target : layers[depth - 1], width, height);
                    SetClip(step.Clip, view);
                    gpu.SetView(whole);
                    gpu.Draw(done, Material.Default, step.Blend, layerQuad, 1);
                    gpu.SetView(view);
                    break;
            }
        }
    }

    Texture Layer(int index)
    {
        layeredAt = Time.Frame;
        if (index < layers.Count && (layers[index].Width != width || layers[index].Height != height))
            FreeLayers();
        while (layers.Count <= index)
            layers.Add(gpu.NewTarget(width, height));
        return layers[index];
    }

    void FreeLayers()
    {
        foreach (var layer in layers)
            gpu.Free(layer);
        layers.Clear();
    }

    /// <summary>False when nothing of the box is on the screen.</summary>
    bool SetClip(Box? box, in Affine view)
    {
        if (box is not { } cut)
        {
            gpu.SetClip(0, 0, width, height);
            return true;
        }
        Vector2 a = view.Apply(cut.Min), b = view.Apply(cut.Max), size = new(width, height);
        var min = Vector2.Clamp((Vector2.Min(a, b) + Vector2.One) / 2 * size, Vector2.Zero, size);
        var max = Vector2.Clamp((Vector2.Max(a, b) + Vector2.One) / 2 * size, Vector2.Zero, size);
        int x = (int)MathF.Round(min.X), y = (int)MathF.Round(min.Y), right = (int)MathF.Round(max.X), top = (int)MathF.Round(max.Y);
        gpu.SetClip(x, y, right - x, top - y);
        return right > x && top > y;
    }
}
