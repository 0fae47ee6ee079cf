/*
 * Queries the weekly derby service for the season and the ranking, and uploads a score to it. The
 * buttons start the tasks without waiting, and each task reports its own failure as a warning and
 * stops there. The two dumps are static and ask the service directly, whereas the upload goes
 * through WeeklyDerbyManager, since it needs the joined group.
 */
using System.Text;
using ZelqPlatform.VantrelWeekly;

namespace Orbolo;

/// <summary>Asks the real service about the derby, and feeds it. The answers go to the log.</summary>
public class WeeklyDerbyCheatElement() : GameCheatElement("위클리더비", 0x8000)
{
    const string Tag = "[WeeklyDerbyCheat]";

    [CheatText] public string GuideText => "결과는 콘솔 로그(Console)로 출력됩니다. 스코어 업로드는 가산값(증분)입니다.";
    [CheatIntInput("업로드할 스코어(증분)")] public int ScoreToUpload { get; set; } = 1;

    [CheatButton("시즌 정보 조회")] public void DumpSeason() => DumpSeasonAsync().Forget();
    [CheatButton("랭킹 데이터 조회")] public void DumpRanking() => DumpRankingAsync().Forget();
    [CheatButton("스코어 업로드")] public void UploadScore() => UploadScoreAsync().Forget();

    public static async Task DumpSeasonAsync()
    {
        var current = await VantrelWeeklyHelper.GetRankingAndUserGroupAsync(isLastSeason: false);
        // A reply without an error can still lack ranking data, so both are checked before
        // anything is printed.
        if (current.HasError() || current.data?.rankingData is not { } ranking)
        {
            Warn($"현재 시즌 조회 실패: {current.error}/{current.message}");
            return;
        }
        var text = new StringBuilder($"{Tag} ── 시즌 정보 ──\n");
        AppendRanking(text, "현재", ranking);
        var last = await VantrelWeeklyHelper.GetLastRankingAndGroupAsync();
        // A failed query for the last season is not fatal: it prints as "없음", and the current
        // season is still logged.
        if (!last.HasError() && last.data?.rankingData is { } lastRanking)
            AppendRanking(text, "직전", lastRanking);
        else
            text.AppendLine("직전: 없음");
        EngineLog.Info(text.ToString());
    }

    public static async Task DumpRankingAsync()
    {
        var current = await VantrelWeeklyHelper.GetRankingAndUserGroupAsync(isLastSeason: false);
        if (current.HasError())
        {
            Warn($"랭킹 조회 실패: {current.error}/{current.message}");
            return;
        }
        // Covers a player without a group as well as a group with an empty leaderboard. Past this
        // point both group and entries are set.
        if (current.data?.groupData is not { leaderboard: { Count: > 0 } entries } group)
        {
            EngineLog.Info($"{Tag} 미참여(그룹 없음) 또는 참여자 없음.");
            return;
        }
        var mine = WeeklyDerbyManager.MyEntryIn(current.data);
        var text = new StringBuilder($"{Tag} ── 랭킹 데이터 : Season{group.seasonNumber} (size:{group.size}) ──\n");
        // OfType drops values that are null or of another type; the rest are listed from rank 1
        // downwards. The player's own row gets the arrow.
        foreach (var entry in entries.Values.OfType<VantrelWeeklyLeaderboardData>().OrderBy(static entry => entry.rank))
            text.AppendLine($"{(entry == mine ? "▶ " : "  ")}#{entry.rank} {entry.name} : {entry.score}");
        EngineLog.Info(text.ToString());
    }

    public async Task UploadScoreAsync()
    {
        // Copied once, so that editing the field during the awaits below changes neither the
        // amount sent nor the amount logged.
        var score = ScoreToUpload;
        var derby = WeeklyDerbyManager.Instance;
        // The order of the branches matters. The range check comes first because the later cast to
        // uint would turn -1 into 4294967295, and joining is tried just when the player has no
        // group yet. The upload itself sits in the last condition, so the final branch runs after
        // a successful upload.
        if (score < 1)
            Warn("업로드할 스코어는 1 이상이어야 합니다.");
        else if (!derby.IsOnline)
            Warn("오프라인 상태라 업로드할 수 없습니다.");
        else if (derby.Current?.groupData is null && !await derby.JoinAsync())
            Warn("join 실패로 업로드 중단.");
        else if (await VantrelWeeklyHelper.AddScoreAsync(derby.Current, (uint)score) is var result && result.HasError())
            Warn($"스코어 업로드 실패: {result.error}/{result.message}");
        else
        {
            // Refetches the derby before success is logged, so that the manager's state can take
            // in the new score.
            await derby.RefreshAsync();
            EngineLog.Info($"{Tag} 스코어 +{score} 업로드 완료.");
        }
    }

    /// <summary>
    /// Builds the text for one season; both the current and the last one pass through here. Missing
    /// reward info counts as 0 definitions.
    /// </summary>
    static void AppendRanking(StringBuilder text, string label, VantrelWeeklyRankingData ranking) => text
        .AppendLine($"{label} 시즌#{ranking.seasonNumber} (alive:{ranking.isAlive})")
        .AppendLine($"  rankingId : {ranking.rankingId}")
        .AppendLine($"  기간      : {ranking.startTime:yyyy-MM-dd HH:mm} ~ {ranking.endTime:yyyy-MM-dd HH:mm}")
        .AppendLine($"  그룹정원  : {ranking.groupMaxSize}")
        .AppendLine($"  보상등수  : {ranking.rewardInfo?.Count ?? 0}개 정의");

    static void Warn(string message) => EngineLog.Warning($"{Tag} {message}");

    [Template(nameof(WeeklyDerbyCheatElement))]
    static GameObject Build() => Panel<WeeklyDerbyCheatElement>();
}
