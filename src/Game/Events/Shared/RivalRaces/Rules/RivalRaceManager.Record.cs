using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What is saved of a race.</summary>
public class RivalRaceUserData
{
    [JsonProperty(Order = 1)] public int tier;

    /// <summary>The window of the joined round. It stays after the claim, so that a round isn't joined twice.</summary>
    [JsonProperty(Order = 2)] public long roundStartUtcTicks, roundEndUtcTicks;

    /// <summary>Empty while no round is joined.</summary>
    [JsonProperty(Order = 3)] public string? seasonKey = "";

    [JsonProperty(Order = 4)] public int score;

    /// <summary>The saved text of the round's board.</summary>
    [JsonProperty(Order = 6)] public string? dummyBlob = "";

    /// <summary>The lowest bit stands for step 1.</summary>
    [JsonProperty(Order = 7)] public int claimedStageMask;

    [JsonProperty(Order = 8)] public bool hasSeenMainTutorial;

    /// <summary>For the log.</summary>
    public override string ToString() => $"season={seasonKey} score={score}";
}

// The record, and the marks of the present round that stay on the device.
public abstract partial class RivalRaceManager
{
    RivalRaceUserData? _userData;

    public string SorvanicKey => LiveOpsEventId;

    public bool HasSeenMainTutorial => _userData?.hasSeenMainTutorial == true;

    public bool HasShownStartPopupThisRound => IsStartPopupMarked();

    public bool IsNewRoundBannerUnseen => ActiveRoundKey() is { } key && key != Preferences.GetText(BannerSeenPref);

    /// <summary>The rank that the player saw last in this round; 0 before his first look.</summary>
    public int LastShownRank
    {
        get
        {
            var stored = Preferences.GetText(LastShownRankPref);
            var colon = stored.LastIndexOf(':');
            return colon >= 0 && stored[..colon] == CurrentKey && int.TryParse(stored[(colon + 1)..], out var rank) ? rank : 0;
        }
    }

    protected RivalRaceUserData? Record => _userData;

    string UserDataPref => Name + ".userdata";

    string StartPopupShownPref => Name + ".startPopupShown";

    string BannerSeenPref => Name + ".bannerSeen";

    string LastShownRankPref => Name + ".lastShownRank";

    public string ExportUserDataJson() => _userData is null ? "" : JsonWrapper.Serialize(_userData);

    /// <summary>The cloud's record replaces this one whole. Its board is restored when it is first needed.</summary>
    public ZelqResult ImportUserDataJson(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return ZelqResult.Success;
        if (Parse(json) is not { } imported)
        {
            ZelqLogger.Log($"[{Name}][Sync] Import 중단 — JSON 파싱 결과가 null");
            return ZelqResult.Failure;
        }

        var local = _userData is null ? "(없음)" : $"season={_userData.seasonKey} score={_userData.score}";
        ZelqLogger.Log($"[{Name}][Sync] Import 적용: {local} → {imported}");
        UnregisterCurrent();
        _userData = imported;
        DropUnreadableRound();
        Persist(dataSync: false);
        return ZelqResult.Success;
    }

    public ZelqResult ResetLocalData()
    {
        UnregisterCurrent();
        _userData = NewRecord();
        foreach (var key in (string[])[UserDataPref, StartPopupShownPref, BannerSeenPref, LastShownRankPref])
            Preferences.Delete(key);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public void MarkStartPopupShown()
    {
        if (ActiveRoundKey() is not { } key)
            return;
        Mark(StartPopupShownPref, key);
        MarkNewRoundBannerSeen();
    }

    public void MarkNewRoundBannerSeen()
    {
        if (ActiveRoundKey() is not { } key || IsSeasonFinished)
            return;
        Mark(BannerSeenPref, key);
        BadgeWrapper.TryRemoveAndUpdate(NEW_ROUND_BADGE_PATH);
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
        if (_userData is null || eventKey != _userData.seasonKey)
            return;
        _userData.dummyBlob = json;
        Persist(dataSync: false);
    }

    internal string? LoadDummyBlob(string eventKey) =>
        eventKey == CurrentSeasonKey && _userData!.dummyBlob is { Length: > 0 } blob ? blob : null;

    internal void DeleteDummyBlob(string eventKey) => SaveDummyBlob(eventKey, "");

    protected abstract RivalRaceUserData NewRecord();

    /// <summary>Throws for a text that is no JSON.</summary>
    protected abstract RivalRaceUserData? Parse(string json);

    [NonTryCatchable]
    protected void Persist(bool dataSync)
    {
        if (_userData is null)
            return;
        Mark(UserDataPref, JsonWrapper.Serialize(_userData));
        if (!dataSync)
            return;
        ZelqLogger.Log($"[{Name}][Sync] 업로드 요청: {_userData}");
        SorvanicWrapper.UploadClientData(SorvanicKey);
    }

    static void Mark(string key, string value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }

    /// <summary>A failure never brings the popup up again.</summary>
    [FailureValue(true)]
    bool IsStartPopupMarked() => ActiveRoundKey() is { } key && key == Preferences.GetText(StartPopupShownPref);

    void SetMainTutorialSeen(bool isSeen)
    {
        if (!EnsureReady() || HasSeenMainTutorial == isSeen)
            return;
        _userData!.hasSeenMainTutorial = isSeen;
        Persist(dataSync: true);
    }

    RivalRaceUserData LoadUserData()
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
}
