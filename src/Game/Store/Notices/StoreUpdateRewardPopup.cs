/*
 * Pays a one-time coin reward for updating. MarkPending stores a flag that outlives the session,
 * and IsPending reads it back. A claim by button or Escape pays the coins, clears the flag, and
 * only then starts the animation that ends by closing the popup.
 */
namespace Orbolo;

/// <summary>Thanks a player who has come from a very old version.</summary>
public class StoreUpdateRewardPopup : BasePopupHandler
{
    const string PendingKey = "STORE_UPDATE_REWARD_PENDING", Where = "store_update";
    const int Coins = 100;

    [Bound] internal Transform coinStartTf = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    bool received;

    public static bool IsPending => Preferences.GetInt(PendingKey) == 1;

    public override bool HandleClickOutside => false;

    public static void MarkPending()
    {
        Preferences.SetInt(PendingKey, 1);
        Preferences.Save();
    }

    public static void ClearPending()
    {
        Preferences.Delete(PendingKey);
        Preferences.Save();
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return coinBar.Refresh();
    }

    public override void OnClickEscape() => OnClickClose();

    public override void OnClickClose()
    {
        if (received)
            return;

        // Set before anything is paid, so a repeated click returns at the check above.
        received = true;
        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn(Where, Where, RewardInfo.Coin(Coins));
            ClearPending();
        }
        // The animation isn't awaited. The reward has already been given by now, so it doesn't
        // depend on the coins reaching the bar.
        AnimateAndClose().Forget();
    }

    async Task AnimateAndClose()
    {
        using (new ScreenMultiLock(enableCurtain: false))
            await coinBar.AnimateCoins(coinStartTf);
        Scene.CloseByNamePopup(nameof(StoreUpdateRewardPopup));
    }

    [Template(nameof(StoreUpdateRewardPopup))]
    static GameObject Build() => NoticeFrame.Build<StoreUpdateRewardPopup>("Thank you!", "notice_gift", (popup, body) =>
    {
        body.NoticeHeading("Thanks for updating Orbolo!");
        popup.coinStartTf = body.Icon("img_coin_15", 84).FromTop(-64, 452).transform;
        // The number shown is the constant that is paid, so changing Coins changes both.
        body.CoinNumber(60, 140).FromTop(52, 452).Text = Coins.ToString();
        body.NoticeButton("Claim").OnClick(popup.OnClickClose);
        popup.coinBar = body.Parent!.Parent!.OfferCoins();
    }, Tone.Yellow, hasClose: false);
}
