/*
 * Takes a player through terms, age signals, ad consent and account deletion, by way of the
 * device's questions and the game's own windows. World.Answers decides how the device's questions
 * are answered: -1 cancels, and without it the notice is agreed to. What has to be in place before
 * a start goes into the device field, which BeforeStart applies. Tests of the windows cancel the
 * first notice, so that the agreement can come only from the window itself.
 */
using Orbolo.Device.Consent;

namespace Orbolo.Tests;

public class ConsentJourney : Journey
{
    /// <summary>
    /// Must be set before Begin or Restart to have an effect on that start; null leaves the device
    /// as it is.
    /// </summary>
    Action? device;

    protected override void BeforeStart() => device?.Invoke();

    [Theory]
    [InlineData("en-US", "Terms of Service")]
    [InlineData("de-DE", "Nutzungsbedingungen")]
    [InlineData("ko-KR", "이용약관")]
    public void The_first_start_shows_one_notice_and_the_second_none(string language, string termsLink)
    {
        Begin(new() { Language = language });
        var notice = Assert.Single(World.Questions);
        Assert.Equal((termsLink, Pages.AddressOf("terms")), notice.Links[0]);
        Assert.Equal(Pages.AddressOf("privacy"), notice.Links[1].Url);
        Assert.True(Platform.IsTOSAgreed);

        Restart();
        // Still one question in total, so the second start has asked nothing.
        Assert.Single(World.Questions);
    }

    [Fact]
    public void A_cancelled_notice_lets_the_player_in_and_comes_again()
    {
        World.Answers = static _ => new(-1);
        Begin();
        Assert.False(Platform.IsTOSAgreed);
        Restart();
        // Cancelling is not remembered as an answer, so each of the two starts asks.
        Assert.Equal(2, World.Questions.Count);
    }

    [Fact]
    public void No_trouble_with_age_or_consent_keeps_the_player_out()
    {
        Begin(new() { Level = 12, Language = "pt-BR" });
        // Covers services that are missing, fail, stay silent or answer twice. After each of them
        // the player must get in unlocked and be able to buy.
        Action[] troubles =
        [
            static () => AgeSignals.IsMissing = true,
            static () => AgeSignals.StandIn.Manner = Manner.Fails,
            static () => AgeSignals.StandIn.Manner = Manner.Silent,
            static () => AgeSignals.StandIn.Manner = ConsentInformation.StandIn.Manner = Manner.Twice,
            static () => ConsentInformation.StandIn.Manner = Manner.Silent,
            static () => ConsentInformation.Trouble = ConsentTrouble.UpdateFails,
            static () => ConsentInformation.Trouble = ConsentTrouble.LoadFails,
            static () => ConsentInformation.Trouble = ConsentTrouble.ShowFails,
        ];
        foreach (var trouble in troubles)
        {
            device = trouble;
            Restart();
            Forgive("");
            Assert.False(ScreenLock.IsLock);
            Assert.False(Controllers.IsRestricted(Restrictions.Purchases));
        }
    }

    [Theory]
    [InlineData("pt-BR", true)]
    [InlineData("de-DE", false)]
    public void A_supervised_minor_is_restricted_where_the_law_says_so(string language, bool isRestricted)
    {
        device = static () => AgeSignals.Supervision = "SUPERVISED";
        Begin(new() { Level = 12, Language = language });
        Assert.Equal(isRestricted, Controllers.IsRestricted(Restrictions.Chat));

        // The purchase task has to finish in both cases. For a restricted player it does so
        // without the store's question ever being asked.
        Await(StandInJourney.BuyCoins());
        Assert.Equal(!isRestricted, World.Questions.Exists(question => question.Kind == QuestionKind.Purchase));
    }

    [Fact]
    public void The_korean_window_needs_two_switches_and_records_the_third()
    {
        World.Answers = static _ => new(-1);
        Begin(new() { Level = 12, Language = "ko-KR" });
        var flow = QNConsentHelper.BeginAsync();
        See("개인정보 처리방침");
        Tap("TermsKR switch");
        Picture("consent-korea");
        // One of the two required switches is on, which is not enough. The third is optional and
        // only sets the agreement to targeted ads.
        Assert.False(Find<ConsentTerms>().startButton.Interactable);
        Tap("PrivacyKR switch");
        Tap("TargetingAds switch");
        Tap("Start");
        Assert.Equal(ZelqConstants.Success, Await(flow));
        Assert.Equal((true, true, false), (Platform.IsTOSAgreed, Platform.IsTargetingAdsAgreed, ScreenLock.IsLock));
    }

    sealed class HeldAcross : IScreenOrientationProvider
    {
        public ScreenOrientation GetOrientation() => ScreenOrientation.LandscapeLeft;
    }

    [Fact]
    public void A_link_in_a_window_opens_its_page_in_front_of_it()
    {
        World.Answers = static _ => new(-1);
        Begin(new() { Level = 12, Language = "ko-KR" });
        Outside.World = new Desk();
        Screen.Resize(1280, 720);
        // Turning the screen is not enough: the window asks this provider for its orientation, so
        // both have to say that it is held across.
        QNConsentBehaviour.Instance.screenOrientationProvider = new HeldAcross();
        Dialogs.UpdateUIWithOrientation(QNConsentBehaviour.Instance, isAcross: true);
        var flow = QNConsentHelper.BeginAsync();
        var window = Find<ConsentKR>();
        Seconds(.5f);
        Picture("consent-korea-across");

        var label = window.AllInChildren<Label>().Single(label => label.gameObject.Name == "TermsKR");
        // Tries a point every 8 pixels across the screen at the height of the label, 160 points at
        // a width of 1280.
        var along = Enumerable.Range(0, Screen.Width / 8).Select(x => PlaceOf(label.transform) with { X = x * 8 });
        // Takes the second point that hits the link, which keeps the tap off its very edge.
        // ElementAt throws if fewer than two points hit.
        TapAt(along.Where(place => label.LinkAt(place) is not null).ElementAt(1));
        Seconds(.5f);
        Picture("consent-link");
        Assert.Contains("이용약관", DeviceSheet.Text);
        // The page must be drawn above the window, or the player would see nothing happen.
        Assert.True(Find<Sheet>().Get<Canvas>()!.Order > QNConsentBehaviour.Instance.Get<Canvas>()!.Order);
        DeviceSheet.Click("닫기");
        Seconds(.5f);

        Tap("TermsKR switch");
        Tap("PrivacyKR switch");
        Tap("Start");
        Assert.Equal(ZelqConstants.Success, Await(flow));
        // The third switch was left alone here, so the terms count as agreed and targeted ads
        // don't.
        Assert.Equal((true, false), (Platform.IsTOSAgreed, Platform.IsTargetingAdsAgreed));
    }

    [Fact]
    public void A_required_form_comes_at_the_start_and_the_settings_take_its_answer_back()
    {
        device = static () => ConsentInformation.Trouble = ConsentTrouble.IsRequired;
        Begin(new() { Level = 12, Language = "en-IE" });
        Assert.Equal((true, false), (Platform.IsTargetingAdsAgreed, QNConsentBehaviour.IsGdprRejected));

        // From here on the form is answered with a refusal, so the same settings entry must take
        // back the consent given at the start.
        World.Answers = static _ => new(1);
        Tap("Settings");
        Tap("Privacy");
        Seconds(1);
        Assert.Equal((false, true, false), (Platform.IsTargetingAdsAgreed, QNConsentBehaviour.IsGdprRejected, IsLocked));
    }

    [Fact]
    public void An_opt_out_in_the_US_is_reported_once()
    {
        Begin(new() { Level = 12 });
        Tap("Settings");
        Tap("Privacy");
        Seconds(15);
        // The report has already gone out in the first wait. The start and the second wait give a
        // repeated one the chance to show up.
        Restart();
        Seconds(15);
        Assert.Equal(UsOptOutState.OptedOut, UmpPrivacySignal.UsOptOut);
        Assert.Equal(["opted_out"], Assert.Single(Server.Events("zelq_us_optout")));
    }

    [Fact]
    public void An_account_is_deleted_only_after_two_switches_and_the_word()
    {
        Begin(new() { Level = 12 });
        var answer = AccountDeletionHelper.Show();
        Tap("Close");
        // Closing the notice completes the task with false, and a new Show must work after it.
        Assert.False(Await(answer));

        answer = AccountDeletionHelper.Show();
        Tap("Data switch");
        Assert.False(Find<AccountDeletionConsentPopup>().agreeBtn.Interactable);
        Tap("Purchases switch");
        Picture("deletion-notice");
        Tap("Continue");
        Tap("Field");
        Type("delete");
        Picture("deletion-word");
        // Lower-case letters are not accepted as the word, so the button stays off.
        Assert.False(Find<AccountDeletionConfirmPopup>().agreeBtn.Interactable);

        // Closes only the window for the word. The notice beneath keeps its switches, so Continue
        // works at once, and the same answer is still awaited.
        AccountDeletionHelper.ClosePopup();
        Tap("Continue");
        Tap("Field");
        // The space, the digit and the exclamation mark have to be dropped by the field, which
        // leaves DELETE.
        Type("DEL 1ETE!");
        Tap("Delete");
        Assert.True(Await(answer));
        Assert.False(ScreenLock.IsLock);
        // Asks for the shared base class, so neither the notice nor the window for the word may
        // remain.
        Assert.Empty(Active<AccountDeletionPopupBase>());
    }

    [Fact]
    public void An_expired_session_ends_the_game()
    {
        Begin(new() { Level = 12 });
        // Not awaited, because the test itself has to tap OK before the window can finish.
        SessionExpiredHelper.Show().Forget();
        Tap("OK");
        Assert.True(GameLoop.QuitRequested);
    }
}
