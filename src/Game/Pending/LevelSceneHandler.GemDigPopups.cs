namespace Orbolo;

// No popup of Gem Dig opens by itself.
public partial class LevelSceneHandler
{
    void AddDigRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowGemDigStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowGemDigUnusedPickaxesPopup(bool isFirst) => Task.FromResult(false);
}
