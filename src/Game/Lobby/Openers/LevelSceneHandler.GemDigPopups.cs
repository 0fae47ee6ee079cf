/*
 * Opens the Gem Dig popup from two registry rows and from a daily quest mission. AddDigRows
 * replaces the older rows with a last-chance row, judged by GemDigSeasonStatus, and an unlock row,
 * judged by level and current round. The quest and last-chance paths use OpenDigLeftoverAsync for
 * a round left behind.
 */
namespace Orbolo;

// The popups of Gem Dig.
public partial class LevelSceneHandler
{
    const string DigOpenedThisWeekKey = "GemDigMainPopupOpenedThisWeek";
    const int DigReminderPickaxes = 5;

    [NonTryCatchable]
    internal Task<PopupResult> OpenDigLeftoverAsync(object? param, Action? onShown = null) =>
        OpenLeftoverAsync(GemDigManager.Instance, nameof(GemDigPopup), param, onShown);

    /// <summary>The way in from a mission of the daily quest.</summary>
    [NonTryCatchable]
    Task OpenDigForQuestAsync() =>
        GemDigManager.Instance.HasLeftoverRound ? OpenDigLeftoverAsync("popup") : Scene.ShowAsync(nameof(GemDigPopup), "popup");

    void AddDigRows(List<PopupRegistration> registry)
    {
        var dig = GemDigManager.Instance;
        ReplaceRowWith(registry, nameof(ShowGemDigUnusedPickaxesPopup),
            Row(DigLastChanceKey, PopupKind.Reward, _ => ResultSplit.Evaluate(GemDigSeasonStatus.Instance, true, null),
                DigLastChanceAsync));
        // The manager is captured once, but its level and round are read at each evaluation.
        ReplaceRowWith(registry, nameof(ShowGemDigStartPopup),
            UnlockRow(DigUnlockKey, DigStartKey, _ => DigMartUnlockEvaluation(dig.IsAvailableLevel, dig.CurrentRoundKey), DigUnlockAsync));
    }

    [NonTryCatchable]
    Task<PopupResult> DigLastChanceAsync(Action? onShown) =>
        GemDigSeasonStatus.Instance.HasUnseenPreviousResult ? OpenDigLeftoverAsync(true, onShown) : Task.FromResult(DigMartNotShown);

    [NonTryCatchable]
    Task<PopupResult> DigUnlockAsync(Action? onShown)
    {
        var round = GemDigManager.Instance.CurrentRoundKey;
        // A player who finished the tutorial needs no start popup, unless WasStartShownByFlow
        // holds for this round. Without a round, QueueIf gets a false condition.
        if (round != null && GemDigManager.Instance.UserData.tutorialCompleted && !WasStartShownByFlow(DigStartKey, round))
            return Task.FromResult(UnlockDoneWithoutShowing);
        return QueueIf(round != null, nameof(GemDigPopup), true, onShown);
    }
}
