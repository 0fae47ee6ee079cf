using System.Buffers.Binary;

namespace Orbolo.Content;

/// <summary>
/// An OGG file is a row of pages with a checksum each. A player passes over damaged ones in silence, so they are looked for here.
/// </summary>
static class OggPages
{
    const int Head = 27, ChecksumAt = 22;

    public static string? FindFault(ReadOnlySpan<byte> file)
    {
        var isLast = false;
        for (var at = 0; at < file.Length;)
        {
            var page = file[at..];
            if (page.Length < Head || !page.StartsWith("OggS"u8) || SizeOf(page) > page.Length)
                return $"The page at byte {at} isn't whole.";
            page = page[..SizeOf(page)];
            if (Checksum(page) != BinaryPrimitives.ReadUInt32LittleEndian(page[ChecksumAt..]))
                return $"The page at byte {at} is damaged.";
            isLast = (page[5] & 4) != 0;
            at += page.Length;
        }
        return isLast ? null : "The end is missing.";
    }

    static int SizeOf(ReadOnlySpan<byte> page)
    {
        int parts = page[Head - 1], size = Head + parts;
        if (size <= page.Length)
            foreach (var part in page.Slice(Head, parts))
                size += part;
        return size;
    }

    /// <summary>A CRC of the whole page, in which its own four bytes count as zeros.</summary>
    static uint Checksum(ReadOnlySpan<byte> page)
    {
        uint sum = 0;
        for (var i = 0; i < page.Length; i++)
        {
            if (i is < ChecksumAt or >= ChecksumAt + 4)
                sum ^= (uint)page[i] << 24;
            for (var bit = 0; bit < 8; bit++)
                sum = sum << 1 ^ ((int)sum < 0 ? 0x04C11DB7u : 0);
        }
        return sum;
    }
}
