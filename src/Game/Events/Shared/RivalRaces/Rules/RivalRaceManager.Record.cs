using Newtonsoft.Json;

namespace Orbolo;

/// <summary>What is saved of a race.</summary>
public class RivalRaceUserData : RivalRoundUserData
{
    [JsonProperty(Order = -7)] public int tier;

    /// <summary>The window of the joined round. It stays after the claim, so that a round isn't joined twice.</summary>
    [JsonProperty(Order = -6)] public long roundStartUtcTicks, roundEndUtcTicks;

    /// <summary>Empty while no round is joined.</summary>
    [JsonProperty(Order = -5)] public string? seasonKey = "";

    /// <summary>The lowest bit stands for step 1.</summary>
    public int claimedStageMask;

    /// <summary>For the log.</summary>
    public override string ToString() => $"season={seasonKey} score={score}";
}

// The record, and the marks of the present round that stay on the device.
public abstract partial class RivalRaceManager
{
    public string SorvanicKey => LiveOpsEventId;

    public bool HasShownStartPopupThisRound => IsStartPopupMarked();

    public bool IsNewRoundBannerUnseen => ActiveRoundKey() is { } key && key != Preferences.GetText(BannerSeenPref);

    protected override string[] OwnPrefs => [StartPopupShownPref, BannerSeenPref];

    string StartPopupShownPref => Name + ".startPopupShown";

    string BannerSeenPref => Name + ".bannerSeen";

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
        Replace(imported);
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

    [NonTryCatchable]
    protected override void Persist(bool dataSync = false)
    {
        base.Persist(dataSync);
        if (!dataSync || _userData is null)
            return;
        ZelqLogger.Log($"[{Name}][Sync] 업로드 요청: {_userData}");
        SorvanicWrapper.UploadClientData(SorvanicKey);
    }

    /// <summary>A failure never brings the popup up again.</summary>
    [FailureValue(true)]
    bool IsStartPopupMarked() => ActiveRoundKey() is { } key && key == Preferences.GetText(StartPopupShownPref);
}
