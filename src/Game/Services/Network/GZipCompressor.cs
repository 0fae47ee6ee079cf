using System.IO.Compression;
using System.Text;

namespace ZelqModule.Network;

public static class GZipCompressor
{
    public static byte[]? Compress(string str)
    {
        var compressed = new MemoryStream();
        using (var gzip = new GZipStream(compressed, CompressionLevel.Optimal))
            gzip.Write(Encoding.UTF8.GetBytes(str));
        return compressed.ToArray();
    }

    public static string? Decompress(byte[] cmpData)
    {
        using var reader = new StreamReader(new GZipStream(new MemoryStream(cmpData), CompressionMode.Decompress), Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
