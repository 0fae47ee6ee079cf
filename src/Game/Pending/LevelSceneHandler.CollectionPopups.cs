/*
 * Answers for the badge collection with constants: no rows go into the registry, and each popup
 * method returns an already completed task holding false, whatever isFirst says, so a caller
 * awaiting one carries on at once.
 */
namespace Orbolo;

// No popup of the badge collection opens by itself.
public partial class LevelSceneHandler
{
    void AddCollectionRows(List<PopupRegistration> registry) { }

    /// <summary>
    /// Neither the data nor the ledger is read, so both stay unchanged.
    /// </summary>
    static bool CollectionClearHandledEndNotice(CollectionUserData data, ExposureLedger ledger) => false;

    public Task<bool> ShowCollectionReceivePopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionSetRewardPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionRoundRewardPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionRebornPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionEndPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectionPendingPacks(bool isFirst) => Task.FromResult(false);
}
