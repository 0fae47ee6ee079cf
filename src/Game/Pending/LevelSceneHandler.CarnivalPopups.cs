namespace Orbolo;

// No popup of Dart Fair opens by itself.
public partial class LevelSceneHandler
{
    void AddCarnivalRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowCarnivalMidwayStartPopup(bool isFirst) => Task.FromResult(false);
}
