/*
 * Supplies the text lines of a debug window on the TidyMart event, taken from the manager and its
 * user record each time Lines is enumerated. The header, user and reward lines are always yielded,
 * while the timer and board lines depend on the current state.
 */
using static Orbolo.DebugText;

namespace Orbolo;

[NonTryCatchable]
public class TidyMartDebugGUI : SwitchedDebugWindow<TidyMartDebugGUI>
{
    protected override void Draw() => DrawWithSideToggle("🛒", ShowTint);

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>🛒 TidyMart 상태</b>";
        var mart = TidyMartManager.Instance;
        var record = mart.UserData;
        yield return Conditions(mart.IsEventAvailable, mart.IsAvailableLevel, mart.IsTimerRunning)
            + $" | 만료토큰={Flag(mart.HasExpiredTokens)} | Fin={(record.isFinished ? "T" : "F")}";
        if (mart.IsTimerRunning)
            yield return TimerLine(TimerKeys.TidyMart);
        // The waiting tokens come from the manager and the owned ones from the record, so the two
        // numbers are shown apart and not summed.
        yield return $"<b>👤 유저:</b> 토큰={Tint(record.tokens, "yellow")} | 적립대기={Tint(mart.AddedTokenCount, "yellow")}"
            + $" | 튜토={Tick(record.tutorialCompleted)} | 3튜토={Tick(record.stage3TutorialShown)}"
            + $" | 스테이지={Tint(record.currentStage, "cyan")}/{TokenRoundManager.StageCount}";
        yield return "<b>🎁 보상:</b> " + StageMarks(record.stageRewardClaimed, record.currentStage);
        // A record without a board simply ends the list here, so nothing below may assume that one
        // exists.
        if (record.board is { } board)
            yield return $"<b>📦 보드:</b> 칸={Tint(board.CellCount, "cyan")} | 남은오브젝트={Tint(board.CountRemainingObjects(), "yellow")}"
                + $" | 막힘={Flag(board.IsStuck(), "magenta")} | 클리어={Flag(board.IsStageClear())}"
                + $" | 최종보상대기={Flag(mart.IsFinalRewardPending, "magenta")}";
    }
}
