namespace Orbolo;

// No popup of Showdown Live and Moonlit Harvest opens by itself.
public partial class LevelSceneHandler
{
    void AddShowdownMoonlitRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowShowdownLiveStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowMoonlitHarvestStartPopup(bool isFirst) => Task.FromResult(false);
}
