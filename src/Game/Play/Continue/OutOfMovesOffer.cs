/*
 * Picks and shows one last bundle when the player gives up, and tells the caller whether it was
 * bought. ShowAsync needs a usual out-of-moves offer, counts today's turns and walks through the
 * candidates for that turn. A candidate that can't be shown passes the turn on, while one that was
 * shown ends the search whether it sold or not.
 */
namespace Orbolo;

/// <summary>The last offer to a player who gives up. Every fourth time in a day another bundle is tried first.</summary>
public static class OutOfMovesOffer
{
    const string DontGiveUpTurnTodayKey = "OUT_OF_MOVES_DGU_SHOWN_TODAY", Where = BundlePopup.OutOfMovesFrom;
    const int ReplacementInterval = 4;

    public enum Candidate { SeasonBundle = 0, BountyTrio = 1, DontGiveUp = 2 }

    static readonly Candidate[] DontGiveUpOnly = [Candidate.DontGiveUp];
    static readonly Candidate[] ReplacementOrder = [Candidate.SeasonBundle, Candidate.BountyTrio, Candidate.DontGiveUp];

    /// <param name="excludeDontGiveUp">The usual bundle has just been bought.</param>
    /// <returns>Whether something was bought.</returns>
    [SkipExecTimeCheck]
    public static async Task<bool> ShowAsync(bool excludeDontGiveUp)
    {
        // Null and an empty list both end here, before the turn is counted, so a replacement is
        // never shown without a usual offer.
        if (OfferService.Instance.GetOffers(DisplayMethodType.Popup, TriggerType.OutOfMoves) is not [var usual, ..])
            return false;
        // Counted before it is read, so the day's first turn is 1. The turn is used up even if
        // excludeDontGiveUp then leaves nothing to show.
        PlayerPrefsHelper.AddCountToday(DontGiveUpTurnTodayKey, 1);
        foreach (var candidate in OrderOf(PlayerPrefsHelper.GetCountToday(DontGiveUpTurnTodayKey, 0)))
        {
            if (candidate == Candidate.DontGiveUp)
                return !excludeDontGiveUp && await ShowBundleAsync(usual);
            // Null means not shown, so the next candidate gets its try; false means shown but
            // declined, and no second popup follows.
            if (await TryShowAsync(candidate) is { } wasBought)
                return wasBought;
        }
        return false;
    }

    /// <summary>
    /// Turns 1 to 3 give the usual bundle, turn 4 the longer order, then again 8, 12 and so on.
    /// DontGiveUp stands last there as the fallback.
    /// </summary>
    static Candidate[] OrderOf(int turnToday) => turnToday % ReplacementInterval == 0 ? ReplacementOrder : DontGiveUpOnly;

    /// <returns>Whether it was bought; null when it can't be shown now.</returns>
    [NonTryCatchable]
    static async Task<bool?> TryShowAsync(Candidate candidate)
    {
        var offers = OfferService.Instance;
        // A valid season isn't enough: the seasonal sale also gives way while the lucky draw's
        // season period runs.
        var isHoliday = SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason) && !LuckyDrawManager.Instance.IsSeasonPeriod;
        if (candidate == Candidate.SeasonBundle && isHoliday && offers.GetOfferByProductId("seasonSale") is { } seasonal)
            return await ShowBundleAsync(seasonal);
        if (candidate == Candidate.BountyTrio && offers.GetFinalPackageBundle("3ChoicesDeal") is { } deal)
            return await Scene.ShowAsync(nameof(ThreeChoicesDealPopup),
                new ThreeChoicesDealPopup.Param(deal, How.EVENT_EXPOSURE, Where)) is true;
        return null;
    }

    [NonTryCatchable]
    static async Task<bool> ShowBundleAsync(FinalOffer offer) =>
        await Scene.ShowAsync(nameof(BundlePopup),
            new BundlePopup.Param(offer, How.EVENT_EXPOSURE, Where, Common.DifficultyType.Normal)) is true;
}
