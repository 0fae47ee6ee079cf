/*
 * Turns a string into gzipped UTF-8 bytes and back, in memory; the file methods wrap the same two
 * calls.
 */
using System.IO.Compression;
using System.Text;

namespace ZelqPlatform.Core;

/// <summary>Text to gzip and back. Failures are the caller's.</summary>
[NonTryCatchable]
public class Compressor
{
    public static byte[] CompressFromString(string str)
    {
        var compressed = new MemoryStream();
        // The stream must be closed before ToArray, since gzip writes its last block and checksum
        // only then.
        using (var gzip = new GZipStream(compressed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(str));
        return compressed.ToArray();
    }

    public static string DecompressFromBytes(byte[] cmpData)
    {
        using var reader = new StreamReader(new GZipStream(new MemoryStream(cmpData), CompressionMode.Decompress), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// The file passes through a string, so this suits text only; other bytes wouldn't survive the
    /// decoding.
    /// </summary>
    public void CompressFile(string fromFile, string toFile) => File.WriteAllBytes(toFile, CompressFromString(File.ReadAllText(fromFile)));

    public void DecompressFile(string fromFile, string toFile) =>
        File.WriteAllText(toFile, DecompressFromBytes(File.ReadAllBytes(fromFile)));
}
