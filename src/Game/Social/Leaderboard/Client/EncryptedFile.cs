using System.Security.Cryptography;
using System.Text;

namespace ZelqPlatform.Marquel;

/// <summary>
/// A file with one text under a key: a random vector, then key, line break and text, encrypted with AES. A file that can't be
/// decrypted throws a <see cref="CryptographicException"/>, one of another form a <see cref="FormatException"/>.
/// </summary>
[NonTryCatchable]
sealed class EncryptedFile(string path, string password)
{
    public const string Extension = ".sav";

    const int VectorLength = 16;

    public string FullPath { get; } = Storage.PathOf(path);

    public bool Exists => File.Exists(FullPath);

    /// <summary>Null when the file holds another key.</summary>
    public string? Read(string key)
    {
        var bytes = Storage.Read(FullPath) ?? throw new IOException($"{path} can't be read.");
        if (bytes.Length <= VectorLength)
            throw new FormatException("The file is cut short.");
        using var aes = NewCipher();
        var plain = aes.DecryptCbc(bytes.AsSpan(VectorLength), bytes.AsSpan(0, VectorLength));
        if (!System.Text.Unicode.Utf8.IsValid(plain) || Encoding.UTF8.GetString(plain).Split('\n', 2) is not [var storedKey, var text])
            throw new FormatException("The file holds no entry.");
        return storedKey == key ? text : null;
    }

    /// <summary>Replaces the whole file, whatever it held.</summary>
    public void Write(string key, string text)
    {
        using var aes = NewCipher();
        Directory.CreateDirectory(Path.GetDirectoryName(FullPath)!);
        if (!Storage.Write(FullPath, [.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes($"{key}\n{text}"), aes.IV)]))
            throw new IOException($"{path} can't be written.");
    }

    public void Delete() => File.Delete(FullPath);

    Aes NewCipher()
    {
        var aes = Aes.Create();
        aes.Key = SHA256.HashData(Encoding.UTF8.GetBytes(password));
        return aes;
    }
}
