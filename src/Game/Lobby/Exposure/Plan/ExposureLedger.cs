using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Orbolo.PopupExposure;

/// <summary>What the lobby remembers of its popups: today's entries, what each season has shown, what failed, what unlocked.</summary>
/// <param name="seedsUpToLevel">The record is older than the list of unlocks: the player has seen those of its own level too.</param>
[NonTryCatchable]
public class ExposureLedger(ExposureLedger.Data data, bool seedsUpToLevel)
{
    public const int SchemaVersion = 1;
    public const char ShownMark = 'S', SkippedMark = 'K';

    /// <summary>The saved record. Its names, and the row keys in it, stand in players' preferences.</summary>
    public class Data
    {
        public int v = SchemaVersion;
        public int day;
        public int entry;
        public int lvl;
        public Dictionary<string, SeasonSlot?> season = [];
        public Dictionary<string, PointSlot?> progress = [];
        public List<string> retry = [];
        public List<string> unlock = [];

        /// <summary>Left absent, so that a record without it differs from one with an empty list.</summary>
        public List<string> unlockDone = null!;
        public bool unlockSeeded;
    }

    public class SeasonSlot
    {
        public string? season;
        public char mark;
    }

    public class PointSlot
    {
        public string? season;
        public int point;
    }

    public int Day => data.day;
    public int Entry => data.entry;
    public int Level => data.lvl;

    /// <summary>Reward rows whose popup failed.</summary>
    public IReadOnlyList<string> Retry => data.retry;

    /// <summary>Unlock rows whose popup is due.</summary>
    public IReadOnlyList<string> Unlock => data.unlock;

    public IReadOnlyList<string> UnlockDone => data.unlockDone;
    public bool IsUnlockSeeded => data.unlockSeeded;
    public bool SeedsUpToLevel => seedsUpToLevel;

    public static ExposureLedger CreateInitial(int todayKey, int enterCountToday, int highestClearedLevel) =>
        new(new() { day = todayKey, entry = Math.Max(0, enterCountToday), lvl = Math.Max(0, highestClearedLevel), unlockDone = [] }, false);

    public static bool TryParse(string? json, [NotNullWhen(true)] out ExposureLedger? ledger)
    {
        ledger = null;
        if (string.IsNullOrEmpty(json) || Read(json) is not { v: SchemaVersion } record)
            return false;
        var seedsUpToLevel = record.unlockDone is null && !record.unlockSeeded;
        record.season ??= [];
        record.progress ??= [];
        record.retry ??= [];
        record.unlock ??= [];
        record.unlockDone ??= [];
        ledger = new(record, seedsUpToLevel);
        return true;
    }

    static Data? Read(string json)
    {
        try
        {
            return JsonWrapper.Deserialize<Data>(json);
        }
        catch (Exception)
        {
            return null;
        }
    }

    public string Serialize() => JsonWrapper.Serialize(data);

    public static int ToDayKey(DateTime date) => date.Year * 10000 + date.Month * 100 + date.Day;

    /// <summary>Any other day, also an earlier one, begins at 1.</summary>
    public int AdvanceEntry(int todayKey)
    {
        data.entry = data.day == todayKey ? data.entry + 1 : 1;
        data.day = todayKey;
        return data.entry;
    }

    public void SetLevel(int level) => data.lvl = Math.Max(0, level);

    /// <summary>For a player whose progress was replaced: the next look for unlocks begins anew from this level.</summary>
    public void ReseedUnlocks(int level)
    {
        SetLevel(level);
        data.unlockDone.Clear();
        data.unlockSeeded = seedsUpToLevel = false;
    }

    public bool TryGetSeasonMark(string? popupKey, string? seasonKey, out char mark)
    {
        var slot = string.IsNullOrEmpty(popupKey) ? null : data.season.GetValueOrDefault(popupKey);
        var isMarked = slot is not null && slot.season == seasonKey;
        mark = isMarked ? slot!.mark : default;
        return isMarked;
    }

    public void SetSeasonMark(string popupKey, string? seasonKey, char mark)
    {
        RequireKey(popupKey);
        data.season[popupKey] = new() { season = seasonKey, mark = mark };
    }

    public bool RemoveSeasonMark(string? popupKey) => !string.IsNullOrEmpty(popupKey) && data.season.Remove(popupKey);

    public int GetProgress(string? popupKey, string? seasonKey) => ProgressSlot(popupKey, seasonKey)?.point ?? 0;

    /// <summary>Within a season the point never falls.</summary>
    public void SetProgress(string popupKey, string? seasonKey, int point)
    {
        RequireKey(popupKey);
        if (ProgressSlot(popupKey, seasonKey) is not { } slot || slot.point < point)
            data.progress[popupKey] = new() { season = seasonKey, point = point };
    }

    PointSlot? ProgressSlot(string? popupKey, string? seasonKey) =>
        !string.IsNullOrEmpty(popupKey) && data.progress.GetValueOrDefault(popupKey) is { } slot && slot.season == seasonKey ? slot : null;

    public void AddRetry(string popupKey) => AddOnce(data.retry, popupKey);

    public bool RemoveRetry(string popupKey) => data.retry.Remove(popupKey);

    public bool AddUnlock(string popupKey) => AddOnce(data.unlock, popupKey);

    public bool RemoveUnlock(string popupKey) => data.unlock.Remove(popupKey);

    public bool IsUnlockQueued(string popupKey) => data.unlock.Contains(popupKey);

    public bool MarkUnlockDone(string popupKey) => AddOnce(data.unlockDone, popupKey);

    public bool IsUnlockDone(string popupKey) => data.unlockDone.Contains(popupKey);

    public void MarkUnlockSeeded() => data.unlockSeeded = true;

    static bool AddOnce(List<string> keys, string popupKey)
    {
        RequireKey(popupKey);
        if (keys.Contains(popupKey))
            return false;
        keys.Add(popupKey);
        return true;
    }

    public static void RequireKey(string? popupKey)
    {
        if (string.IsNullOrEmpty(popupKey))
            throw new ArgumentException("popup key is empty", nameof(popupKey));
    }

    /// <summary>The marks and points, one a line, for developers.</summary>
    public void AppendSlots(StringBuilder sb)
    {
        foreach (var (key, slot) in data.season)
            if (slot is not null)
                sb.AppendLine($"  {key} = {slot.season} · {slot.mark}");
        foreach (var (key, slot) in data.progress)
            if (slot is not null)
                sb.AppendLine($"  {key} = {slot.season} · 지점 {slot.point}");
    }
}
