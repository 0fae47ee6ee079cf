/*
 * Draws a debug window, toggled with Alt+T during play, that has two tabs: one opens team battle
 * popups directly or through the battle's real entry, the other works out a tier from typed
 * numbers or from the player's own team. Draw builds the window anew on each call, so whatever has
 * to outlast a call, such as the tab, the input texts and the last result, sits in fields. Battle
 * data is read afresh, while tierResult and tierTableCache change only on a button press and can
 * be older than it. Toggle, Draw and the opening of popups run through Guarded, which turns an
 * exception into a log entry.
 */
using System.Globalization;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo;

/// <summary>Opens the team battle's notices one by one, and asks the battle's own rule for the tier of a team.</summary>
public class TeamBattleInfoTierTestView : StackedDebugGui
{
    const string Tag = "[TeamBattleInfoTierTest]";

    static readonly string[] TabNames = ["InfoPopup 뷰 (S-01)", "티어 분배"];

    /// <summary>
    /// Static because Toggle is static and has to find the window that an earlier press made.
    /// </summary>
    static TeamBattleInfoTierTestView? instance;

    Tab tab;
    string customMessage = "", tierMemberCountText = "10", tierTeamScoreText = "1000", tierResult = "-";
    /// <summary>
    /// Null until the table button is pressed; the text stays as built until the next press, even
    /// when newer battle data has arrived.
    /// </summary>
    string? tierTableCache;

    /// <summary>
    /// The order has to match TabNames, because Draw casts the chosen index straight to this enum.
    /// </summary>
    enum Tab { Info, Tier }

    protected override float Width => 900;

    static TeamBattleEventData Battle => TeamBattleHelper.EventDataHandler.EventData;

    [GlobalHotKey("팀배틀 인포·티어 테스트 뷰", KeyCode.T, KeyCode.Alt)]
    public static void Toggle() => Guarded("토글 실패", static () =>
    {
        if (!GameLoop.IsRunning)
            EngineLog.Warning($"{Tag} 플레이 중에만 동작한다.");
        else if (instance != null)
        {
            // The object was made only to carry this view, so the whole object goes; clearing the
            // field lets the next press make a new one.
            Destroy(instance.gameObject);
            instance = null;
        }
        else
        {
            instance = new GameObject(nameof(TeamBattleInfoTierTestView)).Add<TeamBattleInfoTierTestView>();
            instance.gameObject.KeepAcrossScenes();
        }
    });

    protected override void Draw() => Guarded($"{nameof(Draw)} 예외", () => Stack(new(10, 10, 440, ScreenSize.Y - 20), () =>
    {
        var team = string.IsNullOrEmpty(TeamBattleHelper.MyTeamId) ? "없음" : TeamBattleHelper.MyTeamId;
        Line("<b>테스트 뷰</b> (Alt+T 로 닫기)\n"
            + $"테마={TeamBattleHelper.CurrentTheme}, FSM={TeamBattleHelper.State}, eventState={Battle.EventState}, 내팀={team}");
        tab = (Tab)Tabs((int)tab, TabNames);
        Space(6);
        if (tab == Tab.Info)
            DrawInfoTab();
        else
            DrawTierTab();
    }));

    void DrawInfoTab()
    {
        Line("TeamBattleInfoPopup 을 타입별로 직접 연다. 열기 자체는 서버 통신이 없다.\n테마(농구/요리)는 서버 metaData 로만 정해진다 — 여기서 못 바꾼다.");
        Space(4);
        Line("커스텀 문구(비우면 테마 기본 문구)");
        customMessage = Input(customMessage);
        Line("· 문구는 <b>CanNotPlay / NeedTeam</b>(txtJoin 분기)에만 반영된다.\n· NotEnoughMember·EventStart 는 테마 에셋 문구 고정.");
        Space(8);
        // Only this button replaces an empty text, with NotOpenMessage; the other three pass it on
        // empty.
        if (Press("S-01 · CanNotPlay (곧 열려요 / 네트워크 안내)"))
            OpenInfo(TeamBattleInfoPopupType.CanNotPlay, customMessage is "" ? TeamBattleEntry.NotOpenMessage : customMessage);
        if (Press("S-01-a · NeedTeam (팀 미가입 — Go to join)"))
            OpenInfo(TeamBattleInfoPopupType.NeedTeam, customMessage);
        if (Press("S-01-c · NotEnoughMember (10인 미만 — Continue)"))
            OpenInfo(TeamBattleInfoPopupType.NotEnoughMember, customMessage);
        if (Press("S-01-b · EventStart (시작 안내 — Play)"))
            OpenInfo(TeamBattleInfoPopupType.EventStart, customMessage);
        Space(8);
        Line("<b>실제 경로</b> — 현재 FSM 상태대로 판정해서 연다(순위 테이블로 갈 수도 있음)");
        if (Press("TeamBattleEntry.Open() 호출"))
            TeamBattleEntry.Open(CancellationToken.None, "auto");
        Space(6);
        Line("· OK/닫기 버튼은 <b>실제 동작</b>을 한다(팀 가입 이동, 순위 테이블 진입 등).\n"
            + "· 인입 마감이 지난 상태면 버튼을 누르는 순간 CanNotPlay 안내로 교체된다(TryCloseByJoinClosed).\n"
            + "· 타이머는 진행 중 시즌이 있을 때만 뜬다.");
    }

    void DrawTierTab()
    {
        // A missing season and a season without tierInfo both end here, so the code below can rely
        // on tiers not being null.
        if (Battle.CurrentOngoingEventInfo?.tierInfo is not { } tiers)
        {
            Line("<b>진행 중인 팀 배틀 시즌 데이터가 없어 티어 테이블을 못 읽는다.</b>\n치트 [F12] 전체 데이터 갱신 후 다시 열 것. (티어 경계값은 서버에서 내려온다)");
            return;
        }
        Line("티어 = <b>레벨 티어</b>(멤버 레벨 합) + '-' + <b>인원 티어</b>. 판정은 실제 TeamBattleHelper 로직을 그대로 호출한다.");
        Space(4);
        tierMemberCountText = Input("인원 수", tierMemberCountText);
        tierTeamScoreText = Input("팀 스코어(레벨 합)", tierTeamScoreText);
        if (Press("티어 계산"))
            tierResult = Evaluate(tiers, tierMemberCountText, tierTeamScoreText);
        Line($"결과 : <b>{tierResult}</b>");
        Space(6);
        // Shares tierResult with the typed calculation, so the last button pressed wins. The
        // result line is already drawn by now, so the new value shows with the next draw.
        if (Press("현재 내 팀의 실제 티어 (TeamBattleHelper.GetTier)"))
            tierResult = TeamBattleHelper.GetTier(tiers) ?? "판정 실패 (콘솔 로그 확인)";
        // Fills the texts only; the tier stays as it was until the calculation button is pressed.
        // The separate guard lets the rest of the tab draw after a failure.
        if (Press("내 팀 실제 값 입력칸에 채우기"))
            Guarded("내 팀 값 채우기 실패", FillFromMyTeam);
        Space(6);
        if (Press("경계값 표 만들기 / 갱신"))
            tierTableCache = Bounds("<b>레벨 티어 경계 (하한선)</b>", tiers.levelTierMap)
                + Bounds("<b>인원 티어 경계 (하한선)</b>", tiers.memberCountTierMap);
        if (!string.IsNullOrEmpty(tierTableCache))
            Line(tierTableCache);
    }

    /// <summary>
    /// Looks up the score in the level map and the member count in the other, a null map counting
    /// as empty. If the lookups give "B" and "3", the result starts with "B-3". Parsing ignores the
    /// machine's culture: " 10 " and "-5" pass, while "1,000", an empty text or a number too large
    /// for int returns the request for digits.
    /// </summary>
    internal static string Evaluate(TierInfo tiers, string memberCountText, string teamScoreText)
    {
        if (!int.TryParse(memberCountText, CultureInfo.InvariantCulture, out var members)
            || !int.TryParse(teamScoreText, CultureInfo.InvariantCulture, out var score))
            return "숫자만 입력할 것";
        var levelTier = TeamBattleHelper.FindTierName(tiers.levelTierMap ?? [], score);
        var memberTier = TeamBattleHelper.FindTierName(tiers.memberCountTierMap ?? [], members);
        // One missing tier fails the whole result, and the message shows both lookups so that the
        // failing one can be told.
        return levelTier is null || memberTier is null
            ? $"판정 실패 (levelTier={levelTier ?? "null"}, memberTier={memberTier ?? "null"}) — 어떤 하한선도 못 넘었다"
            : $"{levelTier}-{memberTier}  (레벨합 {score} → {levelTier}, 인원 {members} → {memberTier})";
    }

    /// <summary>
    /// Without a member list both texts keep what was typed; an empty list gives 0 for both.
    /// </summary>
    [NonTryCatchable]
    void FillFromMyTeam()
    {
        if (TeamDBController.Instance.TeamData.Members is { } members)
        {
            tierMemberCountText = $"{members.Count}";
            tierTeamScoreText = $"{members.Values.Sum(static member => member.Level)}";
        }
        else
            EngineLog.Warning($"{Tag} 가입한 팀이 없다.");
    }

    /// <summary>
    /// Sorted by bound, so B=500 and A=0 are listed as A, then B. Each part ends in a line break,
    /// which lets the caller join two tables. A null map is reported as absent, an empty one leaves
    /// just the heading.
    /// </summary>
    static string Bounds(string heading, Dictionary<string, int>? tiers) => $"{heading}\n" + (tiers is null
        ? "  (없음)\n"
        : string.Concat(tiers.OrderBy(static tier => tier.Value).Select(static tier => $"  {tier.Key} : {tier.Value} 이상\n")));

    static void OpenInfo(TeamBattleInfoPopupType type, string? message) =>
        Guarded($"InfoPopup 열기 실패 ({type})",
            () => Scene.ShowPopup(nameof(TeamBattleInfoPopup), new TeamBattleInfoPopupParam(type, message, IsGate: false)));

    /// <summary>
    /// Catches only what the step throws before it returns; asynchronous work that the step leaves
    /// running is outside this guard.
    /// </summary>
    static void Guarded(string failure, Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            EngineLog.Error($"{Tag} {failure} : {exception}");
        }
    }
}
