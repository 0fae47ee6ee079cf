namespace ZelqModule.Core;

/// <summary>A ring of bars that seems to turn while the player waits.</summary>
public sealed class Spinner : CanvasGraphic
{
    const int Bars = 12;
    const float TurnsPerSecond = 0.9f;
    const float Inner = 0.55f;
    const float Width = 0.16f;

    [CalledPerFrame]
    protected override void Draw(Batch batch)
    {
        var radius = MathF.Min(Rect.Size.X, Rect.Size.Y) / 2;
        var brightest = (float)(Time.Unscaled * TurnsPerSecond % 1 * Bars);
        var world = transform.World;
        var shown = Shown;
        var corners = batch.Add(Texture.White, Material, Bars);
        for (var bar = 0; bar < Bars; bar++)
        {
            var (sin, cos) = MathF.SinCos(bar * MathF.Tau / Bars);
            var outward = new Vector2(sin, cos) * radius;
            var aside = new Vector2(cos, -sin) * (radius * Width / 2);
            var age = (brightest - bar + Bars) % Bars / Bars;
            var colour = Vertex.Pack(shown with { A = shown.A * (1 - 0.85f * age) });
            corners[bar * 4] = Corner(outward * Inner - aside);
            corners[bar * 4 + 1] = Corner(outward - aside);
            corners[bar * 4 + 2] = Corner(outward + aside);
            corners[bar * 4 + 3] = Corner(outward * Inner + aside);

            Vertex Corner(Vector2 point) => new(world.Apply(point), new Vector2(0.5f), colour);
        }
    }
}
