using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class FirstWeeksJourney : PlanJourney
{
    const int LastLevel = 110, LevelsADay = 4;

    [Fact]
    public void In_four_weeks_a_new_player_sees_each_unlock_once()
    {
        FrameSeconds = 1 / 15f;
        Begin(new() { Date = "2027-02-22 12:00", KeepsPopups = true });
        for (var level = 1; level <= LastLevel; level++)
        {
            WinLevel();
            // The daily reward opens on the first day: on a later one it would come as that day's notice.
            if (level == 1 || level % LevelsADay != 1)
                continue;
            Dismiss();
            Pass(days: 1);
        }
        Dismiss();
        Assert.Equal(LastLevel, PlayerInfo.HighestClearedLevelNumber);

        var unlocks = Lobby.BuildExposureRegistry().Where(row => row.Rule.Kind == PopupKind.Unlock).Select(row => row.Key);
        var shown = Plans.SelectMany(Shown).ToList();
        Assert.Empty(unlocks.Select(key => (key, times: shown.Count(step => step.Key == key))).Where(unlock => unlock.times != 1));
    }
}
