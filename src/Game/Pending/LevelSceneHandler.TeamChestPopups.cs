namespace Orbolo;

// No popup of the team chest opens by itself.
public partial class LevelSceneHandler
{
    void AddTeamChestRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowBandChestStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowBandChestRewardPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowBandChestEndPopup(bool isFirst) => Task.FromResult(false);
}
