/*
 * Registers no rows for Ancient Pulse and answers each of its popup requests with an already
 * completed task holding false.
 */
namespace Orbolo;

// No popup of Ancient Pulse opens by itself.
public partial class LevelSceneHandler
{
    void AddPulseRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowAncientPulseSeasonResult(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowAncientPulseStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowAncientPulseUnclaimedPopup(bool isFirst) => Task.FromResult(false);
}
