namespace Orbolo;

/// <summary>
/// Sparks along the four edges of a box, as dense on a large one as on a small one. They are made for a box of 100 x 100.
/// </summary>
public class BoxCheckEffectParticleScaler : Component
{
    const float MadeFor = 100;

    [Bound(Optional = true)] internal Particles? topParticleSystem, bottomParticleSystem, leftParticleSystem, rightParticleSystem;
    [Bound] internal bool matchParentSize;

    /// <summary>No size at first, not even an empty one.</summary>
    [NotCopied] Vector2 previousSize = new(float.NaN);

    /// <summary>Half the length of an edge, and how many sparks come at once, as they were made.</summary>
    [NotCopied] (float Radius, float Count) baseTopBottom, baseLeftRight;

    RectTransform Rect => (RectTransform)transform;

    protected override void OnCreate()
    {
        topParticleSystem = Find(topParticleSystem, "top");
        bottomParticleSystem = Find(bottomParticleSystem, "bottom");
        leftParticleSystem = Find(leftParticleSystem, "left");
        rightParticleSystem = Find(rightParticleSystem, "right");
        baseTopBottom = Read(topParticleSystem, bottomParticleSystem);
        baseLeftRight = Read(leftParticleSystem, rightParticleSystem);
        Fit();
    }

    Particles? Find(Particles? known, string name) => known.Live() ?? transform.FindChild(name).Live()?.Get<Particles>();

    static (float Radius, float Count) Read(Particles? first, Particles? second)
    {
        var radius = 0f;
        var count = 0f;
        foreach (var side in (Particles?[])[first, second])
            if (side != null)
            {
                radius = radius == 0 ? side.Shape.Radius : radius;
                count = count == 0 && side.Bursts.Count > 0
                    ? side.Bursts[0].Count
                    : count;
            }
        return (radius, count);
    }

    /// <summary>Who shows it sets its size in the same frame, and the edges send their sparks at the end of that.</summary>
    [CalledPerFrame]
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        if (matchParentSize && transform.Parent is RectTransform { IsDestroyed: false } above)
            Rect.SetSize(above.Size);
        if (Vector2.DistanceSquared(Rect.Size, previousSize) < 1e-10f)
            return;
        previousSize = Rect.Size;
        var scale = previousSize / MadeFor;
        Fit(topParticleSystem, baseTopBottom, scale.X);
        Fit(bottomParticleSystem, baseTopBottom, scale.X);
        Fit(leftParticleSystem, baseLeftRight, scale.Y);
        Fit(rightParticleSystem, baseLeftRight, scale.Y);
    }

    static void Fit(Particles? side, (float Radius, float Count) made, float scale)
    {
        if (side == null)
            return;
        side.Shape = side.Shape with { Radius = made.Radius * scale };
        for (var i = 0; i < side.Bursts.Count; i++)
            side.Bursts[i] = side.Bursts[i] with { Count = made.Count * scale };
    }
}
