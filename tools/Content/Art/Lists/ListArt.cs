/*
 * Makes the atlas for rank lists. Pictures names the entries; Row and Hollow build whole pictures
 * from colours, while Shade, Strip, ChosenTab, Bubble and Tail only paint. Shade and Strip both go
 * through Band, which differs by the sign of the shadow's direction. The player's own row and
 * hollow draw on MyFace and MyLip, so their colours change together.
 */
namespace Orbolo.Content.Art;

/// <summary>What rank lists are made of: rows, the hollows in them, the bubble beside them and the tabs above them.</summary>
static class ListArt
{
    static readonly SKColor
        MyFace = Palette.Leaf.Light.To(Palette.White, .78f),
        MyLip = Palette.Leaf.Light.To(Palette.Leaf.Base, .25f);

    [Found]
    public static Atlas Make() => new("Lists", Pictures());

    static IEnumerable<Picture> Pictures() =>
    [
        Row("list_bg", Palette.White, Palette.SandDeep),
        Row("list_bg_me2", MyFace, MyLip),
        Row("team_member_list_bg_scale", Palette.White, Palette.SandDeep),
        Row("team_member_you_list_bg_scale", MyFace, MyLip),
        Hollow("list_info_bg", Palette.Sand),
        Hollow("list_info_bg_me", MyFace.To(MyLip, .45f)),
        new("list_shade", 64, 64, Shade) { Border = 8 },
        new("list_tabs", 64, 64, Strip) { Border = 8 },
        new("list_tab_chosen", 58, 58, ChosenTab) { Border = 26 },
        new("list_bubble", 72, 72, Bubble) { Border = 32 },
        new("list_bubble_tail", 40, 26, Tail) { Pivot = new(.5f, 1) },
    ];

    /// <summary>
    /// The face is 59 high, which leaves a lip of 5. The border of 29 is radius 24 plus that lip,
    /// so the face's lower corners stay unstretched.
    /// </summary>
    static Picture Row(string name, SKColor face, SKColor lip) => new(name, 64, 64, canvas =>
    {
        var body = Shape.Round(0, 0, 64, 64, 24);
        canvas.Shadow(body, 3, 8, .16f);
        canvas.Fill(body, lip);
        canvas.Fill(Shape.Round(0, 0, 64, 59, 24), face);
    })
    { Border = 29 };

    static Picture Hollow(string name, SKColor floor) => new(name, 48, 48, canvas =>
    {
        var hollow = Shape.Round(0, 0, 48, 48, 18);
        canvas.Fill(hollow, floor);
        canvas.InnerShadow(hollow, 3, 6, .14f);
    })
    { Border = 22 };

    static void Shade(SKCanvas canvas) => Band(canvas, new SKRect(-60, 0, 124, 120), Palette.Sand, shadowDown: -4);

    /// <summary>
    /// The band reaches 60 beyond the top and sides, so only its lower edge, at 64, lies within the
    /// clip.
    /// </summary>
    static void Strip(SKCanvas canvas) => Band(canvas, new SKRect(-60, -60, 124, 64), Palette.LagoonDeep, shadowDown: 4);

    /// <summary>A band from side to side, whose shadow falls over one edge only.</summary>
    static void Band(SKCanvas canvas, SKRect area, SKColor colour, float shadowDown)
    {
        var band = Shape.Box(area);
        // The clip opens 24 on the side the shadow falls to: -24 to 64 for a negative shadowDown,
        // 0 to 88 otherwise. Without it the band would spill over the sides.
        canvas.Clipped(Shape.Box(new SKRect(0, shadowDown < 0 ? -24 : 0, 64, shadowDown < 0 ? 64 : 88)), () =>
        {
            canvas.Shadow(band, shadowDown, 13, .26f);
            canvas.Fill(band, colour);
        });
    }

    static void ChosenTab(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(0, 0, 58, 58, 18), Palette.Clay);
        // A face of 52 on a body of 58 leaves a lip of 6.
        canvas.Fill(Shape.Round(0, 0, 58, 52, 18), Ink.Down(0, 52, Palette.White, Palette.CreamDim));
    }

    static void Bubble(SKCanvas canvas)
    {
        var body = Shape.Round(0, 0, 72, 72, 28);
        canvas.Shadow(body, 6, 14, .34f);
        canvas.Fill(body, Palette.LagoonDeep);
    }

    /// <summary>
    /// Has the bubble's colour but no shadow of its own, so none falls on the bubble where they
    /// join.
    /// </summary>
    static void Tail(SKCanvas canvas) => canvas.Fill(Shape.Corners(0, 0, 40, 0, 20, 26).Softened(5), Palette.LagoonDeep);
}
