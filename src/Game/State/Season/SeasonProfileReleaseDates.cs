/*
 * Decides by date which frames, avatars and name decorations are released. The dates are collected
 * once, from the starts of the skins in SeasonHelper and from AncientPulseConfig, but each
 * question compares them with the clock anew, so an item comes out while the game runs, without a
 * refresh. SeasonHelper passes the two internal tables to Released to complete its lists of what
 * can be chosen.
 */
using static Orbolo.SeasonHelper;

namespace Orbolo;

/// <summary>From when on the frames, avatars and name decorations of a season can be had.</summary>
public static class SeasonProfileReleaseDates
{
    /// <summary>
    /// The numbers don't follow the order of release: 19 comes with the skin of February 2025,
    /// before 10 with that of April. A number entered twice would silently keep the later entry.
    /// </summary>
    internal static readonly Dictionary<int, DateTime> FrameReleaseDates = new()
    {
        [10] = SpringSkinStartEnd.start,
        [11] = WesternSkinStartEnd.start,
        [12] = IndependencedaySkinStartEnd.start,
        [13] = SummerSkinStartEnd.start,
        [14] = MusicSkinStartEnd.start,
        [15] = ArcadeSkinStartEnd.start,
        [16] = HalloweenSkinStartEnd.start,
        [17] = ThanksgivingSkinStartEnd.start,
        [18] = ChristmasSkinStartEnd.start,
        [19] = ValentineSkinStartEnd.start,
        [20] = SaintPatrickSkinStartEnd.start,
        [21] = EasterSkinStartEnd.start,
        [22] = StarlightSkinStartEnd.start,
        [23] = Halloween2SkinStartEnd.start,
        [24] = Thanksgiving2SkinStartEnd.start,
        [25] = Christmas2SkinStartEnd.start,
        [26] = NewYearSkinStartEnd.start,
        [28] = Valentine1SkinStartEnd.start,
        [29] = SaintPatrick1SkinStartEnd.start,
        [30] = Easter1SkinStartEnd.start,
        [31] = Spring1SkinStartEnd.start,
        [33] = Western1SkinStartEnd.start,
        [34] = Independenceday1SkinStartEnd.start,
        [35] = Summer1SkinStartEnd.start,
        [36] = Music1SkinStartEnd.start,
        [37] = FootballSkinStartEnd.start,
        [38] = Halloween2026_1SkinStartEnd.start,
        [39] = Halloween2026_2SkinStartEnd.start,
        [40] = AncientPulseConfig.FirstSeasonStartLocal,
        [41] = AncientPulseConfig.SeasonStartOf("frame_ancientpulse2"),
        [42] = Thanksgiving2026_1SkinStartEnd.start,
        [43] = Thanksgiving2026_2SkinStartEnd.start,
    };

    /// <summary>
    /// Numbered apart from the frames: the Christmas skin brings avatar 14 but frame 18. A skin may
    /// also have a frame alone, as Christmas2 does.
    /// </summary>
    internal static readonly Dictionary<int, DateTime> AvatarReleaseDates = new()
    {
        [14] = ChristmasSkinStartEnd.start,
        [15] = NewYearSkinStartEnd.start,
        [16] = Valentine1SkinStartEnd.start,
        [17] = SaintPatrick1SkinStartEnd.start,
        [18] = Easter1SkinStartEnd.start,
        [19] = Spring1SkinStartEnd.start,
        [20] = Western1SkinStartEnd.start,
        [21] = Independenceday1SkinStartEnd.start,
        [22] = Summer1SkinStartEnd.start,
        [23] = Music1SkinStartEnd.start,
        [24] = FootballSkinStartEnd.start,
        [25] = Halloween2026_1SkinStartEnd.start,
        [26] = Thanksgiving2026_1SkinStartEnd.start,
    };

    static readonly Dictionary<int, DateTime> NameDecoReleaseDates = new()
    {
        [2] = AncientPulseConfig.SeasonStartOf("namedeco_journey1"),
        [3] = AncientPulseConfig.SeasonStartOf("namedeco_holiday1"),
    };

    /// <summary>
    /// A number without a date counts as released, which is how the default frames pass. So this
    /// doesn't tell whether such a frame exists.
    /// </summary>
    public static bool IsFrameReleased(int frameIdx) => !FrameReleaseDates.TryGetValue(frameIdx, out var date) || IsReached(date);

    public static bool IsAvatarReleased(int avatarIdx) => !AvatarReleaseDates.TryGetValue(avatarIdx, out var date) || IsReached(date);

    /// <summary>Unlike frames and avatars, decorations without a date aren't released.</summary>
    public static bool IsNameDecoReleased(int nameDeco) => NameDecoReleaseDates.TryGetValue(nameDeco, out var date) && IsReached(date);

    /// <summary>
    /// A snapshot: a decoration released later is missing from an array fetched before.
    /// </summary>
    public static int[] ReleasedNameDecos() => [.. Released(NameDecoReleaseDates)];

    /// <summary>
    /// Evaluated lazily, so the clock is read for each item as the result is walked through, not
    /// when this is called.
    /// </summary>
    [NonTryCatchable]
    internal static IEnumerable<int> Released(Dictionary<int, DateTime> dates) =>
        dates.Where(static item => IsReached(item.Value)).Select(static item => item.Key);

    /// <summary>
    /// True from the very moment of the date, and from then on: the end of a skin's period takes
    /// nothing back.
    /// </summary>
    static bool IsReached(DateTime date) => DateTimeWrapper.Now >= date;
}
