using System.Text;

namespace Orbolo.Device;

/// <summary>The texts of <c>content/pages</c>, which stand in for the game's web pages. The first line of each is its title.</summary>
public static class Pages
{
    public const string Host = "orbolo.invalid", StoreScheme = "market";

    public static string AddressOf(string name) => $"https://{Host}/{name}";

    /// <summary>Null for an address that leads elsewhere.</summary>
    internal static string? NameOf(string url)
    {
        var address = new Uri(url);
        if (address.Scheme == StoreScheme)
            return "store";
        return address.Host == Host ? address.AbsolutePath.Trim('/').Split('/')[0] : null;
    }

    internal static Question Read(string name)
    {
        var path = Storage.Within(Path.Combine(Storage.ContentFolder, "pages"), name + ".md");
        var bytes = path is null ? null : Storage.Read(path);
        var text = bytes is null ? "# Nothing here\nThis page does not exist." : Encoding.UTF8.GetString(bytes);
        var lines = text.Split('\n', StringSplitOptions.TrimEntries).Select(Translated).ToList();
        return Of(lines[0].TrimStart('#', ' '), string.Join('\n', lines.Skip(1)));
    }

    /// <summary>A line keeps its sign of a heading or of a list.</summary>
    static string Translated(string line)
    {
        var words = line.TrimStart('#', '-', ' ');
        return line[..^words.Length] + SheetTexts.Get(words);
    }

    internal static Question Of(string title, string text) =>
        new(QuestionKind.Page, title, text, [SheetTexts.Get("Close")], []) { Tag = SheetTexts.Get("Stand-in page") };
}
