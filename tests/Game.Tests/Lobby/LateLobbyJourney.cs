/*
 * Plays a late player who joins a team and an event, then comes back three days later to a crowded
 * lobby. Collecting the event's result must make room for the banner that was missing.
 */
using Orbolo.AncientPulse;

namespace Orbolo.Tests;

/// <summary>So much runs for a late player that the lobby's columns are full.</summary>
public class LateLobbyJourney : TeamPlayerJourney
{
    [Fact]
    public void An_event_that_old_results_have_crowded_out_comes_when_one_is_collected()
    {
        Begin(new() { Level = 800, Date = "2027-03-10 12:00" });
        OpenTab();
        Tap<TeamListItem>();
        JoinShownTeam();
        ComeBack();
        WinLevel();
        Dismiss();
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
        ComeBack(days: 3);
        Picture("late-crowded");
        // Makes sure the banner is really absent first; otherwise its presence at the end would
        // prove nothing.
        Assert.Empty(Active<AncientPulseBanner>());

        Tap<BlastMineBanner>();
        Settle();
        Dismiss();
        Seconds(1);
        Picture("late-collected");
        Assert.NotEmpty(Active<AncientPulseBanner>());
    }
}
