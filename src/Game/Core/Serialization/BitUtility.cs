/*
 * Splits a 64-bit timestamp or a date into two ints and joins them again, and tests, sets or
 * clears one bit of a byte or an int. The bit methods ask IsInRange first; when it says no, HasBit
 * answers false, and SetBit and ClearBit return Failure and leave the source as it was.
 */
using ZelqModule.TimeUtility;

namespace Orbolo;

/// <summary>Single bits, and long numbers and dates as two halves.</summary>
public static class BitUtility
{
    static readonly DateTime never = DateTimeWrapper.MinValue;

    public static ZelqResult GetBitsByTimeStamp(long timeStamp, out int lowBits, out int highBits)
    {
        // The cast keeps the lower 32 bits: 4294967301 becomes low 5 and high 1.
        lowBits = (int)timeStamp;
        highBits = (int)(timeStamp >> 32);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without the uint cast a negative low half would fill the upper half with ones: low -1 and
    /// high 0 must give 4294967295, not -1.
    /// </summary>
    public static long GetTimeStampByBits(int lowBits, int highBits) => (long)highBits << 32 | (uint)lowBits;

    public static ZelqResult GetBitsByDateTime(DateTime input, out int lowBits, out int highBits) =>
        GetBitsByTimeStamp(input.ToTimestamp(), out lowBits, out highBits);

    /// <summary>
    /// The two halves don't hold the kind, so the caller names it; it labels the result and
    /// converts no time.
    /// </summary>
    [FailureValue(Member = nameof(never))]
    public static DateTime GetDateTimeByBits(int lowBits, int highBits, DateTimeKind dateTimeKind = DateTimeKind.Unspecified) =>
        DateTime.SpecifyKind(never, dateTimeKind).AddMilliseconds(GetTimeStampByBits(lowBits, highBits));

    public static bool HasBit(byte source, int pos) => IsInRange(pos, 7, "HasBit(byte)") && (source >> pos & 1) != 0;

    public static bool HasBit(int source, int pos) => IsInRange(pos, 31, "HasBit(int)") && (source >> pos & 1) != 0;

    public static ZelqResult SetBit(ref byte source, int pos)
    {
        if (!IsInRange(pos, 7, "SetBit(byte)"))
            return ZelqResult.Failure;
        source |= (byte)(1 << pos);
        return ZelqResult.Success;
    }

    public static ZelqResult SetBit(ref int source, int pos)
    {
        if (!IsInRange(pos, 31, "SetBit(int)"))
            return ZelqResult.Failure;
        source |= 1 << pos;
        return ZelqResult.Success;
    }

    public static ZelqResult ClearBit(ref byte source, int pos)
    {
        if (!IsInRange(pos, 7, "ClearBit(byte)"))
            return ZelqResult.Failure;
        source &= (byte)~(1 << pos);
        return ZelqResult.Success;
    }

    public static ZelqResult ClearBit(ref int source, int pos)
    {
        if (!IsInRange(pos, 31, "ClearBit(int)"))
            return ZelqResult.Failure;
        source &= ~(1 << pos);
        return ZelqResult.Success;
    }

    /// <summary>
    /// As a uint, a negative position becomes a huge number, so one comparison checks both ends.
    /// The check matters because C# shifts an int by the count modulo 32: position 32 would touch
    /// bit 0.
    /// </summary>
    static bool IsInRange(int pos, int last, string operation) =>
        !DebugWrapper.CheckAssert((uint)pos <= last, () => $"BitHelper.{operation}::pos는 0과 {last} 사이여야 합니다. {pos}");
}
