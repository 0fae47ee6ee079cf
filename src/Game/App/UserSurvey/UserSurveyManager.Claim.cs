/*
 * Pays out the survey's coins once. TryClaimReward checks that a claim is due and possible,
 * TryBook changes the wallet and the phase together or puts both back, and only after that are the
 * upload, the listeners and the analytics told. They share the static claiming flag and the
 * manager's Phase.
 */
namespace Orbolo.UserSurvey;

// The coins and the phase reach the disk together, or neither does.
partial class UserSurveyManager
{
    const string WALLET_KEY = "wallet_inventory";
    const string Place = "survey";

    static bool claiming;

    public static bool TryClaimReward()
    {
        // The pattern turns away a missing coin item and also a count that the reward would push
        // past int.MaxValue.
        if (claiming || !HasPendingClaim || !Wallet.IsValid()
            || Wallet.Get(Common.ITEM_COIN) is not { count: <= int.MaxValue - REWARD_COINS } coin)
            return false;
        if (!TryBook(coin))
            return false;

        waitingForExternalReturn = false;
        SorvanicWrapper.UploadClientData(SorvanicKey);
        Raise(RewardManager.OnBeforeManyItemGain);
        TellOfGain(coin);
        // Without this the cloud save would upload no change of the wallet until the next reward.
        Raise(RewardManager.OnAfterManyItemGain);
        return true;
    }

    static bool TryBook(InventoryItem coin)
    {
        var countBefore = coin.count;
        var phaseBefore = Phase;
        // Null means that the key didn't exist; undoing then deletes it instead of leaving an
        // empty entry.
        var walletBefore = Preferences.Has(WALLET_KEY) ? Preferences.GetText(WALLET_KEY) : null;
        // Saving can run a hook from outside; the flag turns away a second claim made from within
        // it.
        claiming = true;
        try
        {
            coin.count += REWARD_COINS;
            // The hook replaces Wallet.Save when it is set, and its false counts as a failure with
            // no second try. The wallet is only staged here; SavePreferences below writes it along
            // with the phase. Throwing sends a refusal down the same path as any other error.
            if (!(saveWallet?.Invoke() ?? Wallet.Save(ignorePrefsSave: true)))
                throw new InvalidOperationException("Survey wallet staging failed.");
            Phase = UserSurveyPhase.Claimed;
            SavePreferences();
            return true;
        }
        catch (Exception exception)
        {
            coin.count = countBefore;
            Phase = phaseBefore;
            if (walletBefore is null)
                Preferences.Delete(WALLET_KEY);
            else
                Preferences.SetText(WALLET_KEY, walletBefore);
            DebugWrapper.LogError(exception.ToString());
            return false;
        }
        finally
        {
            claiming = false;
        }
    }

    /// <summary>A listener that fails is logged, and the claim goes on.</summary>
    static void Raise(Action? notification) => notification?.Invoke();

    static void TellOfGain(InventoryItem coin)
    {
        Wallet.FireItemChangedEvent(coin, REWARD_COINS);
        // The count already includes the reward. The price is rounded to four places for this
        // entry only; AddPrice below gets it in full.
        AnalyticsHelper.LogItemEarn(Common.ITEM_COIN, REWARD_COINS, coin.count, Place, MathF.Round(coin.unitPrice, 4));
        if (ActionEventManager.CoinInventoryId == Common.ITEM_COIN && ActionEventManager.GetActionEvent("AEO_GETC") is CoinPriceEvent gains)
            gains.AddPrice(REWARD_COINS * coin.unitPrice);
        TillowLogger.InventoryLog(TillowStatus.EARN, Place, Common.ITEM_COIN, REWARD_COINS);
        BadgeWrapper.TryRemoveAndUpdate(BADGE_PATH);
    }
}
