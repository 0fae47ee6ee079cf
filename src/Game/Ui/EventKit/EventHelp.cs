namespace Orbolo;

/// <summary>One step of an event's help.</summary>
/// <param name="Picture">Null where the template puts something of its own on the plate.</param>
/// <param name="Text">A key of the texts.</param>
public readonly record struct HelpStep(string? Picture, string Text);

/// <summary>How an event is played: pictures on plates, left and right in turn, each with its sentence, and arrows between them.</summary>
public sealed class EventHelp : EventScreen
{
    /// <summary>The parts of a step. <paramref name="Plate"/> is 220 across.</summary>
    public sealed record Step(RectTransform Root, RectTransform Plate, Image? Picture, Label Text);

    const float StepsHeight = 900, MostPitch = 300, PlateSize = 220, PlateX = 196;

    internal EventHelp(EventLook look, RectTransform root, HelpStep[] steps) : base(look)
    {
        // Larger than any window, also while the popup bounces.
        const float beyond = -2000;
        var curtain = root.Rect("Close").Fill(beyond, beyond, beyond, beyond).Add<Image>().Tinted(Pal.LagoonDark with { A = .96f });
        Close = curtain.Add<CustomButtonNoTween>();
        Close.Look = ControlLook.None;
        root.Rays(1100, look.Key.Base with { A = .3f });
        Body = root.Rect("Body", EventPage.Width, 1280);
        Title = Body.EventTitle(look).FromTop(0, 110);
        PopsIn.Add((RectTransform)Title.transform);

        var pitch = Math.Min(MostPitch, StepsHeight / steps.Length);
        for (var i = 0; i < steps.Length; i++)
        {
            var y = ((steps.Length - 1) / 2f - i) * pitch - 20;
            var side = i % 2 == 0 ? -1 : 1;
            if (i > 0)
                AddArrow(y + pitch / 2, side, scale: pitch / MostPitch);
            AddStep(steps[i], i + 1, y, side, scale: Math.Min(1, pitch / 260));
        }
        Hint = Body.Label("Tap to continue", TextLook.Body with { Colour = Pal.Mint }).At(0, 76, ChildAlign.LowerCentre);
        PopsIn.Add(Hint.Rect);
    }

    /// <summary>720 x 1280, in the middle of the window.</summary>
    public RectTransform Body { get; }

    public List<Step> Steps { get; } = [];

    public Label Hint { get; }

    /// <summary>What pops in, in its order. A template may add to it.</summary>
    public List<RectTransform> PopsIn { get; } = [];

    void AddStep(HelpStep step, int number, float y, int side, float scale)
    {
        var root = Body.Rect($"Step {number}", EventPage.Width, PlateSize).At(0, y);
        var plate = root.Rect("Plate", PlateSize, PlateSize).At(side * PlateX, 0).Scaled(scale);
        plate.Picture("event_plate");
        plate.Picture("event_plate_rim").Tinted(Look.Key.Light);
        var picture = step.Picture is null ? null : plate.Icon(step.Picture, 156).Pivot(.5f, .5f);
        var badge = plate.Icon("round_honey", 58).At(side * 80, 80);
        badge.Words(number.ToString(), 32, KeyColour.Honey, 50).At(0, 4);
        var text = root.Words(step.Text, scale < 1 ? 30 : 33, Look.Key, 370, lines: 4).At(-side * 128, 0);
        Steps.Add(new(root, plate, picture, text));
        PopsIn.Add(root);
    }

    void AddArrow(float y, int side, float scale)
    {
        var arrow = Body.Rect("Arrow").At(side * 10, y);
        arrow.Picture("event_arrow").Rect.LocalScale = new(side * scale, scale, 1);
        PopsIn.Add(arrow);
    }
}
