/*
 * Adds no season pass rows to the registry and completes the popup requests with false; the sale
 * alone gets a row, built by CreatePassSaleRow.
 */
namespace Orbolo;

// No popup of the season pass opens by itself.
public partial class LevelSceneHandler
{
    void AddPassUnclaimedRows(List<PopupRegistration> registry) { }
    void ReplacePassLegacyRows(List<PopupRegistration> registry) { }

    /// <summary>
    /// The condition is constantly false, and the opener completes at once with ProductNotShown
    /// without reading its argument.
    /// </summary>
    static PopupRegistration CreatePassSaleRow() => Row(PassSaleKey, PopupKind.Product, () => false, _ => Task.FromResult(ProductNotShown));
    static void StartPassSaleIfEligible() { }

    public Task<bool> ShowSeasonPassTutorial(bool isFirst) => Task.FromResult(false);
    public Task<bool> QueueSeasonPassPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonPassEndPopups(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonPassPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonPassSalePopup(bool isFirst) => Task.FromResult(false);
}
