/*
 * Shows the team chest from its invitation to its opening, always starting on ChestDay. Invite
 * covers the player who isn't yet put in a team, and Open the one who is, with lanterns and
 * elapsed days as the only things that vary. Rules continues from Invitation, and Reward and
 * Opening tap a button on the popup that Open returns.
 */
using ZelqPlatform.BandChest;

namespace Orbolo.Screens;

sealed class TeamChestScreens : TeamPlayerJourney
{
    [Screen("team-chest-locked")]
    internal void Locked() => Invite(level: 22);

    [Screen("team-chest-invitation")]
    internal void Invitation() => Invite(level: 31);

    [Screen("team-chest-rules")]
    internal void Rules()
    {
        Invitation();
        Tap("Info");
        WaitFor<BandChestInfoPopup>();
        Seconds(2);
    }

    [Screen("team-chest", InAllShapes = true)]
    internal void Running() => Open(lanterns: 120, daysLater: 0);

    /// <summary>The player's row is far below, so a copy of it lies on the list's edge.</summary>
    [Screen("team-chest-pinned", InAllShapes = true)]
    internal void Pinned() => Open(lanterns: 1, daysLater: 0);

    [Screen("team-chest-reward")]
    internal void Reward()
    {
        Tap(Open(lanterns: 120, daysLater: 0).rewardsInPopup[0].claimButton);
        WaitFor<RewardChestNewPopup>();
        Seconds(2);
    }

    [Screen("team-chest-opening", Seconds = 0)]
    internal void Opening()
    {
        Tap(Open(lanterns: 600, daysLater: 2).claimBtn);
        Seconds(1.7f);
    }

    void Invite(int level)
    {
        Begin(new() { Level = level, Date = ChestDay });
        Tap<BandChestBanner>();
        WaitFor<BandChestTutorialPopup>();
    }

    /// <summary>
    /// Lanterns are added on the chest day, before time moves on: Opening earns 600 and looks two
    /// days later, the others look on the same day.
    /// </summary>
    BandChestPopup Open(int lanterns, int daysLater)
    {
        BeginInTeam(ChestDay);
        Await(BandChestManager.Instance.UpdatePointAsync(lanterns));
        Pass(daysLater);
        Tap<BandChestBanner>();
        var popup = WaitFor<BandChestPopup>();
        Seconds(1);
        return popup;
    }
}
