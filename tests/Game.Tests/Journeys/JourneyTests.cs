/*
 * Provokes one fault per case in a running game and expects a JourneyException whose message holds
 * the given words. The case's name picks an action in Faulty.Meet. The exception may come from the
 * action, from the second played after it or from the end of the journey.
 */
namespace Orbolo.Tests;

/// <summary>A journey notices what a player would.</summary>
public class JourneyTests
{
    [Theory]
    [InlineData("exception", "NullReferenceException")]
    [InlineData("error", "it went wrong")]
    [InlineData("text", "No such words")]
    [InlineData("picture", "no_such_picture")]
    [InlineData("sound", "no_such_sound")]
    [InlineData("template", "NoSuchPopup")]
    [InlineData("lock", "stays locked")]
    [InlineData("trap", "can't be left")]
    [InlineData("covered", "is covered by")]
    public void It_fails_on(string fault, string said)
    {
        var failure = Assert.Throws<JourneyException>(() =>
        {
            // Disposed within the lambda, so a fault that is reported only when the journey ends
            // is caught by Assert.Throws too.
            using var journey = new Faulty();
            journey.Meet(fault);
        });
        Assert.Contains(said, failure.Message);
    }

    sealed class Faulty : Journey
    {
        internal void Meet(string fault)
        {
            Begin(new() { Level = 12 });
            StartLevel();
            // A popup without a close button, whose handler also turns down the escape key and
            // clicks outside. Both "trap" and "covered" need it registered before they run.
            Templates.Register("TrapPopup",
                static () => PopupFrame.Build<Trap>(null, new(700, 1200), static (_, _) => { }, hasClose: false));
            var faults = new Dictionary<string, Action>
            {
                ["exception"] = static () => ((Transform)null!).GetParentCanvas(),
                ["error"] = static () => DebugWrapper.LogError("it went wrong"),
                ["text"] = static () => LocalizationHelper.GetString("No such words"),
                ["picture"] = static () => SpriteCacheWrapper.Get("no_such_picture"),
                ["sound"] = static () => SoundWrapper.Play("no_such_sound"),
                ["template"] = static () => Scene.ShowPopup("NoSuchPopup"),
                ["lock"] = static () => ScreenMultiLock.Lock(),
                ["trap"] = () =>
                {
                    Scene.ShowPopup("TrapPopup");
                    Dismiss();
                },
                ["covered"] = () =>
                {
                    // The trap can't be closed and lies over the page, so the tap on a button
                    // beneath it has to be refused.
                    Scene.ShowPopup("TrapPopup");
                    Settle();
                    Tap<CustomButton>();
                },
            };
            faults[fault]();
            // An action such as the lock throws nothing itself but leaves a state behind; the
            // frames played here give the journey time to notice it.
            Seconds(1);
        }
    }

    sealed class Trap : BasePopupHandler
    {
        public override bool HandleClickOutside => false;

        public override bool HandleEscapeKey => false;
    }
}
