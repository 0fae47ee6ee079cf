/*
 * Wraps another IGpu and sums the ThreadClock seconds spent inside six of its calls: Upload, Draw,
 * SetTarget, Clear, Read and Prepare. Each opens a Watch first, which adds its span to Time when
 * the method is left. The remaining members pass straight through, so their cost is missing from
 * the sum.
 */
namespace Orbolo.Bench;

/// <summary>Passes everything on, and tells how many seconds the graphics driver took.</summary>
sealed class TimedGpu(IGpu card) : IGpu
{
    /// <summary>
    /// Only grows here; the figure for one stretch is the difference between two readings.
    /// </summary>
    internal double Time;

    public bool IsSoftware => card.IsSoftware;

    public void Upload(ReadOnlySpan<Vertex> vertices)
    {
        using var _ = new Watch(this);
        card.Upload(vertices);
    }

    public void Draw(Texture texture, Material material, Blend blend, int firstQuad, int quads)
    {
        using var _ = new Watch(this);
        card.Draw(texture, material, blend, firstQuad, quads);
    }

    public void SetTarget(Texture? target, int width, int height)
    {
        using var _ = new Watch(this);
        card.SetTarget(target, width, height);
    }

    public void Clear(Tint colour)
    {
        using var _ = new Watch(this);
        card.Clear(colour);
    }

    public void Read(int width, int height, Span<uint> pixels)
    {
        using var _ = new Watch(this);
        card.Read(width, height, pixels);
    }

    public void Prepare(Texture texture)
    {
        using var _ = new Watch(this);
        card.Prepare(texture);
    }

    public Texture NewTarget(int width, int height) => card.NewTarget(width, height);

    public void SetView(in Affine view) => card.SetView(view);

    public void SetClip(int x, int y, int width, int height) => card.SetClip(x, y, width, height);

    public void Free(Texture texture) => card.Free(texture);

    public void FreePages(int idleFrames) => card.FreePages(idleFrames);

    public void Dispose() => card.Dispose();

    /// <summary>
    /// Takes the clock when made and adds the difference when disposed, also if the card throws:
    /// from 2.000 to 2.003 adds 0.003. As a ref struct it leaves no garbage to disturb the
    /// measurement.
    /// </summary>
    readonly ref struct Watch(TimedGpu gpu)
    {
        readonly double start = ThreadClock.Seconds;

        public void Dispose() => gpu.Time += ThreadClock.Seconds - start;
    }
}
