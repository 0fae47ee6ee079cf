/*
 * Holds the rows that don't follow their member, namely text, dropdown and buttons, and the
 * templates of all rows. A template builds the controls once and stores them in the fields of its
 * item; CheatAutoGenerateView then creates a copy and calls its Initialize with labels and
 * delegates. The rows that share the shape of a label with a control beside it are built by Line.
 */
namespace ZelqModule.CheatPad;

public class CheatTextItem : Component
{
    [Bound] internal Label label = null!;

    public int Initialize(string labelText)
    {
        label.Text = labelText;
        return ZelqConstants.Success;
    }
}

public class CheatDropdownItem : Component
{
    [Bound] internal Dropdown dropdown = null!;
    [Bound(Optional = true)] internal Label? label;

    /// <summary>
    /// The value is set before the listener is added and without an event, so setting up doesn't
    /// write to the panel. The row isn't read again when it is shown later.
    /// </summary>
    public int Initialize(string labelText, List<string> enumValues, int currentValue, Action<int> onValueChanged)
    {
        if (label != null)
            label.Text = labelText;
        dropdown.SetOptions(enumValues);
        dropdown.SetWithoutEvent(currentValue);
        dropdown.Changed.Add(onValueChanged);
        return ZelqConstants.Success;
    }
}

/// <summary>All buttons of a panel, in two columns; in three where every label is short, and in one where one is very long.</summary>
public class CheatButtonsItem : Component
{
    /// <summary>
    /// The width that the columns and the gaps between them share.
    /// </summary>
    const float Width = 664;
    const int ShortLabel = 12, ShortName = 24, LongLabel = 38;

    [Bound] internal GridLayout buttonsRoot = null!;

    /// <param name="names">What the code calls them.</param>
    public int Initialize(List<Action?> buttonActions, List<string> buttonLabels, List<string>? names = null)
    {
        if (buttonActions.Count != buttonLabels.Count)
        {
            EngineLog.Error("Button actions and labels count mismatch.");
            return ZelqConstants.Success;
        }
        // Without names only the labels decide, because null != false is true.
        var areShort = buttonLabels.All(static label => label.Length <= ShortLabel)
            && names?.All(static name => name.Length <= ShortName) != false;
        // Five short buttons get three columns, but four stay in two. One label of 38 characters
        // or more overrides both.
        var columns = areShort && buttonLabels.Count > 4 ? 3 : 2;
        if (buttonLabels.Any(static label => label.Length >= LongLabel))
            columns = 1;
        buttonsRoot.LimitCount = columns;
        // The gaps are one fewer than the columns. A single column has none, so its cell takes all
        // 664.
        buttonsRoot.CellSize = new((Width - Flat.Gap * (columns - 1)) / columns, Flat.ButtonHeight);
        foreach (var (i, action) in buttonActions.Index())
        {
            var name = names?[i] ?? "";
            // Goes by the name in the code, not by the label, and minds the case: "DeleteSave" is
            // marked, "ClearSave" is not, whatever the button says.
            var look = name.Contains("Delete") ? FlatLook.Destroying : FlatLook.Plain;
            // A null action still gets its button, which then does nothing.
            buttonsRoot.FlatButton(buttonLabels[i], name, look).OnClick(() => action?.Invoke());
        }
        return ZelqConstants.Success;
    }
}

static class CheatItemTemplates
{
    [Template(nameof(CheatToggleItem))]
    static GameObject ToggleItem() => Flat.Detached(static parent =>
    {
        var toggle = parent.FlatToggle("");
        return toggle.With<CheatToggleItem>(
            item => (item.toggle, item.label) = (toggle, toggle.GetInChildren<Label>(includeInactive: true)!));
    });

    [Template(nameof(CheatTextItem))]
    static GameObject TextItem() => Flat.Detached(static parent =>
        parent.FlatNote("", 20).With<CheatTextItem>(static item => item.label = item.Get<Label>()!));

    [Template(nameof(CheatInputItem))]
    static GameObject InputItem() =>
        Line<CheatInputItem>(static (item, label) => (item.label, item.inputField) = (label, item.FlatField()));

    [Template(nameof(CheatIntInputItem))]
    static GameObject IntInputItem() =>
        Line<CheatIntInputItem>(static (item, label) => (item.label, item.inputField) = (label, item.FlatField()));

    [Template(nameof(CheatIntSliderItem))]
    static GameObject IntSliderItem() => Line<CheatIntSliderItem>(static (item, label) =>
    {
        item.label = label;
        (item.slider, item.valueDisplay) = item.FlatSliderWithValue();
        // Set in the template, so the slider already moves in whole steps when Initialize gives it
        // a range and a value.
        item.slider.WholeNumbers = true;
    });

    [Template(nameof(CheatFloatSliderItem))]
    static GameObject FloatSliderItem() => Line<CheatFloatSliderItem>(static (item, label) =>
        (item.label, (item.slider, item.valueDisplay)) = (label, item.FlatSliderWithValue()));

    [Template(nameof(CheatDropdownItem))]
    static GameObject DropdownItem() =>
        Line<CheatDropdownItem>(static (item, label) => (item.label, item.dropdown) = (label, item.FlatDropdown()));

    [Template(nameof(CheatButtonsItem))]
    static GameObject ButtonsItem() => Flat.Detached(static parent =>
    {
        // Two columns of 328 are only the starting shape; Initialize sets the number of columns
        // and the size of the cells anew.
        var grid = parent.Grid(2, 328, Flat.ButtonHeight, Flat.Gap, 664, 100);
        grid.Align = ChildAlign.UpperLeft;
        return grid.With<CheatButtonsItem>(item => item.buttonsRoot = grid);
    });

    /// <summary>A label of up to two lines, and at its right what <paramref name="fill"/> adds.</summary>
    static GameObject Line<T>(Action<T, Label> fill) where T : Component, new() => Flat.Detached(parent =>
    {
        // The component is added before fill runs, because fill stores the controls in its fields
        // and adds them to its row after the label.
        var item = parent.FlatRow().Sized(664, Flat.RowHeight).Add<T>();
        var label = item.FlatText("").Taking(0, Flat.RowHeight);
        label.Wraps = true;
        fill(item, label);
        return item;
    });
}
