using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace ZelqModule.Utility;

/// <summary>Puts a player always into the same share of a weighted split.</summary>
public static class UserUniqueIndex
{
    static byte[]? hashedVid;

    public static byte[] HashedVid => hashedVid ??= MD5.HashData(Encoding.ASCII.GetBytes(Profile.VID));

    public static int GetUniqueIndex(int max)
    {
        var value = BinaryPrimitives.ReadInt32LittleEndian(HashedVid);
        // The lowest number has no positive counterpart.
        var index = value == int.MinValue ? 0 : Math.Abs(value);
        return max == 0 ? index : index % max;
    }
}
