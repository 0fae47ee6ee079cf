using System.Security.Cryptography;
using System.Text;

namespace ZelqPlatform.Store;

/// <summary>Makes a text unreadable for all but this device: base64 of a random IV and the AES cipher text.</summary>
public static class StoreCryptoUtility
{
    const int KEY_SIZE = 32;
    const int IV_SIZE = 16;

    /// <returns>The text itself on a device without a key.</returns>
    public static string? Encrypt(string? plainText)
    {
        if (string.IsNullOrEmpty(plainText))
            return plainText;
        if (GetDeviceSpecificKey() is not { Length: >= KEY_SIZE } key)
        {
            ZelqLogger.LogWarning("StoreCryptoUtility.Encrypt: key가 유효하지 않아 평문 그대로 반환합니다");
            return plainText;
        }

        using var aes = Aes.Create();
        aes.Key = key;
        var iv = RandomNumberGenerator.GetBytes(IV_SIZE);
        return Convert.ToBase64String([.. iv, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), iv)]);
    }

    /// <returns>Null for a text that this device didn't encrypt.</returns>
    public static string? Decrypt(string? combinedBase64Text)
    {
        if (string.IsNullOrEmpty(combinedBase64Text))
            return combinedBase64Text;
        if (GetDeviceSpecificKey() is not { Length: >= KEY_SIZE } key)
        {
            ZelqLogger.LogWarning("StoreCryptoUtility.Decrypt: key가 유효하지 않아 null 반환하고 외부에서 처리");
            return null;
        }

        var bytes = new byte[combinedBase64Text.Length];
        if (!Convert.TryFromBase64String(combinedBase64Text, bytes, out var length))
            return null;
        if (length < IV_SIZE)
        {
            ZelqLogger.LogWarning("Decrypt Error: Data length is too short to contain IV.");
            return null;
        }

        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(bytes.AsSpan(IV_SIZE, length - IV_SIZE), bytes.AsSpan(0, IV_SIZE)));
    }

    /// <summary>A stored text as it was before: one that can't be decrypted is taken to be plain.</summary>
    internal static string DecryptOrPlain(string stored) => Decrypt(stored) is { Length: > 0 } plain ? plain : stored;

    static byte[]? GetDeviceSpecificKey()
    {
        try
        {
            return Profile.VID is { Length: > 0 } vendorId ? SHA256.HashData(Encoding.UTF8.GetBytes(vendorId)) : null;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            return null;
        }
    }
}
