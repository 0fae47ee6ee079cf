/*
 * Reports the coin dash event as text: season, availability, current tier and step progress.
 * DrawWithShowButton places the box, or a button while it is hidden, and drawing the box
 * enumerates Lines afresh. Lines stops early before the first season, and hands over to Ladder
 * when the event is available and a tier is left.
 */
using static Orbolo.DebugText;

namespace Orbolo;

[NonTryCatchable]
public class CoinDashDebugGUI : SwitchedDebugWindow<CoinDashDebugGUI>
{
    protected override void Draw() => DrawWithShowButton("🪙", buttonWidth: 120);

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>🪙 코인대시 상태</b>";
        var now = DateTimeWrapper.Now;
        var index = CoinDashData.GetSeasonIndex(now);
        yield return "\n<b>📅 시즌 정보</b>";
        yield return $"  - 앵커 날짜: <color=grey>{CoinDashData.AnchorDate:yyyy-MM-dd}</color>";
        // A negative index means the first season has not begun, so the text ends here, before the
        // index is used to look up season dates.
        if (index < 0)
        {
            yield return $"  - <color=orange>이벤트 시작 전 ({CoinDashData.AnchorDate:MM/dd} 시작)</color>";
            yield break;
        }
        var end = CoinDashData.GetSeasonEnd(index);
        // The end goes through ToLocal to be comparable with now, while the date line prints it
        // unconverted.
        var left = CoinDashData.ToLocal(end) - now;
        yield return $"  - 시즌 인덱스: {Strong(index)}";
        yield return $"  - 활성 기간: {CoinDashData.GetSeasonStart(index):MM/dd} ~ {end:MM/dd} (금~일 3일)";
        // Days are printed apart because hh holds just the hours beyond whole days: 51 hours read
        // as 2일 03:00:00. At zero or below, the season is over and the start of index + 1 is shown
        // instead.
        yield return left > TimeSpan.Zero
            ? $@"  - 남은 시간: <color=cyan>{left.Days}일 {left:hh\:mm\:ss}</color>"
            : $"  - <color=orange>휴식 중 (다음 활성 {CoinDashData.GetSeasonStart(index + 1):MM/dd})</color>";
        // Availability is asked first, so a missing tier is reported as everything bought only
        // while the event is available.
        if (!CoinDashManager.IsAvailable())
            yield return "\n<color=orange>이벤트 노출 조건 미충족</color>";
        else if (CoinDashManager.GetCurrentTierConfig() is not { } tier)
            yield return "\n<color=grey>모든 티어 구매 완료 — 이벤트 종료</color>";
        else
            foreach (var line in Ladder(tier))
                yield return line;
    }

    static IEnumerable<string> Ladder(CoinDashTierConfig tier)
    {
        var wins = CoinDashManager.ClearedCount;
        yield return "\n<b>🎯 현재 티어</b>";
        yield return $"  - 티어: {Strong($"Tier {tier.tier}")}  할인율: {tier.discountRate}%  총 코인: {tier.TotalCoins}";
        yield return $"  - 상품 ID: {Tint(tier.productId, "grey")}";
        yield return "\n<b>📊 진행 상태</b>";
        yield return "  - 펜딩 상태 (Pending Reset): " + (CoinDashManager.HasPendingReset ? Strong("True", "orange") : "False");
        yield return "  - 구매 여부: " + (CoinDashManager.HasPurchased ? Strong("구매 완료", "cyan") : "미구매");
        yield return $"  - 클리어 횟수: {Strong(wins)}";
        yield return "\n<b>📋 스텝 달성 현황</b>";
        foreach (var (k, step) in tier.steps.Index())
        {
            // Claimed is tested before achieved, so a step that is both reads as collected. A step
            // that is neither shows wins against its need, such as 2/5.
            var status = CoinDashManager.IsStepClaimed(k) ? Tint("수령완료", "grey")
                : CoinDashManager.IsStepAchieved(k) ? Strong("수령가능", "lime")
                : Tint($"{wins}/{step.requiredWins}", "grey");
            yield return $"  [{k + 1}] {step.requiredWins}승 → {step.coinReward}코인  {status}";
        }
        if (CoinDashManager.HasUnclaimedRewardsFromLastSeason())
            yield return "\n<color=orange>⚠️ 지난 시즌 미수령 보상 있음</color>";
    }
}
