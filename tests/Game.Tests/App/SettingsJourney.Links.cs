/*
 * Covers two settings buttons that depend on the player: the privacy choices, shown by country,
 * and the sending of the log, shown by a flag in the user level. The tests first check whether the
 * button is there, then tap it and look at the question asked or the request that reached the
 * server.
 */
using System.Text;

namespace Orbolo.Tests;

// The buttons that only some players see.
public partial class SettingsJourney
{
    [Theory]
    [InlineData("en-US", "Your privacy choices")]
    [InlineData("en-GB", "Personalized ads")]
    [InlineData("en-AU", null)]
    public void The_privacy_button_opens_the_form_of_the_players_country(string language, string? form)
    {
        Begin(new() { Level = 12, Language = language });
        Tap("Settings");
        var button = WaitFor<SettingHandler>().btnConsent!;
        Assert.Equal(form is not null, button.gameObject.ActiveSelf);
        if (form is null)
            return;

        // Questions asked during the start would count as well, so they are cleared for Single to
        // see just the form opened by the tap.
        World.Questions.Clear();
        Tap(button);
        Settle();
        Assert.Equal(form, Assert.Single(World.Questions).Title);
    }

    [Fact]
    public void A_chosen_player_sends_his_log_and_hears_how_it_went()
    {
        const string Route = "files/upload";
        Begin(new() { Level = 12 });
        Tap("Settings");
        Assert.False(WaitFor<SettingHandler>().logUpload!.gameObject.ActiveSelf);

        // The control centre would take the flag back at the next start.
        Profile.SetUserLv(Profile.DEFAULT_USER_LV | Profile.LOG_REMOTE);
        Server.LoseNextReply("/api/v2/profile");
        Restart();
        Tap("Settings");
        // Three tries follow: without a network an alert comes, with the server down the sending
        // fails, and with both back it succeeds.
        Reachability.Tell(NetworkKind.None);
        Tap("Send log");
        DismissUntil<AlertPopupHandler>();
        Reachability.Tell(NetworkKind.Local);
        DismissUntil<SettingHandler>();

        DebugWrapper.LogWarning("Something to report.");
        Server.IsDown = true;
        Tap("Send log");
        See("could not be sent");
        ExpectFailure("Connection refused");

        Server.IsDown = false;
        Seconds(4);
        Tap("Send log");
        See("Your problem report has been sent");
        // Takes the last matching exchange, the one that belongs to the try that succeeded.
        var (upload, reply) = Server.Exchanges.Last(static exchange => exchange.Request.Path.EndsWith(Route, StringComparison.Ordinal));
        Assert.Equal(200, reply.Status);
        Assert.Contains(ZelqPlatform.Trovane.TrovaneHelper.UserId!, Encoding.UTF8.GetString(upload.Body));
    }
}
