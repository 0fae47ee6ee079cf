/*
 * Grows the album's gauges from the badge counts last shown to the current ones.
 * LoadProgressMemory fills displayedProgress from the preferences, UpdateProgress derives a start
 * and a target for each set, and Draw moves between them and writes each shown value back. A tween
 * that is stopped early therefore leaves the counts it had reached. LoadProgressMemory has to run
 * before the first UpdateProgress of a visit, with isOnTab set, for the growth to start from the
 * stored counts.
 */
namespace Orbolo;

// The gauges grow from what the player saw last time.
public partial class CollectionTabView
{
    const string ProgressMemoryKey = "Collection.LastViewedProgress";
    const int Sets = CollectionUserData.SetCount, BadgesPerSet = CollectionUserData.BadgesPerSet, Total = CollectionUserData.TotalBadges;

    static uint progressMemoryRevision;

    [Bound] internal Label progressText = null!;
    [Bound(Optional = true)] internal MaskedGauge? progressGauge;
    [Bound(Optional = true)] internal Image? progressFill;

    readonly float[] displayedProgress = new float[Sets], progressStart = new float[Sets], progressTarget = new float[Sets];

    /// <summary>The season and round that <see cref="displayedProgress"/> belongs to.</summary>
    string progressIdentity = "";

    uint viewedProgressRevision;
    int drawnCount;
    Tween progressTween;

    public static string CurrentProgressIdentity => $"{Album.seasonId}:{Album.round}";

    public static void ClearProgressMemory()
    {
        Preferences.Delete(ProgressMemoryKey);
        // A view may still hold the old counts, so the new revision makes its next UpdateProgress
        // start at the target.
        progressMemoryRevision++;
    }

    void LoadProgressMemory()
    {
        progressTween.Kill();
        progressIdentity = CurrentProgressIdentity;
        viewedProgressRevision = progressMemoryRevision;
        var prefix = progressIdentity + ":";
        var stored = Preferences.GetText(ProgressMemoryKey);
        // The text is identity, colon and one digit for each set, such as "s1:2:" and then the
        // digits. Another season, round or length falls back to the album's own counts, so nothing
        // grows.
        var isRemembered = stored.Length == prefix.Length + Sets && stored.StartsWith(prefix, StringComparison.Ordinal);
        for (var set = 0; set < Sets; set++)
            displayedProgress[set] = Math.Clamp(
                isRemembered ? stored[prefix.Length + set] - '0' : Album.GetSetProgress(set), 0, BadgesPerSet);
    }

    void SaveProgressMemory()
    {
        // Counts are cut to whole badges: 3.7 is stored as 3.
        if (progressIdentity.Length > 0)
            Preferences.SetText(
                ProgressMemoryKey, progressIdentity + ":" + string.Concat(displayedProgress.Select(static count => (int)count)));
    }

    void UpdateProgress(CollectionUserData data)
    {
        progressTween.Kill();
        var goesOn = isOnTab && progressIdentity == CurrentProgressIdentity && viewedProgressRevision == progressMemoryRevision;
        progressIdentity = CurrentProgressIdentity;
        viewedProgressRevision = progressMemoryRevision;
        for (var set = 0; set < Sets; set++)
        {
            progressTarget[set] = data.GetSetProgress(set);
            // The smaller value keeps a gauge from running backwards.
            progressStart[set] = goesOn ? Math.Min(displayedProgress[set], progressTarget[set]) : progressTarget[set];
        }
        // No count is -1, so the next Draw writes the text.
        drawnCount = -1;
        Draw(0);
        if (!progressStart.SequenceEqual(progressTarget))
            progressTween = Tween.Value(0, 1, 1.2f, Draw).Ease(Ease.InOutSine).OnComplete(SaveProgressMemory).LinkTo(this);
        else if (isOnTab)
            SaveProgressMemory();
    }

    [CalledPerFrame]
    void Draw(float ratio)
    {
        float sum = 0;
        for (var set = 0; set < Sets; set++)
        {
            var shown = displayedProgress[set] = float.Lerp(progressStart[set], progressTarget[set], Math.Clamp(ratio, 0, 1));
            items[set].OverrideProgress(shown / BadgesPerSet, shown >= BadgesPerSet);
            sum += shown;
        }
        if (progressGauge != null)
            progressGauge.SetRatio(sum / Total);
        else
            CollectionGauge.Fill(progressFill, sum / Total);

        // The small addition keeps a float sum such as 8.9999 from showing as 8.
        var count = (int)(sum + .001f);
        if (count == drawnCount)
            return;
        drawnCount = count;
        RtlTextHelper.SetText(progressText, count < Total ? $"{count}/{Total}" : LocalizationHelper.GetString(CompletedKey));
    }
}
