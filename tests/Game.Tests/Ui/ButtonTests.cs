/*
 * Checks buttons with real pointer input: a button is built on a screen, frames run so that it can
 * be laid out and animated, and a Counter notes which of its callbacks were reached. The tests
 * cover pressing and sliding off, the switched-off state, a tutorial that takes over one click,
 * and a key that sinks while it is held.
 */
namespace Orbolo.Tests;

public class ButtonTests : UiTest
{
    sealed class Counter : Component, ITutorialButtonClickListener
    {
        /// <summary>
        /// LastTutorial starts at -1, so that even index 0 could be told from no call.
        /// </summary>
        internal int Clicks, Refusals, LastTutorial = -1;

        internal void Click() => Clicks++;
        internal void Refuse() => Refusals++;
        public void OnClickTutorialButton(int index) => LastTutorial = index;
    }

    readonly Counter counter = new GameObject("Counter").Add<Counter>();

    /// <summary>
    /// Builds the button inside a template's factory and hands it out through the captured
    /// variable. The set action runs in there too, before the first frame, so a test can prepare
    /// scale or state in advance.
    /// </summary>
    CustomButton Make(Action<CustomButton>? set = null)
    {
        CustomButton? made = null;
        var template = new Template("Button", () =>
        {
            var root = new GameObject("Screen");
            made = root.transform.CanvasBelow().Button("Play").OnClick(counter.Click);
            made.onClickNotInteractable.Add(counter.Refuse);
            set?.Invoke(made);
            return root;
        });
        template.Create();
        Frame();
        return made!;
    }

    [Fact]
    public void It_moves_under_the_finger_and_acts_on_release_over_it()
    {
        // A mirrored button must stay mirrored: pressing multiplies its scale by .97, which turns
        // -1 into -.97.
        var button = Make(made => made.transform.LocalScale = new(-1, 1, 1));
        var place = MiddleOf(button);
        InputQueue.Press(place);
        Frame(10);
        Assert.Equal(new Vector3(-.97f, .97f, .97f), button.transform.LocalScale);
        Assert.True(button.face!.AnchoredPosition.Y < 0);
        // Sliding off brings the size back while the finger is still down, and the release out
        // there must not click.
        InputQueue.Move(new(5, 5));
        Frame(10);
        Assert.Equal(new Vector3(-1, 1, 1), button.transform.LocalScale);
        InputQueue.Release(new(5, 5));
        Frame();
        Assert.Equal(0, counter.Clicks);
        Click(button);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void Switched_off_it_says_why_and_its_label_is_grey()
    {
        var button = Make();
        var usual = button.GetButtonText()!.Material;
        button.Interactable = false;
        Click(button);
        Assert.Equal((0, 1), (counter.Clicks, counter.Refusals));
        Assert.Equal("MikadoBold_Normal_Gray_Outline_Shadow_Thick", button.GetButtonText()!.Material!.Name);
        Assert.Equal(Vector3.One, button.transform.LocalScale);
        button.Interactable = true;
        Assert.Equal(usual, button.GetButtonText()!.Material);
    }

    [Fact]
    public void A_tutorial_borrows_one_click()
    {
        var button = Make(made => made.Interactable = false);
        button.SetListener(counter, angle: 90, index: 3, needToShowHand: true);
        // The first tutorial keeps the button. This later listener is turned away, so the click
        // below reports 3, not 8.
        button.SetListener(new GameObject("Late").Add<Counter>(), 0, 8, false);
        Assert.Equal(30000, button.Get<Canvas>()!.Order);
        Frame();
        Click(button);
        // The tutorial gets the click although the button is switched off, and neither of the
        // usual callbacks hears of it.
        Assert.Equal((3, 0, 0), (counter.LastTutorial, counter.Clicks, counter.Refusals));
        Frame();
        Assert.Null(button.Get<Canvas>().Live());
        Assert.Null(button.GetInChildren<UITutorialHand>().Live());
    }

    [Fact]
    public void A_key_gets_lower_and_has_its_height_back_when_it_is_switched_off()
    {
        var key = new GameObject("Screen").transform.CanvasBelow().Box("button_plain_88", 200, 8).Add<CustomButtonPressHeight>();
        key.OnPointerDown(new() { Button = 0 });
        Assert.Equal(0, key.RectTf.Size.Y);
        // There was no release, so switching off has to undo the press itself.
        key.gameObject.SetActive(false);
        Assert.Equal(8, key.RectTf.Size.Y);
    }
}
