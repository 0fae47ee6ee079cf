/*
 * Builds a switch, text fields, a coin counter and a speech bubble. Each method makes child
 * objects below its parent, adds the component that runs them and hands it references to those
 * children. What comes back is a component, so callers can go on placing it. TextArea reworks the
 * labels that TextField made, CoinBar wires up the pieces from StatusBar, and Bubble only makes
 * the sized rectangle that AsBubble measures and fills.
 */
namespace Orbolo;

public static partial class Kit
{
    /// <summary>A switch.</summary>
    public static Toggle Toggle(this Component parent, bool isOn = false)
    {
        // Picture turns off raycasts for tracks and knobs, so this clear image is what takes the
        // touches, over the whole 88 x 48.
        var area = parent.Rect("Switch", 88, 48).Add<Image>().Tinted(Tint.Clear);
        var toggle = area.Add<SwitchToggle>();
        toggle.Look = ControlLook.None;
        toggle.Mark = Side("on", 20);
        toggle.OffMark = Side("off", -20);
        toggle.SetWithoutEvent(isOn);
        return toggle;

        // Builds one complete state, track and knob. The knob's offset counts from the middle of
        // the track: 20 is right for on, -20 is left for off.
        GameObject Side(string state, float knob)
        {
            var track = area.Picture("toggle_" + state);
            track.Picture("toggle_knob_" + state).At(knob, 0);
            return track.gameObject;
        }
    }

    /// <summary>One line that the player writes.</summary>
    /// <param name="hint">Shown while it is empty.</param>
    public static TextField TextField(this Component parent, string hint, float width = 300, int limit = 0)
    {
        const float margin = 24;
        var box = parent.Box("input", width, 66).Named("Field");
        // Text shows only inside this window: a field 300 wide leaves 300 - 2 * 24 = 252.
        var window = box.Rect("Window").Fill(margin, 0, margin, 0);
        window.Add<ClipBox>();
        var field = box.Add<TextField>();
        field.TargetGraphic = box;
        field.Look = ControlLook.Sprites;
        field.SelectedSprite = Sprites.Get("input_focus");
        field.CharacterLimit = limit;
        field.Placeholder = window.Label(hint, TextLook.Body with { Colour = Pal.InkSoft with { A = .55f } }, width).Fill()
            .Aligned(TextAlign.Left);
        var text = window.Label("", TextLook.Body, width).Fill().Aligned(TextAlign.Left);
        // Letters keep one size while the player writes, where Label would otherwise shrink them
        // to fit.
        text.AutoSizes = false;
        text.Overflow = TextOverflow.Show; // it moves behind its window, with the caret
        field.TextLabel = text;
        return field;
    }

    /// <summary>The same for a longer text, which goes on in the next line and shrinks when the box is full.</summary>
    public static TextField TextArea(this Component parent, string hint, float width, float height, int limit)
    {
        // Only the box is resized here; the window inside follows because it fills the box.
        var field = parent.TextField(hint, width, limit).Sized(width, height);
        // The cast holds because TextField sets a Label as the placeholder. Left and right stay 0,
        // since the window already has the side margins.
        foreach (var label in (Label[])[field.TextLabel!, (Label)field.Placeholder!])
        {
            label.Fill(bottom: 14, top: 16).Aligned(TextAlign.TopLeft);
            label.Wraps = label.AutoSizes = true;
            label.Overflow = TextOverflow.Ellipsis;
        }
        return field;
    }

    /// <summary>The player's coins, with a way to the store.</summary>
    public static CoinStatusBarHandler CoinBar(this Component parent)
    {
        var (bar, icon, count) = parent.StatusBar("coin");
        var coins = bar.Add<CoinStatusBarHandler>();
        coins.iconTf = icon.transform;
        coins.countText = count;
        coins.barRectTransform = bar.Rect;
        coins.refreshOnEnable = true;
        var plus = bar.Icon("round_leaf", 48).At(-4, 0, ChildAlign.MiddleRight).Named("Plus");
        plus.Mark("plus", Tone.Green, 36).At(0, 1);
        coins.btn = bar.AsButton();
        coins.plusIcon = plus.gameObject;
        return coins;
    }

    /// <summary>
    /// Hands back its pieces so that the caller can give them to its own handler. The icon's square
    /// of 60 is taller than the bar's 54, so it reaches over the edge.
    /// </summary>
    static (Image Bar, Image Icon, Label Count) StatusBar(this Component parent, string icon)
    {
        var bar = parent.Box("pill_well", 210, 54).Named("Status bar");
        return (bar, bar.Icon(icon, 60).At(2, 0, ChildAlign.MiddleLeft), bar.Label("0", new(27, Pal.White), 130).At(6, 0));
    }

    /// <summary>A speech bubble that feature screens place over something and then show.</summary>
    public static TextBubble Bubble(this Component parent, float width = 280, float height = 84) =>
        parent.Rect("Bubble", width, height).AsBubble().Off();

    /// <summary>
    /// The area needs its final size beforehand, because the parts are measured from its SizeDelta
    /// once, here.
    /// </summary>
    internal static TextBubble AsBubble(this RectTransform area)
    {
        var width = area.SizeDelta.X;
        var height = area.SizeDelta.Y;
        var bubble = area.Add<TextBubble>();
        // With its pivot at the lower middle, the bubble stands on the area's middle and scales
        // upwards from there: at height 84 it spans 0 to 84 above that point.
        var root = bubble.Rect("Scale", width, height).Pivot(.5f, 0);
        bubble.scaleRoot = root;
        bubble.tailBg = root.Picture("tip_arrow").At(0, 1, ChildAlign.LowerCentre);
        bubble.bodyBg = root.Box("tip", width, height).Fill().Named("Body");
        // The text goes along when the body moves to a side.
        bubble.messageText = bubble.bodyBg.Label("", TextLook.Body with { Size = 24 }, width, lines: 2).Fill();
        bubble.messageText.Margin = new(18, 18, 8, 8);
        return bubble;
    }
}
