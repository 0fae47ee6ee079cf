/*
 * Tests the calls by which a team gains, refuses or loses a member, with a second player, Bob, as
 * applicant or witness. Answer serves both replies to an applicant and repeats them through Ask,
 * whereas leaving uses Send alone and decides for itself whether to repeat.
 */
namespace Orbolo.Tests.Replies;

/// <summary>The leader of a closed team and somebody at its door.</summary>
public class OfficerReplies : ReplyJourney
{
    static TeamDBController Service => TeamDBController.Instance;

    [Theory, Asks("/band/teams/members/updateRank")]
    public void An_applicant_who_is_let_in(Trouble trouble) => Answer(trouble, "Accept", isMember: true);

    [Theory, Asks("/band/teams/members/refuseJoin")]
    public void An_applicant_who_is_refused(Trouble trouble) => Answer(trouble, "Decline", isMember: false);

    [Theory, Asks("/band/teams/members/delete")]
    public void A_team_that_he_leaves(Trouble trouble)
    {
        var bob = JoinBob(new() { Level = 60 });
        Send(trouble, Leave);
        // Only a lost request leaves him in the team; with the other faults the server has booked
        // the leaving, and there would be no team to leave again.
        if (trouble.Fault == Fault.RequestLost)
            Leave();
        Assert.False(Service.HasTeam());
        bob.Connect();
        // The farewell in the chat is expected in every case but a kill, where Bob must not find
        // it.
        Assert.Equal(trouble.Fault != Fault.Killed, bob.Log().Exists(message => (string?)message["context"] == "[Mira] left the team!"));

        void Leave()
        {
            OpenTab();
            Tap("Team info");
            Tap(WaitFor<TeamInfoPopup>().leaveButton);
            Tap(WaitFor<CommonTwoButtonPopup>().redBtn);
            Seconds(2);
        }
    }

    void Answer(Trouble trouble, string answer, bool isMember)
    {
        Begin(new() { Level = 60, Coins = 60 });
        FoundTeam(isClosed: true);
        Find<TeamChatUI>();
        var bob = new TestChatter(Server.Core, Server.NewPlayer(), "Bob");
        bob.Join(Service.TeamData.UId);
        bob.Say("[Bob] requesting to join!", "j");

        Ask(
            trouble,
            () =>
            {
                OpenTab();
                Tap(answer);
            },
            canAsk: () =>
            {
                // After the restart the tab has to be opened again before the button can be seen;
                // if it is gone, the answer was booked and isn't repeated.
                OpenTab();
                Seconds(2);
                return Sees(answer);
            });
        // The pattern is false for a missing member as well as for another rank, so one expression
        // serves both answers.
        Assert.Equal((isMember, false), (Service.FindMember(bob.Id) is { Rank: MemberRank.Member }, Sees(answer)));
    }
}
