/*
 * Makes the controls of the conditions panel from small builders. A control gets a function that
 * reads its value and, where it can be changed, one that writes it. Its builder adds an action to
 * redraws, and Redraw runs them all to bring the panel in line with the level. Fields, lists and
 * switches are redrawn without raising their events, so showing a value does not write it back.
 */
namespace Orbolo;

// The kinds of control on the panel. Each is given how to read its value and how to write it.
partial class EditConditionsView
{
    const float RowHeight = 30, CaptionWidth = 78;

    /// <summary>In the order of their bits.</summary>
    static readonly string[] levelTypeNames = ["발굴", "저격", "퍼즐", "폭발", "노동"];

    /// <summary>
    /// Filled once as the controls are built. A control that adds nothing here would go on showing
    /// its first value.
    /// </summary>
    readonly List<Action> redraws = [];

    /// <summary>Shows the conditions as they are now.</summary>
    public void Redraw() => redraws.ForEach(static redraw => redraw());

    RowLayout Row(float spacing = 4) => column.FlatRow(RowHeight, spacing);

    RowLayout Line(string caption)
    {
        var row = Row();
        row.FlatText(caption, Flat.SmallSize, Pal.InkSoft, CaptionWidth);
        return row;
    }

    void Rule() => column.Rect("Rule").Taking(0, 5).FlatBackground(Pal.SandDeep).Fill(0, 2, 0, 2);

    static FlatButton Button(Component row, string text, Action click)
    {
        var button = row.FlatButton(text, height: RowHeight).OnClick(click);
        button.title.FontSizeMax = Flat.SmallSize;
        return button;
    }

    /// <summary>
    /// The base of the text fields: it shows what read gives but writes nothing. Callers attach
    /// their own events.
    /// </summary>
    TextField Field(Component row, string name, Func<string> read)
    {
        var field = row.FlatField(height: RowHeight).Named(name + " field");
        field.TextLabel!.FontSize = Flat.SmallSize;
        field.TextLabel.transform.Parent!.Fill(left: 6, right: 3);
        redraws.Add(() => field.SetWithoutEvent(read()));
        return field;
    }

    TextField Digits(Component row, string name, Func<int> read)
    {
        var field = Field(row, name, () => $"{read()}");
        // Six digits stay within the range of an int.
        field.CharacterLimit = 6;
        // The zero character rejects what was typed, so signs, spaces and points never get in.
        field.Validate = static (_, _, typed) => char.IsAsciiDigit(typed) ? typed : '\0';
        return field;
    }

    TextField Number(Component row, string name, Func<int> read, Action<int> write)
    {
        var field = Digits(row, name, read);
        // Writes at each keystroke: typing 25 writes 2 and then 25. An emptied field writes 0.
        field.Changed.Add(text => write(int.TryParse(text, out var number) ? number : 0));
        return field;
    }

    /// <summary>A number that opens another level, and so counts only when it is typed to its end.</summary>
    void Position(Component row, string name, Func<int> read, Action<int> open) => Digits(row, name, read).Ended.Add(text =>
    {
        // Typing 12 must not open level 1 on the way. Empty, zero and unchanged numbers open
        // nothing.
        if (int.TryParse(text, out var number) && number > 0 && number != read())
            open(number);
        // Puts the current number back if the typed one was not taken.
        Redraw();
    });

    Dropdown Choice<T>(Component row, string name, Func<T> read, Action<T> write) where T : struct, Enum
    {
        // Values and names come in the same order, so the index of the chosen entry finds its
        // value.
        var values = Enum.GetValues<T>();
        var dropdown = row.FlatDropdown(Enum.GetNames<T>(), height: RowHeight).Named(name + " list");
        dropdown.Caption!.Fill(left: 6, right: 32).FontSizeMax = Flat.SmallSize;
        dropdown.Changed.Add(index => write(values[index]));
        // A value that the enum does not define gives -1, which is no entry of the list.
        redraws.Add(() => dropdown.SetWithoutEvent(Array.IndexOf(values, read())));
        return dropdown;
    }

    void Switch(string text, Func<bool> read, Action<bool> write)
    {
        var toggle = column.FlatToggle(text, height: RowHeight);
        toggle.GetInChildren<Label>(includeInactive: true)!.FontSizeMax = Flat.SmallSize;
        toggle.Changed.Add(write);
        redraws.Add(() => toggle.SetWithoutEvent(read()));
    }

    /// <summary>
    /// One button for each type, and several may be on at once. They are bits of one number: place
    /// 0 is worth 1, place 4 is worth 16.
    /// </summary>
    void TypeBits(RowLayout row, Func<LevelType> read, Action<LevelType> write)
    {
        row.Spacing = 2;
        foreach (var (place, name) in levelTypeNames.Index())
        {
            var button = Button(row, name, () =>
            {
                // The shift binds before the exclusive or, so only this button's bit flips: 5 with
                // place 1 gives 7, and 5 with place 0 gives 4.
                write(EditLevelConditions.GetDetailLevelType(Bits() ^ 1 << place));
                Redraw();
            });
            button.title.Fill().FontSizeMax = 14;
            // Repainted from the value and not from the click, so the colours also follow a newly
            // loaded level.
            redraws.Add(() => button.Colours = (Bits() >> place & 1) == 1 ? FlatLook.Dark : FlatLook.Plain);
        }

        // Read anew at each call, so a click starts from the present value.
        int Bits() => EditLevelConditions.GetCompressedLevelType(read());
    }

    /// <summary>A bubble to click on.</summary>
    /// <param name="read">Null shows an empty ring.</param>
    /// <param name="isOn">False shows it pale.</param>
    void Swatch(Component row, string name, Func<BubbleColor?> read, Action click, Func<bool>? isOn = null)
    {
        var image = row.Icon("editor_cell", 28).Named(name).Taking(28.5f, 28);
        // The image must take part in raycasts, or clicks would not reach its button.
        image.IsRaycastTarget = true;
        image.Add<Button>().OnClick(() =>
        {
            click();
            Redraw();
        });
        redraws.Add(() =>
        {
            // Null and numbers outside the eight colours both fall back to the empty ring.
            image.Sprite = Sprites.Get(read() is { } color and >= 0 and < BubbleColor.Count
                ? $"editor_colour_{(int)color}"
                : "editor_cell");
            // Without isOn the result is null, not false, so the bubble stays fully visible.
            image.Alpha = isOn?.Invoke() == false ? .2f : 1;
        });
    }
}
