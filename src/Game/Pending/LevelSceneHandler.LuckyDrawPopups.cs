namespace Orbolo;

// No popup of Lucky Draw opens by itself.
public partial class LevelSceneHandler
{
    void AddLuckyDrawRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowLuckyDrawClaimOnlyPopup(bool isFirst) => Task.FromResult(false);
}
