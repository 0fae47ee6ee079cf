/*
 * Checks how one page gives way to another, and what happens meanwhile to locks, curtains and
 * popups. The constructor registers two page templates and the GameScene object that pages are
 * placed under. Scene.ChangeTo then builds a page from its template, and the page writes the calls
 * it receives into a shared list, whose order the tests compare. With a fade set, a change takes
 * many frames, which lets tests act in the middle of it.
 */
using ZelqModule.Gondrel;

namespace Orbolo.Tests;

public class PageTests : UiTest
{
    /// <summary>
    /// Static because the pages are built by templates and have no reference to the test. It
    /// outlives a test instance, so the constructor has to clear it.
    /// </summary>
    static readonly List<string> told = [];

    sealed class Page : PageHandler
    {
        public override void OnWillEnter(object? param) => told.Add($"{Name} will enter with {param}");
        public override void OnDidEnter(object? param) => told.Add($"{Name} did enter");
        public override void OnWillLeave() => told.Add($"{Name} will leave");
        public override void OnDidLeave() => told.Add($"{Name} did leave");
        public override void OnEscape() => told.Add($"{Name} hears the back key");
    }

    public PageTests()
    {
        told.Clear();
        Templates.Register("Scenes/One", Build);
        Templates.Register("Scenes/Two", Build);
        _ = new GameObject("GameScene");
    }

    static GameObject Build()
    {
        var page = new GameObject("Page");
        page.Add<Page>();
        page.transform.CanvasBelow();
        return page;
    }

    [Fact]
    public void A_page_leaves_and_ends_before_the_next_one_enters()
    {
        PageManager.Transition = new FadeTransition(1);
        Scene.ChangeTo("One", 1);
        // The change to One is still running, so this request is dropped, not queued: the name and
        // parameter must not appear in the list.
        Scene.ChangeTo("Two", "dropped");
        FrameUntil(() => !Scene.IsChanging);
        Assert.Equal(["One will enter with 1", "One did enter"], told);
        Assert.Equal("One", Scene.CurrentSceneName);

        told.Clear();
        Scene.ChangeTo("Two", 2);
        Assert.True(ScreenLock.IsLock);
        FrameUntil(() => !Scene.IsChanging);
        Assert.Equal(["One will leave", "One did leave", "Two will enter with 2", "Two did enter"], told);
        Frame(3);
        Assert.Equal("Two", Assert.Single(GameObject.Find("GameScene")!.transform.Children, child => child.Get<Page>() != null).Name);
        InputQueue.KeyDown(KeyCode.Escape);
        InputQueue.KeyUp(KeyCode.Escape);
        Frame(2);
        Assert.Equal("Two hears the back key", told[^1]);
    }

    [Fact]
    public void Who_goes_back_at_once_finds_his_page()
    {
        Scene.ChangeTo("One");
        Frame(3);
        // No fade is set here, and both requests fall in one frame. The later one wins, and no
        // page may be left over from the other.
        Scene.ChangeTo("Two");
        Scene.ChangeTo("One");
        Frame(5);
        Assert.Equal("One", Scene.CurrentSceneName);
        Assert.Equal(
            "One", Assert.Single(GameObject.Find("GameScene")!.transform.Children, static child => child.Get<Page>() != null).Name);
    }

    [Fact]
    public void A_curtain_stays_for_one_frame_or_until_the_page_behind_it_is_dark()
    {
        Scene.ChangeTo("One");
        Frame(3);
        var curtain = ShowAndHide();
        Assert.True(curtain.ActiveSelf);
        Frame();
        Assert.False(curtain.ActiveSelf);

        PageManager.Transition = new FadeTransition(1);
        Scene.ChangeTo("Two");
        curtain = ShowAndHide();
        // With a fade the curtain outlasts the single frame. It goes in the middle of the change,
        // when Two is already current but has not finished appearing.
        FrameUntil(() => !curtain.ActiveSelf);
        Assert.Equal(("Two", true), (Scene.CurrentSceneName, Scene.IsChanging));

        static GameObject ShowAndHide()
        {
            const int key = 1;
            UIBlocker.Setup(key, onClick: null, "Default", sortingOrder: 10, curtainAlpha: .5f, isPointerDownHandler: false, show: true);
            // Fetched before Hide, so the test holds the object itself and does not depend on the
            // key afterwards.
            var curtain = UIBlocker.GetUIBlocker(key)!.gameObject;
            UIBlocker.Hide(key, deactivateImmediately: false);
            return curtain;
        }
    }

    [Fact]
    public void A_page_that_nobody_knows_leaves_the_player_where_he_is()
    {
        Scene.ChangeTo("One");
        Frame(3);
        PageManager.Change("Three");
        Frame(3);
        ExpectFailure("Three");
        // A failed change has to give back what it took: the screen lock, the changing state and
        // the lock on the back key.
        Assert.False(ScreenLock.IsLock || PageManager.IsChanging || EscapeButtonHandler.Instance.LockCount > 0);
        Assert.True(((Page)Scene.CurrentScene()!).IsActiveAndEnabled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_popup_of_a_page_change_belongs_to_the_page_that_was_current(bool isOfNewPage)
    {
        Templates.Register("Late", () => PopupFrame.Build<BasePopupHandler>("Yes", new(400, 400), (_, _) => { }));
        Scene.ChangeTo("One");
        Frame(3);
        PageManager.Transition = new FadeTransition(1);
        Scene.ChangeTo("Two");
        // The name switches midway through the change. A popup requested before that belongs to
        // One and is aborted with it; one requested after it belongs to Two and stays open.
        if (isOfNewPage)
            FrameUntil(() => Scene.CurrentSceneName == "Two");
        var popup = Scene.ShowWithOutcomeAsync("Late");
        FrameUntil(() => !Scene.IsChanging);
        Frame(40);
        Assert.Equal(isOfNewPage, Scene.CurrentPopup != null);
        Assert.Equal(!isOfNewPage, popup.IsCompleted && popup.Result.Outcome == PopupOutcome.Aborted);
        Assert.False(ScreenMultiLock.IsLock);
    }

    [Fact]
    public void A_spotlight_covers_all_but_a_growing_circle()
    {
        var spotlight = new SpotlightTransition(1);
        _ = spotlight.TransitionOut(null!);
        // Closing takes about 30 frames: after 29 the hole is nearly shut, after 33 the mask is
        // switched off. Opening again takes about as long.
        Frame(29);
        var hole = spotlight.MaskImage;
        Assert.InRange(hole.Rect.Size.X, 0, 30);
        Frame(4);
        Assert.False(hole.gameObject.ActiveInHierarchy);
        _ = spotlight.TransitionIn(null!);
        Frame(31);
        Assert.InRange(hole.Rect.Size.X, 1300, 1600);
        Assert.Equal((2, 2), (SpotlightTransition.GetCircleTexture(1)!.Width, SpotlightTransition.GetCircleTexture(1)!.Height));
    }
}
