namespace Orbolo;

// No popup of Blast Mine opens by itself.
public partial class LevelSceneHandler
{
    void AddBlastMineRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowBlastMineResultPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowBlastMineStartPopup(bool isFirst) => Task.FromResult(false);
}
