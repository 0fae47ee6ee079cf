/*
 * Fixes the two-week periods of the season pass skins as pairs of start and end, and lists the
 * frames and avatars that can be chosen. Each period is made once by Skin, when the class is
 * initialized, and EventPeriod turns it into a plain pair. SeasonProfileReleaseDates takes the
 * starts as release dates, so moving a skin here also moves the release of its frame and, where it
 * has one, its avatar. The two list methods join fixed defaults with what is released at the
 * moment of the call.
 */
namespace Orbolo;

// The two weeks of each skin of the season pass, and the profile pictures that come with them.
public static partial class SeasonHelper
{
    /// <summary>Whole days, to the last second.</summary>
    public readonly struct EventPeriod(DateTime start, int days)
    {
        /// <summary>
        /// The end lies one second before midnight because both ends count as inside a period.
        /// Fourteen days from 1 February 00:00:00 end on 14 February 23:59:59, so a period that
        /// starts on the 15th shares no second with this one.
        /// </summary>
        public readonly DateTime start = start, end = start.AddDays(days).AddSeconds(-1);

        /// <summary>
        /// Lets the properties below take the result of Skin directly, although their type is a
        /// pair.
        /// </summary>
        public static implicit operator (DateTime start, DateTime end)(EventPeriod period) => (period.start, period.end);
    }

    public static (DateTime start, DateTime end) ValentineSkinStartEnd { get; } = Skin(2025, 2, 1);
    public static (DateTime start, DateTime end) SaintPatrickSkinStartEnd { get; } = Skin(2025, 3, 15);
    public static (DateTime start, DateTime end) EasterSkinStartEnd { get; } = Skin(2025, 4, 12);
    public static (DateTime start, DateTime end) SpringSkinStartEnd { get; } = Skin(2025, 4, 26);
    public static (DateTime start, DateTime end) WesternSkinStartEnd { get; } = Skin(2025, 5, 24);
    public static (DateTime start, DateTime end) IndependencedaySkinStartEnd { get; } = Skin(2025, 6, 21);
    public static (DateTime start, DateTime end) SummerSkinStartEnd { get; } = Skin(2025, 7, 19);
    public static (DateTime start, DateTime end) MusicSkinStartEnd { get; } = Skin(2025, 8, 16);
    public static (DateTime start, DateTime end) ArcadeSkinStartEnd { get; } = Skin(2025, 9, 13);
    public static (DateTime start, DateTime end) StarlightSkinStartEnd { get; } = Skin(2025, 9, 27);
    public static (DateTime start, DateTime end) HalloweenSkinStartEnd { get; } = Skin(2025, 10, 11);
    public static (DateTime start, DateTime end) Halloween2SkinStartEnd { get; } = Skin(2025, 10, 25);
    public static (DateTime start, DateTime end) ThanksgivingSkinStartEnd { get; } = Skin(2025, 11, 8);
    public static (DateTime start, DateTime end) Thanksgiving2SkinStartEnd { get; } = Skin(2025, 11, 22);
    public static (DateTime start, DateTime end) ChristmasSkinStartEnd { get; } = Skin(2025, 12, 6);
    public static (DateTime start, DateTime end) Christmas2SkinStartEnd { get; } = Skin(2025, 12, 20);
    public static (DateTime start, DateTime end) NewYearSkinStartEnd { get; } = Skin(2026, 1, 3);
    public static (DateTime start, DateTime end) Valentine1SkinStartEnd { get; } = Skin(2026, 1, 31);
    public static (DateTime start, DateTime end) SaintPatrick1SkinStartEnd { get; } = Skin(2026, 3, 14);
    public static (DateTime start, DateTime end) Easter1SkinStartEnd { get; } = Skin(2026, 3, 28);
    public static (DateTime start, DateTime end) Spring1SkinStartEnd { get; } = Skin(2026, 4, 25);
    public static (DateTime start, DateTime end) Western1SkinStartEnd { get; } = Skin(2026, 5, 23);
    public static (DateTime start, DateTime end) Independenceday1SkinStartEnd { get; } = Skin(2026, 6, 20);
    public static (DateTime start, DateTime end) Summer1SkinStartEnd { get; } = Skin(2026, 7, 18);
    public static (DateTime start, DateTime end) Music1SkinStartEnd { get; } = Skin(2026, 8, 15);
    public static (DateTime start, DateTime end) FootballSkinStartEnd { get; } = Skin(2026, 9, 12);
    public static (DateTime start, DateTime end) Halloween2026_1SkinStartEnd { get; } = Skin(2026, 10, 10);
    public static (DateTime start, DateTime end) Halloween2026_2SkinStartEnd { get; } = Skin(2026, 10, 24);
    public static (DateTime start, DateTime end) Thanksgiving2026_1SkinStartEnd { get; } = Skin(2026, 11, 7);
    public static (DateTime start, DateTime end) Thanksgiving2026_2SkinStartEnd { get; } = Skin(2026, 11, 21);

    /// <summary>
    /// A day that isn't in the calendar throws while the class is being initialized, which makes
    /// every later use of SeasonHelper fail, not just this skin.
    /// </summary>
    static EventPeriod Skin(int year, int month, int day) => new(new(year, month, day), SeasonPassEventDays);

    /// <summary>The frames that everybody has, and those released so far.</summary>
    [FailureValue(Member = nameof(DefaultFrames))]
    public static List<int> GetAvailableFrameIndices() =>
    [
        .. DefaultFrames(),
        .. SeasonProfileReleaseDates.Released(SeasonProfileReleaseDates.FrameReleaseDates),
    ];

    /// <summary>The avatars that everybody has, and those released so far.</summary>
    [FailureValue(Member = nameof(DefaultAvatars))]
    public static List<int> GetAvailableAvatarsIndices() =>
    [
        .. DefaultAvatars(),
        .. SeasonProfileReleaseDates.Released(SeasonProfileReleaseDates.AvatarReleaseDates),
    ];

    /// <summary>
    /// A new list at each call, so a caller that changes it doesn't touch the defaults.
    /// </summary>
    static List<int> DefaultFrames() => [1, 2, 3, 4, 5, 6, 7, 9];

    /// <summary>
    /// The second argument is a count, so this gives 1 to 13, and the dated avatars go on from 14.
    /// A number in both places would be listed twice, as the join drops no duplicates.
    /// </summary>
    static List<int> DefaultAvatars() => [.. Enumerable.Range(1, 13)];
}
