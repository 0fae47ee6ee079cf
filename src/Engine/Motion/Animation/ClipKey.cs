namespace Orbolo.Engine;

/// <summary>
/// A value at a time of a clip, written as <c>(0.3f, 1.2f)</c>, or as <c>(0.3f, 1.2f, Ease.OutBack)</c> to say how the
/// value comes there from the key before. One number counts for all parts of a value.
/// </summary>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease = Ease.InOutSine)
{
    public static implicit operator ClipKey((float Time, float Value) key) => new(key.Time, new(key.Value));
    public static implicit operator ClipKey((float Time, float Value, Ease Ease) key) => new(key.Time, new(key.Value), key.Ease);
    public static implicit operator ClipKey((float Time, Vector2 Value) key) => new(key.Time, new(key.Value, 1, 0));
    public static implicit operator ClipKey((float Time, Vector2 Value, Ease Ease) key) => new(key.Time, new(key.Value, 1, 0), key.Ease);
    public static implicit operator ClipKey((float Time, Vector3 Value) key) => new(key.Time, new(key.Value, 0));
    public static implicit operator ClipKey((float Time, Vector3 Value, Ease Ease) key) => new(key.Time, new(key.Value, 0), key.Ease);
    public static implicit operator ClipKey((float Time, Tint Value) key) => new(key.Time, key.Value.AsVector());
    public static implicit operator ClipKey((float Time, Tint Value, Ease Ease) key) => new(key.Time, key.Value.AsVector(), key.Ease);
    public static implicit operator ClipKey((float Time, bool Value) key) => new(key.Time, new(key.Value ? 1 : 0));
}

/// <summary>A call that a clip makes: the operation of this name on a component of the animator's object.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Argument = null)
{
    /// <summary>The argument when it is a text, otherwise an empty one.</summary>
    public string Text => Argument as string ?? "";
}
