namespace Orbolo;

/// <summary>The ways of freed butterflies, as points in the world.</summary>
[NonTryCatchable]
static class ButterflyPaths
{
    /// <summary>A loose loop to somewhere over the launcher. Also answers that place, and the last turn before it.</summary>
    public static (Vector3[] Way, Vector3 Gather, Vector3 LastTurn) ToGather(Vector3 from, Vector3 above)
    {
        var gather = above + new Vector3(Rng.Range(-1.5f, 1.5f), Rng.Range(-0.5f, 0.8f), 0);
        float a = Rng.Range(0.5f, 1.2f), b = Rng.Range(1f, 2f), c = Rng.Range(1.5f, 2.5f);
        float d = Rng.Range(1.5f, 2.5f), e = Rng.Range(0.8f, 1.5f), f = Rng.Range(-0.2f, 0.3f);
        var side = gather.X > from.X ? 1 : -1;
        var lastTurn = new Vector3(gather.X + side * e, gather.Y + f, from.Z);
        Vector3[] way = [new(from.X + side * a, from.Y + b, from.Z), new(gather.X + side * c, gather.Y + d, from.Z), lastTurn, gather];
        return (way, gather, lastTurn);
    }

    /// <summary>A bow that goes on the way the butterfly came. Also answers that direction.</summary>
    public static (Vector3[] Way, Vector3 Incoming) ToPanel(Vector3 gather, Vector3 lastTurn, Vector3 panel)
    {
        var incoming = gather - lastTurn;
        incoming = incoming.Length() > 1e-5f ? Vector3.Normalize(incoming) : Vector3.Zero;
        var bulge = Math.Clamp(Vector3.Distance(gather, panel) * 0.15f * 1.46f, 0.6f, 2.19f) * (incoming.X < 0 ? -1 : 1);
        var height = panel.Y - gather.Y;
        Vector3[] way =
        [
            gather + new Vector3(0.35f * bulge, 0.005f * height, 0),
            gather + new Vector3(bulge, 0.04f * height, 0),
            gather + new Vector3(1.6f * bulge, 0.16f * height, 0),
            gather + new Vector3(1.85f * bulge, 0.4f * height, 0),
            panel,
        ];
        return (way, incoming);
    }
}
