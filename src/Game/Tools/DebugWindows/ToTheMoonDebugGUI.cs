/*
 * Supplies the text lines of a debug window on the ToTheMoon event: the tier, the streak, the
 * players left and the jackpot state. Lines stops after a single notice when the level is locked
 * or the event isn't running, and reads the user record only past that check.
 */
namespace Orbolo;

[NonTryCatchable]
public class ToTheMoonDebugGUI : SwitchedDebugWindow<ToTheMoonDebugGUI>
{
    protected override void Draw()
    {
        if (IsVisible)
            DrawBox(Edge);
    }

    protected override string ErrorLine(string message) => $"<color=red>오류 발생: {message}</color>";

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>🚀 투더문 더미 유저 계산 정보</b>";
        var climb = ToTheMoonManager.Instance;
        if (!climb.IsAvailableLevel || !ToTheMoonManager.isRunning)
        {
            // The locked level is reported first, even when the event isn't running either.
            yield return climb.IsAvailableLevel ? "\n<color=orange>이벤트가 진행 중이 아닙니다.</color>" : "\n<color=orange>이벤트 해금 전입니다.</color>";
            yield break;
        }
        var record = climb.UserData;
        yield return "\n<b>📈 현재 상태</b>";
        // GetTier counts from zero, so a result of 0 is shown as T1.
        yield return $"  - 현재 티어: <b><color=yellow>T{climb.GetTier() + 1}</color></b>";
        yield return $"  - 현재 연승: <b><color=yellow>{record.winingCount}</color></b> / {ToTheMoonManager.WinningStreak}";
        yield return $"  - 사용 코인: <b><color=yellow>{record.usedContinueCoin}</color></b>";
        yield return $"  - 현재 남은 유저: <b><color=yellow>{record.leftPlayers}명</color></b>";
        yield return "  - 잭팟 활성화: " + (record.IsJackpotActive ? "<b><color=cyan>예</color></b>" : "아니요");
        if (record.IsJackpotActive)
            yield return $"    └ <b><color=cyan>{JackpotName(record)}</color></b>";
        if (record is { NeedToApplyFirstPurchaseJackpot: true, WasFirstPurchaseJackpotApplied: false })
            yield return "  - <color=lime>다음 회차에 구매 잭팟 적용 예정</color>";
    }

    /// <summary>
    /// The first matching arm wins, so a beginning jackpot that is applied but not received hides a
    /// purchase jackpot in the same state. The weekly name is the fallback for all else, which is
    /// why the caller asks only while a jackpot is active.
    /// </summary>
    static string JackpotName(ToTheMoonUserData record) => record switch
    {
        { WasBeginningJackpotApplied: true, WasBeginningJackpotReceived: false } => "초회 플레이 잭팟",
        { WasFirstPurchaseJackpotApplied: true, WasFirstPurchaseJackpotReceived: false } => "구매 유저 잭팟",
        _ => "주간 잭팟",
    };
}
