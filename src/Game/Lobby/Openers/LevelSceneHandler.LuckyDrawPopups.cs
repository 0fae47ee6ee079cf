/*
 * Rebuilds the claim-only row of Lucky Draw, with the same need for its evaluation and its step.
 */
namespace Orbolo;

// A season of Lucky Draw that has ended with bonuses left shows its board once more.
public partial class LevelSceneHandler
{
    [NonTryCatchable]
    static void AddLuckyDrawRows(List<PopupRegistration> registry) =>
        Rebuild(
            registry, nameof(ShowLuckyDrawClaimOnlyPopup), static () => LuckyDrawManager.Instance.NeedClaimOnlyForcedView,
            ShowLuckyDrawClaimOnlyAsync);

    [NonTryCatchable]
    static async Task<PopupResult> ShowLuckyDrawClaimOnlyAsync(Action? onShown)
    {
        var luckyDraw = LuckyDrawManager.Instance;
        // Tested again, because the need may have passed since the row was evaluated.
        if (!luckyDraw.NeedClaimOnlyForcedView)
            return MergeLuckyDrawNotShown;

        // The mark travels with onShown, so it isn't set when this returns early.
        var marked = Marking(luckyDraw.MarkClaimOnlyForcedViewShown, onShown);
        return await LuckyDrawPopup.TryQueueWithOutcomeAsync(How.EVENT_EXPOSURE, ProductExposureWhere, marked) ?? MergeLuckyDrawNotShown;
    }
}
