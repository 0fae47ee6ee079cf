namespace Orbolo;

public enum FlatLook
{
    Plain,

    /// <summary>Plain with a red text, for what can't be undone.</summary>
    Destroying,

    /// <summary>On a dark bar.</summary>
    Bar,

    /// <summary>On a light bar, or chosen.</summary>
    Dark,
    Go,
    Close,
}

/// <summary>A button of the developer tools. It turns dark while it is pressed.</summary>
public sealed class FlatButton : Button
{
    [Bound] internal RoundBox box = null!;
    [Bound] internal Label title = null!;
    [Bound] internal Label code = null!;

    public FlatLook Colours
    {
        get;
        set
        {
            field = value;
            ShowState(State);
        }
    }

    public void SetTexts(string text, string nameInCode = "")
    {
        title.Text = text;
        code.Text = nameInCode;
        title.Fill(6, 0, 6, nameInCode is "" ? 0 : 3);
        title.Rect.AnchorMin = new(0, nameInCode is "" ? 0 : .42f);
    }

    protected override void ShowState(ControlState state)
    {
        // On a live parent it wakes before it has its parts.
        if (code == null)
            return;
        var (face, text) = state == ControlState.Pressed ? (Pal.Lagoon, Pal.White) : Colours switch
        {
            FlatLook.Destroying => (Pal.Sand, Flat.CoralDeep),
            FlatLook.Bar => (Pal.LagoonLight, Pal.White),
            FlatLook.Dark => (Pal.Lagoon, Pal.White),
            FlatLook.Go => (Flat.Leaf, Pal.White),
            FlatLook.Close => (Flat.Coral, Pal.White),
            _ => (Pal.Sand, Pal.Ink),
        };
        var isLight = face == Pal.Sand;
        box.Color = state == ControlState.Highlighted ? Tint.Lerp(face, Pal.White, .25f) : face;
        box.FrameWidth = isLight ? 1.5f : 0;
        box.FrameColor = Pal.SandDeep;
        title.Color = text with { A = state == ControlState.Disabled ? .4f : 1 };
        code.Color = isLight ? Pal.InkSoft : Pal.Mint;
    }
}

/// <summary>A field whose frame shows that it takes the keys.</summary>
sealed class FlatField : TextField
{
    [Bound] internal RoundBox box = null!;

    protected override void ShowState(ControlState state)
    {
        if (box == null)
            return;
        box.FrameColor = state == ControlState.Selected ? Flat.Sky : Pal.Clay;
        box.Color = state == ControlState.Disabled ? Pal.CreamDim : Pal.White;
    }
}

/// <summary>A tab whose name changes colour while it is chosen.</summary>
sealed class FlatTab : Toggle
{
    [Bound] internal Label title = null!;
    internal Tint chosenText;

    protected override void OnLateUpdate() => title.Color = IsChecked ? chosenText : Pal.Mint;
}

sealed class FlatDropdown : Dropdown
{
    const float Row = 36, Edge = 4;

    protected override float ListHeight => Options.Count * Row + 2 * Edge;

    protected override void DrawList(RectTransform area)
    {
        var list = area.FlatBox(Pal.White, frame: Flat.Sky).Fill().FlatScroll(spacing: 0).Fill(Edge, Edge, Edge, Edge);
        foreach (var (index, option) in Options.Index())
        {
            var row = list.Content!.FlatBox(index == Value ? Pal.Mint : Pal.White).Named("Option").Taking(0, Row);
            row.FlatText(option, 20).Fill(8, 0, 8, 0);
            row.Add<Button>().OnClick(() => Choose(index)).HighlightedTint = Pal.CreamDim;
        }
        var hidden = ListHeight - area.Size.Y;
        list.Content!.AnchoredPosition = new(0, Math.Clamp(Value * Row - area.Size.Y / 2, 0, hidden));
    }
}
