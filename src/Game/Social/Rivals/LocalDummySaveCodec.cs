/*
 * Holds the record of a saved board and converts it to compact text and back. Encode writes the
 * fields one after another into a byte list, with no names or tags, so DecodeBody has to read them
 * in exactly the same order. The small writers and readers come in pairs that share a format, and
 * the readers pass one position along through the bytes. Failures inside either direction are
 * caught at the top, logged and answered with null, so callers must handle null.
 */
using System.Buffers.Binary;
using System.Text;

namespace Orbolo;

/// <summary>What a board can't work out again from its seed. The arrays hold one number for each rival, in the order of the ids.</summary>
public class LocalDummySaveData
{
    public string? seasonKey, userId;
    public int seed;
    public long playerJoinedAtUtcTicks, lastSimulationAtUtcTicks;
    public int[]? scores, frameIds, avatarIds, nicknameIndices, goldenNames;

    /// <summary>Older saves have none.</summary>
    public int[]? nameDecos;

    /// <summary>
    /// Only the ticks are kept and they are read back as UTC. The setter converts nothing, so a
    /// local time would come back shifted.
    /// </summary>
    public DateTime PlayerJoinedAtUtc
    {
        get => new(playerJoinedAtUtcTicks, DateTimeKind.Utc);
        set => playerJoinedAtUtcTicks = value.Ticks;
    }

    public DateTime LastSimulationAtUtc
    {
        get => new(lastSimulationAtUtcTicks, DateTimeKind.Utc);
        set => lastSimulationAtUtcTicks = value.Ticks;
    }
}

/// <summary>A board's save as a text: "LD1" and the Base64 of its numbers, lowest byte first. Any other text is read as JSON.</summary>
[NonTryCatchable]
public static class LocalDummySaveCodec
{
    /// <summary>
    /// JSON can't begin with these characters, which is what lets Decode choose the format by the
    /// prefix.
    /// </summary>
    public const string Magic = "LD1";

    /// <summary>The most rivals that a text may claim to hold.</summary>
    public const int MaxCount = 4096;

    /// <summary>
    /// Ten bytes of seven bits each cover the 64 bits that ReadVarint collects; nine would hold
    /// only 63.
    /// </summary>
    const int UsualSize = 512, LongestVarint = 10;

    public static string? Encode(LocalDummySaveData? save)
    {
        if (save is null)
            return null;
        try
        {
            // The scores set the count for all columns: a shorter column is filled up with 0 and a
            // longer one is cut.
            var count = save.scores?.Length ?? 0;
            var buffer = new List<byte>(UsualSize);
            WriteInt32(buffer, save.seed);
            WriteVarint(buffer, count);
            WriteInt64(buffer, save.playerJoinedAtUtcTicks);
            WriteInt64(buffer, save.lastSimulationAtUtcTicks);
            WriteString(buffer, save.seasonKey);
            WriteString(buffer, save.userId);
            // The order is part of the format. The decorations must stay last, because the reader
            // recognizes an older text by its bytes ending before them.
            int[]?[] columns = [save.scores, save.frameIds, save.avatarIds, save.nicknameIndices, save.goldenNames, save.nameDecos];
            foreach (var values in columns)
                WriteInts(buffer, values, count);
            return Magic + Convert.ToBase64String([.. buffer]);
        }
        catch (Exception failure)
        {
            EngineLog.Warning("[LocalDummy] 저장 인코딩 실패 → JSON 으로 대체한다. " + failure.Message);
            return null;
        }
    }

    /// <summary>Null, with one warning, for a text that can't be read.</summary>
    public static LocalDummySaveData? Decode(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        if (!text.StartsWith(Magic, StringComparison.Ordinal))
            return DecodeJson(text);
        try
        {
            return DecodeBody(Convert.FromBase64String(text[Magic.Length..]));
        }
        catch (Exception failure)
        {
            EngineLog.Warning("[LocalDummy] 저장 디코딩 실패 → 신규 생성. " + failure.Message);
            return null;
        }
    }

    static LocalDummySaveData? DecodeBody(byte[] bytes)
    {
        var position = 0;
        var seed = ReadInt32(bytes, ref position);
        var count = ReadVarint(bytes, ref position);
        // Tested before any array is made, as the count comes from the text: a negative one would
        // throw and a huge one would claim memory.
        if (count is < 0 or > MaxCount)
        {
            EngineLog.Warning(FormattableString.Invariant($"[LocalDummy] 저장 디코딩 실패: 더미 수가 이상하다({count})."));
            return null;
        }
        // Initializers run in the order they are written, and each read moves the position on, so
        // reordering these lines would give fields the wrong bytes. Decorations are read only if
        // bytes are left after the gold names.
        return new()
        {
            seed = seed,
            playerJoinedAtUtcTicks = ReadInt64(bytes, ref position),
            lastSimulationAtUtcTicks = ReadInt64(bytes, ref position),
            seasonKey = ReadString(bytes, ref position),
            userId = ReadString(bytes, ref position),
            scores = ReadInts(bytes, ref position, count),
            frameIds = ReadInts(bytes, ref position, count),
            avatarIds = ReadInts(bytes, ref position, count),
            nicknameIndices = ReadInts(bytes, ref position, count),
            goldenNames = ReadInts(bytes, ref position, count),
            nameDecos = position < bytes.Length ? ReadInts(bytes, ref position, count) : null,
        };
    }

    static LocalDummySaveData? DecodeJson(string text)
    {
        try
        {
            // The JSON text "null" parses without an error but gives no record; throwing sends it
            // through the same warning as broken JSON.
            return Json.Fields.Read<LocalDummySaveData>(text) ?? throw new FormatException("The text holds no record.");
        }
        catch (Exception failure)
        {
            EngineLog.Warning("[LocalDummy] 저장 JSON 파싱 실패 → 신규 생성. " + failure.Message);
            return null;
        }
    }

    static void WriteInt32(List<byte> buffer, int value)
    {
        // 0x01020304 is written as 04 03 02 01.
        for (var shift = 0; shift < 32; shift += 8)
            buffer.Add((byte)(value >> shift));
    }

    static void WriteInt64(List<byte> buffer, long value)
    {
        // The low half goes first, which makes the eight bytes one little-endian number for
        // ReadInt64.
        WriteInt32(buffer, (int)value);
        WriteInt32(buffer, (int)(value >> 32));
    }

    /// <summary>Seven bits a byte; the eighth says that more follow.</summary>
    static void WriteVarint(List<byte> buffer, int value)
    {
        // 300 becomes AC 02: its low seven bits with the top bit set, then the remaining 2. The
        // value must not be negative, as it would skip the loop and keep only its lowest byte.
        for (; value >= 0x80; value >>= 7)
            buffer.Add((byte)(value | 0x80));
        buffer.Add((byte)value);
    }

    static void WriteString(List<byte> buffer, string? text)
    {
        // The length counts UTF-8 bytes and not characters. Null is written like an empty string
        // and is read back as one.
        var bytes = Encoding.UTF8.GetBytes(text ?? "");
        WriteVarint(buffer, bytes.Length);
        buffer.AddRange(bytes);
    }

    /// <summary>What is missing or negative is written as 0.</summary>
    static void WriteInts(List<byte> buffer, int[]? values, int count)
    {
        for (var i = 0; i < count; i++)
            WriteVarint(buffer, i < values?.Length ? Math.Max(0, values[i]) : 0);
    }

    static int ReadInt32(byte[] bytes, ref int position) => BinaryPrimitives.ReadInt32LittleEndian(Take(bytes, ref position, sizeof(int)));

    static long ReadInt64(byte[] bytes, ref int position) =>
        BinaryPrimitives.ReadInt64LittleEndian(Take(bytes, ref position, sizeof(long)));

    /// <summary>Its low 32 bits.</summary>
    static int ReadVarint(byte[] bytes, ref int position)
    {
        var value = 0UL;
        for (var i = 0; i < LongestVarint; i++)
        {
            // For AC 02 the first byte gives 44 and the second 2 shifted by 7, which is 256:
            // together 300. Running past the end throws, and Decode turns that into null.
            var next = bytes[position++];
            value |= (next & 0x7FUL) << (7 * i);
            if (next < 0x80)
                return unchecked((int)value);
        }
        throw new FormatException("varint 가 너무 길다");
    }

    static string ReadString(byte[] bytes, ref int position)
    {
        var length = ReadVarint(bytes, ref position);
        return Encoding.UTF8.GetString(Take(bytes, ref position, length));
    }

    static int[] ReadInts(byte[] bytes, ref int position, int count)
    {
        var values = new int[count];
        for (var i = 0; i < count; i++)
            values[i] = ReadVarint(bytes, ref position);
        return values;
    }

    static ReadOnlySpan<byte> Take(byte[] bytes, scoped ref int position, int length)
    {
        // AsSpan throws when the length is negative or reaches past the end, so a damaged length
        // stops the decoding here. The span is a view into the bytes and not a copy.
        var taken = bytes.AsSpan(position, length);
        position += length;
        return taken;
    }
}
