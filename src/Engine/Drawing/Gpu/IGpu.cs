namespace Orbolo.Engine;

/// <summary>What drawing needs from a graphics card. Textures and shaders are sent to it when they are first used.</summary>
interface IGpu : IDisposable
{
    /// <summary>There is no card: the game's own memory holds all textures.</summary>
    bool IsSoftware { get; }

    /// <summary>Takes the vertices of all draws to come. Four of them make a quad.</summary>
    void Upload(ReadOnlySpan<Vertex> vertices);

    /// <summary>Draws into a texture made by <see cref="NewTarget"/>, or into the window when it is null.</summary>
    void SetTarget(Texture? target, int width, int height);

    Texture NewTarget(int width, int height);

    /// <summary>From the positions of vertices to a square that goes from -1 to 1 in both directions.</summary>
    void SetView(in Affine view);

    /// <summary>
    /// Limits all that follows, clearing too, to these pixels, counted
    /// from the lower left corner. Counts for the current target only.
    /// </summary>
    void SetClip(int x, int y, int width, int height);

    void Clear(Tint colour);

    void Draw(Texture texture, Material material, Blend blend, int firstQuad, int quads);

    /// <summary>Sends a texture before it is drawn, if its pixels have been read and aren't there yet.</summary>
    void Prepare(Texture texture);

    /// <summary>The current target's pixels as premultiplied colours, from the top row down.</summary>
    void Read(int width, int height, Span<uint> pixels);

    void Free(Texture texture);

    /// <summary>Gives back what can be read again and hasn't been drawn in so many frames.</summary>
    void FreePages(int idleFrames = 0);
}
