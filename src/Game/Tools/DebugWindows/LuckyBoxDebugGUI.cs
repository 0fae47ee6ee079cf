/*
 * Lists the lucky box's daily progress, its current state and the conditions for showing it, read
 * from LuckyBoxManager whenever the visible box is drawn.
 */
using static Orbolo.DebugText;

namespace Orbolo;

[NonTryCatchable]
public class LuckyBoxDebugGUI : SwitchedDebugWindow<LuckyBoxDebugGUI>
{
    protected override void Draw() => DrawWithShowButton("🎁", buttonWidth: 120);

    protected override IEnumerable<string> Lines()
    {
        var box = LuckyBoxManager.Instance;
        yield return "<b>🎁 럭키박스 상태</b>";
        yield return "\n<b>📊 진행 상태</b>";
        yield return $"  - 연속 일수: {Strong($"{box.ConsecutiveDay}일")}";
        yield return $"  - 현재 스테이지: {Strong($"Stage {box.CurrentStage}")}";
        yield return $"  - 오늘 오픈 횟수: {Strong($"{box.TodayOpenCount}/{LuckyBoxManager.MAX_DAILY_COUNT}")} (남은 기회: "
            + $"{box.RemainingChancesToday})";
        // A used-up day is tested before the cooldown, so after the last opening the text says the
        // day is done rather than naming a next time. Ready to open is what remains when neither
        // holds.
        yield return "  - 상태: " + (box.IsDoneToday ? Strong("당일 소진", "orange")
            : box.IsInCooldown ? Tint($"쿨타임 (~{box.NextAvailableTime:HH:mm:ss})", "cyan")
            : Tint("오픈 가능", "lime"));
        yield return "\n<b>⚙️ 노출 조건</b>";
        yield return "  - 레벨 조건: " + (box.IsAvailableLevel ? Tint("충족", "lime") : Tint($"미충족 (필요: {box.UnlockLevel}레벨)", "red"));
        yield return "  - 자동 팝업 조건: " + (box.IsOpenPopupTime ? Tint("표시 예정", "lime") : Tint("미표시", "grey"));
    }
}
