namespace Orbolo.Engine;

/// <summary>Which way a turn takes.</summary>
public enum RotateMode
{
    /// <summary>The shorter way round.</summary>
    Fast,

    /// <summary>By the numbers, so that 720 makes two full turns.</summary>
    FastBeyond360,

    /// <summary>By this much, from where it stands.</summary>
    WorldAxisAdd,

    /// <inheritdoc cref="WorldAxisAdd"/>
    LocalAxisAdd,
}

public enum PathType { Linear, CatmullRom, CubicBezier }

// The target is a game object or any of its components. An absent or destroyed one gives a tween that is already over.
public readonly partial struct Tween
{
    // Place, in the world

    public static Tween Move(EngineObject? target, Vector3 to, float seconds) =>
        Line(target, Channel.Position, new(to, 0), seconds, Axes.XYZ);
    public static Tween Move(EngineObject? target, Vector3 from, Vector3 to, float seconds) => Move(target, to, seconds).From(from);
    public static Tween MoveX(EngineObject? target, float to, float seconds) => Line(target, Channel.Position, new(to), seconds, Axes.X);
    public static Tween MoveY(EngineObject? target, float to, float seconds) => Line(target, Channel.Position, new(to), seconds, Axes.Y);

    // Place in the parent

    public static Tween MoveLocal(EngineObject? target, Vector3 to, float seconds) =>
        Line(target, Channel.LocalPosition, new(to, 0), seconds, Axes.XYZ);
    public static Tween MoveLocal(EngineObject? target, Vector3 from, Vector3 to, float seconds) =>
        MoveLocal(target, to, seconds).From(from);
    public static Tween MoveLocalX(EngineObject? target, float to, float seconds) =>
        Line(target, Channel.LocalPosition, new(to), seconds, Axes.X);
    public static Tween MoveLocalY(EngineObject? target, float to, float seconds) =>
        Line(target, Channel.LocalPosition, new(to), seconds, Axes.Y);

    // Place on a canvas

    public static Tween MoveAnchored(EngineObject? target, Vector2 to, float seconds) =>
        Line(target, Channel.AnchoredPosition, new(to, 0, 0), seconds, Axes.XY);
    public static Tween MoveAnchored(EngineObject? target, Vector2 from, Vector2 to, float seconds) =>
        MoveAnchored(target, to, seconds).From(from);
    public static Tween MoveAnchoredX(EngineObject? target, float to, float seconds) =>
        Line(target, Channel.AnchoredPosition, new(to), seconds, Axes.X);
    public static Tween MoveAnchoredY(EngineObject? target, float to, float seconds) =>
        Line(target, Channel.AnchoredPosition, new(to), seconds, Axes.Y);

    // Size

    public static Tween Scale(EngineObject? target, float to, float seconds) => Line(target, Channel.Scale, new(to), seconds, Axes.XYZ);
    public static Tween Scale(EngineObject? target, float from, float to, float seconds) => Scale(target, to, seconds).From(from);
    public static Tween Scale(EngineObject? target, Vector3 to, float seconds) =>
        Line(target, Channel.Scale, new(to, 0), seconds, Axes.XYZ);
    public static Tween Scale(EngineObject? target, Vector3 from, Vector3 to, float seconds) => Scale(target, to, seconds).From(from);
    public static Tween ScaleX(EngineObject? target, float to, float seconds) => Line(target, Channel.Scale, new(to), seconds, Axes.X);
    public static Tween ScaleY(EngineObject? target, float to, float seconds) => Line(target, Channel.Scale, new(to), seconds, Axes.Y);

    /// <summary>The size of a rectangle, next to its anchors.</summary>
    public static Tween Size(EngineObject? target, Vector2 to, float seconds) =>
        Line(target, Channel.Size, new(to, 0, 0), seconds, Axes.XY);

    // Turning, in degrees, counter-clockwise

    public static Tween Rotate(EngineObject? target, float to, float seconds, RotateMode mode = RotateMode.Fast) =>
        Line(target, Channel.LocalAngles, new(to), seconds, Axes.Z, mode);

    public static Tween Rotate(EngineObject? target, Vector3 to, float seconds, RotateMode mode = RotateMode.Fast) =>
        Line(target, Channel.LocalAngles, new(to, 0), seconds, Axes.XYZ, mode);

    /// <summary>To an angle in the world.</summary>
    public static Tween RotateWorld(EngineObject? target, float to, float seconds, RotateMode mode = RotateMode.Fast) =>
        Line(target, Channel.Angle, new(to), seconds, Axes.Z, mode);

    /// <summary>Turns by this much, however often round.</summary>
    public static Tween Spin(EngineObject? target, float by, float seconds) => Rotate(target, by, seconds, RotateMode.LocalAxisAdd);

    // Looks. The target is a picture or text, or an object that has one; alpha is first looked for on its canvas group.

    public static Tween Color(EngineObject? target, Tint to, float seconds) =>
        Look(target, (Channel.Color, Channel.On<Graphic>(target)), to.AsVector(), seconds);
    public static Tween Color(EngineObject? target, Tint from, Tint to, float seconds) => Color(target, to, seconds).From(from);
    public static Tween Alpha(EngineObject? target, float to, float seconds) => Look(target, Channel.AlphaOf(target), new(to), seconds);
    public static Tween Alpha(EngineObject? target, float from, float to, float seconds) => Alpha(target, to, seconds).From(from);
    /// <summary>The shown part of a filled image.</summary>
    public static Tween Fill(EngineObject? target, float to, float seconds) =>
        Look(target, (Channel.Fill, Channel.On<Image>(target)), new(to), seconds);
    public static Tween Volume(EngineObject? target, float to, float seconds) =>
        Look(target, (Channel.Volume, Channel.On<SoundSource>(target)), new(to), seconds);

    // Shapes

    /// <summary>
    /// Along a smooth line through these points, at even speed, from where the object stands. For
    /// <see cref="PathType.CubicBezier"/> each point is followed by its two handles.
    /// </summary>
    public static Tween Path(EngineObject? target, IReadOnlyList<Vector3> points, float seconds,
        PathType type = PathType.CatmullRom, bool local = false)
    {
        var tween = Line(target, local ? Channel.LocalPosition : Channel.Position, default, seconds, Axes.XYZ);
        if (tween.Running is { } state)
        {
            state.Shape = TweenShape.Path;
            (state.Way ??= new()).Set(points, type);
        }
        return tween;
    }

    /// <summary>In jumps of this height to a place.</summary>
    public static Tween Jump(EngineObject? target, Vector3 to, float height, int jumps, float seconds, bool local = false)
    {
        var tween = Line(target, local ? Channel.LocalPosition : Channel.Position, new(to, 0), seconds, Axes.XYZ);
        if (tween.Running is { } state)
        {
            state.Shape = TweenShape.Jump;
            state.Strength = new(0, height, 0);
            state.Count = Math.Max(jumps, 1);
        }
        return tween;
    }

    /// <inheritdoc cref="Jump"/>
    public static Tween JumpAnchored(EngineObject? target, Vector2 to, float height, int jumps, float seconds)
    {
        var tween = Line(target, Channel.AnchoredPosition, new(to, 0, 0), seconds, Axes.XY);
        if (tween.Running is { } state)
        {
            state.Shape = TweenShape.Jump;
            state.Strength = new(0, height, 0);
            state.Count = Math.Max(jumps, 1);
        }
        return tween;
    }

    /// <summary>
    /// Pushed this way, then swinging back to where it stood. <paramref name="vibrato"/> is the swings in a second; with an
    /// elasticity of 0 it never swings to the other side.
    /// </summary>
    public static Tween PunchPosition(EngineObject? target, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(target, Channel.LocalPosition, TweenShape.Punch, punch, seconds, vibrato, elasticity);

    /// <inheritdoc cref="PunchPosition"/>
    public static Tween PunchScale(EngineObject? target, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(target, Channel.Scale, TweenShape.Punch, punch, seconds, vibrato, elasticity);

    /// <inheritdoc cref="PunchPosition"/>
    public static Tween PunchScale(EngineObject? target, float punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        PunchScale(target, new Vector3(punch), seconds, vibrato, elasticity);

    /// <inheritdoc cref="PunchPosition"/>
    public static Tween PunchRotation(EngineObject? target, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(target, Channel.LocalAngles, TweenShape.Punch, punch, seconds, vibrato, elasticity);

    /// <summary>Shakes around its place. <paramref name="randomness"/> is by how many degrees each move may miss the way back.</summary>
    public static Tween ShakePosition(EngineObject? target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90,
        bool fadeOut = true) =>
        Swing(target, Channel.LocalPosition, fadeOut ? TweenShape.Shake : TweenShape.EvenShake, strength, seconds, vibrato, randomness);

    /// <inheritdoc cref="ShakePosition(EngineObject?, float, Vector3, int, float, bool)"/>
    public static Tween ShakePosition(EngineObject? target, float seconds, float strength, int vibrato = 10, float randomness = 90,
        bool fadeOut = true) =>
        ShakePosition(target, seconds, new Vector3(strength, strength, 0), vibrato, randomness, fadeOut);

    /// <inheritdoc cref="ShakePosition(EngineObject?, float, Vector3, int, float, bool)"/>
    public static Tween ShakeScale(EngineObject? target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90,
        bool fadeOut = true) =>
        Swing(target, Channel.Scale, fadeOut ? TweenShape.Shake : TweenShape.EvenShake, strength, seconds, vibrato, randomness);

    /// <inheritdoc cref="ShakePosition(EngineObject?, float, Vector3, int, float, bool)"/>
    public static Tween ShakeRotation(EngineObject? target, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90,
        bool fadeOut = true) =>
        Swing(target, Channel.LocalAngles, fadeOut ? TweenShape.Shake : TweenShape.EvenShake, strength, seconds, vibrato, randomness);

    // Free values. A function of a component ends with it; link one that holds on to more with LinkTo.

    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        Free(Setters.Float, set, new(from), new(to), seconds);
    public static Tween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        Free(Setters.Vector2, set, new(from, 0, 0), new(to, 0, 0), seconds);
    public static Tween Value(Vector3 from, Vector3 to, float seconds, Action<Vector3> set) =>
        Free(Setters.Vector3, set, new(from, 0), new(to, 0), seconds);
    public static Tween Value(Tint from, Tint to, float seconds, Action<Tint> set) =>
        Free(Setters.Tint, set, from.AsVector(), to.AsVector(), seconds);

    /// <summary>Reads the start value when it begins.</summary>
    public static Tween Value(Func<float> get, float to, float seconds, Action<float> set) =>
        Free(Setters.Float, new Access<float>(get, set), null, new(to), seconds);

    /// <summary>Whole numbers, for counters.</summary>
    public static Tween Count(int from, int to, float seconds, Action<int> set) => Free(Setters.Int, set, new(from), new(to), seconds);

    /// <summary>Calls after some seconds.</summary>
    public static Tween Call(float seconds, Action call) => TweenRunner.Start(TweenShape.Call, seconds).OnComplete(call);

    static Tween Line(EngineObject? target, Channel channel, Vector4 to, float seconds, Axes axes,
        RotateMode mode = RotateMode.FastBeyond360)
    {
        if (target is null || target.IsDestroyed)
            return default;
        var transform = target is GameObject node ? node.transform : ((Component)target).transform;
        if (ReferenceEquals(channel, Channel.AnchoredPosition) && transform is not RectTransform)
            channel = Channel.LocalPosition;
        return Of(target, transform, channel, to, seconds, axes, mode);
    }

    static Tween Look(EngineObject? target, (Channel Channel, Component? Subject) what, Vector4 to, float seconds) =>
        what.Subject is null ? default : Of(target!, what.Subject, what.Channel, to, seconds, Axes.All);

    static Tween Of(EngineObject target, EngineObject subject, Channel channel,
        Vector4 to, float seconds, Axes axes, RotateMode mode = RotateMode.FastBeyond360)
    {
        var tween = TweenRunner.Start(TweenShape.Line, seconds);
        var state = tween.state!;
        state.Target = target;
        state.Subject = subject;
        state.Channel = channel;
        state.To = to;
        state.Axes = axes;
        state.RotateMode = mode;
        state.IsRelative = mode is RotateMode.LocalAxisAdd or RotateMode.WorldAxisAdd;
        return tween;
    }

    static Tween Swing(EngineObject? target, Channel channel, TweenShape shape, Vector3 strength, float seconds,
        int vibrato, float looseness)
    {
        var tween = Line(target, channel, default, seconds, Axes.XYZ);
        if (tween.Running is not { } state)
            return tween;
        state.Shape = shape;
        state.Strength = strength;
        state.Looseness = looseness;
        state.Ease = Engine.Ease.Linear;
        state.Count = Math.Max((int)(vibrato * seconds), 2);
        state.Seed = TweenRunner.NextSeed();
        return tween;
    }

    static Tween Free(Channel channel, object subject, Vector4? from, Vector4 to, float seconds)
    {
        var tween = TweenRunner.Start(TweenShape.Line, seconds);
        var state = tween.state!;
        state.Subject = subject;
        state.Channel = channel;
        state.To = to;
        state.Axes = Axes.All;
        if (from is { } start)
        {
            state.Start = start;
            state.HasStart = true;
        }
        return tween;
    }
}
