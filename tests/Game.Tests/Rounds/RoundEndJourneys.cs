using ZelqPlatform.VantrelRush.Template.League;

namespace Orbolo.Tests.Rounds;

public class ClosedRoundJourney : RoundEndJourney
{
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
        Await(VantrelLeagueHelper.SubmitAsync(9000));
        Pass(days: 12);
        Open(league);
        Seconds(2);
        Tap("Claim");
    }
}

public class NextRoundJourney : RoundEndJourney
{
    [Theory, MemberData(nameof(Rows))]
    public void A_page_of_the_round_before_answers_and_takes_nothing(string name, bool hasJoined)
    {
        var feature = TimedFeature.Named(name);
        StayPast(feature.Next, feature, hasJoined);
    }
}
