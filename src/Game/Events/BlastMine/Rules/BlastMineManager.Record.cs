using Newtonsoft.Json;

namespace Orbolo;

// The record, and the marks of the screens that stay on the device.
public sealed partial class BlastMineManager
{
    const int LastCallMinutesBeforeDayEnd = 60, LongestWaitDays = 14;
    const string UserDataPref = "BlastMine.userdata", LastShownRankPref = "BlastMine.lastShownRank";
    const string StartPopupShownDatePref = "BlastMine.startPopupShownDate";
    const string StartPopupLastCallShownDatePref = "BlastMine.startPopupLastCallShownDate";
    const string UnlockEffectShownStagePref = "BlastMine.unlockEffectShownStage";

    BlastMineUserData? _userData;

    public bool HasSeenMainTutorial => _userData?.hasSeenMainTutorial == true;

    /// <summary>The rank that the player saw last in this round; 0 before his first look.</summary>
    public int LastShownRank =>
        Preferences.GetText(LastShownRankPref).Split(':') is [var key, var text] && key == CurrentKey && int.TryParse(text, out var rank)
            ? rank
            : 0;

    static bool IsLastCall => (BlastMineSchedule.NextDayStartUtc(Now) - Now).TotalMinutes <= LastCallMinutesBeforeDayEnd;

    public string ExportUserDataJson() => _userData is null ? "" : JsonWrapper.Serialize(_userData);

    public void ImportUserDataJson(string? json)
    {
        if (string.IsNullOrEmpty(json) || JsonWrapper.Deserialize<BlastMineUserData>(json) is not { } imported)
            return;
        UnregisterCurrent();
        _userData = imported;
        DropUnreadableRound();
        Persist();
    }

    public void ResetLocalData()
    {
        UnregisterCurrent();
        _userData = new();
        string[] keys =
            [UserDataPref, StartPopupShownDatePref, StartPopupLastCallShownDatePref, LastShownRankPref, UnlockEffectShownStagePref];
        foreach (var key in keys)
            Preferences.Delete(key);
        Preferences.Save();
    }

    public bool HasShownStartPopupOn(DateTime nowUtc) => IsSameOrLaterDay(Preferences.GetText(StartPopupShownDatePref), nowUtc);

    /// <summary>Once a day, and once more in the day's last hour.</summary>
    public bool ShouldForceShowStartPopup() =>
        !HasShownStartPopupOn(Now) || IsLastCall && !IsSameOrLaterDay(Preferences.GetText(StartPopupLastCallShownDatePref), Now);

    public void MarkStartPopupShown()
    {
        if (IsLastCall)
            Preferences.SetText(StartPopupLastCallShownDatePref, BlastMineSchedule.DayKey(Now));
        Mark(StartPopupShownDatePref, BlastMineSchedule.DayKey(Now));
    }

    public void MarkRankShown(int rank)
    {
        if (rank >= 1 && CurrentKey is { } key)
            Mark(LastShownRankPref, $"{key}:{rank}");
    }

    public bool HasShownStageUnlockEffect(int stage) => Preferences.GetInt(UnlockEffectShownStagePref) == stage;

    public void MarkStageUnlockEffectShown(int stage)
    {
        Preferences.SetInt(UnlockEffectShownStagePref, stage);
        Preferences.Save();
    }

    public void MarkMainTutorialSeen() => SetMainTutorialSeen(true);

    public void CheatResetMainTutorial() => SetMainTutorialSeen(false);

    /// <summary>A day much later was noted by a wrong clock, and says nothing.</summary>
    static bool IsSameOrLaterDay(string? dayKey, DateTime nowUtc) =>
        string.CompareOrdinal(dayKey, BlastMineSchedule.DayKey(nowUtc)) >= 0
        && string.CompareOrdinal(dayKey, BlastMineSchedule.DayKey(nowUtc.AddDays(LongestWaitDays))) < 0;

    static void Mark(string key, string value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }

    static BlastMineUserData LoadUserData()
    {
        try
        {
            return (Preferences.GetText(UserDataPref) is { Length: > 0 } json ? JsonWrapper.Deserialize<BlastMineUserData>(json) : null)
                ?? new();
        }
        catch (JsonException damage)
        {
            DebugWrapper.LogWarning($"[BlastMine] 유저 데이터 파싱 실패 → 초기화. {damage.Message}");
            return new();
        }
    }

    void SetMainTutorialSeen(bool isSeen)
    {
        if (!EnsureReady() || HasSeenMainTutorial == isSeen)
            return;
        _userData!.hasSeenMainTutorial = isSeen;
        Persist();
    }

    void Persist()
    {
        if (_userData is not null)
            Mark(UserDataPref, JsonWrapper.Serialize(_userData));
    }

    void SaveDummyBlob(string eventKey, string json)
    {
        if (eventKey != PeekRoundKey)
            return;
        _userData!.dummyBlob = json;
        Persist();
    }

    string? LoadDummyBlob(string eventKey) => eventKey == PeekRoundKey && _userData!.dummyBlob is { Length: > 0 } blob ? blob : null;

    void DeleteDummyBlob(string eventKey) => SaveDummyBlob(eventKey, "");
}
