/*
 * Plays a supervised minor in Brazil who may join a team, but whose chat message is stopped by a
 * popup and never reaches the server's log.
 */
namespace Orbolo.Tests;

public class SupervisedMinorJourney : TeamPlayerJourney
{
    /// <summary>
    /// Set before the start, so the game knows of the supervision from its first moment.
    /// </summary>
    protected override void BeforeStart() => Orbolo.Device.Consent.AgeSignals.Supervision = "SUPERVISED";

    [Fact]
    public void In_Brazil_he_joins_a_team_but_cannot_write_in_its_chat()
    {
        Begin(new() { Level = 31, Language = "en-BR" });
        OpenTab();
        Tap<TeamListItem>();
        JoinShownTeam();
        Tap("Message field");
        Type("Hello");
        Tap("Send message");
        WaitFor<AgeRestrictedPopup>();
        // Leaves a message that was sent nonetheless the time to reach the server.
        Seconds(2);
        // Single also demands that exactly one team has players.
        var team = Server.Core.Transact(() => Server.Core.Get<Orbolo.Server.Teams>().WithPlayers().Single());
        Assert.DoesNotContain(
            Server.Core.Transact(() => Server.Core.Get<Orbolo.Server.TeamChat>().Log(team.Id)), message => message.Text == "Hello");
    }
}
