using System.Security.Cryptography;
using System.Text;

namespace Quennick.Native;

/// <summary>The form in which a device id leaves the device: 32 small hexadecimal digits.</summary>
static class IdDigest
{
    public static string Of(string id) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(id)));
}
