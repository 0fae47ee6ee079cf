namespace Orbolo;

// No popup of the merge board opens by itself.
public partial class LevelSceneHandler
{
    void AddMergeRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowMergeStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowMergeLastChancePopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowMergeAbandonedUnclaimedPopup(bool isFirst) => Task.FromResult(false);
}
