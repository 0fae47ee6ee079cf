namespace Orbolo;

// No popup of the team battle opens by itself.
public partial class LevelSceneHandler
{
    void AddTeamBattleRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowTeamBattleMilestonePopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowTeamBattleResultPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowTeamBattleStartPopup(bool isFirst) => Task.FromResult(false);
}
