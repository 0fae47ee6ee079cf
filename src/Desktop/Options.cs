/*
 * Turns the command line into settings, which can be set only from inside the record. Read walks
 * the arguments once: a known name takes the next argument as its value and hands both to Take,
 * and anything else goes to GameArguments in its order. The first missing or refused value ends
 * the reading with a message, the usage text and null.
 */
using System.Globalization;

/// <summary>What can be said on the command line.</summary>
sealed record Options
{
    /// <summary>
    /// Must agree with the cases in Take: a name missing here goes to the game as its own argument,
    /// and one without a case there is refused whatever its value.
    /// </summary>
    static readonly string[] Own = ["--link", "--server", "--data", "--size", "--seconds", "--until", "--script", "--picture"];

    public static string Usage
    {
        get
        {
            using var text = new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("usage.txt")!);
            return text.ReadToEnd();
        }
    }

    /// <summary>All that is none of the options.</summary>
    public List<string> GameArguments { get; } = [];

    public string? Link { get; private set; }
    /// <summary>
    /// Goes with Server in three states: true and null for the game's own server, false and null
    /// for none, false and an address for a named one.
    /// </summary>
    public bool HasOwnServer { get; private set; } = true;
    public Uri? Server { get; private set; }
    public string? DataFolder { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public double Seconds { get; private set; } = double.PositiveInfinity;
    public string? LastPage { get; private set; }
    public string? Script { get; private set; }
    public string? Picture { get; private set; }

    /// <summary>Null when the arguments make no sense; then it has been said why.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            if (!Own.Contains(args[i]))
            {
                options.GameArguments.Add(args[i]);
                continue;
            }
            var name = args[i];
            // Past the end this gives null, which is reported as a missing value; an empty string
            // still goes to Take.
            var value = args.ElementAtOrDefault(++i);
            if (value is not null && options.Take(name, value))
                continue;
            Console.Error.WriteLine(value is null ? $"{name} needs a value." : $"{name} can't be \"{value}\".");
            Console.Error.Write(Usage);
            return null;
        }
        return options;
    }

    /// <summary>
    /// A case whose condition fails falls through to the default and so refuses the value. An
    /// option given twice keeps the last one.
    /// </summary>
    bool Take(string name, string value)
    {
        switch (name)
        {
            case "--server" when value == "none":
                HasOwnServer = false;
                Server = null;
                return true;
            case "--server" when Uri.TryCreate(value, UriKind.Absolute, out var url) && url is { Scheme: "http" or "https", Query: "" }:
                HasOwnServer = false;
                Server = url;
                return true;
            case "--data" when value != "":
                // Made absolute now, so that a later change of the current directory can't move
                // it.
                DataFolder = Path.GetFullPath(value);
                return true;
            // "1280x720" gives (1280, 720); "1280", "1280x720x2" and "0x720" are refused.
            case "--size" when value.Split('x') is [var w, var h] && int.TryParse(w, out var width)
                && int.TryParse(h, out var height) && width > 0 && height > 0:
                Size = (width, height);
                return true;
            // The invariant culture reads "0.5" as a half on any system. NaN fails the comparison
            // and is refused.
            case "--seconds" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0:
                Seconds = seconds;
                return true;
            case "--link":
                Link = value;
                return true;
            case "--until":
                LastPage = value;
                return true;
            case "--script":
                Script = value;
                return true;
            case "--picture":
                Picture = value;
                return true;
            default:
                return false;
        }
    }
}
