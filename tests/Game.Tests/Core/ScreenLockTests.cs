/*
 * Checks the two screen locks by what they do to the game: the IsLock flag, the indicator object
 * in the scene and whether a click reaches a button. ScreenMultiLock counts its holders and opens
 * when the last one lets go, while ScreenLock ends with one release. Either can be held by a using
 * block or by paired static calls, and both ways work on the same static state.
 */
namespace Orbolo.Tests;

public class ScreenLockTests : GameTest
{
    [Fact]
    public void The_counted_lock_holds_until_every_holder_lets_go()
    {
        using (new ScreenMultiLock("Buying"))
        {
            using (new ScreenMultiLock())
                Assert.True(ScreenMultiLock.IsLock);
            Assert.True(Indicator().ActiveInHierarchy);
        }
        Assert.False(ScreenMultiLock.IsLock);
        Assert.Null(GameObject.Find(IndicatorWithMessage.DefaultResourceName));

        // An Unlock without a holder must not count below zero. If it left -1, the Lock after it
        // would come to 0 and IsLock would be false.
        ScreenMultiLock.Unlock();
        ScreenMultiLock.Lock();
        Assert.True(ScreenMultiLock.IsLock);
    }

    [Fact]
    public void The_single_lock_ends_with_one_release()
    {
        ScreenLock.Lock();
        ScreenLock.Lock(true);
        Assert.Equal("Loading...", ScreenLock.Text);
        ScreenLock.Unlock();
        Assert.False(ScreenLock.IsLock);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_touch_reaches_a_button_while_a_lock_is_held(bool isCounted)
    {
        var screen = GameObject.Rect("Screen");
        screen.Add<Canvas>().Mode = CanvasMode.Overlay;
        screen.Add<UiRaycaster>();
        var picture = GameObject.Rect("Button", screen.transform).Add<Image>();
        picture.Rect.Stretch();
        var clicks = 0;
        picture.Add<Button>().Clicked.Add(() => clicks++);

        using (isCounted ? (IDisposable)new ScreenMultiLock() : new ScreenLock())
            Click();
        Assert.Equal(0, clicks);
        // The same click has to count once the lock is gone. Without this, a button that never
        // gets a click would pass the check above too.
        Click();
        Assert.Equal(1, clicks);

        void Click()
        {
            Frame();
            InputQueue.Click(new(360, 640));
            Frame(5);
        }
    }

    [Fact]
    public void Only_the_first_holder_chooses_the_indicator()
    {
        Templates.Register("TestIndicator", IndicatorWithMessage.Template);
        ScreenMultiLock.LockWith("TestIndicator", "mine");
        // The second holder's text replaces the first, but its resource name is passed over, since
        // the indicator is already there.
        ScreenMultiLock.LockWith("Another", "theirs");
        Assert.Equal("theirs", ScreenMultiLock.Text);
        Assert.NotNull(GameObject.Find("TestIndicator"));

        ScreenMultiLock.Unlock();
        ScreenMultiLock.Unlock();
        // With the lock free again, a name that has no template still locks, and the default
        // indicator stands in.
        Assert.Equal(ZelqConstants.Success, ScreenMultiLock.LockWith("Missing"));
        Assert.True(Indicator().ActiveInHierarchy);
    }

    static GameObject Indicator() => GameObject.Find(IndicatorWithMessage.DefaultResourceName)!;
}
