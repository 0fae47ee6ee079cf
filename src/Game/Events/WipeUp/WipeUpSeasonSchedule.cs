/*
 * Finds the seasonal look for a day and loads its data and pictures. The list of seasons is read
 * once and kept; FindSkinName picks the entry whose yearly period covers the day, and LoadSkin
 * reads the named asset if the list contains it. A missing list, skin or picture gives null or an
 * empty name and a log line, and LoadImage then turns to the default picture.
 */
namespace Orbolo;

/// <summary>The look of a season; a table of its own. What it leaves out stays as usual.</summary>
public sealed class WipeUpSeasonSkin
{
    public string? startPopupDescKey, backgroundPath, foregroundPath, startPopupIllustPath, seasonWindow, windowDeco, characterHat;

    /// <summary>As "#RRGGBB".</summary>
    public string? buildingColor;
    public bool useBuildingColor;
    public Vector2 characterHatOffset;
    public float characterHatScale = 1;
}

/// <summary>The days of a look. They come again every year from the first on.</summary>
public sealed class WipeUpSeasonEntry
{
    public int startYear, startMonth, startDay, durationInDays = 5;
    public string? skinAssetName;

    /// <summary>
    /// The ranges are checked before DaysInMonth, which throws on a bad year or month. 30 February
    /// or a duration of 0 gives false and DateTime.MaxValue.
    /// </summary>
    public bool TryGetStart(out DateTime start)
    {
        var isDate = startYear is >= 1 and <= 9999 && startMonth is >= 1 and <= 12
            && startDay >= 1 && startDay <= DateTime.DaysInMonth(startYear, startMonth) && durationInDays > 0;
        start = isDate ? new(startYear, startMonth, startDay) : DateTime.MaxValue;
        return isDate;
    }

    public DateTime StartBefore(DateTime localTime) => TryGetStart(out var first) ? Recurrence.Yearly.LatestStart(first, localTime) : first;

    /// <summary>
    /// The end is exclusive: five days from the 7th last until midnight before the 12th. An invalid
    /// entry starts at MaxValue, so the difference is negative and it doesn't match.
    /// </summary>
    public bool IsInPeriod(DateTime localTime) =>
        (localTime - StartBefore(localTime)).TotalDays is >= 0 and var days && days < durationInDays;
}

/// <summary>Which look a season wears.</summary>
public static class WipeUpSeasonSchedule
{
    sealed class WipeUpSeasonSkinList
    {
        public List<WipeUpSeasonEntry?> seasons = [];
    }

    public const string SeasonListName = "WipeUpSeasonSkinList";
    public const string DefaultBackgroundPath = "base/bg_wipeup_background", DefaultForegroundPath = "base/bg_wipeup_foreground";
    public const string DefaultStartPopupIllustPath = "base/img_wipeup_open";

    static List<WipeUpSeasonEntry?>? seasons;
    static bool seasonsLoaded;

    public static IReadOnlyList<WipeUpSeasonEntry?>? All()
    {
        if (seasonsLoaded)
            return seasons;
        // Set before reading, so that a missing list is looked for and logged once, not at every
        // call.
        seasonsLoaded = true;
        seasons = Read<WipeUpSeasonSkinList>(SeasonListName)?.seasons;
        if (seasons is null)
            ZelqLogger.Log("WipeUpSeasonSchedule: WipeUpSeasonSkinList 이 없어 기본형으로 돈다");
        return seasons;
    }

    /// <summary>
    /// If periods overlap, the one that began earliest wins; on the same start, the first in the
    /// list.
    /// </summary>
    public static WipeUpSeasonEntry? Find(DateTime localTime) =>
        All()?.Where(entry => entry?.IsInPeriod(localTime) == true).MinBy(entry => entry!.StartBefore(localTime));

    /// <summary>
    /// Gives an empty string both when no entry fits and when the entry has no name; the second is
    /// also logged.
    /// </summary>
    public static string FindSkinName(DateTime localTime)
    {
        var entry = Find(localTime);
        if (entry is { skinAssetName: null or "" })
            DebugWrapper.LogWarning("[WipeUp] 시즌 기간은 적혔는데 외형 에셋 이름이 비어 있다");
        return entry?.skinAssetName ?? "";
    }

    public static WipeUpSeasonSkin? LoadSkin(string? assetName)
    {
        if (string.IsNullOrEmpty(assetName))
            return null;
        // The name comes from the saved record: only those of the list are files of ours.
        var skin = All()?.Any(entry => entry?.skinAssetName == assetName) == true ? Read<WipeUpSeasonSkin>(assetName) : null;
        if (skin is null)
            DebugWrapper.LogWarning("[WipeUp] 시즌 외형을 찾지 못했다: " + assetName);
        return skin;
    }

    /// <summary>
    /// The default is loaded if the seasonal path is empty or its picture isn't found. The result
    /// can still be null if the default is missing too.
    /// </summary>
    public static Sprite? LoadImage(string? seasonPath, string defaultPath) => Load(seasonPath) ?? Load(defaultPath);

    public static Sprite? Load(string? path)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        var sprite = Sprites.Find(PictureName(path));
        if (sprite is null)
            DebugWrapper.LogWarning("[WipeUp] 그림을 찾지 못했다: " + path);
        return sprite;
    }

    /// <summary>The folder of a path only tells whose look the picture belongs to.</summary>
    public static string PictureName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>
    /// Null if there is no such data file, so callers treat a missing file like an absent look.
    /// </summary>
    internal static T? Read<T>(string name) where T : class =>
        DataFile.Load(name) is { } json ? JsonWrapper.Deserialize<T>(json) : null;
}
