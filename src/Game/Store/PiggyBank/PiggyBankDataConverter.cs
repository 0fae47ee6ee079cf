/*
 * Carries the piggy bank between the device and its cloud record. Loading from the client reads
 * the coin count out of PiggyBankManager; saving to the client writes it back and works the state
 * out again. Clearing and restoring both pass dataSync as false, so writing cloud data here starts
 * no upload.
 */
namespace Orbolo;

/// <summary>Only the coins are kept in the cloud; the state follows from them.</summary>
public sealed class PiggyBankDataConverter : BubbleDataConverter
{
    const string Coin = "coin";

    public override string Key => PiggyBankManager.key;

    public override DataObjectBase LoadFromClient(int index) => new BubbleDataObject(new() { [Coin] = PiggyBankManager.GetCoin() });

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        BasePopupHandler.SetHaveEverSeen(PiggyBankPopupHandler.PopupName, false);
        PiggyBankManager.State = PIGGYBANK_STATE.NONE;
        PiggyBankManager.SetCoin(0, dataSync: false);
        PiggyBankManager.WonCoin = 0;
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "PiggyBankDataConverter.SaveToClient::data is not BubbleDataObject", out var record))
            return ZelqResult.Failure;

        // A missing or negative count becomes 0, and then the state is left as it was.
        var coin = Math.Max(0, record.IntValue(Coin) ?? 0);
        PiggyBankManager.SetCoin(coin, dataSync: false);
        if (coin < 1)
            return ZelqResult.Success;

        // A restored 700 goes straight to FULL, past FULL_POPUP, so IsPiggyBankPopupTime is false
        // for it; 699 gives READY.
        PiggyBankManager.State = coin >= PiggyBankManager.FullCoin ? PIGGYBANK_STATE.FULL : PIGGYBANK_STATE.READY;
        // A bank that counts as unseen is emptied by the next cleared level.
        BasePopupHandler.SetHaveEverSeen(PiggyBankPopupHandler.PopupName, true);
        return ZelqResult.Success;
    }
}
