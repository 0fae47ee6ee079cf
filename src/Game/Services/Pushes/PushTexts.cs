namespace Orbolo;

/// <summary>A key of the texts between two decorations, which are never translated.</summary>
public readonly record struct AlarmText(string? Prefix, string? Key, string? Postfix)
{
    public AlarmText(string key) : this("", key, "") { }

    public string Concat(bool withLocalize) =>
        string.IsNullOrEmpty(Key) ? "" : Prefix + (withLocalize ? LocalizationHelper.GetString(Key) : Key) + Postfix;
}

/// <summary>What a notification says: a title between two emoji, and a message with one behind it.</summary>
public readonly record struct PushTexts(AlarmText Title, AlarmText Message)
{
    public PushTexts(string emoji, string title, string message, string messageEmoji)
        : this(new(emoji, title, emoji), new("", message, messageEmoji)) { }

    /// <summary>Translated now.</summary>
    public PushInfo At(string key, DateTime date) =>
        new() { key = key, title = Title.Concat(true), message = Message.Concat(true), date = date };

    /// <summary>For texts with a name in them; null where one has none.</summary>
    public PushInfo At(string key, DateTime date, string? inTitle, string? inMessage) =>
        new() { key = key, title = Filled(Title, inTitle), message = Filled(Message, inMessage), date = date };

    static string Filled(AlarmText text, string? name) =>
        name is null ? text.Concat(true) : (text with { Key = LocalizedStringFormatter.Format(text.Key!, name) }).Concat(false);

    public static PushTexts OneOf(params PushTexts[] texts) => texts.Shuffle(null).First();
}
