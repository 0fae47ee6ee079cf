using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class FirstWeeksJourney : PlanJourney
{
    const int LastLevel = 110, LevelsADay = 4;

    int n; protected override void RunFrame() { base.RunFrame(); if (Scene.CurrentPopup.Live() is RivalRaceMainPopup p && IsLocked && n++ % 15 == 0) Console.WriteLine($"{Time.Unscaled} L{PlayerInfo.HighestClearedLevelNumber} {p.GetName()} {p.GetHashCode()} {ScreenLock.IsLock} {ScreenMultiLock.IsLock} {Time.Scale} {Tweens.TimeScale} {string.Join('|', p.AllInChildren<Label>().Select(l => l.Text).Where(t => t.Contains(" / ")))}"); } //TMP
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

        var unlocks = Lobby.BuildExposureRegistry().Where(row => row.Rule.Kind == PopupKind.Unlock).Select(row => row.Key);
        var shown = Plans.SelectMany(Shown).ToList();
        Console.WriteLine(string.Join('\n', Plans.Select(p => $"{p.Context.DayKey}/{p.Context.Ordinal} L{p.Ledger.Level}: " + string.Join(", ", p.Steps.Where(s => s.WasShown || s.Kind == PopupKind.Unlock && s.State != EvalState.None).Select(s => s.Key + (s.WasShown ? "" : "(" + s.Result + ")")))).Where(l => !l.EndsWith(": ")))); //TMP
        Assert.Empty(unlocks.Select(key => (key, times: shown.Count(step => step.Key == key))).Where(unlock => unlock.times != 1));
    }
}
