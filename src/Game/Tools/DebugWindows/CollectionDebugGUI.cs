/*
 * Reports the badge collection: season state, the clock it is judged by, the user's progress,
 * sharing limits and emblem. Lines reads the user data, profile, time and level once at the top,
 * and derives the later lines from these and from the collection's helper classes. The base window
 * turns the lines into one box with a toggle beside it.
 */
using static Orbolo.DebugText;

namespace Orbolo;

[NonTryCatchable]
public class CollectionDebugGUI : SwitchedDebugWindow<CollectionDebugGUI>
{
    protected override void Draw() => DrawWithSideToggle("🎖", new(.4f, .8f, 1));

    /// <summary>
    /// Prints the bare message in red, without the prefix that the base class puts before it.
    /// </summary>
    protected override string ErrorLine(string message) => Tint(message, "red");

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>🎖 배지 컬렉션 상태</b>";
        var data = CollectionManager.Data;
        var profile = CollectionManager.Profile;
        var now = TimeHelper.NowUtc;
        var level = PlayerInfo.HighestClearedLevelNumber;
        // The state is computed here from the schedule, time, level and user data. The out season
        // is the schedule's side, printed next to data.seasonId so that a difference between the
        // two can be seen.
        var state = CollectionSeason.Evaluate(CollectionSeasonSchedule.Seasons, now, level, data, out var season);
        yield return $"<b>📡 시즌:</b> {Tint(state, state == CollectionSeasonState.Active ? "lime" : "orange")}"
            + $" | 일정={season.SeasonId} {season.StartUtc:MM/dd}~{season.EndUtc:MM/dd} | 저장된 시즌={data.seasonId}";

        // Tells whether the time printed here comes from a synchronised server clock or from the
        // client.
        var clock = CollectionSeasonFlow.IsServerTimeTrusted ? Tint("서버", "lime") : Tint("클라이언트(서버 미동기화)", "orange");
        yield return $"<b>⏱ 판정시각:</b> {now:MM/dd HH:mm:ss}Z {clock} | 레벨={level}/{CollectionSeason.UnlockLevel}";

        yield return $"<b>👤 진행:</b> {data.round}회차 | 수집={Tint(data.CollectedKinds, "yellow")}/{CollectionUserData.TotalBadges}"
            + $" | 별={Tint(data.starCount, "yellow")} | 스타트팩={(CollectionStartPack.IsPending(data) ? Tint("미수령", "orange") : "받음")}"
            + $" | 시작안내={(data.startPopupShown ? "봄" : "안 봄")}"
            + $" | 종료안내대기={(CollectionEndNotice.IsPending(data) ? Tint($"Y({data.endNoticeKey})", "orange") : "N")}";

        // The helper answers how many sends remain, so the sent count is the limit minus that:
        // with a limit of 5 and 2 remaining it prints 3/5.
        const int limit = CollectionSharing.DailySendLimit;
        yield return $"<b>🤝 공유:</b> 오늘 전송 {limit - CollectionSharing.RemainingSends(data, now)}/{limit}"
            + $@" | 요청 쿨타임 {CollectionSharing.RemainingCooldown(data, now):hh\:mm\:ss} | 전송 중={(CollectionShare.IsBusy ? "Y" : "N")}";
        yield return $"<b>🏅 엠블럼:</b> 착용={profile.equippedEmblem} | 완성 라운드={profile.completedRounds} | 세트={profile.completedSets}";
    }
}
