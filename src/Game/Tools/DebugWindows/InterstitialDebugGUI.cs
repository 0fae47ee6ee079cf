/*
 * Explains two separate decisions: whether the store offers the AdFree product and whether an
 * interstitial would show. Lines prints the raw values first, recomputes both answers from them,
 * and lets GetBlockReason name one cause. The answers are worked out here rather than asked of the
 * store or the ad manager, so a change of their rules has to be repeated in this window.
 */
using static Orbolo.DebugText;

namespace Orbolo;

/// <summary>Why ads between levels show or don't, and whether the store sells their end.</summary>
[NonTryCatchable]
public class InterstitialDebugGUI : SwitchedDebugWindow<InterstitialDebugGUI>
{
    const int AdLevel = PlayerInfo.AdUnlockLevel;

    protected override float BoxWidth => 760;

    public static string Bool(bool value) => value ? Strong("True", "lime") : Tint("False", "grey");

    public static string YesNo(bool value) => value ? Strong("YES", "lime") : Strong("NO", "#ff6b6b");

    /// <summary>
    /// Names the first cause that applies, so a paying user below the ad level is reported as
    /// paying. As Lines calls it, the last branch is reached when AdManager has no instance.
    /// </summary>
    public static string GetBlockReason(bool willShow, bool isRich, bool blockInterstitial, bool levelOk, int clearedLevel) =>
        willShow ? Strong("전면광고 노출 대상", "lime")
        : isRich ? Tint("전면광고 차단 — 구매 유저(isRich)", "cyan")
        : blockInterstitial ? Tint("전면광고 차단 — 국가 차단(BlockInterstitial)", "orange")
        : !levelOk ? $"{Strong($"전면광고 차단 — 레벨 미달 ({clearedLevel}/{AdLevel})", "orange")}  {Tint("※ AdFree 상품은 노출 가능", "grey")}"
        : Tint("전면광고 차단", "grey");

    protected override void Draw()
    {
        // DrawBox runs while the button's arguments are evaluated, so the box is drawn first and
        // its height puts the button 5 units below it. A click answers true, which hides the
        // window from the next frame.
        if (IsVisible)
            IsVisible = !Button(new(Edge, Top + DrawBox(Top) + 5, 160, 60), "가리기");
        else
            DrawWithShowButton("📺", buttonWidth: 120);
    }

    protected override IEnumerable<string> Lines()
    {
        yield return "<b>📺 전면광고 / AdFree 디버그</b>";
        var billRich = Tillow.IsRich;
        var playerRich = PlayerInfo.IsRich;
        var adFree = Wallet.GetItemCount("adfree");
        var blocked = PlayerInfo.BlockInterstitial;
        var level = PlayerInfo.HighestClearedLevelNumber;
        yield return "\n<b>원천 값</b>";
        yield return "  - Tillow.IsRich: " + Bool(billRich);
        yield return "  - PlayerInfo.IsRich: " + Bool(playerRich);
        yield return "  - Wallet.GetItemCount(adFreeId): " + Tint(adFree, adFree > 0 ? "lime" : "grey");
        yield return "  - BlockInterstitial: " + Bool(blocked);
        yield return "  - HighestClearedLevel: " + Strong(level);

        // Paying, a country block or an owned adfree item each suffice to take the product out of
        // the store. The level plays no part.
        var isAdFree = playerRich || blocked || adFree > 0;
        yield return "\n<b>① 스토어 AdFree 상품 노출</b> <color=grey>(레벨 무관)</color>";
        yield return "  - isAdFree (IsRich||보유||국가차단): " + Bool(isAdFree);
        yield return "  → AdFree 상품 노출: " + YesNo(!isAdFree);

        // Either source is enough here, while the store check above looks at PlayerInfo alone.
        var isRich = billRich || playerRich;
        var levelOk = PlayerInfo.HasReachedUnlockAdLevel;
        // Needs an ad manager, the level, no country block and no paying user. The adfree count is
        // not consulted.
        var willShow = AdManager.Instance is not null && levelOk && !blocked && !isRich;
        yield return "\n<b>② 전면광고 실제 노출</b>";
        yield return "  - !isRich: " + Bool(!isRich);
        yield return "  - !BlockInterstitial: " + Bool(!blocked);
        yield return $"  - 레벨 조건 (>= {AdLevel}): {Bool(levelOk)} <color=grey>({level}/{AdLevel})</color>";
        yield return "  → 전면광고 노출: " + YesNo(willShow);
        yield return "\n<b>판정:</b> " + GetBlockReason(willShow, isRich, blocked, levelOk, level);
    }
}
