namespace Orbolo.Server;

/// <summary>Any name from outside as the name of one file or folder, on every system.</summary>
static class FileNames
{
    const int Longest = 240;

    /// <summary>What could mean something to a system is written as in an address: "a/b" is "a%2Fb".</summary>
    public static string Of(string? name) => Limits.Text(
        string.Concat(Limits.Text(name, Limits.Key, "name")
            .EnumerateRunes()
            .Select(static sign => IsPlain(sign) ? $"{sign}" : Escaped(sign))),
        Longest, "name");

    public static string Read(string fileName) => Uri.UnescapeDataString(fileName);

    static bool IsPlain(Rune sign) => sign.IsAscii && (Rune.IsLetterOrDigit(sign) || "-_#&@".Contains((char)sign.Value));

    static string Escaped(Rune sign) => string.Concat(Encoding.UTF8.GetBytes($"{sign}").Select(static part => $"%{part:X2}"));
}
