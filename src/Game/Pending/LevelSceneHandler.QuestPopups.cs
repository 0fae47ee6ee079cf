namespace Orbolo;

// No popup of the daily quests opens by itself.
public partial class LevelSceneHandler
{
    void AddQuestRows(List<PopupRegistration> registry) { }

    Task<PopupResult> ShowQuestUnlockNoticeAsync(Action? onShown) => Task.FromResult(ExposureNotShown);

    public Task<bool> ShowDailyQuestRewardOrFirstPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowDailyQuestUnclaimedPopup(bool isFirst) => Task.FromResult(false);
}
