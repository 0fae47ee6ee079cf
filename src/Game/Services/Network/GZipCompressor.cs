namespace ZelqModule.Network;

/// <summary>As <see cref="Compressor"/>, but a failure is logged and answered with nothing.</summary>
public static class GZipCompressor
{
    public static byte[]? Compress(string str) => Compressor.CompressFromString(str);

    public static string? Decompress(byte[] cmpData) => Compressor.DecompressFromBytes(cmpData);
}
