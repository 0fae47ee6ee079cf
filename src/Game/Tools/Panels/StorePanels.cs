/*
 * Opens offer popups on demand and sets the state of the piggy bank and the coin dash. Bundle
 * buttons look up an offer and pass it to its popup; when none is found, a warning is logged and
 * no popup opens. Piggy bank cheats change the manager first and then refresh its popup if that is
 * on top. The static import lets the difficulty values be written without their type name.
 */
using static Orbolo.Common.DifficultyType;

namespace Orbolo;

/// <summary>Opens the offers' popups, whether they are due or not.</summary>
public class BundleTestCheatElement() : GameCheatElement("번들 테스트", 0x8000000)
{
    const string From = "cheat";

    [CheatButton("에피소드 클리어 번들")] public void ShowLevelClear() => ShowBundle("levelClearBundle", Normal);
    [CheatButton("시즌 번들 - 새 팝업")] public void ShowSeasonNew() => ShowBundle("seasonSale", Normal);
    [CheatButton("시즌 번들 - 옛 팝업")] public void ShowSeasonOld() => ShowBundle("seasonSale", Normal);
    [CheatButton("주말 번들")] public void ShowWeekend() => ShowBundle("weekendSale", Normal);

    [CheatButton("3가지 행복")]
    public void ShowThreeChoices()
    {
        // This deal is looked up as a package bundle and has a popup and parameter type of its
        // own, so it can't go through ShowBundle.
        if (OfferService.Instance.GetFinalPackageBundle("3ChoicesDeal") is { } bundle)
            Scene.ShowPopup(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(bundle, How.EVENT_EXPOSURE, From));
        else
            EngineLog.Warning("[번들 테스트] 3가지 행복 오퍼 없음");
    }

    [CheatButton("Don't give up 번들")] public void ShowDontGiveUp() => ShowBundle("dontGiveUpBundle", Normal);
    [CheatButton("피기뱅크")] public void ShowPiggyBank() => Scene.ShowPopup("PiggyBankPopup", How.ICON_TOUCH);
    /// <summary>
    /// Both hard-level buttons look up the same product; only the difficulty handed to the popup
    /// differs.
    /// </summary>
    [CheatButton("하드레벨 번들 - 하드")] public void ShowHardLevel() => ShowBundle("hardLevelBundle", Hard);
    [CheatButton("하드레벨 번들 - 슈퍼하드")] public void ShowSuperHardLevel() => ShowBundle("hardLevelBundle", SuperHard);
    [CheatButton("메가세일 - 현재 언어 원가")] public void ShowMegaSale() => ShowBundle("megaSale", Normal);

    /// <summary>
    /// checkValidity: false is what lets an offer be found outside its time. The warning names the
    /// product id, since several buttons share this method.
    /// </summary>
    static void ShowBundle(string productId, Common.DifficultyType difficulty)
    {
        if (OfferService.Instance.GetOfferByProductId(productId, checkValidity: false) is { } offer)
            Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.EVENT_EXPOSURE, From, difficulty));
        else
            EngineLog.Warning("[번들 테스트] 오퍼 없음: " + productId);
    }

    [Template(nameof(BundleTestCheatElement))]
    static GameObject Build() => Panel<BundleTestCheatElement>();
}

public class PiggyBankCheatElement() : GameCheatElement("피기뱅크", 0x80)
{
    [CheatButton("피기뱅크 리셋")]
    public void ResetBank()
    {
        PiggyBankManager.Reset();
        Refresh();
    }

    [CheatButton("500코인 추가")] public void SetCoins500() => SetCoins(500);
    [CheatButton("가득차기 직전으로 설정")] public void SetNearlyFull() => SetCoins(PiggyBankManager.FullCoin - 1);

    [CheatButton("가득 채우기")]
    public void SetFull()
    {
        // Coins and State are set separately, and both must say full before the popup is
        // refreshed. SetCoins leaves State alone, which is why filling the bank does not use it.
        PiggyBankManager.SetCoin(PiggyBankManager.FullCoin, dataSync: true);
        PiggyBankManager.State = PIGGYBANK_STATE.FULL;
        Refresh();
    }

    /// <summary>
    /// Takes the new total, not an amount to add: SetNearlyFull passes FullCoin - 1 to end one coin
    /// short.
    /// </summary>
    static void SetCoins(int coins)
    {
        PiggyBankManager.SetCoin(coins, dataSync: true);
        Refresh();
    }

    static void Refresh() => OnTop<PiggyBankPopupHandler>(static popup => popup.RefreshPopup());

    [Template(nameof(PiggyBankCheatElement))]
    static GameObject Build() => Panel<PiggyBankCheatElement>();
}

public class CoinDashCheatElement() : GameCheatElement("코인 대시", 0x200)
{
    [CheatToggle("디버그 UI")]
    public bool ToggleDebugUI { get => CoinDashDebugGUI.IsVisible; set => CoinDashDebugGUI.Switch(value); }

    [CheatButton("리셋")]
    public void CheatReset()
    {
        // The lobby is refreshed after the reset so that it shows the cleared state.
        CoinDashManager.CheatReset();
        Cheats.RefreshLobby();
    }

    [CheatButton("+1승")] public void CheatAddCleared1() => CoinDashManager.CheatAddCleared(1);
    [CheatButton("+5승")] public void CheatAddCleared5() => CoinDashManager.CheatAddCleared(5);
    [CheatButton("+10승")] public void CheatAddCleared10() => CoinDashManager.CheatAddCleared(10);

    [Template(nameof(CoinDashCheatElement))]
    static GameObject Build() => Panel<CoinDashCheatElement>();
}

public class LuckyDrawCheatElement() : GameCheatElement("럭키드로우", 0x800000)
{
    [Template(nameof(LuckyDrawCheatElement))]
    static GameObject Build() => Panel<LuckyDrawCheatElement>();
}
