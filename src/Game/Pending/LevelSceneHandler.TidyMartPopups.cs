namespace Orbolo;

// No popup of Tidy Mart opens by itself.
public partial class LevelSceneHandler
{
    void AddMartRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowTidyMartStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowTidyMartUnusedTokensPopup(bool isFirst) => Task.FromResult(false);
}
