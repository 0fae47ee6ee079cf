/*
 * Runs the cheats of the team battle: adding points, refetching the server's data, and wiping the
 * tutorial and milestone records. The panel's buttons forward to static methods, so the same
 * actions can be started without a panel instance. The two that talk to the server run as
 * forgotten tasks inside Reporting, which logs what they throw. When they succeed, both end by
 * closing and reopening the standings popup if it is on top.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo;

/// <summary>Drives the team battle against the real server. How that ends goes to the log.</summary>
public class TeamBattleCheatElement() : GameCheatElement("팀배틀", 0x2000000)
{
    const string Tag = "[TeamBattleCheat]", PointTag = Tag + "[Point+]", RefreshTag = Tag + "[RefreshAll]";
    const int ClosingFrames = 180;

    /// <summary>
    /// Static because the static AddPointAsync reads it; the typed amount therefore also outlives
    /// the panel instance.
    /// </summary>
    static int pointAmount = 10;

    [CheatText] public string GuideText => "포인트는 실제 흐름과 같은 경로로 서버에 적립됩니다. 보상 팝업은 연출만 재생(서버/지급 없음).";
    [CheatIntInput("포인트 적립 수량")] public int PointAmount { get => pointAmount; set => pointAmount = value; }

    static TeamBattleEventData Battle => TeamBattleHelper.EventDataHandler.EventData;

    static bool IsPopupOnTop => Scene.CurrentPopup.Live() is TeamBattlePopup;

    [CheatButton("튜토리얼 노출 기록 초기화")] public void ResetTutorialShown() => ResetTutorialShownHotKey();
    [CheatButton("포인트 업로드")] public void AddPoint() => AddPointHotKey();
    [CheatButton("마일스톤 기록 초기화")] public void ResetMilestone() => ResetMilestoneHotKey();
    [CheatButton("모든 데이터 서버에서 갱신")] public void RefreshAllData() => RefreshAllDataHotKey();

    public static void ResetTutorialShownHotKey()
    {
        TeamBattleRankTutorial.ResetShown();
        EngineLog.Info($"{Tag} 튜토리얼 노출 기록 초기화 완료 — 팝업 재진입 시 다시 노출됩니다.");
    }

    public static void ResetMilestoneHotKey()
    {
        TeamBattleMilestoneUserData.Clear();
        EngineLog.Info($"{Tag} 마일스톤 기록 초기화 완료 — 팝업 재진입 시 0부터 다시 차오릅니다.");
    }

    public static void AddPointHotKey() => Reporting(PointTag, AddPointAsync).Forget();

    public static void RefreshAllDataHotKey() => Reporting(RefreshTag, RefreshAllDataAsync).Forget();

    /// <summary>
    /// The callers forget the returned task, so an exception that left this method would go unseen.
    /// It is caught and logged here under the tag of the flow that failed.
    /// </summary>
    static async Task Reporting(string tag, Func<Task> flow)
    {
        try
        {
            await flow();
        }
        catch (Exception exception)
        {
            EngineLog.Error($"{tag} 확인필요 — 예외 발생 : {exception}");
        }
    }

    [NonTryCatchable]
    static async Task AddPointAsync()
    {
        // An input of 0 or -5 is sent as 1, while the field keeps what was typed.
        var amount = Math.Max(pointAmount, 1);
        // Taken before the request, because the log line below reads Battle.MyInfo again for the
        // new value. A missing MyInfo shows as 0.
        var before = Battle.MyInfo?.point ?? 0;
        if (!await TeamBattleHelper.EventDataHandler.AddPointAsync(amount))
        {
            EngineLog.Warning($"{PointTag} 확인필요 — 적립되지 않았다(오프라인·참여불가·시즌종료 중 하나. 상세는 위 로그). state={TeamBattleHelper.State}");
            return;
        }
        var milestone = TeamBattleMilestone.IsEnabled
            ? $", 농구공 {TeamBattleMilestone.Basketballs}, 단계 {TeamBattleMilestone.DisplayStage}, 해금 {TeamBattleMilestone.UnlockedStage}"
            : "";
        EngineLog.Info($"{PointTag} 완료 — 내 포인트 {before} → {Battle.MyInfo?.point ?? 0} (+{amount}), "
            + $"내 순위 {Battle.MyInfo?.rank ?? 0}, 팀 순위 {Battle.MyTeamInfo?.rank ?? 0}{milestone}");
        await ReopenTeamBattlePopupIfOpenAsync();
    }

    [NonTryCatchable]
    static async Task RefreshAllDataAsync()
    {
        // Checked before anything is expired or cleared, so going offline leaves the cached data
        // as it was.
        if (TeamBattleApi.Offline)
        {
            EngineLog.Warning($"{RefreshTag} 확인필요 — 오프라인. 모든 요청이 사전 차단된다");
            return;
        }
        // Expired ahead of the update, so that the update does not settle for the data already
        // held.
        Battle.ExpireCache();
        await TeamBattleHelper.UpdateTeamAndEventDataAsync();
        // Follows the update because MyTeamId is read afterwards, and the titles have to belong to
        // the team that the update brought.
        TeamBattleTitleHelper.ClearCache();
        await TeamBattleTitleHelper.EnsureLoadedAsync(TeamBattleHelper.MyTeamId);
        TeamBattleMilestone.SyncClaimedFromServerIfAvailable();
        EngineLog.Info($"{RefreshTag} 완료 — state={TeamBattleHelper.State}, eventState={Battle.EventState}, "
            + $"theme={TeamBattleHelper.CurrentTheme}, eventId={Battle.EventId}, "
            + $"teams={Battle.JoinedTeams?.Count ?? 0}, myMembers={Battle.MyTeamMembers?.Count ?? 0}, "
            + $"myPoint={Battle.MyInfo?.point ?? 0}, myRank={Battle.MyInfo?.rank ?? 0}");
        await ReopenTeamBattlePopupIfOpenAsync();
    }

    /// <summary>The standings read their data only when they open.</summary>
    static async Task ReopenTeamBattlePopupIfOpenAsync()
    {
        if (!IsPopupOnTop)
            return;
        Scene.CloseByNamePopup(nameof(TeamBattlePopup));
        // Closing can take some frames, and showing the popup again has to wait for it. The wait
        // ends after 180 frames at the latest, about 3 seconds at 60 frames per second.
        for (var frame = 0; frame < ClosingFrames && IsPopupOnTop; frame++)
            await Wait.NextFrame();
        // The loop ends either because the popup is gone or because the frames ran out, so the
        // state is asked once more before reopening.
        if (IsPopupOnTop)
            EngineLog.Warning($"{RefreshTag} 순위 테이블이 닫히지 않아 재열기를 생략한다. 수동으로 다시 열 것");
        else
            Scene.ShowPopup(nameof(TeamBattlePopup), TeamBattleHelper.EventDataHandler);
    }

    [Template(nameof(TeamBattleCheatElement))]
    static GameObject Build() => Panel<TeamBattleCheatElement>();
}
