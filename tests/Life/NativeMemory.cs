using System.Runtime.InteropServices;

namespace Orbolo.Life;

/// <summary>What the process holds beside the managed heap, where the C library tells.</summary>
static class NativeMemory
{
    [StructLayout(LayoutKind.Sequential)]
    readonly struct MallInfo
    {
        readonly nuint arena, freeChunks, fastChunks, mappings;
        internal readonly nuint MappedBytes;
        readonly nuint mostBytes, fastBytes;
        internal readonly nuint UsedBytes, FreeBytes;
        readonly nuint trimmableBytes;
    }

    /// <summary>In use, and kept by the library for later.</summary>
    internal static (double Used, double Free) Bytes()
    {
        if (!OperatingSystem.IsLinux())
            return default;
        var info = mallinfo2();
        return (info.UsedBytes + info.MappedBytes, info.FreeBytes);
    }

    [DllImport("libc")]
    static extern MallInfo mallinfo2();
}
