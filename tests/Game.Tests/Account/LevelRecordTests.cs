/*
 * Checks how stars and first-try marks pass between the live player state and the saved level
 * record. One test sets the state and inspects the bytes that LoadFromClient packs, another sends
 * records through SaveToClient and reads the stars back, and the others cover copies that are
 * refused.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

public class LevelRecordTests : GameTest
{
    readonly LevelDataConverter converter = new();

    [Fact]
    public void Stars_and_first_tries_are_packed_from_the_lowest_bits()
    {
        int[] stars = [3, 2, 1, 0, 3];
        PlayerInfo.HighestClearedLevelNumber = stars.Length;
        for (var level = 1; level <= stars.Length; level++)
        {
            UserLevelData.SetStarCount(level, stars[level - 1]);
            UserLevelData.SetClearedOnFirstTry(level, level is 1 or 3);
        }
        var record = (BubbleDataObject)converter.LoadFromClient(-1)!;
        // Two bits per level, level 1 lowest: 3 + 2×4 + 1×16 + 0×64 = 0x1B. The fifth level starts
        // the second byte.
        Assert.Equal([0x1B, 0x03], Convert.FromBase64String(record.StringValue("lvl_stars_v3")!));
        // One bit per level: levels 1 and 3 give 1 + 4 = 5.
        Assert.Equal([0x05], Convert.FromBase64String(record.StringValue("lvl_first_tries")!));
    }

    /// <summary>
    /// Levels past the end of the packed text read 0. In the plain text 9 is cut to 3 and "!"
    /// counts as 0. A number where text belongs falls back to the per-level fields, where 70
    /// becomes 3 and -1 becomes 0.
    /// </summary>
    [Theory]
    [InlineData("'lvl_stars_v3':'Gw=='", "321000")]
    [InlineData("'lvl_stars':'39!1'", "330100")]
    [InlineData("'lvl_stars_v3':5,'level_clear_info/2/star':70,'level_clear_info/3/star':-1,'level_clear_info/6/star':2", "030002")]
    public void Each_form_of_the_stars_is_read_and_kept_within_three(string fields, string stars)
    {
        converter.SaveToClient(Record($"'highest_cleared_level_number':6,{fields}"));
        Assert.Equal(stars, string.Concat(Enumerable.Range(1, 6).Select(UserLevelData.GetStarCount)));
        Assert.Equal(stars.Sum(digit => digit - '0'), PlayerInfo.TotalStarCount);
    }

    [Theory]
    [InlineData(1_000_000, true)]
    [InlineData(2_000_000_000, false)]
    public void A_copy_with_an_absurd_level_is_refused(int level, bool isAccepted) =>
        Assert.Equal(isAccepted, converter.Accepts(Record($"'highest_cleared_level_number':{level}")));

    [Theory]
    [InlineData("null")]
    [InlineData("")]
    public void A_copy_that_holds_nothing_is_refused(string text)
    {
        Assert.Null(converter.LoadFromJsonStr(text));
        ExpectFailure("is no record");
    }

    /// <summary>
    /// Single quotes keep the test rows readable: 'a':1 becomes {"a":1}.
    /// </summary>
    DataObjectBase Record(string fields) => converter.LoadFromJsonStr($"{{{fields.Replace('\'', '"')}}}")!;
}
