namespace Orbolo;

/// <summary>A text to show, or the key of one that the screen looks up in the player's language.</summary>
public readonly struct StringWrapper(string value, bool isLocalized)
{
    public StringWrapper(string value) : this(value, false)
    {
    }

    public string Value { get; } = value;

    /// <summary><see cref="Value"/> is shown as it stands; otherwise it is a key.</summary>
    public bool IsLocalized { get; } = isLocalized;

    public bool IsNullOrEmpty() => string.IsNullOrEmpty(Value);

    public bool IsNullOrWhiteSpace() => string.IsNullOrWhiteSpace(Value);
}
