using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace ZelqPlatform.Trovane;

/// <summary>
/// Keeps passwords, tokens and social ids out of files and logs. Stored ones are encrypted with a key in a file that only the
/// user can read; without that file they are lost.
/// </summary>
public static partial class Secrets
{
    /// <summary>Stands in log lines where a secret would.</summary>
    public const string Mask = "***";

    internal const string KeyFile = "secrets.key";
    const string Prefix = "sealed:";
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    static byte[] Key => field ??= LoadKey();

    public static bool IsSealed(string? stored) => stored?.StartsWith(Prefix, StringComparison.Ordinal) == true;

    public static string Seal(string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var box = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(Key, TagSize);
        cipher.Encrypt(box.AsSpan(0, NonceSize), plain, box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize));
        return Prefix + Convert.ToBase64String(box);
    }

    /// <summary>A text that was never sealed comes back as it is; one that is damaged, or sealed with another key, as null.</summary>
    public static string? Open(string? stored)
    {
        if (!IsSealed(stored))
            return stored;
        try
        {
            var box = Convert.FromBase64String(stored![Prefix.Length..]);
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(Key, TagSize);
            cipher.Decrypt(box.AsSpan(0, NonceSize), box.AsSpan(NonceSize + TagSize), box.AsSpan(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException or OverflowException)
        {
            ZelqLogger.LogWarning("A stored sign-in can't be opened; it is damaged, or its key is lost.");
            return null;
        }
    }

    /// <summary>A record that is sealed as a whole. One that was stored plain is sealed now.</summary>
    public static T? Load<T>(string key) where T : class
    {
        var stored = Preferences.GetText(key);
        if (!Json.Default.TryRead<T>(Open(stored), out var record))
            return null;
        if (!IsSealed(stored))
            Store(key, record!);
        return record;
    }

    public static void Store(string key, object record)
    {
        Preferences.SetText(key, Seal(Json.Default.Write(record)));
        Preferences.Save();
    }

    /// <summary>A secret that stands for a text which others know. It stays the same as long as the key file does.</summary>
    public static string Derive(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(Key, Encoding.UTF8.GetBytes(text)), 0, 16);

    /// <summary>JSON as it may stand in a log.</summary>
    public static string? Redact(string? json) => json is null ? null : SecretMembers().Replace(json, $"$1\"{Mask}\"");

    [GeneratedRegex("""("(?:password|accessToken|socialId)"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex SecretMembers();

    static byte[] LoadKey()
    {
        var path = Storage.PathOf(KeyFile);
        if (Storage.Read(path) is { Length: KeySize } known)
            return known;

        var key = RandomNumberGenerator.GetBytes(KeySize);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            Directory.CreateDirectory(Storage.DataFolder);
            File.Delete(path);
            using var file = new FileStream(path, options);
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            ZelqLogger.LogWarning($"The key for sign-ins can't be kept: {exception.Message}");
        }
        return key;
    }
}
