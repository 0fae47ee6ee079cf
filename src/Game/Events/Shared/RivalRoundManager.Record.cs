using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What is saved of a round against simulated rivals. A member without an order stands at -1.</summary>
public abstract class RivalRoundUserData
{
    [JsonProperty(Order = -4)] public int score;

    /// <summary>The saved text of the round's board.</summary>
    [JsonProperty(Order = -2)] public string? dummyBlob = "";

    [JsonProperty(Order = 0)] public bool hasSeenMainTutorial;
}

// The record, and the marks that stay on the device.
public abstract partial class RivalRoundManager<TRecord>
{
    protected TRecord? _userData;

    /// <summary>What the lobby hasn't yet played into the banner.</summary>
    public int AddedScore { get; set; }

    public int CurrentScore => _userData?.score ?? 0;

    public bool HasSeenMainTutorial => _userData?.hasSeenMainTutorial == true;

    /// <summary>The rank that the player saw last in this round; 0 before his first look.</summary>
    public int LastShownRank =>
        Preferences.GetText(LastShownRankPref).Split(':') is [var key, var text] && key == CurrentKey && int.TryParse(text, out var rank)
            ? rank
            : 0;

    /// <summary>The preferences that only this event has.</summary>
    protected abstract string[] OwnPrefs { get; }

    string UserDataPref => Name + ".userdata";

    string LastShownRankPref => Name + ".lastShownRank";

    public string ExportUserDataJson() => _userData is null ? "" : JsonWrapper.Serialize(_userData);

    public ZelqResult ResetLocalData()
    {
        UnregisterCurrent();
        _userData = NewRecord();
        foreach (var key in (string[])[UserDataPref, LastShownRankPref, .. OwnPrefs])
            Preferences.Delete(key);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public void MarkRankShown(int rank)
    {
        if (rank >= 1 && CurrentKey is { } key)
            Mark(LastShownRankPref, $"{key}:{rank}");
    }

    public void MarkMainTutorialSeen() => SetMainTutorialSeen(true);

    public void CheatResetMainTutorial() => SetMainTutorialSeen(false);

    [NonTryCatchable]
    internal void SaveDummyBlob(string eventKey, string json)
    {
        if (_userData is null || eventKey != SavedKey)
            return;
        _userData.dummyBlob = json;
        Persist();
    }

    internal string? LoadDummyBlob(string eventKey) =>
        eventKey == SavedKey && _userData!.dummyBlob is { Length: > 0 } blob ? blob : null;

    internal void DeleteDummyBlob(string eventKey) => SaveDummyBlob(eventKey, "");

    protected static void Mark(string key, string value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }

    protected abstract TRecord NewRecord();

    /// <summary>Throws for a text that is no JSON.</summary>
    protected abstract TRecord? Parse(string json);

    /// <summary>The cloud's record replaces this one whole. Its board is restored when it is first needed.</summary>
    protected void Replace(TRecord imported)
    {
        UnregisterCurrent();
        _userData = imported;
        DropUnreadableRound();
        Persist();
    }

    /// <param name="dataSync">The cloud gets it soon, if the event asks for that.</param>
    [NonTryCatchable]
    protected virtual void Persist(bool dataSync = false)
    {
        if (_userData is not null)
            Mark(UserDataPref, JsonWrapper.Serialize(_userData));
    }

    TRecord LoadUserData()
    {
        try
        {
            return (Preferences.GetText(UserDataPref) is { Length: > 0 } json ? Parse(json) : null) ?? NewRecord();
        }
        catch (JsonException damage)
        {
            DebugWrapper.LogWarning($"[{Name}] 유저 데이터 파싱 실패 → 초기화. {damage.Message}");
            return NewRecord();
        }
    }

    void SetMainTutorialSeen(bool isSeen)
    {
        if (!EnsureReady() || HasSeenMainTutorial == isSeen)
            return;
        _userData!.hasSeenMainTutorial = isSeen;
        Persist(dataSync: true);
    }
}
