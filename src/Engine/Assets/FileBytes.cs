using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>
/// A whole file for a moment. Its memory goes back to the system at once: as arrays, megabytes of pictures would make the collector look
/// through everything again and again.
/// </summary>
sealed unsafe class FileBytes : IDisposable
{
    readonly byte* start;
    readonly int length;

    internal FileBytes(string path)
    {
        using var file = File.OpenHandle(path);
        length = checked((int)RandomAccess.GetLength(file));
        start = (byte*)NativeMemory.Alloc((nuint)length);
        for (int done = 0, count; done < length; done += count)
        {
            count = RandomAccess.Read(file, new Span<byte>(start + done, length - done), done);
            if (count == 0)
                length = done; // somebody has cut it off meanwhile
        }
    }

    ~FileBytes() => NativeMemory.Free(start);

    internal ReadOnlySpan<byte> Span => new(start, length);

    public void Dispose()
    {
        NativeMemory.Free(start);
        GC.SuppressFinalize(this);
    }
}
