namespace Orbolo.Engine;

/// <summary>The keys of one value of one part.</summary>
sealed record ClipTrack(string Part, ClipTarget Target, Axes Axes, ClipKey[] Keys, bool IsStepped)
{
    internal Vector4 At(float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0)
            return Keys[0].Value;
        ref readonly var from = ref Keys[next - 1];
        if (next == Keys.Length || IsStepped)
            return from.Value;
        ref readonly var to = ref Keys[next];
        return from.Value + (to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time));
    }
}

/// <summary>A kind of value that clips can move, and how it is found on a part.</summary>
sealed class ClipTarget(Func<Transform, (Channel Channel, object? Subject)> find)
{
    internal (Channel Channel, object? Subject) On(Transform part) => find(part);

    internal static readonly ClipTarget
        Place = new(static part => (part is RectTransform ? Channel.AnchoredPosition : Channel.LocalPosition, part)),
        Scale = new(static part => (Channel.Scale, part)),
        Angles = new(static part => (Channel.LocalAngles, part)),
        Size = new(static part => (Channel.Size, part as RectTransform)),
        Active = new(static part => (Channel.Active, part)),
        Color = new(static part => (Channel.Color, part.Get<Graphic>())),
        Alpha = new(static part => Channel.AlphaOf(part)),
        Fill = new(static part => (Channel.Fill, part.Get<Image>()));

    internal static ClipTarget Value<T>(Func<T, float> get, Action<T, float> set) where T : Component
    {
        var channel = new Channel.Of<T>(c => new(get(c)), (c, v) => set(c, v.X));
        return new(part => (channel, part.Get<T>()));
    }

    /// <summary>The value is a place in the list of names; a picture that was there before stands at the end of it.</summary>
    internal static ClipTarget Sprite(string[] names) =>
        new(part => part.Get<Graphic>() is { } graphic ? (new PictureChannel(names), graphic) : (Channel.Color, null));
}

/// <summary>
/// Shows pictures by their number in a list. Number -1 is what the
/// graphic showed at first, so each graphic has a channel of its own.
/// </summary>
sealed class PictureChannel(string[] names) : Channel
{
    readonly Sprite?[] pictures = new Sprite?[names.Length];
    Sprite? first;

    internal override Vector4 Read(object subject)
    {
        first = SpriteOf(subject);
        return new(-1);
    }

    internal override void Write(object subject, Vector4 value)
    {
        var index = (int)value.X;
        var sprite = index < 0 ? first : pictures[index] ??= Sprites.Get(names[index]);
        if (subject is SpriteView view)
            view.Sprite = sprite;
        else if (subject is Image image)
            image.Sprite = sprite;
    }

    static Sprite? SpriteOf(object subject) => subject is Image image ? image.Sprite : (subject as SpriteView)?.Sprite;
}
