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

    [Fact]
    public void Only_the_first_holder_chooses_the_indicator()
    {
        Templates.Register("TestIndicator", IndicatorWithMessage.Template);
        ScreenMultiLock.LockWith("TestIndicator", "mine");
        ScreenMultiLock.LockWith("Another", "theirs");
        Assert.Equal("theirs", ScreenMultiLock.Text);
        Assert.NotNull(GameObject.Find("TestIndicator"));

        ScreenMultiLock.Unlock();
        ScreenMultiLock.Unlock();
        Assert.Equal(ZelqConstants.Success, ScreenMultiLock.LockWith("Missing"));
        Assert.True(Indicator().ActiveInHierarchy);
    }

    static GameObject Indicator() => GameObject.Find(IndicatorWithMessage.DefaultResourceName)!;
}
