/*
 * Checks what the device layer answers and how it asks the player. Questions and links go to
 * whatever IOutside is in Outside.World: a Player, which notes them and replies when the test
 * completes its Answer, or a Desk, whose question stands as a DeviceSheet until a button is
 * clicked. Replies are delivered over frames, so the tests step Frame before they look. World and
 * culture are shared by the whole process, so Dispose gives them back.
 */
namespace Orbolo.Tests.Services;

public class NativeInterfaceTests : GameTest
{
    readonly Player player = new();

    public NativeInterfaceTests()
    {
        StartupHooks.Run(StartupPhase.BeforeSplash);
        Outside.World = player;
        // The country DE expected from GetCurrentLocaleID comes from this culture, not from the
        // machine that runs the test.
        DeviceInfo.Culture = new("de-DE");
    }

    public override void Dispose()
    {
        Outside.World = null;
        DeviceInfo.Culture = System.Globalization.CultureInfo.CurrentCulture;
        base.Dispose();
    }

    [Fact]
    public void The_device_answers_as_a_phone_of_the_google_store()
    {
        Assert.Equal(("DE", 30, 4096f, 2048f, false), (NativeInterface.GetCurrentLocaleID(), NativeInterface.GetAndroidAPILevel(),
            NativeInterface.GetTotalMemoryByMegabytes(), NativeInterface.GetAvailableMemoryByMegabytes(), NativeInterface.IsTablet()));
        Assert.True(ApplicationUtil.IsRuntimeGoogleStore);
        Assert.Equal((new Vector2(720, 1280), "Java NotFound"), (NativeInterface.GetDeviceSize(), NativeInterface.GetWebViewVersion()));
    }

    [Fact]
    public void The_vendor_id_stays_even_when_the_preferences_are_lost()
    {
        var id = NativeInterface.VendorIdentifier();
        Assert.Matches("^[0-9a-f]{32}$", id);
        // With the preferences gone and the game started anew, the same id must come from
        // somewhere else than the preferences.
        Preferences.DeleteAll();
        Restart();
        Assert.Equal(id, NativeInterface.VendorIdentifier());
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(-1, false)]
    public void An_alert_tells_which_button_was_pressed(int button, bool isPositive)
    {
        var answers = new List<bool>();
        NativeInterface.SystemAlert("Title", "Text", "Yes", "No", answers.Add);
        NativeInterface.SystemAlert("Second", "Text", "Yes", "No", answers.Add); // one at a time
        Frame(2);
        // Single also proves that the second alert didn't reach the player while the first was
        // open.
        Assert.Equal("Title|Text|Yes,No", player.Asked.Single());
        player.Answer.SetResult(new(button));
        Frame();
        Assert.Equal([isPositive], answers);

        // A completion can be finished only once, so the next question needs a fresh one.
        player.Answer = new();
        // Without a text for the negative button the question has one button, not an empty second
        // one.
        NativeInterface.SystemAlert("Third", "Text", "Yes", null, answers.Add);
        Frame(2);
        Assert.Equal("Third|Text|Yes", player.Asked[^1]);
    }

    [Fact]
    public void The_window_shows_the_question_until_a_button_is_clicked()
    {
        Outside.World = new Desk();
        // Input is off before the question comes. The sheet must take its click all the same and
        // leave the switch as it found it.
        EventSystem.IsEnabled = false;
        bool? answer = null;
        NativeInterface.SystemAlert("Title", "Text", "Yes", "No", isPositive => answer = isPositive);
        Frame(20);
        DeviceSheet.Click("No");
        Frame(5);
        // The answer is nullable, and Assert.False fails on null too, so this also proves that the
        // callback ran.
        Assert.False(answer);
        Assert.False(EventSystem.IsEnabled);
        Assert.Null(DeviceSheet.Name);
    }

    [Theory]
    [InlineData("en-US")]
    [InlineData("ar-SA")]
    [InlineData("th-TH")]
    public void A_date_means_the_same_in_every_country(string country)
    {
        Outside.World = new Desk();
        var before = System.Globalization.CultureInfo.CurrentCulture;
        System.Globalization.CultureInfo.CurrentCulture = new(country);
        (int, int, int)? born = null;
        NativeInterface.ShowDateOfBirthPicker("Birthday", "When?", "OK", (year, month, day) => born = (year, month, day));
        Frame(20);
        DeviceSheet.Click("OK");
        Frame(5);
        // Put back before the assertion, so that a wrong date can't leave the foreign culture to
        // the tests that follow.
        System.Globalization.CultureInfo.CurrentCulture = before;
        // What OK gives when no other date was chosen.
        Assert.Equal((2000, 1, 31), born);
    }

    [Fact]
    public void Only_pages_and_mail_are_opened()
    {
        foreach (var url in new[] { "https://game.test/help", "file:///etc/passwd", "mailto:help@game.test", "calc.exe" })
            NativeInterface.OpenURL(url);
        Frame(2);
        // The file path and the program name are dropped without an exception, and the order of
        // the other two is kept.
        Assert.Equal(["https://game.test/help", "mailto:help@game.test"], player.Opened);
        Assert.False(NativeInterface.CanOpenURL("javascript:alert(1)"));
    }

    /// <summary>
    /// Notes each question as "Title|Text|Yes,No". All questions wait on the current Answer, so a
    /// test decides when, and with which button, the player replies.
    /// </summary>
    sealed class Player : IOutside
    {
        public readonly List<string> Asked = [], Opened = [];
        public Completion<Answer> Answer = new();

        public Task<Answer> Ask(Question question)
        {
            Asked.Add($"{question.Title}|{question.Message}|{string.Join(',', question.Buttons)}");
            return Answer.Task;
        }

        public void OpenUrl(string url) => Opened.Add(url);

        public void CopyText(string text)
        {
        }
    }
}
