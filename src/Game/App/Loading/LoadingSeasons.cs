namespace Orbolo;

/// <summary>A season in which the loading screen dresses up.</summary>
public sealed record LoadingSeasonEntry
{
    public SeasonType seasonType;

    /// <summary>The table with its <see cref="LoadingSeasonalData"/>.</summary>
    public string dataPath = "";

    public int startYear, startMonth, startDay;
    public int durationInDays;

    /// <summary>Local midnight.</summary>
    public DateTime StartDate => new(startYear, startMonth, startDay);

    /// <summary>Its last second.</summary>
    public DateTime EndDate => StartDate.AddDays(durationInDays).AddSeconds(-1);

    public bool IsRunning() => StartDate <= DateTimeWrapper.Now && DateTimeWrapper.Now <= EndDate;
}

/// <summary>The table "Loading/LoadingSeasonList". Each entry comes again in every year after its first.</summary>
public sealed class LoadingSeasonList
{
    public List<LoadingSeasonEntry> entries = [];

    public static LoadingSeasonList? Load() => LoadingSeasonalData.Read<LoadingSeasonList>("Loading/LoadingSeasonList");

    /// <summary>The first one that runs; one of last year may reach into this.</summary>
    public LoadingSeasonEntry? FindRunning()
    {
        int[] years = [DateTimeWrapper.Now.Year - 1, DateTimeWrapper.Now.Year];
        return entries
            .SelectMany(entry => years.Where(year => year >= entry.startYear).Select(year => entry with { startYear = year }))
            .FirstOrDefault(static entry => entry.IsRunning());
    }
}

/// <summary>A look of the loading screen: names of pictures, of which any may be missing, and keys of texts.</summary>
public sealed class LoadingSeasonalData
{
    public const string NormalPath = "Loading/Normal";

    public SeasonType seasonType;
    public string? bg;
    public string[] loadingTexts = [];
    public string? decoTop1, decoTop2, decoBottom1;
    public string? centerSprite;

    public static LoadingSeasonalData? Load(string path) => Read<LoadingSeasonalData>(path);

    internal static T? Read<T>(string path) where T : class => DataFile.Load(path) is { } json ? Json.Fields.Read<T>(json) : null;
}
