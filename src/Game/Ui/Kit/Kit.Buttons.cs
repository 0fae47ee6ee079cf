namespace Orbolo;

public static partial class Kit
{
    /// <summary>The heights in which button pictures exist; a button takes the nearest one above its own.</summary>
    static readonly int[] heights = [56, 72, 88, 112];

    /// <summary>A button with a text, and with an icon before it if wished.</summary>
    public static CustomButton Button(this Component parent, string text, Tone look = Tone.Green, float width = 240,
        float height = 88, string? icon = null)
    {
        var picture = heights.FirstOrDefault(h => h >= height, heights[^1]);
        var name = $"button_{look.Picture()}_{picture}";
        var button = parent.ButtonOn(name, look, width, height, $"button_off_{picture}").Named(text.Length > 0 ? text : "Button");
        var margin = height * .25f;
        var label = button.face!.Label(text, new(height * .42f, Pal.White), width - margin * 2).Fill(margin, 0, margin, 0);
        label.Material = look.Letters();
        if (icon is not null)
            button.face!.Icon(icon, height * .62f).Beside(label, width - margin * 2);
        return button;
    }

    /// <summary>The one that says what to do next.</summary>
    public static CustomButton MainButton(this Component parent, string text, Tone look = Tone.Green, string? icon = null) =>
        parent.Button(text, look, 400, 112, icon);

    /// <summary>A round button with a sign.</summary>
    public static CustomButton RoundButton(this Component parent, string sign, Tone look = Tone.Plain, float size = 64)
    {
        var button = parent.ButtonOn("round_" + look.Picture(), look, size, size, "round_off").Named(sign);
        button.face!.Mark(sign, look, size * .75f).At(0, size * .03f);
        return button;
    }

    /// <summary>Makes any picture a button that changes nothing but its size.</summary>
    public static CustomButton AsButton(this CanvasGraphic graphic)
    {
        graphic.IsRaycastTarget = true;
        return graphic.Add<CustomButtonNoTransition>();
    }

    /// <summary>Makes an area a button that can't be seen.</summary>
    public static CustomButton AsTapArea(this Component area) => area.Add<Image>().Tinted(Tint.Clear).AsButton();

    /// <inheritdoc cref="AsTapArea"/>
    public static CustomButton TapArea(this Component parent, string name, float width, float height) =>
        parent.Rect(name, width, height).AsTapArea();

    /// <summary>What a click calls: a method of a component.</summary>
    public static T OnClick<T>(this T button, Action listener) where T : Button
    {
        button.Clicked.Add(listener);
        return button;
    }

    static CustomButton ButtonOn(this Component parent, string picture, Tone look, float width, float height, string disabledPicture)
    {
        var image = parent.Box(picture, width, height);
        CustomButton button = look switch
        {
            Tone.Red => image.Add<CustomButtonRed>(),
            Tone.Blue => image.Add<CustomButtonBlue>(),
            _ => image.Add<CustomButtonGreen>(),
        };
        button.TargetGraphic = image;
        button.normalFontMaterial = look.Letters();
        button.downScale = .97f;
        button.Look = ControlLook.Sprites;
        button.PressedSprite = Sprites.Get(picture + "_pressed");
        button.DisabledSprite = Sprites.Get(disabledPicture);

        // The lip below the face is a tenth of the height.
        var lip = Math.Clamp(height * .1f, 5, 11);
        button.face = image.Rect("Face").Pivot(.5f, 1).Fill(bottom: lip);
        button.faceSinks = lip * .7f;
        return button;
    }
}
