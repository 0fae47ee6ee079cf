namespace Orbolo;

/// <summary>The last offer to a player who gives up. Every fourth time in a day another bundle is tried first.</summary>
public static class OutOfMovesOffer
{
    const string DontGiveUpTurnTodayKey = "OUT_OF_MOVES_DGU_SHOWN_TODAY", Where = "continuepopup_exposure";
    const int ReplacementInterval = 4;

    /// <param name="excludeDontGiveUp">The usual bundle has just been bought.</param>
    /// <returns>Whether something was bought.</returns>
    [SkipExecTimeCheck]
    public static async Task<bool> ShowAsync(bool excludeDontGiveUp)
    {
        var offers = OfferService.Instance;
        if (offers.GetOffers(DisplayMethodType.Popup, TriggerType.OutOfMoves) is not [var usual, ..])
            return false;
        PlayerPrefsHelper.AddCountToday(DontGiveUpTurnTodayKey, 1);
        if (PlayerPrefsHelper.GetCountToday(DontGiveUpTurnTodayKey, 0) % ReplacementInterval == 0)
        {
            var isHoliday = SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason) && !LuckyDrawManager.Instance.IsSeasonPeriod;
            if (isHoliday && offers.GetOfferByProductId("seasonSale") is { } seasonal)
                return await ShowBundleAsync(seasonal);
            if (offers.GetFinalPackageBundle("3ChoicesDeal") is { } deal)
                return await Scene.ShowAsync(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(deal, How.EVENT_EXPOSURE, Where)) is true;
        }
        return !excludeDontGiveUp && await ShowBundleAsync(usual);
    }

    [NonTryCatchable]
    static async Task<bool> ShowBundleAsync(FinalOffer offer) =>
        await Scene.ShowAsync(nameof(BundlePopup), new BundlePopup.Param(offer, How.EVENT_EXPOSURE, Where, Common.DifficultyType.Normal)) is true;
}
