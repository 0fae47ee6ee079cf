/*
 * Draws a debug box with the state of the carnival event, read from its manager. Lines produces
 * the text step by step: the basic figures, then the running minigame from Darts, the finished
 * ones from Results, and last an unclaimed reward. Sections without data are left out, and only a
 * missing manager or missing user data ends the text early with a red note. Nothing here changes
 * the event.
 */
using static Orbolo.DebugText;

namespace Orbolo;

[NonTryCatchable]
public class CarnivalMidwayDebugGUI : SwitchedDebugWindow<CarnivalMidwayDebugGUI>
{
    protected override float BoxWidth => 750;

    /// <summary>
    /// A with expression makes a changed copy, so the base style keeps its own size.
    /// </summary>
    protected override GuiStyle BoxStyle => base.BoxStyle with { Size = 26 };

    protected override void Draw() => DrawWithShowButton("🎪", buttonWidth: 160);

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>🎪 카니발 미드웨이 상태</b>";
        var fair = CarnivalMidwayManager.Instance;
        // Covers both a missing manager and a manager without user data; the next line tells the
        // two apart.
        if (fair?.UserData is not { } record)
        {
            yield return fair is null ? "<color=red>Manager 없음</color>" : "<color=red>UserData 없음</color>";
            yield break;
        }
        yield return "\n<b>📋 기본 정보</b>";
        yield return $"  - 이벤트 상태: {Strong(record.eventState)}";
        yield return $"  - 스테이지: {Strong(record.currentStage, "cyan")}";
        yield return $@"  - 남은 시간: <color=cyan>{fair.RemainingTime:hh\:mm\:ss}</color>";
        yield return $"  - 사용 코인: {Strong(record.usedCoin)}  티어: {Strong(fair.CurrentTier, "lime")}";
        yield return "\n<b>🔥 연승 정보</b>";
        yield return $"  - 연승: {Strong($"{record.streakCount}/{CarnivalMidwayManager.GetStreakGoalForStage(record.currentStage)}")}";
        yield return $"  - 누적 도달 스테이지: {record.stageReached}";
        foreach (var line in Darts(record).Concat(Results(record)))
            yield return line;
        // The reward is the last section, so ending here cuts nothing else off. A section added
        // below would be skipped when there is no reward.
        if (record.pendingReward is not { } pending)
            yield break;
        yield return "\n<b>💰 미수령 보상</b>";
        yield return $"  - Stage {pending.stageIndex}  심벌 {pending.symbolCount}개  {pending.coin}코인";
    }

    static IEnumerable<string> Darts(CarnivalMidwayUserData record)
    {
        // The board is shown only in these two states, even if a saved minigame is still there in
        // another.
        var isPlaying = record.eventState is CarnivalMidwayState.MinigameActive or CarnivalMidwayState.MinigameIncomplete;
        if (!isPlaying || record.minigameMidState is not { } game)
            yield break;
        yield return "\n<b>🎯 미니게임 진행</b>";
        yield return $"  - 다트 남은 수: {Strong(game.dartsRemaining, "cyan")}  심벌 수: {Strong(game.symbolCount, "lime")}";
        yield return $"  - 탭 순서: [{string.Join(", ", game.revealedTapOrder)}]";
        yield return $"  - 코인 배치({game.balloonLayout.Length}개, <color=lime>탭함</color>/<color=white>미탭</color>):";
        var rows = CarnivalMidwayManager.GetBoardRowsForStage(record.currentStage);
        // The layout is one flat array: 12 balloons in 3 rows give 4 columns, and row 1 skips 4
        // and takes 4. With no rows the guard avoids a division by zero, and the loop prints
        // nothing.
        var columns = rows < 1 ? 0 : game.balloonLayout.Length / rows;
        // Amounts are padded to three characters so that the columns line up, and a balloon is
        // lime once its positionId is among the tapped ones.
        for (var row = 0; row < rows; row++)
            yield return "    " + string.Concat(game.balloonLayout.Skip(row * columns).Take(columns).Select(balloon =>
                Tint($"{balloon.coinAmount,3}", game.revealedTapOrder.Contains(balloon.positionId) ? "lime" : "white") + " "));
    }

    static IEnumerable<string> Results(CarnivalMidwayUserData record)
    {
        // Numbered before the empty entries are dropped, so each result keeps its own stage: if
        // the first entry is null, the second still reads "Stage 2". A null array counts as empty.
        var played = (record.minigameResults ?? []).Index().Where(static stage => stage.Item is not null).ToList();
        if (played is [])
            yield break;
        yield return "\n<b>🏆 미니게임 결과</b>";
        foreach (var (index, result) in played)
            yield return $"  - Stage {index + 1}: {Strong($"{result!.coinEarned}코인")}";
        // Sums just the stages listed above; the null entries are already gone, so Item can be
        // read directly.
        yield return $"  - 합계: {Strong($"{played.Sum(static stage => stage.Item!.coinEarned)}코인", "lime")}";
    }
}
