using System.Security.Cryptography;
using System.Text;

namespace Quennick;

/// <summary>
/// The cipher of the small services: AES-128 in CBC mode, the key as its own vector. It hides a query and signs nothing.
/// Texts are padded by characters, so only ASCII comes back whole.
/// </summary>
public static class Encryptor
{
    const int READ_BUFFER_SIZE = 1024;
    const int Block = 16;

    static readonly char[] READ_BUFFER = new char[READ_BUFFER_SIZE];

    /// <summary>Sixteen letters and digits, a setting that the services share.</summary>
    static byte[] rijnKey => field ??= Encoding.UTF8.GetBytes(Configuration.Get("RequestCipherKey", ""));

    static byte[] rijnIV => field ??= [.. rijnKey];

    public static string? Encrypt(string s) => Encrypt(s, rijnKey, rijnIV);

    public static string? Decrypt(string s) => Decrypt(s, rijnKey, rijnIV);

    /// <summary>Base64 of the exclusive-or of both texts' low bytes.</summary>
    public static string? EncodeWithKey(string text, string key)
    {
        Assertion.Check(!string.IsNullOrEmpty(text), "Encryptor.EncodeWithKey text instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(key), "Encryptor.EncodeWithKey key instance is null or empty");
        return Convert.ToBase64String([.. text.Select((letter, i) => (byte)(letter ^ key[i % key.Length]))]);
    }

    static string? Encrypt(string s, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(PKCS7_Pad(s)), IV, PaddingMode.Zeros));
    }

    static string? Decrypt(string s, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        using var reader = new StreamReader(new MemoryStream(aes.DecryptCbc(Convert.FromBase64String(s), IV, PaddingMode.None)));
        var letters = new List<char>();
        while (reader.ReadBlock(READ_BUFFER) is > 0 and var count)
            letters.AddRange(READ_BUFFER.AsSpan(0, count));
        return PKCS7_UnPad([.. letters]);
    }

    static char[] PKCS7_Pad(string val)
    {
        var count = Block - val.Length % Block;
        return [.. val, .. Enumerable.Repeat((char)count, count)];
    }

    static string? PKCS7_UnPad(char[] val)
    {
        Assertion.Check(val.Length % Block == 0, "");
        return new string(val, 0, val.Length - val[^1]);
    }
}
