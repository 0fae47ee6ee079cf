/*
 * Keeps the bound dots drifting inside a circle and lends single ones out for flights.
 * SetActiveCount decides how many show, ActivateNextDot lights one more, DispatchDot takes a dot
 * out of the drift, and ReturnDot switches it off for later use. OnUpdate moves only the live
 * dots. All of them share states, whose index i belongs to dots[i]; SetActiveCount fills it up to
 * the length of dots, so it must run again if dots grows.
 */
namespace Orbolo;

/// <summary>
/// The butterfly nest: a small circle in which a dot drifts about for each spark that waits. A dot that flies off to the
/// launcher belongs to whoever sent it until it is given back.
/// </summary>
public class ButterFlyNestParticles : Component
{
    internal float circleRadius = 1;

    /// <summary>The soft band inside the rim.</summary>
    internal float boundaryMargin = 0.1f, boundaryForce = 1.5f;
    internal float maxSpeed = 2;

    /// <summary>How strongly dots wander, and push each other away when they are near.</summary>
    internal float randomForce = 3, repulsionRadius = 0.35f, repulsionForce = 1;
    [Bound] internal List<GameObject> dots = [];

    readonly List<(Vector2 Position, Vector2 Velocity, bool IsDispatched)> states = [];

    protected override void OnCreate() => SetActiveCount(0);

    /// <summary>
    /// A dispatched dot is still active, but the drift must leave its position alone, and it pushes
    /// no other dot away.
    /// </summary>
    [NonTryCatchable]
    bool IsLive(int i) => dots[i] != null && dots[i].ActiveSelf && !states[i].IsDispatched;

    public void SetActiveCount(int count)
    {
        while (states.Count < dots.Count)
            states.Add(default);
        for (var i = 0; i < dots.Count; i++)
        {
            // Also calls back dots that are in flight: without the mark, those below count drift
            // again from the next update.
            states[i] = states[i] with { IsDispatched = false };
            if (dots[i] == null)
                continue;
            // Only dots that were off get a new place, so those already drifting don't jump. With
            // a count of 4, dot 1 starts a quarter turn from dot 0.
            if (i < count && !dots[i].ActiveSelf)
                Place(i, MathF.Tau * i / Math.Max(count, 1));
            dots[i].SetActive(i < count);
        }
    }

    /// <summary>Half way to the rim, in any motion.</summary>
    [NonTryCatchable]
    void Place(int i, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        states[i] = (new Vector2(cos, sin) * circleRadius / 2, RandomInCircle() * maxSpeed / 2, false);
        dots[i].transform.LocalPosition = new(states[i].Position, 0);
    }

    public GameObject? ActivateNextDot()
    {
        var i = dots.FindIndex(static dot => dot != null && !dot.ActiveSelf);
        // A dot that was switched off in flight stays reserved until ReturnDot. After the last
        // index the search starts at Count, which FindIndex answers with -1.
        while (i >= 0 && states[i].IsDispatched)
            i = dots.FindIndex(i + 1, static dot => dot != null && !dot.ActiveSelf);
        if (i < 0)
            return null;
        Place(i, Rng.Range(0, MathF.Tau));
        dots[i].SetActive(true);
        return dots[i];
    }

    public void DispatchDot(GameObject dot) => Mark(dot, isDispatched: true);

    public void ReturnDot(GameObject dot)
    {
        Mark(dot, isDispatched: false);
        dot.Live()?.SetActive(false);
    }

    [NonTryCatchable]
    void Mark(GameObject dot, bool isDispatched)
    {
        // A dot that isn't in the list is ignored.
        if (dots.IndexOf(dot) is >= 0 and var i)
            states[i] = states[i] with { IsDispatched = isDispatched };
    }

    [FailureValue(Neutral.Empty)]
    public List<GameObject> GetUndispatchedActiveDots() => [.. dots.Where((_, i) => IsLive(i))];

    protected override void OnUpdate()
    {
        for (var i = 0; i < dots.Count; i++)
            if (IsLive(i))
                Drift(i, Time.Delta);
    }

    [NonTryCatchable]
    void Drift(int i, float seconds)
    {
        var (position, velocity, _) = states[i];
        var force = RandomInCircle() * randomForce;
        var edge = circleRadius - boundaryMargin;
        // With the default values the edge lies at 0.9. At a distance of 0.95 the pull inwards is
        // 1.5 * (0.05 / 0.1 + 1) = 2.25.
        if (position.Length() is var distance && distance > edge)
            force -= Direction(position) * boundaryForce * ((distance - edge) / boundaryMargin + 1);
        // The push fades with distance: at a fifth of repulsionRadius it has 0.8 of its strength,
        // at the radius none. Dots that lie on each other give no direction and are left out.
        for (var j = 0; j < dots.Count; j++)
            if (j != i && IsLive(j) && position - states[j].Position is var apart && apart.Length() is > 0.001f and var gap
                && gap < repulsionRadius)
                force += Direction(apart) * repulsionForce * (1 - gap / repulsionRadius);

        velocity += force * seconds;
        if (velocity.Length() > maxSpeed)
            velocity = Direction(velocity) * maxSpeed;
        position += velocity * seconds;
        if (position.Length() > circleRadius)
        {
            var outward = Direction(position);
            position = outward * circleRadius;
            // Turns the outward part of the velocity round and halves the whole: (2, 0) at the
            // right end of the rim becomes (-1, 0).
            velocity = (velocity - 2 * Vector2.Dot(velocity, outward) * outward) / 2;
        }
        states[i] = (position, velocity, false);
        dots[i].transform.LocalPosition = new(position, 0);
    }

    [NonTryCatchable]
    static Vector2 RandomInCircle()
    {
        var (sin, cos) = MathF.SinCos(Rng.Range(0, MathF.Tau));
        // The square root spreads the points evenly over the disc; without it they would crowd at
        // the centre.
        return new Vector2(cos, sin) * MathF.Sqrt(Rng.Value);
    }

    /// <summary>
    /// Normalizing a zero vector gives NaN, which would stay in states from then on.
    /// </summary>
    [NonTryCatchable]
    static Vector2 Direction(Vector2 way) => way.Length() < 1e-5f ? Vector2.Zero : Vector2.Normalize(way);
}
