namespace Orbolo;

// No popup of Cloud Climb opens by itself.
public partial class LevelSceneHandler
{
    void AddMoonRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowToTheMoonStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowToTheMoonUpdatePopup(bool isFirst) => Task.FromResult(false);
}
