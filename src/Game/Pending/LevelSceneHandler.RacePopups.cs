/*
 * Leaves the registry untouched for both races; a caller awaiting a start or end popup continues
 * at once with false, whatever isFirst holds.
 */
namespace Orbolo;

// No popup of the two races opens by itself.
public partial class LevelSceneHandler
{
    void AddRaceRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowVantrelRaceStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowVantrelRaceEndPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowStarRaceStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowStarRaceEndPopup(bool isFirst) => Task.FromResult(false);
}
