namespace Orbolo.Engine;

/// <summary>A value of an object that motion can read and write, such as the scale of a transform. Unused parts are zero.</summary>
abstract class Channel
{
    internal abstract Vector4 Read(object subject);

    internal abstract void Write(object subject, Vector4 value);

    /// <summary>False once nothing is left to be moved.</summary>
    internal virtual bool IsAlive(object subject) => subject is not EngineObject { IsDestroyed: true };

    /// <summary>The value of one kind of object.</summary>
    internal sealed class Of<T>(Func<T, Vector4> read, Action<T, Vector4> write) : Channel where T : class
    {
        internal override Vector4 Read(object subject) => read((T)subject);

        internal override void Write(object subject, Vector4 value) => write((T)subject, value);
    }

    static Vector3 Three(Vector4 v) => new(v.X, v.Y, v.Z);

    internal static readonly Channel
        Position = new Of<Transform>(static t => new(t.Position, 0), static (t, v) => t.Position = Three(v)),
        LocalPosition = new Of<Transform>(static t => new(t.LocalPosition, 0), static (t, v) => t.LocalPosition = Three(v)),
        AnchoredPosition = new Of<RectTransform>(static t => new(t.AnchoredPosition, 0, 0),
            static (t, v) => t.AnchoredPosition = new(v.X, v.Y)),
        Size = new Of<RectTransform>(static t => new(t.SizeDelta, 0, 0), static (t, v) => t.SizeDelta = new(v.X, v.Y)),
        Scale = new Of<Transform>(static t => new(t.LocalScale, 0), static (t, v) => t.LocalScale = Three(v)),
        LocalAngles = new Of<Transform>(static t => new(t.LocalAngles, 0), static (t, v) => t.LocalAngles = Three(v)),
        Angle = new Of<Transform>(static t => new(0, 0, t.Angle, 0), static (t, v) => t.Angle = v.Z),
        Active = new Of<Transform>(static t => new(t.gameObject.ActiveSelf ? 1 : 0), static (t, v) => t.gameObject.SetActive(v.X >= .5f)),
        Color = new Of<Graphic>(static g => g.Color.AsVector(), static (g, v) => g.Color = v),
        Alpha = new Of<Graphic>(static g => new(g.Color.A), static (g, v) => g.Color = g.Color with { A = v.X }),
        GroupAlpha = new Of<CanvasGroup>(static g => new(g.Alpha), static (g, v) => g.Alpha = v.X),
        Fill = new Of<Image>(static i => new(i.FillAmount), static (i, v) => i.FillAmount = v.X),
        Volume = new Of<SoundSource>(static s => new(s.Volume), static (s, v) => s.Volume = v.X);

    /// <summary>Writes only some parts of the value and leaves the others as they are.</summary>
    internal void Write(object subject, Vector4 value, Axes axes)
    {
        if (axes is Axes.X or Axes.Y or Axes.Z)
        {
            var whole = Read(subject);
            var axis = axes switch { Axes.X => 0, Axes.Y => 1, _ => 2 };
            whole[axis] = value[axis];
            value = whole;
        }
        else if (axes is Axes.XY)
        {
            var whole = Read(subject);
            value = whole with { X = value.X, Y = value.Y };
        }
        Write(subject, value);
    }

    /// <summary>What fades an object: its canvas group or, without one, its picture or text.</summary>
    internal static (Channel Channel, Component? Subject) AlphaOf(EngineObject? target) =>
        target is not Graphic && On<CanvasGroup>(target) is { } group ? (GroupAlpha, group) : (Alpha, On<Graphic>(target));

    /// <summary>The component of this kind that is meant by an object or by any component on it.</summary>
    internal static T? On<T>(EngineObject? target) where T : Component => target switch
    {
        null or { IsDestroyed: true } => null,
        T itself => itself,
        GameObject node => node.Get<T>(),
        _ => ((Component)target).Get<T>(),
    };
}

/// <summary>Hands the value to a function of the caller's.</summary>
sealed class Setter<T>(Func<T, Vector4> pack, Func<Vector4, T> unpack) : Channel
{
    internal override Vector4 Read(object subject) => subject is Access<T> access ? pack(access.Get()) : default;

    internal override void Write(object subject, Vector4 value)
    {
        if (subject is Access<T> access)
            access.Set(unpack(value));
        else
            ((Action<T>)subject)(unpack(value));
    }

    /// <summary>A function that belongs to a component ends with it.</summary>
    internal override bool IsAlive(object subject) =>
        (subject is Access<T> access ? access.Set : (Delegate)subject).Target is not EngineObject { IsDestroyed: true };
}

sealed record Access<T>(Func<T> Get, Action<T> Set);

static class Setters
{
    internal static readonly Setter<float> Float = new(static v => new(v, 0, 0, 0), static v => v.X);
    internal static readonly Setter<int> Int = new(static v => new(v, 0, 0, 0), static v => (int)MathF.Round(v.X));
    internal static readonly Setter<Vector2> Vector2 = new(static v => new(v, 0, 0), static v => new(v.X, v.Y));
    internal static readonly Setter<Vector3> Vector3 = new(static v => new(v, 0), static v => new(v.X, v.Y, v.Z));
    internal static readonly Setter<Tint> Tint = new(static v => v.AsVector(), static v => v);
}
