namespace Orbolo.Engine;

/// <summary>What masks need: textures to draw into, one above the other. Each is only as large as the masks were of late.</summary>
sealed class Layers(IGpu gpu)
{
    const int FramesToRemember = 5 * 60, Step = 64;

    readonly List<Texture> textures = [];
    readonly Stack<Layer> open = [];
    Layer whole;
    (int Width, int Height) largest;
    long rememberedSince;

    internal Layer Top => open.Peek();

    internal void Begin(Texture? target, int width, int height)
    {
        open.Clear();
        open.Push(whole = new(target, 0, 0, width, height));
    }

    /// <summary>What <paramref name="view"/> shows in the whole picture, as it lies on the top layer.</summary>
    internal Affine ViewOf(in Affine view) => Top.PlaceOf(whole).Around(new(.5f, 0, 0, .5f, .5f, .5f, 0, 1)).Around(view);

    /// <summary>What follows is drawn into a layer over these pixels.</summary>
    internal void Open((int X, int Y, int Width, int Height) pixels)
    {
        largest = (Math.Max(largest.Width, pixels.Width), Math.Max(largest.Height, pixels.Height));
        var texture = TextureFor(open.Count - 1, pixels.Width, pixels.Height);
        Enter(new(texture, pixels.X, pixels.Y, texture.Width, texture.Height));
    }

    /// <summary>Goes back to the layer below.</summary>
    internal Layer Close()
    {
        var done = open.Pop();
        Enter(open.Pop());
        return done;
    }

    void Enter(Layer layer)
    {
        open.Push(layer);
        gpu.SetTarget(layer.Texture, layer.Width, layer.Height);
    }

    Texture TextureFor(int depth, int width, int height)
    {
        if (depth == textures.Count)
            textures.Add(gpu.NewTarget(RoundUp(width), RoundUp(height)));
        var texture = textures[depth];
        if (texture.Width >= width && texture.Height >= height)
            return texture;
        gpu.Free(texture);
        return textures[depth] = gpu.NewTarget(Math.Max(texture.Width, RoundUp(width)), Math.Max(texture.Height, RoundUp(height)));
    }

    static int RoundUp(int size) => Math.Max(1, (size + Step - 1) / Step) * Step;

    /// <summary>Part of each drawn frame: gives back what was needed for a large mask that is gone.</summary>
    internal void Tidy()
    {
        if (Time.Frame - rememberedSince < FramesToRemember)
            return;
        var tooLarge = textures.FindAll(texture => texture.Width > RoundUp(largest.Width) || texture.Height > RoundUp(largest.Height));
        foreach (var texture in tooLarge)
        {
            gpu.Free(texture);
            textures.Remove(texture);
        }
        (largest, rememberedSince) = (default, Time.Frame);
    }
}
