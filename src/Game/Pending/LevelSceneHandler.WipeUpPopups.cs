namespace Orbolo;

// No popup of Wipe Up opens by itself.
public partial class LevelSceneHandler
{
    void AddWipeUpRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowWipeUpStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowWipeUpAchievedStepPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowWipeUpClosedClaimPopup(bool isFirst) => Task.FromResult(false);
}
