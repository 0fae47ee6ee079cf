namespace Orbolo.Engine;

/// <summary>
/// A written motion of an object and its parts. Every line names the keys of one value; lines count for the part named
/// before them, and for the animator's own object at first:
/// <code>
/// static readonly Clip open = new Clip(0.6f)
///     .Scale((0, 0.8f), (0.2f, 1.1f), (0.3f, 1))
///     .Part("lid").Angle((0.1f, 0), (0.4f, 70, Ease.OutBack))
///     .Part("rays").Active((0, false), (0.3f, true)).Alpha((0.3f, 0), (0.5f, 1))
///     .Sound(0.1f, "clear_gift")
///     .Call(0.6f, nameof(ChestHandler.OnCompleteAnim));
/// </code>
/// A clip knows no object, so many animators can share one.
/// </summary>
public sealed class Clip(float seconds = 0, bool loops = false)
{
    readonly List<ClipTrack> tracks = [];
    readonly List<ClipEvent> events = [];
    string part = "";

    /// <summary>The name of the state that first used it.</summary>
    public string Name { get; set; } = "";

    public float Length => seconds;

    public bool Loops => loops;

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipEvent> Events => events;

    internal IReadOnlyList<ClipTrack> Tracks => tracks;

    public static Clip Loop(float seconds) => new(seconds, loops: true);

    /// <summary>The lines that follow count for the child at this path, or of this name anywhere below.</summary>
    public Clip Part(string path)
    {
        part = path;
        return this;
    }

    // Placement. On a canvas places are anchored positions, elsewhere local ones.

    public Clip Move(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Place, Axes.XY, keys);
    public Clip MoveX(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Place, Axes.X, keys);
    public Clip MoveY(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Place, Axes.Y, keys);
    public Clip Scale(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Scale, Axes.XYZ, keys);
    public Clip ScaleX(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Scale, Axes.X, keys);
    public Clip ScaleY(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Scale, Axes.Y, keys);
    public Clip Angle(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Angles, Axes.Z, keys);

    /// <summary>About all three axes, for turning cards.</summary>
    public Clip Angles(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Angles, Axes.XYZ, keys);
    public Clip Size(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Size, Axes.XY, keys);

    // Looks

    public Clip Color(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Color, Axes.All, keys);

    /// <summary>Of the part's canvas group or, without one, of its picture or text.</summary>
    public Clip Alpha(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Alpha, Axes.All, keys);

    public Clip Fill(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Fill, Axes.All, keys);

    public Clip Active(params ReadOnlySpan<ClipKey> keys) => Add(ClipTarget.Active, Axes.All, keys, isStepped: true);

    /// <summary>Pictures by name.</summary>
    public Clip Sprite(params ReadOnlySpan<(float Time, string Name)> pictures)
    {
        var keys = new ClipKey[pictures.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new(pictures[i].Time, new(i));
        var names = new string[pictures.Length];
        for (var i = 0; i < names.Length; i++)
            names[i] = pictures[i].Name;
        tracks.Add(new(part, ClipTarget.Sprite(names), Axes.All, keys, IsStepped: true));
        return this;
    }

    /// <summary>
    /// Any value of a component: <c>.Set&lt;Shine&gt;(static s =&gt; s.Width, static (s, v) =&gt; s.Width = v, (0, 0), (1, 2))</c>.
    /// </summary>
    public Clip Set<T>(Func<T, float> get, Action<T, float> set, params ReadOnlySpan<ClipKey> keys) where T : Component =>
        Add(ClipTarget.Value(get, set), Axes.All, keys);

    Clip Add(ClipTarget target, Axes axes, ReadOnlySpan<ClipKey> keys, bool isStepped = false)
    {
        if (keys.Length == 0)
            throw new ArgumentException("A line of a clip needs a key at least.");
        for (var i = 1; i < keys.Length; i++)
            if (keys[i].Time < keys[i - 1].Time)
                throw new ArgumentException($"The key at {keys[i].Time} s stands behind a later one.");
        tracks.Add(new(part, target, axes, keys.ToArray(), isStepped));
        return this;
    }

    // Events

    /// <summary>
    /// Calls an operation by its name, with or without an argument, on every component of the animator's object that has it.
    /// </summary>
    public Clip Call(float time, string method, object? argument = null)
    {
        var index = events.Count;
        while (index > 0 && events[index - 1].Time > time)
            index--;
        events.Insert(index, new(time, method, argument));
        return this;
    }

    /// <summary>Calls "PlaySound" with the sound's name.</summary>
    public Clip Sound(float time, string name) => Call(time, "PlaySound", name);
}
