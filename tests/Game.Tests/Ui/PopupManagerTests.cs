/*
 * Checks PopupManager on its own, with popups made in code by a test policy that the constructor
 * installs. Show, ShowAsync and Queue make the manager ask the policy for a popup by name, and
 * Frame gives it time to open or close. The tests then look at the open names, the results of the
 * tasks and the locks left behind.
 */
using ZelqModule.Gondrel;

namespace Orbolo.Tests;

public class PopupManagerTests : GameTest
{
    sealed class NotePopup : PopupHandler
    {
        internal readonly List<string> Heard = [];

        public override void OnWillEnter(object? param) => Heard.Add($"enter {param}");
        public override void OnDidLeave() => Heard.Add("left");
        public override void OnEscape() => PopupManager.Close("escaped");
    }

    /// <summary>Takes popups from the test instead of from templates.</summary>
    sealed class TestPolicy : IPopupMemoryPolicy
    {
        public Task<IPopupHandler?> LoadPopup(string popupName)
        {
            if (popupName == "unknown")
                return Task.FromResult<IPopupHandler?>(null);
            var made = GameObject.Rect(popupName);
            made.SetActive(false);
            made.Add<Canvas>();
            // The inner canvas stands 10 above its popup's own, so the next popup has to clear
            // this height too and not just the root canvas.
            GameObject.Rect("Above", made.transform).Add<Canvas>().Order = 10;
            return Task.FromResult<IPopupHandler?>(made.Add<NotePopup>());
        }

        public bool DestroyPopup(string popupName) => true;
    }

    public PopupManagerTests() => PopupManager.MemoryPolicy = new TestPolicy();

    static string[] Open => [.. PopupManager.GetOpenedPopups.Select(popup => popup.GetName()!)];

    [Fact]
    public void Popups_stand_above_one_another_and_answer_when_they_close()
    {
        var first = PopupManager.ShowAsync<int>("first", "a");
        Frame(2);
        var second = PopupManager.ShowAsync<int>("second");
        Frame(2);
        Assert.Equal(["first", "second"], Open);
        Assert.Equal(22, PopupManager.CurrentPopup!.GetSortingOrder()); // 11 for the first, 1 + 10 above it

        // The caller waits for an int, so a string can not be delivered and the result falls back
        // to 0. The first popup is closed in the same frame with a fitting 7.
        PopupManager.Close("not a number");
        PopupManager.CloseByName("first", 7);
        Frame(3);
        Assert.Equal((7, 0), (first.Result, second.Result));
        Assert.Empty(Open);
        Assert.False(ScreenMultiLock.IsLock || PopupManager.IsChanging);
        Assert.Equal(0, EscapeButtonHandler.Instance.Count());
    }

    [Fact]
    public void Those_that_wait_come_one_after_the_other()
    {
        foreach (var name in (string[])["a", "b", "c"])
        {
            PopupManager.Queue(name);
            Frame(2);
        }
        Assert.Equal(["a"], Open);
        PopupManager.Close();
        Frame(2);
        Assert.Equal(["b"], Open);
        PopupManager.CloseAll(destroy: true);
        Frame(4);
        // A popup closed normally, like "a", stays known to the manager. "c" was still waiting
        // when CloseAll came, so it is dropped and never opens.
        Assert.Equal((0, true, false), (PopupManager.GetPopupStackCount(), PopupManager.Contains("a"), PopupManager.Contains("c")));
    }

    [Fact]
    public void A_wish_that_can_not_be_fulfilled_still_ends()
    {
        var unknown = PopupManager.ShowAsync("unknown");
        Frame(2);
        Assert.True(unknown.IsCompletedSuccessfully);
        ExpectFailure("POPUP NOT EXIST: unknown");

        PopupManager.Show("a");
        Frame(2);
        // A name that is already open gets no second popup, but the task must end or its caller
        // would wait forever.
        var twice = PopupManager.ShowAsync("a");
        Frame(2);
        Assert.True(twice.IsCompletedSuccessfully);
        Assert.Equal(["a"], Open);
    }

    [Fact]
    public void Overlays_come_and_go_by_name()
    {
        var parent = GameObject.Rect("Overlays");
        // Kept inactive while it is put together, so that Rain is already in place when the parent
        // is switched on.
        parent.SetActive(false);
        GameObject.Rect("Rain", parent.transform).Add<OverlayHandler>();
        parent.Add<OverlayParent>();
        parent.SetActive(true);
        Assert.False(OverlayManager.IsActive("Rain"));
        OverlayManager.Show("Rain");
        Assert.True(OverlayManager.IsActive("Rain"));
        OverlayManager.Close("Rain");
        Assert.False(OverlayManager.IsActive("Rain"));
    }
}
