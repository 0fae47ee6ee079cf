namespace Orbolo;

// No popup of the collect event opens by itself.
public partial class LevelSceneHandler
{
    void AddCollectEventRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowCollectEventFirstPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCollectEventEndPopup(bool isFirst) => Task.FromResult(false);
}
