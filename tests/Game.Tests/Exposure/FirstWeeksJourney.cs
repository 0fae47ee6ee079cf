/*
 * Plays a new player through 110 levels, four a day, and counts over all plans how often each
 * unlock row was shown. PlanJourney collects the plans while the frames run, so the counting waits
 * until the end.
 */
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class FirstWeeksJourney : PlanJourney
{
    /// <summary>
    /// 110 levels at four a day give 27 changes of day and leave two levels for the 28th.
    /// </summary>
    const int LastLevel = 110, LevelsADay = 4;

    [Fact]
    public void In_four_weeks_a_new_player_sees_each_unlock_once()
    {
        FrameSeconds = 1 / 15f;
        Begin(new() { Date = "2027-02-22 12:00", KeepsPopups = true });
        for (var level = 1; level <= LastLevel; level++)
        {
            WinLevel();
            if (level % LevelsADay != 0)
                continue;
            Dismiss();
            Pass(days: 1);
        }
        Dismiss();
        Assert.Equal(LastLevel, PlayerInfo.HighestClearedLevelNumber);

        // The daily reward has two rows for its one popup, and the day's notice comes first.
        const string daily = nameof(LevelSceneHandler.ShowDailyPopup);
        Assert.Single(Shown(Plans.Single(plan => plan.Ledger.Level == 5)), step => step.Key.StartsWith(daily));
        var unlocks = Lobby.BuildExposureRegistry().Where(row => row.Rule.Kind == PopupKind.Unlock && !row.Key.StartsWith(daily))
            .Select(row => row.Key);
        var shown = Plans.SelectMany(Shown).ToList();
        // The count stays beside its key, so a failure names the row.
        Assert.DoesNotContain(unlocks.Select(key => (key, times: shown.Count(step => step.Key == key))), unlock => unlock.times != 1);
    }
}
