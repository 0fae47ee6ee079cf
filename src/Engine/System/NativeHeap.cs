using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>The memory that native code takes, such as the pictures of a graphics driver that draws on the processor.</summary>
static partial class NativeHeap
{
    const int MmapThreshold = -3, LargeBlock = 512 << 10;

    /// <summary>
    /// Large blocks go back to the system as soon as they are freed. Left to itself, the C library of most Linux systems learns from the
    /// first picture to keep them for later, and the game then holds several hundred megabytes that nobody uses.
    /// </summary>
    internal static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MmapThreshold, LargeBlock);
        }
        catch (Exception exception) when (exception is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library: it has its own ways.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
