namespace Orbolo;

public static partial class SeasonHelper
{
    /// <summary>Every holiday of these years, each on the days that its record has.</summary>
    public static IEnumerable<(DateTime start, DateTime end)> HolidaysOfYears(int first, int last)
    {
        LoadRecords();
        return
            from period in seasonalDataDic.Values.Select(static data => data.StartEndDate)
            from year in Enumerable.Range(first, last - first + 1)
            let start = period.start.AddYears(year - period.start.Year)
            select (start, start + (period.end - period.start));
    }
}
