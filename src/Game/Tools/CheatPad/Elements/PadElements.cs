/*
 * Extension methods that build a line or widget, attach the matching CheatPadElement to it and
 * fill in the fields which that element works through. For the input, toggle and slider this
 * happens in the callback given to With, because Load needs both the key and the widget. A null
 * key gives a control that is neither loaded nor stored.
 */
namespace ZelqModule.CheatPad;

/// <summary>Adds the elements of a view to a column, each with its label and the key that its value is stored under.</summary>
public static class PadElements
{
    public static CheatPadButton PadButton(this Component parent, string text, FlatLook look = FlatLook.Plain)
    {
        var button = parent.FlatButton(text, look: look);
        var element = button.Add<CheatPadButton>();
        element.button = button;
        element.buttonName = button.title;
        // The click goes through the element, whose action is null until Initialize, so pressing a
        // button that was never initialized does nothing.
        button.OnClick(element.OnClick);
        return element;
    }

    public static CheatPadInputField PadInput(this Component column, string label, string? key, string text = "")
    {
        var line = column.FlatLine(label);
        var field = line.FlatField(text).Named(label);
        return line.With<CheatPadInputField>(element => (element.key, element.inputField) = (key, field));
    }

    public static CheatPadToggle PadToggle(this Component column, string label, string? key, bool isOn = false)
    {
        var toggle = column.FlatToggle(label, isOn);
        return toggle.With<CheatPadToggle>(element => (element.key, element.toggle) = (key, toggle));
    }

    public static CheatPadSliderField PadSlider(
        this Component column, string label, string? key, float min, float max, float value, bool isInteger = false)
    {
        var line = column.FlatLine(label);
        var (slider, text) = line.FlatSliderWithValue(min, max, value);
        return line.With<CheatPadSliderField>(element =>
        {
            element.key = key;
            element.slider = slider;
            element.sliderText = text;
            element.isInteger = isInteger;
            // Sends each change through the element, which snaps the value and redraws the text.
            slider.Changed.Add(element.OnChangeSlider);
        });
    }
}
