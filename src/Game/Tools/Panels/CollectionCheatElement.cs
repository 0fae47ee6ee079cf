/*
 * Opens badge packs, completes sets or the whole album, and resets season and sharing data.
 * Buttons mostly forward to static methods, which work on Album, the data held by
 * CollectionManager, and save their change. Methods that show badge art call EnsureArt first.
 * Completing the collection is a chain of MayComplete, FillAlbum and ClaimSets, where each step
 * returns false after a warning, so the final scene appears only when all of them succeed.
 */
using static Orbolo.CollectionPackGrade;
using static Orbolo.CollectionUserData;

namespace Orbolo;

/// <summary>The badge album's cheats. Each goes through the album's own records and flows, and is saved at once.</summary>
public partial class CollectionCheatElement() : GameCheatElement("배지 컬렉션", 0x100000)
{
    /// <summary>
    /// CheatPlace is passed along as the source of the packs and rewards granted here; Tag starts
    /// each log line of this panel.
    /// </summary>
    const string CheatPlace = "cheat", Tag = "[컬렉션 치트] ";

    /// <summary>
    /// True while CompleteCollectionAsync runs, so a second press cannot fill and claim a second
    /// time in between.
    /// </summary>
    static bool completingCollection;

    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => CollectionDebugGUI.IsVisible; set => CollectionDebugGUI.Switch(value); }

    /// <summary>
    /// Read from the manager at each use. Do not hold it in a local across a save, since
    /// SaveOrReload may load the data again.
    /// </summary>
    static CollectionUserData Album => CollectionManager.Data;

    [CheatButton("팩 개봉(Standard)")] public void OpenStandard() => OpenPack(Standard);
    [CheatButton("팩 개봉(Special)")] public void OpenSpecial() => OpenPack(Special);
    [CheatButton("팩 개봉(Premium)")] public void OpenPremium() => OpenPack(Premium);
    [CheatButton("팩 개봉(Deluxe)")] public void OpenDeluxe() => OpenPack(Deluxe);
    [CheatButton("팩 개봉(Ultimate)")] public void OpenUltimate() => OpenPack(Ultimate);
    [CheatButton("배지팩 위에 팩 상자 겹치기")] public void TestPackChestOverlap() => testPackChestOverlapAsync().Forget();

    [CheatButton("별 100개 획득")]
    public void Grant100Stars()
    {
        Album.starCount += 100;
        SaveCheatChange("별 100개 획득");
    }

    [CheatButton("연출 없이 팩 열기(Standard)")] public void SilentStandard() => OpenPackSilently(Standard);
    [CheatButton("연출 없이 팩 열기(Special)")] public void SilentSpecial() => OpenPackSilently(Special);
    [CheatButton("연출 없이 팩 열기(Premium)")] public void SilentPremium() => OpenPackSilently(Premium);
    [CheatButton("연출 없이 팩 열기(Deluxe)")] public void SilentDeluxe() => OpenPackSilently(Deluxe);
    [CheatButton("연출 없이 팩 열기(Ultimate)")] public void SilentUltimate() => OpenPackSilently(Ultimate);
    [CheatButton("세트 완성 → 완료 안내 띄우기")] public void CompleteSetAndShow() => CompleteSet();
    [CheatButton("전체 컬렉션 완성 (현재 회차) → 보상 연출")] public void CompleteCollectionAndShow() => CompleteCollectionAsync().Forget();

    [CheatButton("배지 요청 쿨타임만 초기화")]
    public void ResetRequestCooldown() => ResetSharing("배지 요청 쿨타임 초기화", static () => Album.requestCooldownUntil = "");

    /// <summary>
    /// The date is set together with the count, so that the zero counts for the current UTC day.
    /// </summary>
    [CheatButton("오늘 선물 횟수 초기화 (3회 복구)")]
    public void ResetDailySendCount() => ResetSharing("오늘 선물 가능 횟수 3회 복구", static () =>
        (Album.dailySendCount, Album.lastSendDate) = (0, CollectionSharing.DayKey(TimeHelper.NowUtc)));

    [CheatButton("컬렉션 데이터 초기화 (시즌 재시작)")] public void ResetAll() => ResetData();
    [CheatButton("스타트팩 열기")] public void StartPack() => OpenStartPack();
    [CheatButton("마지막 하나만 남기고 지급")] public void AlmostAll() => GrantAlmostAll();
    [CheatButton("시즌 종료 안내")] public void EndNotice() => ShowEndNotice();
    [CheatButton("팀원 명의 요청")] public void RequestAsTeammate() => RequestAsTeammateAsync().Forget();
    [CheatButton("가짜 요청 배너(로컬)")] public void FakeTeammateRequest() => FakeTeammateRequestLocal();
    [CheatButton("팀원 명의 전송")] public void SendAsTeammate() => SendToMyRequestAsTeammateAsync().Forget();
    [CheatButton("받은 배지 지금 받기")] public void Receive() => ReceiveNow();
    [CheatButton("가짜 수신(로컬)")] public void FakeReceive() => FakeReceiveLocal();

    public static void OpenPack(CollectionPackGrade grade)
    {
        EnsureArt();
        CollectionPackPopups.ShowPackAsync(grade, CheatPlace).Forget();
    }

    public static void OpenPackSilently(CollectionPackGrade grade)
    {
        EnsureArt();
        // Runs the pack flow without any popup. The pattern tests for success and takes out the
        // gains and stars in one step, so a null result ends in the same warning as a failed one.
        if (CollectionPackFlow.Open(grade, CheatPlace, new CollectionRandom()) is not { Success: true, Gain: var (gains, stars, _, _) })
        {
            Warn($"{grade} 팩을 열지 못했다(저장 실패 등)");
            return;
        }
        // Lists each badge by index: a new badge 12 reads "12(N)", and a duplicate of badge 5
        // worth 2 stars reads "5(+2별)".
        var detail = string.Concat(gains.Select(static gain => gain.BadgeIndex + (gain.IsNew ? "(N) " : $"(+{gain.Stars}별) ")));
        Log($"{grade} 팩 개봉 — {gains.Length}장(신규 {gains.Count(static gain => gain.IsNew)}), 별 +{stars} :: {detail}");
    }

    public static void OpenStartPack()
    {
        EnsureArt();
        CollectionPackPopups.ShowStartPackAsync().Forget();
    }

    public static void CompleteSet()
    {
        EnsureArt();
        // Complete sets come first, then the lowest index. If sets 0, 1 and 3 are unclaimed and
        // only 3 is complete, 3 is taken; if none is complete, it is 0.
        var set = FirstUnclaimedSet(Album);
        if (set < 0)
        {
            Warn("받지 않은 세트가 없다 — 초기화 뒤에 쓴다");
            return;
        }
        // Set n covers the BadgesPerSet indices from n * BadgesPerSet on. Only missing badges are
        // written, so duplicates already owned keep their count.
        foreach (var badge in Enumerable.Range(set * BadgesPerSet, BadgesPerSet).Where(static badge => !Album.IsOwned(badge)))
            Album.SetOwned(badge, 1);
        // Saved before the popup opens, so a completion is not announced when it could not be
        // stored.
        if (!CollectionManager.SaveOrReload())
        {
            Warn("저장 실패 — 세트를 완성하지 못했다");
            return;
        }
        Log($"세트 {set + 1} 을 완성했다");
        Scene.ShowPopup(nameof(CollectionSetCompletePopup), set);
    }

    public static void GrantAlmostAll()
    {
        // Sets the count and does not add to it: a badge owned three times ends at 1. The badge
        // with the last index is left as it is.
        for (var badge = 0; badge < TotalBadges - 1; badge++)
            Album.SetOwned(badge, 1);
        CollectionManager.Save();
    }

    public static void ShowEndNotice()
    {
        // Describes the current season as if it had ended, with "S1" where none is stored. The
        // album itself is not changed.
        var ended = new CollectionEndedSeason(string.IsNullOrEmpty(Album.seasonId) ? "S1" : Album.seasonId, Album.round);
        EnsureArt();
        Scene.ShowPopup(nameof(CollectionEndPopup), ended);
    }

    /// <summary>With no ended season on record, the lobby starts the current one again.</summary>
    public static void ResetData()
    {
        // The season is ended first, and the notice and the last ended season are cleared after
        // it, so nothing that this step may record about the ending remains.
        CollectionSeason.EndSeason(Album);
        CollectionEndNotice.Clear(Album);
        Album.lastEndedSeasonId = "";
        Album.tutorialCompleted = false;
        Album.requestCooldownUntil = "";
        CollectionManager.Save();
    }

    [SkipExecTimeCheck]
    static async Task CompleteCollectionAsync()
    {
        if (completingCollection)
            return;
        completingCollection = true;
        try
        {
            // The order matters: sets have to be filled and saved before their rewards can be
            // claimed, and the completion scene follows the claims. The first false stops the
            // chain.
            if (MayComplete() && FillAlbum() && ClaimSets())
                await CollectionPackPopups.ShowCompletionAsync();
        }
        finally
        {
            completingCollection = false;
        }
    }

    static bool MayComplete()
    {
        if (Cheats.Lobby == null)
            return Warn("전체 완성 보상 연출은 로비에서 실행한다");
        // Without a stored season, one synchronisation is tried, and the result is then read from
        // the album again.
        if (string.IsNullOrEmpty(Album.seasonId))
            CollectionSeasonFlow.Sync(out _);
        return !string.IsNullOrEmpty(Album.seasonId) || Warn("컬렉션 시즌이 시작된 뒤 실행한다");
    }

    static bool FillAlbum()
    {
        EnsureArt();
        // ToList fixes the missing badges now. A lazy query would test ownership again while Apply
        // is changing it.
        var lacking = Enumerable.Range(0, TotalBadges).Where(static badge => !Album.IsOwned(badge)).ToList();
        // Goes through CollectionProgress and not SetOwned, because the result names the sets
        // completed by this step, which the profile count and the badge marks below need.
        var result = CollectionProgress.Apply(Album, CollectionManager.Table, lacking);
        CollectionManager.Profile.AddCompletedSets(result.CompletedSets.Length);
        // Cleared so that the reward of this round counts as unclaimed when the completion scene
        // runs.
        Album.roundRewardClaimed = false;
        if (!SaveCheatChange($"{Album.round}회차 컬렉션 135종 완성"))
            return false;
        // Only reached after a successful save, so no gain is marked that was not stored.
        CollectionBadgeMark.MarkGains(result);
        return true;
    }

    /// <summary>
    /// All stops at the first claim that fails, which leaves the later sets pending. With nothing
    /// pending it returns true and the chain goes on.
    /// </summary>
    static bool ClaimSets() => CollectionSetRewardFlow.Pending(Album).All(static set =>
        CollectionSetRewardFlow.Claim(set) || Warn($"세트 {set + 1} 보상 지급 실패 — 전체 보상 연출을 중단한다"));

    /// <summary>A complete one before the others; -1 when all are claimed.</summary>
    static int FirstUnclaimedSet(CollectionUserData data) =>
        Enumerable.Range(0, SetCount).Where(set => !data.IsSetRewardClaimed(set)).OrderByDescending(data.IsSetComplete).FirstOrDefault(-1);

    static void ResetSharing(string action, Action reset)
    {
        // A request or transfer in progress works on the same sharing data, so the reset is
        // refused until it has finished.
        if (CollectionShare.IsBusy)
        {
            Warn("요청·전송이 끝난 뒤 초기화한다");
            return;
        }
        reset();
        SaveCheatChange(action);
    }

    /// <summary>The art is there even while no season is.</summary>
    static void EnsureArt()
    {
        // The flag has to be set before Refresh, which otherwise would run without it.
        CollectionArtAtlas.ForceLoaded = true;
        CollectionArtAtlas.Refresh();
    }

    static bool SaveCheatChange(string action)
    {
        // A failed save takes the change in memory back as well. Callers that go on to show or
        // mark something therefore have to stop on false.
        if (!CollectionManager.SaveOrReload())
            return Warn($"{action} 저장 실패 — 이전 상태로 복구했다");
        Log(action);
        return true;
    }

    static void Log(string message) => EngineLog.Info(Tag + message);

    /// <summary>Answers false, for a step that gives up with it.</summary>
    static bool Warn(string message)
    {
        EngineLog.Warning(Tag + message);
        return false;
    }

    [Template(nameof(CollectionCheatElement))]
    static GameObject Build() => Panel<CollectionCheatElement>();
}
