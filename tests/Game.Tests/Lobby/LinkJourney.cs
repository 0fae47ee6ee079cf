/*
 * Starts the game from a link that names a level and checks which level opens: a cleared one, a
 * locked one or none. With builds the player and keeps the popups, since the link shows its result
 * in one.
 */
namespace Orbolo.Tests;

public class LinkJourney : Journey
{
    static MadePlayer With(int level, string link) => new() { Level = level, Link = "orbolo-deeplink://play?" + link, KeepsPopups = true };

    [Fact]
    public void A_link_to_a_cleared_level_opens_it_once()
    {
        Begin(With(level: 30, "level=12"));
        WaitFor<ReadyPopup>();
        Tap("Play");
        DismissUntil(static () => MayShoot, "no level was opened");
        Assert.Equal(12, PlayPage.currentlevel!.levelNumber);
        WinLevel();
        Dismiss();
        StartLevel();
        // The link has been used up, so the ordinary start leads to level 30 again.
        Assert.Equal(30, PlayPage.currentlevel!.levelNumber);
    }

    [Fact]
    public void A_link_is_no_way_past_levels_that_are_still_locked()
    {
        Begin(With(level: 30, "level=40"));
        StartLevel();
        Assert.Equal(30, PlayPage.currentlevel!.levelNumber);
    }

    [Fact]
    public void A_link_that_leads_nowhere_says_so_in_the_players_words()
    {
        Begin(With(level: 30, "level=none"));
        See("Sorry!");
        Seconds(2.5f);
        Picture("link-nowhere");
        Tap("OK");
        // The bad link is also reported as a failure, which the test takes here and requires.
        Assert.NotEmpty(TakeFailures());
        StartLevel();
    }
}
