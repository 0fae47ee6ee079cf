using System.Globalization;

/// <summary>What can be said on the command line.</summary>
sealed record Options
{
    const string Usage = """
        Usage: play [--dev] [options] [arguments for the game]
          --dev             builds and starts the game with the developer's tools: docs/tools.md
          --link URL        starts as if opened by this link
          --server URL      plays on that server instead of the game's own; "none" plays without one
          --data FOLDER     keeps the progress there
          --size WxH        opens the window with this size, such as 720x1280
          --seconds N       ends after N seconds of play
          --until PAGE      ends as soon as this page takes a click, such as LevelScene, and says how long that took
          --script FILE     plays the input in the file
          --picture FILE    saves the last frame as a PNG file
        """;

    static readonly string[] Own = ["--help", "-h", "--link", "--server", "--data", "--size", "--seconds", "--until",
        "--script", "--picture"];

    /// <summary>All that is none of the options.</summary>
    public List<string> GameArguments { get; } = [];

    public string? Link { get; private set; }
    public bool HasOwnServer { get; private set; } = true;
    public Uri? Server { get; private set; }
    public string? DataFolder { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public double Seconds { get; private set; } = double.PositiveInfinity;
    public string? LastPage { get; private set; }
    public string? Script { get; private set; }
    public string? Picture { get; private set; }

    /// <summary>Null when the arguments make no sense; then the usage has been printed.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            if (!Own.Contains(args[i])) options.GameArguments.Add(args[i]);
            else if (i + 1 == args.Length || !options.Take(args[i], args[++i]))
            {
                Console.Error.WriteLine(Usage);
                return null;
            }
        }
        return options;
    }

    bool Take(string name, string value)
    {
        switch (name)
        {
            case "--server" when value == "none":
                (HasOwnServer, Server) = (false, null);
                return true;
            case "--server" when Uri.TryCreate(value, UriKind.Absolute, out var url) && url is { Scheme: "http" or "https", Query: "" }:
                (HasOwnServer, Server) = (false, url);
                return true;
            case "--data" when value != "":
                DataFolder = Path.GetFullPath(value);
                return true;
            case "--size" when value.Split('x') is [var w, var h] && int.TryParse(w, out var width)
                && int.TryParse(h, out var height) && width > 0 && height > 0:
                Size = (width, height);
                return true;
            case "--seconds" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds):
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
