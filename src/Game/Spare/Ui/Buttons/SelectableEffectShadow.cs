/*
 * Draws shadows by doubling a graphic's vertices, and shortens them while a button is held.
 * Pointer events set hovered and pressed, then start a coroutine for each shadow: CoDown shrinks
 * its distance and CoUp restores it. Each loops only while IsHeld suits it, so a change of state
 * ends the opposite one. OnEnable must have filled baseDistances before they read it.
 */
namespace ZelqModule.Utility;

/// <summary>Draws a picture or text once more behind itself, at a distance.</summary>
public class ShadowEffect : VertexEffect
{
    [Bound] internal Tint colour = Tint.Black with { A = .5f };
    [Bound] internal Vector2 distance = new(1, -1);

    public Vector2 Distance { get => distance; set => distance = value; }

    protected override void Change(CanvasGraphic graphic, List<Vertex> corners)
    {
        // Taken before the loop, because the loop adds to the list.
        var count = corners.Count;
        for (var i = 0; i < count; i++)
        {
            var corner = corners[i];
            // The untouched corner goes to the end and the shadow takes its old place, so the
            // shadow is drawn first and lies behind.
            corners.Add(corner);
            // The shadow fades with its graphic: a colour alpha of .5 and a corner alpha of 128
            // give about .25.
            corners[i] = corner with
            {
                Position = corner.Position + distance,
                Colour = Vertex.Pack(colour with { A = colour.A * (corner.Colour >> 24) / 255f }),
            };
        }
    }
}

/// <summary>
/// Presses a button into the page: the shadows of its pictures shrink while it is held, and grow again when it is let go.
/// </summary>
public class SelectableEffectShadow : Component, IPointerEnter, IPointerDown, IPointerUp, IPointerExit
{
    [Bound] internal float fadeDuration = .1f;

    [NotCopied] bool hovered, pressed;
    /// <summary>
    /// The shadows that have a coroutine running in each direction, so that repeated events don't
    /// start a second one.
    /// </summary>
    [NotCopied] readonly HashSet<ShadowEffect> upTweens = [], downTweens = [];
    [NotCopied] readonly Dictionary<ShadowEffect, Vector2> baseDistances = [];
    [NotCopied] List<ShadowEffect>? shadows;

    Selectable? SelectableTarget => Get<Selectable>();

    /// <summary>
    /// Searched once and kept, even when the result is empty.
    /// </summary>
    List<ShadowEffect> Shadows => shadows ??= SelectableTarget.Live()?.TargetGraphic.Live()?.AllInChildren<ShadowEffect>() ?? [];

    /// <summary>
    /// Sliding off the button lets it go, and sliding back while still pressed holds it again.
    /// </summary>
    bool IsHeld => pressed && hovered;

    protected override void OnEnable()
    {
        // A coroutine cut off midway leaves its shadow in the set, which would block that
        // direction from then on.
        upTweens.Clear();
        downTweens.Clear();
        ResetDistance();
    }

    /// <summary>A shadow that is met for the first time stands at its full distance.</summary>
    void ResetDistance()
    {
        foreach (var shadow in Shadows)
            if (!baseDistances.TryAdd(shadow, shadow.Distance))
                shadow.Distance = baseDistances[shadow];
    }

    public void OnPointerEnter(PointerEvent e)
    {
        hovered = true;
        // Entering without a press is harmless: IsHeld is false, so CoDown ends without changing
        // the distance.
        StartAll(CoDown);
    }

    public void OnPointerDown(PointerEvent e)
    {
        pressed = true;
        StartAll(CoDown);
    }

    public void OnPointerUp(PointerEvent e)
    {
        pressed = false;
        StartAll(CoUp);
    }

    public void OnPointerExit(PointerEvent e)
    {
        hovered = false;
        StartAll(CoUp);
    }

    void StartAll(Func<ShadowEffect, IEnumerator> routine)
    {
        foreach (var shadow in Shadows)
            StartRoutine(routine(shadow));
    }

    public IEnumerator CoDown(ShadowEffect shadow)
    {
        if (!downTweens.Add(shadow))
            yield break;
        var full = baseDistances[shadow];
        // The time shrinks with the distance left: at half the full distance it is .05 of the
        // default .1.
        var duration = shadow.Distance.Length() / full.Length() * fadeDuration;
        for (var elapsed = 0f; IsHeld && (shadow.Distance.X > 0 || shadow.Distance.Y > 0);)
        {
            elapsed += Time.Delta;
            shadow.Distance = full * (1 - Part(elapsed, duration));
            yield return null;
        }
        downTweens.Remove(shadow);
    }

    public IEnumerator CoUp(ShadowEffect shadow)
    {
        if (!upTweens.Add(shadow))
            yield break;
        var full = baseDistances[shadow];
        // Measured by what is missing: a shadow at a quarter of its distance gets three quarters
        // of fadeDuration.
        var duration = (full.Length() - shadow.Distance.Length()) / full.Length() * fadeDuration;
        for (var elapsed = 0f; !IsHeld && (shadow.Distance.X < full.X || shadow.Distance.Y < full.Y);)
        {
            elapsed += Time.Delta;
            shadow.Distance = full * Part(elapsed, duration);
            yield return null;
        }
        upTweens.Remove(shadow);
    }

    /// <summary>
    /// A duration of zero counts as finished, which also avoids dividing by it. The clamp makes a
    /// late frame land exactly on the end value.
    /// </summary>
    static float Part(float elapsed, float duration) => duration <= 0 ? 1 : Math.Clamp(elapsed / duration, 0, 1);
}
