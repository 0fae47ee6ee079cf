/*
 * Works the settings' switches, the dictionary, the choice between two saved copies and the
 * invitations that rest on the clock. The switch test leans on two lists, switches and Options,
 * that run in the same order: it taps a name and expects the value at the same index to flip. The
 * popup tests hold the task of the shown popup and check when it completes and with what answer.
 */
using ZelqModule.QNSound;

namespace Orbolo.Tests;

public partial class SettingsJourney : Journey
{
    /// <summary>
    /// The order must be that of Options; a new switch needs an entry at the same index in both.
    /// </summary>
    static readonly string[] switches = ["Music", "Sound", "Vibration", "Reminders", "Booster hints", "Color blind", "Landing guide"];

    /// <summary>
    /// Reads the options anew at each call, so an array taken earlier stays as it was and can serve
    /// as the expectation.
    /// </summary>
    static bool[] Options =>
    [
        QNSoundHelper.EnableBGM, QNSoundHelper.EnableSFX, PlayerInfo.EnableHaptic, PushHelper.GetEnabled(),
        PlayerInfo.EnableBoosterHints, PlayerInfo.EnableColorBlind, PlayerInfo.EnableLandingGuide,
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_switch_changes_its_own_option_and_is_kept(bool isInLevel)
    {
        Haptics.Device = static (_, _, _) => { };
        Begin(new() { Level = 12 });
        if (isInLevel)
        {
            StartLevel();
            Back();
        }
        else
        {
            Tap("Settings");
        }

        var expected = Options;
        foreach (var (i, name) in switches.Index())
        {
            Tap(name);
            expected[i] = !expected[i];
            // Compares the whole array after each tap, so a switch that also changes another
            // option fails here, and the message shows which.
            Assert.Equal(expected, Options);
        }
        // One InPlaceOf is active for each option that is off. Options that were off at the start
        // have been turned on by now, so they don't count.
        Assert.Equal(expected.Count(static isOn => !isOn), Active<InPlaceOf>().Count);
        Restart();
        Assert.Equal(expected, Options);
    }

    [Fact]
    public void The_dictionary_shows_every_kind_with_a_picture()
    {
        Begin(new() { Level = 12 });
        Tap("Settings");
        Tap("Dictionary");
        var list = WaitFor<DictionaryPopupHandler>().tableView;
        var seen = new HashSet<string>();
        for (var i = 0; i < 20; i++)
        {
            // The list shows part of its rows at a time, so the names are gathered between drags.
            // The set counts a name once, however often it comes by.
            seen.UnionWith(Active<DictionaryItem>().Where(static item => item.icon.Sprite is not null)
                .Select(static item => item.nameText.Text));
            Drag(list, new Vector2(0, 400));
        }
        Picture("dictionary-end");
        Assert.Equal(TutorialLevelSettings.Instance!.bubbleTutorialInfos.Count, seen.Count);
    }

    [Fact]
    public void A_choice_between_two_copies_counts_only_when_it_is_confirmed()
    {
        Begin(new() { Level = 12 });
        // The device is one level ahead, 10 against 9, while the server has the larger numbers
        // elsewhere. The recommendation must follow the level.
        var server = new SyncInProgressParameter(SyncInProgressParameter.Where.SERVER, "", 9, 9000, 1, 1, 1, 1);
        var device = new SyncInProgressParameter(SyncInProgressParameter.Where.CURRENT, "", 10, 0, 0, 0, 0, 0);
        var choice = Scene.ShowAsync("SyncInProgressPopup", (server, device));
        var popup = WaitFor<SyncInProgressPopupHandler>();
        Assert.Equal((false, true), (popup.serverProgress.recommendEffect.ActiveSelf, popup.currentProgress.recommendEffect.ActiveSelf));

        // A cancelled choice must leave no trace: the task ends with the copy that is confirmed
        // later.
        Tap("Keep server");
        Tap("Cancel");
        Tap("Keep current");
        Tap("Confirm");
        Assert.Equal("Current", Await(choice));
    }

    [Theory]
    [InlineData(KeepServer)]
    [InlineData(KeepCurrent)]
    public void Who_taps_twice_on_a_copy_has_confirmed_nothing(string button)
    {
        Begin(new() { Level = 12 });
        var server = new SyncInProgressParameter(SyncInProgressParameter.Where.SERVER, "", 299, 9000, 1, 1, 1, 1);
        var choice = Scene.ShowAsync("SyncInProgressPopup", (server, server with { where = SyncInProgressParameter.Where.CURRENT }));
        WaitFor<SyncInProgressPopupHandler>();
        // The place is measured before the first tap, since the second must hit the same spot on
        // the screen whatever lies there by then.
        var place = PlaceOf(Active<CustomButton>().Single(found => found.gameObject.Name == button).transform);
        // Tries each gap from 1 to 60 frames between the taps, because a popup that is just
        // opening may take the second tap at some moments and not at others.
        for (var frames = 1; frames <= 60; frames++)
        {
            TapAt(place);
            Frame(frames);
            TapAt(place);
            Settle();
            Assert.False(choice.IsCompleted, $"{frames} frames between the taps");
            if (Scene.CurrentPopup is SyncInProgressConfirmPopupHandler)
                Tap("Cancel");
            Settle();
        }
    }

    [Fact]
    public void The_invitation_rests_three_days_after_a_no_and_never_comes_back_after_a_yes()
    {
        Begin(new() { Level = 22, Date = "2026-05-26 12:00" });
        Assert.False(SNSOpenHelper.IsCanShow());
        // Twelve hours lead from noon to midnight, when the next day begins.
        Clock.Advance(TimeSpan.FromHours(12).TotalSeconds);
        Assert.True(SNSOpenHelper.IsCanShow());
        Scene.ShowPopup(SNSOpenHelper.PopupName);
        Dismiss();
        // After the dismissal 2.9 days are still too few; another 0.2 make 3.1 and pass the three
        // days.
        Clock.Advance(TimeSpan.FromDays(2.9).TotalSeconds);
        Assert.False(SNSOpenHelper.IsCanShow());
        Clock.Advance(TimeSpan.FromDays(.2).TotalSeconds);
        Assert.True(SNSOpenHelper.IsCanShow());

        Scene.ShowPopup(SNSOpenHelper.PopupName);
        Tap("Take a look");
        // Four days would be enough after a no, so it is the yes that holds the invitation back.
        Pass(days: 4);
        Assert.False(SNSOpenHelper.IsCanShow());
        Assert.Single(World.Pages);
    }

    [Fact]
    public void An_unhappy_player_is_thanked_after_the_help_desk()
    {
        Begin(new() { Level = 12 });
        var dialogue = HavingFunPopupHandler.ShowPopup();
        Tap("Not really");
        Tap("Send");
        Tap("OK");
        Await(dialogue);
        Assert.True(Root.Data.userdata.record.isOpendReview);
    }

    public override void Dispose()
    {
        // The device is static and would stay for the tests that follow.
        Haptics.Device = null;
        base.Dispose();
    }
}
