namespace Orbolo.Data;

/// <summary>Things that happen to a player once.</summary>
public class UserData
{
    const string Key = "userdata";

    /// <summary>The members are stored under their names; those without a reader are kept for what other versions stored.</summary>
    public class Record
    {
        public bool isFirstPlay;

        /// <summary>The store's review page was opened.</summary>
        public bool isOpendReview;
        public bool isOpendSpecialOffer;
        public bool isOpendHolidayPack;
        public bool isOpendWeekendSale;
        public bool isUnlockLightningItem;
        public bool isUnlockRainbowItem;
        public bool isFirstFireBooster = true;
        public bool isFirstBeamBooster = true;

        /// <summary>Coins have never run low after spending some.</summary>
        public bool isFirstCoinPoor = true;
        public bool isFirstUseCoin = true;
        public bool isFirstBuyIAP = true;
        public bool isBuyHolidayPack;
        public bool notice = true;
        public bool dontShowAdsFree;
        public int showAdsFreeCount;
        public string specialOfferImpressionTime = "NONE";
        public string weekendSaleStartTime = "NONE";

        // Saving the progress with an account was offered.
        public bool showDataSyncPopupAfterRate;
        public bool showDataSyncPopupAfterFirstPurchase;
        public bool showDataSyncPopupAfterSecondPurchase;

        /// <summary>The next continue is free,</summary>
        public bool isFirstShowContinuePopup = true;

        /// <summary>and the next one with a super beam.</summary>
        public bool isFirstShowSuperBeamActiveContinuePopup = true;
    }

    Record? cached;

    /// <summary>A damaged text counts as none, so that it can't stop whoever asks.</summary>
    public Record record => cached ??= Json.Fields.TryRead<Record>(Preferences.GetText(Key), out var stored) ? stored! : new();

    public ZelqResult SaveContext()
    {
        Preferences.SetText(Key, Json.Fields.Write(record));
        return ZelqResult.Success;
    }
}
