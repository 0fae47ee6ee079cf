/*
 * Builds the kit's ready-made controls below the component they are called on. A control component
 * is added to a box or clear area, is given the labels, marks and rects it draws with, and gets
 * its texts or starting value after that. Starting values of toggles, fields and sliders go in
 * through SetWithoutEvent, so building one doesn't report a change. Sizes given by the caller pass
 * through Taking, where a width of 0 shares the free room of a row or column.
 */
namespace Orbolo;

public static partial class Flat
{
    /// <param name="code">Its name in the code, in a second line; the object is named so too.</param>
    public static FlatButton FlatButton(
        this Component parent, string text, string code = "", FlatLook look = FlatLook.Plain, float width = 0, float height = 0)
    {
        var box = parent.FlatBox(Pal.Sand).Named(code is "" ? text : code);
        var button = box.Add<FlatButton>().Taking(width, height > 0 ? height : code is "" ? RowHeight : ButtonHeight);
        button.box = box;
        button.title = box.FlatText("", 20).Aligned(TextAlign.Centre);
        button.code = box.FlatText("", 16).Aligned(TextAlign.Centre).Fill(6, 3, 6, 0);
        button.code.Rect.AnchorMax = new(1, .46f);
        // Follows the three parts above, because the setter calls ShowState, which returns at once
        // while code is null and would leave the button uncoloured until its next change of state.
        button.Colours = look;
        button.SetTexts(text, code);
        return button;
    }

    /// <summary>A square button with a sign such as "close", "up" or "back".</summary>
    public static FlatButton FlatSign(this Component parent, string sign, FlatLook look = FlatLook.Bar, float size = RowHeight)
    {
        var button = parent.FlatButton("", look: look, width: size, height: size).Named(sign);
        button.Icon("mark_" + sign, size * .7f).Tinted(look is FlatLook.Plain or FlatLook.Destroying ? Pal.Ink : Pal.White);
        return button;
    }

    /// <summary>A box to tick, with its label beside it.</summary>
    public static Toggle FlatToggle(this Component parent, string text, bool isOn = false, float width = 0, float height = 36)
    {
        const float side = 26;
        var area = parent.Rect(text).Add<Image>().Tinted(Tint.Clear).Taking(width, height);
        var toggle = area.Add<Toggle>();
        toggle.Look = ControlLook.None;
        // Half of 26 puts the middle of the box 13 from the left, so it starts at the edge; the
        // label then begins at 26 + 8 = 34.
        toggle.OffMark = area.FlatBox(Pal.White, side, side, Pal.Clay).At(side / 2, 0, ChildAlign.MiddleLeft).gameObject;
        var ticked = area.FlatBox(Pal.Lagoon, side, side).At(side / 2, 0, ChildAlign.MiddleLeft);
        ticked.Icon("mark_check", 22).Tinted(Pal.White);
        toggle.Mark = ticked.gameObject;
        area.FlatText(text).Fill(left: side + 8);
        toggle.SetWithoutEvent(isOn);
        return toggle;
    }

    /// <summary>One line to type in.</summary>
    public static TextField FlatField(this Component parent, string text = "", float width = 0, float height = RowHeight, string hint = "")
    {
        var box = parent.FlatBox(Pal.White, frame: Pal.Clay).Named("Field").Taking(width, height);
        var window = box.Rect("Window").Fill(10, 0, 10, 0);
        window.Add<ClipBox>();
        var field = box.Add<FlatField>();
        // Until it has its box, FlatField.ShowState returns without drawing.
        field.box = box;
        field.Look = ControlLook.None;
        field.Placeholder = window.FlatText(hint, SmallSize, Pal.InkSoft with { A = .55f }).Fill();
        field.TextLabel = window.FlatText("", 20).Fill();
        field.TextLabel.AutoSizes = false;
        field.SetWithoutEvent(text);
        return field;
    }

    public static Slider FlatSlider(this Component parent, float min = 0, float max = 1, float value = 0, float width = 0)
    {
        const float knob = 26;
        var area = parent.Rect("Slider").Add<Image>().Tinted(Tint.Clear).Taking(width, 36);
        // The track ends 13 short on both sides, half a knob, so that the knob stays inside the
        // area at min and max. With 14 off above and below, 8 of the 36 remain as its height.
        var track = area.FlatBox(Pal.SandDeep).Fill(knob / 2, 14, knob / 2, 14);
        var slider = area.Add<Slider>();
        slider.Look = ControlLook.None;
        slider.Track = track.Rect;
        slider.Filling = track.FlatBox(Pal.Lagoon).Fill().Rect;
        var handle = track.FlatBox(Pal.White, knob, knob, Pal.Lagoon);
        handle.Radius = knob / 2;
        slider.Handle = handle.Rect;
        slider.SetRange(min, max);
        slider.SetWithoutEvent(value);
        return slider;
    }

    /// <summary>A slider and, at its right, a text for its value.</summary>
    public static (Slider Slider, Label Text) FlatSliderWithValue(this Component parent, float min = 0, float max = 1, float value = 0)
    {
        var row = parent.FlatRow();
        // The text keeps its 60 and the slider, with width 0, takes the rest of the row. The label
        // starts empty, for the caller to fill.
        return (row.FlatSlider(min, max, value), row.FlatText("", width: 60).Aligned(TextAlign.Right));
    }

    public static Dropdown FlatDropdown(this Component parent, IEnumerable<string>? options = null, float width = 0,
        float height = RowHeight)
    {
        var box = parent.FlatBox(Pal.White, frame: Pal.Clay).Named("Dropdown").Taking(width, height);
        box.Icon("mark_down", 24).Tinted(Pal.InkSoft).At(-22, 0, ChildAlign.MiddleRight);
        var dropdown = box.Add<FlatDropdown>();
        // Ends 40 from the right, clear of the arrow, which is 24 wide around a point 22 from that
        // edge and so reaches 34.
        dropdown.Caption = box.FlatText("").Fill(12, 0, 40, 0);
        dropdown.SetOptions(options ?? []);
        return dropdown;
    }

    /// <summary>A tab in a row, as wide as its name; the chosen one has the colour of the page below it.</summary>
    public static Toggle FlatTab(this Component parent, string name, Tint page, Tint chosenText)
    {
        var area = parent.Rect("Tab").Add<Image>().Tinted(Tint.Clear);
        var row = area.Add<RowLayout>();
        row.Padding = new(11, 11);
        row.Align = ChildAlign.Middle;
        row.SetsWidths = true;
        // Reaches 8 below the tab, one corner radius, so that its lower rounded corners lie past
        // the tab's edge.
        var mark = area.FlatBox(page).Fill(bottom: -Radius).Named("Chosen");
        // Without this the row would place the mark beside the title instead of behind it.
        mark.Add<LayoutElement>().IgnoresLayout = true;
        var title = area.Label("", new(SmallSize, Pal.Mint));
        title.Text = name;
        title.FontSizeMin = SmallestSize;
        var tab = area.Add<FlatTab>();
        tab.Look = ControlLook.None;
        tab.Mark = mark.gameObject;
        tab.title = title;
        tab.chosenText = chosenText;
        return tab;
    }
}
