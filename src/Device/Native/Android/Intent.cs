/*
 * Collects what is to be shared, under string keys, until Activity.startActivity reads Text and
 * passes it to Outside.Share. Only title and text get that far; other extras are kept but not
 * shared.
 */
namespace Orbolo.Device.Android;

/// <summary>What a share hands to other programs.</summary>
public sealed class Intent
{
    public static readonly string
        ACTION_SEND = "android.intent.action.SEND",
        EXTRA_SUBJECT = "android.intent.extra.SUBJECT",
        EXTRA_TITLE = "android.intent.extra.TITLE",
        EXTRA_TEXT = "android.intent.extra.TEXT",
        EXTRA_STREAM = "android.intent.extra.STREAM";

    readonly Dictionary<string, object> extras = [];

    /// <summary>
    /// Action and type aren't kept; returning the intent lets calls be chained.
    /// </summary>
    public Intent setAction(string action) => this;
    public Intent setType(string type) => this;

    public Intent putExtra(string key, object value)
    {
        extras[key] = value;
        return this;
    }

    /// <summary>
    /// Title first, whatever the order of putting. OfType drops missing extras and those that
    /// aren't strings, so a text alone comes without a line break, and no extras give an empty
    /// string.
    /// </summary>
    internal string Text =>
        string.Join('\n', new[] { EXTRA_TITLE, EXTRA_TEXT }.Select(key => extras.GetValueOrDefault(key)).OfType<string>());
}

public sealed class File(string path)
{
    public string Path => path;
    public bool exists() => System.IO.File.Exists(path);
}

public sealed class Uri(File file)
{
    public File File => file;
    public static Uri fromFile(File file) => new(file);
}
