/*
 * Turns the grades of a set of levels into a small JSON text and back. Serialize packs two bits
 * for each level through SetMax4ValueToBitArray and stores them as Base64 beside the count;
 * Deserialize rebuilds both, and GetMax4ValueFromBitArray then reads a single grade. Levels count
 * from 1, bits from 0.
 */
using Newtonsoft.Json.Linq;

namespace LevelDataScripts;

/// <summary>How many levels a set has, and the grade of each in two bits.</summary>
public class LevelsMetadata(int maxLevel, BitArray levelsDifficulty)
{
    const string MaxLevelName = "MaxLevel";
    const string DifficultyName = "LevelsDifficulty";

    public int MaxLevel { get; } = maxLevel;

    public BitArray LevelsDifficulty { get; } = levelsDifficulty;

    /// <summary>Null after a logged failure.</summary>
    public static LevelsMetadata? Deserialize(string json)
    {
        ZelqLogger.Log("LevelsMetadata.Deserialize");
        var text = (JObject)Json.Default.Parse(json)!;
        // Base64 yields whole bytes, so the array can be longer than the levels need: five levels
        // use 10 bits and come back as 16. Go by MaxLevel for the number of levels.
        return new((int)text[MaxLevelName]!, new BitArray(Convert.FromBase64String((string)text[DifficultyName]!)));
    }

    /// <summary>The file's text for the grades of the levels from 1 on.</summary>
    public static string Serialize(IReadOnlyList<Common.DifficultyType> difficulties)
    {
        var bits = new BitArray(2 * difficulties.Count);
        for (var i = 0; i < difficulties.Count; i++)
            SetMax4ValueToBitArray(bits, i + 1, (int)difficulties[i]);
        // Rounds up to whole bytes. Grades 1, 2, 3 set bits 1, 2, 4 and 5, and as the lowest bit
        // of a byte comes first, they make the single byte 54.
        var bytes = new byte[(bits.Length + 7) / 8];
        bits.CopyTo(bytes, 0);
        return new JObject { [MaxLevelName] = difficulties.Count, [DifficultyName] = Convert.ToBase64String(bytes) }.ToString();
    }

    /// <summary>Mind the order: the first bit of a level counts two, the second one.</summary>
    public static int GetMax4ValueFromBitArray(BitArray bitArray, int levelNumber)
    {
        // Level 1 has bits 0 and 1, level 3 bits 4 and 5.
        var index = 2 * levelNumber - 2;
        if (DebugWrapper.CheckAssert(index >= 0 && index + 1 < bitArray.Length,
            () => $"GetMax4ValueFromBitArray::levelNumber={levelNumber}"))
            return 0;
        return (bitArray[index] ? 2 : 0) + (bitArray[index + 1] ? 1 : 0);
    }

    public static ZelqResult SetMax4ValueToBitArray(BitArray bitArray, int levelNumber, int value)
    {
        var index = 2 * levelNumber - 2;
        // Both checks come before the writes, so a refused value leaves the old grade whole.
        if (DebugWrapper.CheckAssert(value is >= 0 and <= 3, () => $"SetMax4ValueToBitArray::Value must be between 0 and 3, value={value}")
            || DebugWrapper.CheckAssert(
                index >= 0 && index + 1 < bitArray.Length,
                () =>
                    $"SetMax4ValueToBitArray::value={value}, levelNumber={levelNumber}, index={index}, bitArray.Length={bitArray.Length}"))
            return new(ZelqResultType.Fail, "Unnecessary Handling");

        bitArray[index] = value >= 2;
        bitArray[index + 1] = value % 2 == 1;
        return ZelqResult.Success;
    }
}
