using System.Security.Cryptography;

namespace Orbolo.Server;

/// <summary>How the game hides the query and the reply of some GETs: AES-128 in CBC mode with the key as its vector, in Base64.</summary>
public sealed class RequestCipher(string keyText)
{
    public const string KeySetting = "RequestCipherKey";

    readonly byte[] key = Encoding.UTF8.GetBytes(keyText);

    /// <summary>The game pads by characters, so only ASCII reaches it whole.</summary>
    public string Encrypt(string ascii)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.ASCII.GetBytes(ascii), key));
    }

    public string Decrypt(string? base64)
    {
        Refusal.Unless(base64 is { Length: > 0 }, Call.InvalidInput);
        using var aes = Aes.Create();
        aes.Key = key;
        try
        {
            return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(base64), key));
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            throw new Refusal(Call.InvalidInput);
        }
    }
}
