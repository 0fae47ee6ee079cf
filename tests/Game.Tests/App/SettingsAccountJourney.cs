using Orbolo.Device.Notifications;
using Orbolo.Device.SignIn;

namespace Orbolo.Tests;

/// <summary>Signing in and out, and deleting the account, from the settings.</summary>
public class SettingsAccountJourney : Journey
{
    /// <summary>
    /// A player at level 30 has cleared 29, and one at level 12 has cleared 11. These are the
    /// numbers that the two copies show as "Lv. 29" and "Lv. 11".
    /// </summary>
    [Theory]
    [InlineData("Keep server", 29, 900)]
    [InlineData("Keep current", 11, 50)]
    public void Two_installations_sign_in_as_one_player_and_his_choice_holds(string choice, int cleared, int coins)
    {
        Begin(new() { Level = 30, Coins = 900 });
        OpenSignIn();
        Tap(GameAccount);
        WaitUntil(static () => LoginManager.IsLoggedIn() && Scene.CurrentPopup == null, "the settings stay open");

        BeginOnAnotherDevice(new() { Level = 12, Coins = 50 });
        OpenSignIn();
        Tap(GameAccount);
        See("Lv. 29");
        See("Lv. 11");
        Picture("sync-conflict");
        Tap(choice);
        Tap("Confirm");
        Dismiss();
        // Five events unlock between the two levels, and he has met them on the other device.
        var plan = ((LevelSceneHandler)Scene.CurrentScene()!).LastExposureRunner!;
        // Compares two truths, so it checks both cases: keeping the server's copy must enter the
        // lobby as ServerOverwrite, and keeping the current one must not.
        Assert.Equal(choice == "Keep server", plan.Context.Kind == PopupExposure.EntryKind.ServerOverwrite);
        Assert.DoesNotContain(plan.Steps, step => step.WasShown && step.Key.EndsWith(".Unlock"));
        // The restart shows that the chosen copy was stored and not just held in memory.
        Restart();
        Assert.Equal(
            (true, cleared, coins), (LoginManager.IsLoggedIn(), PlayerInfo.HighestClearedLevelNumber, Wallet.GetItemCount("coin")));
    }

    [Fact]
    public void A_second_click_starts_no_second_login_and_signing_out_asks_first()
    {
        Begin(new() { Level = 12 });
        OpenSignIn();
        // Keeps the first login under way, so that the second press comes while it is still
        // unanswered.
        SocialSignIn.StandIn.Delay = 2;
        var button = WaitFor<SaveYourProgressPopupHandler>().btnGoogle;
        Tap(button);
        button.Press();
        WaitUntil(static () => LoginManager.IsLoggedIn() && Scene.CurrentPopup == null, "the login doesn't end");
        Assert.Single(SocialSignIn.StandIn.CallsOf("SignIn"));

        Tap("Settings");
        Tap("Sign out");
        // Cancel has to leave the player signed in; the second round confirms with the red button.
        Tap("Cancel");
        Assert.True(LoginManager.IsLoggedIn());
        Tap("Sign out");
        Tap(WaitFor<CommonTwoButtonPopup>().redBtn);
        WaitUntil(static () => Active<SettingHandler>()[0].btnSignIn!.IsActiveAndEnabled, "the settings don't follow");
        Assert.False(LoginManager.IsLoggedIn());
    }

    [Fact]
    public void A_login_that_fails_says_so_and_can_be_tried_again()
    {
        Begin(new() { Level = 12 });
        OpenSignIn();
        // The manner is changed between two taps in the same popup, so the second try must work
        // without opening it anew. It also goes through the other account.
        SocialSignIn.StandIn.Manner = Manner.Fails;
        Tap(GameAccount);
        WaitFor<DataSyncFailPopupHandler>();
        Tap("OK");
        SocialSignIn.StandIn.Manner = Manner.Answers;
        Tap(FriendsAccount);
        WaitUntil(LoginManager.IsLoggedIn, "the second try fails too");
    }

    [Fact]
    public void An_exception_in_the_login_lifts_the_curtain_and_says_so()
    {
        const string Fault = "a listener of the login throws";
        Begin(new() { Level = 12 });
        OpenSignIn();
        var popup = WaitFor<SaveYourProgressPopupHandler>();
        ZelqPlatform.Trovane.TrovaneHelper.OnCompleteSocialLogin += static (_, _) => throw new InvalidOperationException(Fault);
        Tap(GameAccount);
        WaitFor<DataSyncFailPopupHandler>();
        ExpectFailure(Fault);
        // A curtain left up would block the popup after the exception, so its state is checked
        // before the popup is dismissed.
        Assert.False(popup.curtain.ActiveSelf);
        Dismiss();
    }

    [Fact]
    public void Any_screen_can_carry_a_settings_button_and_an_invitation_that_goes_with_the_login()
    {
        Begin(new() { Level = 12 });
        var place = Find<PlayButton>().transform;
        var settings = place.Button("Settings", Tone.Plain, 200, 80).At(0, 200);
        settings.Add<SettingButton>();
        Tap(settings);
        WaitFor<PausePopupHandler>();
        Dismiss();

        // The holder is added while its object is off and gets its button before SetActive, so it
        // is complete when it first becomes active.
        var invitation = place.Rect("Invitation", 200, 80).At(0, 300).Off().Add<ConnectButtonHolder>();
        invitation.btn = invitation.Button("Connect", Tone.Plain, 200, 80);
        invitation.gameObject.SetActive(true);
        Tap(invitation.btn);
        Tap(GameAccount);
        WaitUntil(() => !invitation.gameObject.ActiveSelf, "the invitation stays");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Deleting_the_account_ends_the_game_and_the_next_start_is_a_new_players(bool byGamepad)
    {
        // An odd amount of coins, so that a new player's starting sum can't be taken for what was
        // left of the old account.
        Begin(new() { Level = 12, Coins = 4321 });
        ByGamepad = byGamepad;
        var user = ZelqPlatform.Trovane.TrovaneHelper.UserId;
        Tap("Settings");
        Tap("Delete account");
        // Both switches, for the data and for the purchases, are turned before Continue, and the
        // word DELETE is typed before Delete.
        Tap("Data switch");
        Picture("delete-account");
        Tap("Purchases switch");
        Tap("Continue");
        Tap("Field");
        Type("DELETE");
        Tap("Delete");
        Tap("OK");
        WaitUntil(static () => GameLoop.QuitRequested, "the game goes on");
        Restart();
        // A new player has cleared nothing and starts inside a level, not in the lobby.
        Assert.Equal((0, true), (PlayerInfo.HighestClearedLevelNumber, Scene.IsInPlayScene));
        Assert.NotEqual(4321, Wallet.GetItemCount("coin"));
        Assert.NotEqual(user, ZelqPlatform.Trovane.TrovaneHelper.UserId);
    }

    [Fact]
    public void A_device_that_blocks_notifications_is_named_and_the_switch_follows_its_permission()
    {
        Begin(new() { Level = 12 });
        NotificationCenter.Permission = NotificationPermission.NotificationsBlockedForApp;
        Tap("Settings");
        Tap(WaitFor<SettingHandler>().push!);
        WaitUntil(static () => Scene.CurrentPopup.Live()?.GetName() == "DeviceNotiSettingPopup", "the player isn't told");
        Assert.False(PushHelper.GetEnabled());

        NotificationCenter.Permission = NotificationPermission.Allowed;
        // Nobody touches the switch again: the changed permission alone turns it on once time has
        // passed.
        Pass(minutes: 1);
        Assert.True(PushHelper.GetEnabled());
    }

    void OpenSignIn()
    {
        Tap("Settings");
        Tap("Connect");
    }
}
