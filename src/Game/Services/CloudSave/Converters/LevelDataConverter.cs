/*
 * Packs the player's level progress into a compact record and unpacks it again, reading older star
 * formats as well. SaveToClient sets the highest level first, then picks one of three star
 * decoders, restores first tries, removes whatever lies above the highest level and saves all
 * level records at the end. The decoders differ only in how they find the stars for an index;
 * SetStars clamps, stores and sums them. Indexes start at 0 and level numbers at 1, hence the i +
 * 1 throughout.
 */
namespace Orbolo;

/// <summary>The way through the levels: how far, with how many stars, and where at the first try. Also the player's name.</summary>
public sealed class LevelDataConverter : BubbleDataConverter
{
    public const string RecordKey = "leveldata";
    public const string HighestField = "highest_cleared_level_number";

    /// <summary>A copy that claims more is damaged; going through its levels would hang the game.</summary>
    public const int HighestBelievableLevel = 1_000_000;

    const string StarsField = "lvl_stars_v3", FirstTriesField = "lvl_first_tries", NameField = "user_name";
    const int MostStars = 3;

    public override string Key => RecordKey;

    /// <summary>
    /// A missing number compares as not greater, so a record without the field, or data of another
    /// kind, passes here and is left to SaveToClient. 1,000,000 is still accepted, 1,000,001 is
    /// not.
    /// </summary>
    public override bool Accepts(DataObjectBase data) => (data as BubbleDataObject)?.IntValue(HighestField) is not > HighestBelievableLevel;

    /// <summary>Stars take two bits a level and first tries one, the lowest level in the lowest bits.</summary>
    public override DataObjectBase? LoadFromClient(int index)
    {
        var highest = PlayerInfo.HighestClearedLevelNumber;
        // Rounds up to whole bytes: 5 levels need (5 + 3) / 4 = 2 bytes for stars and (5 + 7) / 8
        // = 1 byte for first tries. A negative highest level gives empty arrays.
        var stars = new byte[(Math.Max(0, highest) + 3) / 4];
        var firstTries = new byte[(Math.Max(0, highest) + 7) / 8];
        for (var i = 0; i < highest; i++)
        {
            // Level 6 has index 5, so it sits in byte 1, shifted by 5 % 4 * 2 = 2 bits; three
            // stars add 3 << 2 = 12. Without the clamp, a larger count would spill into the next
            // level's bits.
            stars[i / 4] |= (byte)(Math.Clamp(UserLevelData.GetStarCount(i + 1), 0, MostStars) << i % 4 * 2);
            if (UserLevelData.IsClearedOnFirstTry(i + 1))
                firstTries[i / 8] |= (byte)(1 << i % 8);
        }
        return new BubbleDataObject(new()
        {
            [HighestField] = highest,
            [StarsField] = Convert.ToBase64String(stars),
            [FirstTriesField] = Convert.ToBase64String(firstTries),
            [NameField] = ProfileManager.Instance.CachedName,
        });
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LevelDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        var highest = Math.Max(0, record.IntValue(HighestField) ?? 0);
        // Must be read before the next line overwrites it; the oldest format and the warning below
        // both need the device's former value.
        var before = PlayerInfo.HighestClearedLevelNumber;
        PlayerInfo.HighestClearedLevelNumber = highest;
        PlayerInfo.TotalStarCount = 0;
        // The newest format wins if several are present, and the field-per-level form is used only
        // when neither packed text exists.
        if (record.StringValue(StarsField) is { Length: > 0 } packed)
            ProcessCompressedDataV3(highest, packed);
        else if (record.StringValue("lvl_stars") is { Length: > 0 } digits)
            ProcessCompressedDataV2(highest, digits);
        else
            ProcessLegacyDataV1(record, highest, before);
        SaveFirstTryDataToClient(highest, record.StringValue(FirstTriesField));

        // Old per-level records above the restored height are deleted upwards until the first
        // level without one.
        for (var level = highest + 1; Preferences.Has(UserLevelData.GetLegacyLevelRecordKey(level)); level++)
            Preferences.Delete(UserLevelData.GetLegacyLevelRecordKey(level));
        if (record.StringValue(NameField) is { } name && !string.IsNullOrWhiteSpace(name))
            ProfileManager.Instance.SetName(name);
        // Only reports that the server's copy wiped out local progress; the server's value is kept
        // all the same.
        if (highest < 1 && before >= 1)
            DebugWrapper.LogError($"[Monitor] LevelDataConverter.SaveToClient::server highest is {highest} but local was {before}");
        if (UserLevelData.RemoveRecordsAbove(highest).HasError())
            DebugWrapper.LogError($"[Monitor] LevelDataConverter.SaveToClient::RemoveRecordsAbove failed/{highest}");
        // Runs last, so that the save covers the new stars and first tries as well as the
        // removals.
        return UserLevelData.SaveAllRecords(forceSave: true);
    }

    /// <summary>
    /// Reverses the packing: index 5 reads byte 1, and 12 &gt;&gt; 2 &amp; 3 gives 3 stars. Levels
    /// beyond the end of the bytes get 0.
    /// </summary>
    static ZelqResult ProcessCompressedDataV3(int highestLevel, string base64Str) => Decode(base64Str) is { } bytes
        ? SetStars(highestLevel, i => i / 4 < bytes.Length ? bytes[i / 4] >> i % 4 * 2 & MostStars : 0)
        : ZelqResult.Failure;

    /// <summary>An older form: a digit for each level.</summary>
    static ZelqResult ProcessCompressedDataV2(int highestLevel, string starStr) =>
        SetStars(highestLevel, i => i < starStr.Length ? starStr[i] - '0' : 0);

    /// <summary>The oldest form: a field for each level. What the device knows in the present form is trusted more.</summary>
    static ZelqResult ProcessLegacyDataV1(BubbleDataObject bubbleDataObject, int serverHighestLevel, int localHighestLevel)
    {
        // With a local highest of 40 and a server highest of 50, levels 1 to 40 keep the device's
        // stars and 41 to 50 take the record's. Without modern data every level comes from the
        // record, and a missing field counts as 0.
        var known = UserLevelData.HasModernData() ? localHighestLevel : 0;
        return SetStars(
            serverHighestLevel,
            i => i < known ? UserLevelData.GetStarCount(i + 1) : bubbleDataObject.IntValue($"level_clear_info/{i + 1}/star") ?? 0);
    }

    /// <summary>A copy from before first tries were kept counts every level as one.</summary>
    static ZelqResult SaveFirstTryDataToClient(int highestLevel, string? base64Str)
    {
        // Has to be noted before decoding, because missing text decodes to an empty array, which
        // alone would read as no first tries at all. Text that is not valid Base64 ends the method
        // before any flag is changed.
        var isUnknown = string.IsNullOrEmpty(base64Str);
        if (Decode(base64Str ?? "") is not { } bytes)
            return ZelqResult.Failure;
        for (var i = 0; i < highestLevel; i++)
            UserLevelData.SetClearedOnFirstTry(i + 1, isUnknown || i / 8 < bytes.Length && (bytes[i / 8] >> i % 8 & 1) == 1);
        return ZelqResult.Success;
    }

    static ZelqResult SetStars(int highestLevel, Func<int, int> starsAtIndex)
    {
        var total = 0;
        for (var i = 0; i < highestLevel; i++)
        {
            // Also tames odd input from the decoders: a digit 7 becomes 3 stars, and a character
            // below '0' becomes 0.
            var stars = Math.Clamp(starsAtIndex(i), 0, MostStars);
            UserLevelData.SetStarCount(i + 1, stars);
            total += stars;
        }
        PlayerInfo.TotalStarCount = total;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Null means malformed text, while an empty array is a valid result, so callers must test for
    /// null and not for length.
    /// </summary>
    static byte[]? Decode(string base64)
    {
        try
        {
            return Convert.FromBase64String(base64);
        }
        catch (FormatException error)
        {
            DebugWrapper.LogError($"[V3 Sync Error] {error}");
            return null;
        }
    }
}
