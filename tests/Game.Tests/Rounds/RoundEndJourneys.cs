/*
 * Puts the journeys of RoundEndJourney to work on pages that outlive their round.
 * ClosedRoundJourney stops at the round's end and adds single cases for the league, the first name
 * and the merge game; NextRoundJourney waits until the next round begins. Both run each feature
 * twice, as Rows pairs it with having joined and not having joined.
 */
using Orbolo.Merge;
using ZelqPlatform.VantrelRush.Template;
using ZelqPlatform.VantrelRush.Template.League;

namespace Orbolo.Tests.Rounds;

public class ClosedRoundJourney : RoundEndJourney
{
    /// <summary>
    /// The theories draw their cases from TimedFeature, so a banner without a line there would go
    /// untested.
    /// </summary>
    [Fact]
    public void Every_banner_of_the_lobby_has_its_line() => Assert.Empty(TimedFeature.Missing);

    [Theory, MemberData(nameof(Rows))]
    public void A_page_of_a_round_that_is_over_answers_and_takes_nothing(string name, bool hasJoined)
    {
        var feature = TimedFeature.Named(name);
        StayPast(feature.End, feature, hasJoined);
    }

    [Fact]
    public void The_winner_of_a_league_is_offered_his_prize_for_as_long_as_he_looks_at_it()
    {
        var league = TimedFeature.Named(nameof(LeagueBanner));
        Arrive(league);
        Open(league);
        Join();
        Dismiss();
        // The score is submitted while the round is open, and the league is opened again twelve
        // days later.
        Await(VantrelLeagueHelper.SubmitAsync(9000));
        Pass(days: 12);
        Open(league);
        Seconds(2);
        Tap("Claim");
    }

    [Fact]
    public void A_league_that_has_ended_while_the_server_is_away_offers_no_play()
    {
        var league = TimedFeature.Named(nameof(LeagueBanner));
        Arrive(league);
        Open(league);
        Join();
        Dismiss();
        // The server goes away only after joining, so the page must learn of the end without it.
        // The checks are those inside PressEverythingOn: no offer beside "Finished", and no
        // message that blames the connection.
        Server.IsDown = true;
        PassTo(league.End);
        Open(league);
        PressEverythingOn(WaitFor<LeaguePopup>());
    }

    [Theory]
    [InlineData(nameof(SeasonalRushBanner), "Play")]
    [InlineData(nameof(VantrelRaceSceneBanner), "Start")]
    [InlineData(nameof(StarRaceSceneBanner), "Start")]
    public void Who_types_his_first_name_while_the_round_ends_hears_nothing_of_his_connection(string name, string button)
    {
        var feature = TimedFeature.Named(name);
        // Begin is used instead of Arrive, which would have entered the name already. The popup
        // has to be open before time passes.
        Begin(new() { Level = feature.Level, Date = feature.Date });
        Open(feature);
        Tap(button);
        WaitFor<InputNamePopup>();
        PassTo(feature.End);
        TakeName();
        Assert.False(Comes(static () => Sees("internet"), seconds: 5));
    }

    [Fact]
    public void The_merge_games_invitation_leads_on_to_the_seeds_that_are_left_at_its_end()
    {
        var merge = TimedFeature.Named(nameof(MergeBanner));
        Arrive(merge);
        // The invitation is left open on purpose: no Join follows, and passing the end alone must
        // bring up the merge page.
        MergeManager.Instance.CompleteTutorial();
        Open(merge);
        PassTo(merge.End);
        WaitFor<MergePopup>();
    }
}

public class NextRoundJourney : RoundEndJourney
{
    [Theory, MemberData(nameof(Rows))]
    public void A_page_of_the_round_before_answers_and_takes_nothing(string name, bool hasJoined)
    {
        var feature = TimedFeature.Named(name);
        // Here end equals Next, so StayPast skips its check that nothing has begun.
        StayPast(feature.Next, feature, hasJoined);
    }
}
