using System.Security.Cryptography;
using System.Text;

namespace ZelqPlatform.Core.Security;

/// <summary>Encrypts a text to Base64 and back, with the caller's key and vector. The vector has to be new for each text.</summary>
public class Cipher
{
    public static string? Encrypt(string plainText, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), IV));
    }

    public static string? Decrypt(string cipherText, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), IV));
    }
}
