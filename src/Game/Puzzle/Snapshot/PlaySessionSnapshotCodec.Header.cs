/*
 * Writes and reads the fixed header of a snapshot file and computes its checksums and hashes. The
 * writer runs when the body is already in the array, because the header stores the body's length
 * and sum; its own sum comes last and covers the other fields. The reader checks length, magic,
 * version, header sum and game mode in that order before it fills the struct. It leaves the body's
 * length and sum to the decoder. Numbers are little-endian on any device.
 */
using System.Buffers.Binary;
using System.Text;

namespace Orbolo.PlaySessionRestore;

// The header and the sums that show whether a file is whole.
partial class PlaySessionSnapshotCodec
{
    static readonly byte[] Magic = "ORSS"u8.ToArray();
    static readonly uint[] CrcTable = MakeCrcTable();

    /// <summary>
    /// Kept files depend on these places. Bytes 50 and 51, between game mode and level number, stay
    /// 0 but count in the header's sum. The last field starts at 68 and takes 4 bytes, which makes
    /// the 72 of HeaderSize.
    /// </summary>
    const int OffsetMagic = 0;
    const int OffsetFormatVersion = 4;
    const int OffsetHeaderSize = 6;
    const int OffsetHeaderCrc = 8;
    const int OffsetAppBuildHash = 12;
    const int OffsetLevelDatasetHash = 20;
    const int OffsetUserIdHash = 28;
    const int OffsetSessionId = 36;
    const int OffsetRevision = 44;
    const int OffsetLifecycle = 48;
    const int OffsetGameMode = 49;
    const int OffsetLevelNumber = 52;
    const int OffsetSavedAtUtcTicks = 56;
    const int OffsetBodyLength = 64;
    const int OffsetBodyCrc = 68;

    [NonTryCatchable]
    static void WriteHeader(byte[] file, PlaySessionSnapshot of)
    {
        var header = file.AsSpan(0, HeaderSize);
        Magic.CopyTo(header[OffsetMagic..]);
        BinaryPrimitives.WriteUInt16LittleEndian(header[OffsetFormatVersion..], CurrentFormatVersion);
        BinaryPrimitives.WriteUInt16LittleEndian(header[OffsetHeaderSize..], HeaderSize);
        BinaryPrimitives.WriteUInt64LittleEndian(header[OffsetAppBuildHash..], of.appBuildHash);
        BinaryPrimitives.WriteUInt64LittleEndian(header[OffsetLevelDatasetHash..], of.levelDatasetHash);
        BinaryPrimitives.WriteUInt64LittleEndian(header[OffsetUserIdHash..], of.userIdHash);
        BinaryPrimitives.WriteInt64LittleEndian(header[OffsetSessionId..], of.sessionId);
        BinaryPrimitives.WriteInt32LittleEndian(header[OffsetRevision..], of.revision);
        header[OffsetLifecycle] = (byte)of.lifecycle;
        // Only one byte is kept; the reader accepts 0 to MaxGameMode.
        header[OffsetGameMode] = (byte)of.gameMode;
        BinaryPrimitives.WriteInt32LittleEndian(header[OffsetLevelNumber..], of.levelNumber);
        BinaryPrimitives.WriteInt64LittleEndian(header[OffsetSavedAtUtcTicks..], of.savedAtUtcTicks);
        BinaryPrimitives.WriteInt32LittleEndian(header[OffsetBodyLength..], file.Length - HeaderSize);
        // Sums what is in the array now, so the body must have been copied in before.
        BinaryPrimitives.WriteUInt32LittleEndian(header[OffsetBodyCrc..], Crc32(file, HeaderSize, file.Length - HeaderSize));
        // Has to stay last: a field written after it would make the reader refuse the file.
        BinaryPrimitives.WriteUInt32LittleEndian(header[OffsetHeaderCrc..], HeaderCrc(file));
    }

    public static bool TryReadHeader(byte[]? data, out PlaySessionSnapshotHeader header, out SnapshotRejectReason reason)
    {
        header = default;
        // Null counts as too small. From here on, reads at the offsets above stay inside the
        // array; a file of exactly 72 bytes passes with an empty body.
        if (data is null || data.Length < HeaderSize)
            return Reject(SnapshotRejectReason.TooSmall, out reason);
        ReadOnlySpan<byte> from = data;
        if (!from.StartsWith(Magic))
            return Reject(SnapshotRejectReason.BadMagic, out reason);
        // Checked before the sum, so a file of another format is reported as unsupported and not
        // as damaged.
        var formatVersion = BinaryPrimitives.ReadUInt16LittleEndian(from[OffsetFormatVersion..]);
        if (!IsReadableFormat(formatVersion))
            return Reject(SnapshotRejectReason.UnsupportedFormat, out reason);
        if (BinaryPrimitives.ReadUInt32LittleEndian(from[OffsetHeaderCrc..]) != HeaderCrc(data))
            return Reject(SnapshotRejectReason.HeaderCrcMismatch, out reason);
        if (from[OffsetGameMode] > MaxGameMode)
            return Reject(SnapshotRejectReason.InvalidGameMode, out reason);

        // The lifecycle byte is cast without a check, so a value outside the enum can come out
        // here; the restore manager's list of allowed states refuses it.
        header = new()
        {
            formatVersion = formatVersion,
            headerSize = BinaryPrimitives.ReadUInt16LittleEndian(from[OffsetHeaderSize..]),
            appBuildHash = BinaryPrimitives.ReadUInt64LittleEndian(from[OffsetAppBuildHash..]),
            levelDatasetHash = BinaryPrimitives.ReadUInt64LittleEndian(from[OffsetLevelDatasetHash..]),
            userIdHash = BinaryPrimitives.ReadUInt64LittleEndian(from[OffsetUserIdHash..]),
            sessionId = BinaryPrimitives.ReadInt64LittleEndian(from[OffsetSessionId..]),
            revision = BinaryPrimitives.ReadInt32LittleEndian(from[OffsetRevision..]),
            lifecycle = (PlaySessionLifecycle)from[OffsetLifecycle],
            gameMode = from[OffsetGameMode],
            levelNumber = BinaryPrimitives.ReadInt32LittleEndian(from[OffsetLevelNumber..]),
            savedAtUtcTicks = BinaryPrimitives.ReadInt64LittleEndian(from[OffsetSavedAtUtcTicks..]),
            bodyLength = BinaryPrimitives.ReadInt32LittleEndian(from[OffsetBodyLength..]),
            bodyCrc = BinaryPrimitives.ReadUInt32LittleEndian(from[OffsetBodyCrc..]),
        };
        reason = SnapshotRejectReason.None;
        return true;
    }

    /// <summary>Of the header with its own sum taken as 0.</summary>
    public static uint HeaderCrc(byte[] data)
    {
        // Works on a copy, so the caller's array stays unchanged. The sum's own four bytes are
        // cleared because it can't include itself; writer and reader thus get the same result
        // whatever stands there. Data shorter than the header throws.
        Span<byte> header = stackalloc byte[HeaderSize];
        data.AsSpan(0, HeaderSize).CopyTo(header);
        header.Slice(OffsetHeaderCrc, sizeof(uint)).Clear();
        return Crc32(header);
    }

    public static uint Crc32(byte[] data, int offset, int length) => Crc32(data.AsSpan(offset, length));

    [NonTryCatchable]
    static uint Crc32(ReadOnlySpan<byte> data)
    {
        // The usual CRC-32: it starts with all bits set and is inverted at the end. The shift
        // binds tighter than the xor. The ASCII text "123456789" gives 0xCBF43926, and no bytes
        // give 0.
        var sum = uint.MaxValue;
        foreach (var value in data)
            sum = CrcTable[(byte)(sum ^ value)] ^ sum >> 8;
        return ~sum;
    }

    static uint[] MakeCrcTable()
    {
        // Each entry is the effect of one byte after eight shifts, with the polynomial mixed in
        // when a 1 drops out. Entry 128 reaches 1 after seven shifts, and the eighth makes it
        // 0xEDB88320.
        var table = new uint[256];
        for (var i = 0u; i < table.Length; i++)
        {
            table[i] = i;
            for (var bit = 0; bit < 8; bit++)
                table[i] = (table[i] & 1) != 0 ? table[i] >> 1 ^ 0xEDB88320 : table[i] >> 1;
        }
        return table;
    }

    /// <summary>The same on every device and in every run.</summary>
    public static ulong StableHash64(string? text)
    {
        // This is 64-bit FNV-1a over the UTF-8 bytes; the product is meant to overflow.
        // string.GetHashCode wouldn't do, as it differs from run to run. Null hashes like an empty
        // text.
        var hash = 0xCBF29CE484222325;
        foreach (var value in Encoding.UTF8.GetBytes(text ?? ""))
            hash = (hash ^ value) * 0x100000001B3;
        return hash;
    }
}
