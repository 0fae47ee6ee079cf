namespace Orbolo.Device;

/// <summary>
/// Tells this installation from all others. Made once, from secure chance since accounts hang on it, and kept in a file of
/// its own, so that it outlives cleared preferences.
/// </summary>
public static class DeviceId
{
    static string? known;
    static string? knownFolder;

    public static string Value
    {
        get
        {
            // Another folder is another installation, as in tests.
            if (known is null || knownFolder != Storage.DataFolder)
            {
                known = Read() ?? Make();
                knownFolder = Storage.DataFolder;
            }
            return known;
        }
    }

    /// <summary>An id of this installation for one service, from which the others can't be told.</summary>
    internal static string For(string service) =>
        Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(service + Value)), 0, 16);

    static string File => Storage.PathOf("device");

    static string? Read() =>
        Storage.Read(File) is { } bytes
        && Guid.TryParseExact(System.Text.Encoding.ASCII.GetString(bytes), "D", out var id) && id != Guid.Empty
            ? id.ToString()
            : null;

    static string Make()
    {
        var made = Guid.NewGuid().ToString();
        Storage.Write(File, System.Text.Encoding.ASCII.GetBytes(made));
        return made;
    }
}
