/*
 * Opens the tutorial popup by name and checks how it lifts its targets above the curtain, which
 * ways of closing it accepts, and that it leaves the targets as they were. Open gives a task that
 * ends with the popup's close parameter. The tests hold that task while they step frames and read
 * its result only after the popup has closed, since reading it earlier would block the very thread
 * that steps the frames.
 */
namespace Orbolo.Tests;

public class TutorialPopupTests : GameTest
{
    readonly Transform page;

    /// <summary>The built content, for its sounds.</summary>
    protected override string Content =>
        ContentFolder.Find()
            ?? throw new DirectoryNotFoundException("Build the content first: dotnet run --project tools/Content -c Release");

    public TutorialPopupTests()
    {
        TestPictures.Add();
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        ZelqLogger.SetCurrentLogLevel(LogLevel.Warning);
        new GameObject("Main Camera").Add<Camera>().IsMain = true;
        page = GameObject.Rect("Page").Add<Canvas>().transform;
    }

    async Task<object?> Open(string name, object param)
    {
        var outcome = await Scene.ShowWithOutcomeAsync(name, param);
        return outcome.CloseParam;
    }

    /// <summary>
    /// The cast throws if another kind of popup is on top.
    /// </summary>
    T Shown<T>() where T : BasePopupHandler => (T)PopupUtility.CurrentPopup!;

    [Fact]
    public void What_it_is_about_stands_above_the_curtain_until_it_is_tapped()
    {
        GameObject first = GameObject.Rect("First", page), second = GameObject.Rect("Second", page);
        var own = second.Add<Canvas>();
        own.OverridesSorting = false;
        own.Order = 5;
        var closed = Open("PlayTutorialPopup", new PlayTutorialPopup.Param { targetObjs = [first, null, second], message = "Look!" });
        Frame(90);
        // The order follows the place in targetObjs: the null entry is skipped but keeps its
        // number, 30002.
        Assert.Equal((30001, 30003), (first.Get<Canvas>()!.Order, own.Order));
        var popup = Shown<PlayTutorialPopup>();
        Assert.Equal(("Look!", popup.Canvas!.Order - 1), (popup.desc.Text, popup.maskSprite.Order));

        second.Get<Button>()!.Clicked.Raise();
        Frame(90);
        Assert.Equal(true, closed.Result);
        // What the popup added is gone again, while the canvas that was there before keeps its
        // place and gets its old settings back.
        Assert.Null(first.Get<Canvas>().Live());
        Assert.Null(second.Get<Button>().Live());
        Assert.Equal((false, 5), (own.OverridesSorting, own.Order));
    }

    [Fact]
    public void Things_of_the_board_can_stand_one_before_the_other()
    {
        var balls = Enumerable.Range(0, 3).Select(i => new GameObject($"{i}")).ToArray();
        var kept = balls[2].Add<SortingGroup>();
        kept.Order = 7;
        var closed = Open("PlayTutorialPopup", new PlayTutorialPopup.Param
        {
            type = PlayTutorialPopup.TutorialType.InGame,
            targetObjs = balls,
            isUseDepthSortByIndex = true,
            isOutSideClose = false,
        });
        Frame(90);
        // With sorting by index the first target stands in front: three targets get 1002, 1001 and
        // 1000.
        Assert.Equal([1002, 1001, 1000], balls.Select(ball => ball.Get<SortingGroup>()!.Order));
        // A tap outside is ignored because of isOutSideClose, but escape still closes, with false
        // as the result.
        Shown<PlayTutorialPopup>().OnClickOutside();
        Frame(30);
        Assert.False(closed.IsCompleted);
        Shown<PlayTutorialPopup>().OnClickEscape();
        Frame(90);
        Assert.Equal((false, 7), (closed.Result, kept.Order));
    }

    [Fact]
    public void A_wrong_parameter_closes_it_at_once()
    {
        // A string is no Param: the popup reports it and closes without any input, so whoever
        // waits for it is not left hanging.
        var closed = Open("PlayTutorialPopup", "nonsense");
        Frame(90);
        Assert.True(closed.IsCompleted);
        ExpectFailure("invalid param");
    }
}
