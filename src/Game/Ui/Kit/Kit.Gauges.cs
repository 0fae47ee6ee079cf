namespace Orbolo;

public static partial class Kit
{
    /// <summary>The filling lies this far inside its track.</summary>
    const float GaugeEdge = 4;

    /// <summary>A bar with a number on it, such as "3 / 10".</summary>
    public static IntGauge Gauge(this Component parent, float width, Tone tone = Tone.Green, float height = 36, bool hasText = true)
    {
        var track = parent.Track(width, height);
        var gauge = track.Add<IntGauge>();
        gauge.fillImage = track.Filling(tone);
        gauge.fillImage.Mode = ImageMode.Filled;
        gauge.fillImage.FillAmount = 0;
        if (hasText)
            gauge.gaugeText = track.GaugeText(tone, width, height);
        return gauge;
    }

    /// <summary>The same for events: it sounds when it moves, and can show that a goal is reached.</summary>
    public static MaxAnchorGauge EventGauge(this Component parent, float width, Tone tone = Tone.Green, float height = 36) =>
        parent.AnchorGauge<MaxAnchorGauge>(width, tone, height);

    /// <summary>
    /// An event's bar with goals along it. Their icons stand where <see cref="CheckpointGauge.Checkpoint.Position"/> says.
    /// </summary>
    public static CheckpointGauge CheckpointGauge(this Component parent, float width, Tone tone = Tone.Green, float height = 36) =>
        parent.AnchorGauge<CheckpointGauge>(width, tone, height);

    /// <summary>A bar without a number, whose length is a part from 0 to 1.</summary>
    public static MaskedGauge PartGauge(this Component parent, float width, Tone tone = Tone.Green, float height = 28)
    {
        var track = parent.Track(width, height);
        var gauge = track.Add<MaskedGauge>();
        var shape = track.Box("gauge_" + tone.Picture(), width - GaugeEdge * 2, height - GaugeEdge * 2)
            .Pivot(0, .5f).At(GaugeEdge, 0, ChildAlign.MiddleLeft).Named("Mask");
        shape.Add<Mask>().ShowsShape = false;
        gauge.maskRect = shape.Rect;
        gauge.fillImage = gauge.maskRect.Box("gauge_" + tone.Picture(), width - GaugeEdge * 2, height - GaugeEdge * 2)
            .Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft);
        return gauge;
    }

    static T AnchorGauge<T>(this Component parent, float width, Tone tone, float height) where T : AnchorGauge, new()
    {
        // The gauge is the room inside the edge, so that the anchors of its filling and its icons mean the same.
        var inside = parent.Rect("Gauge", width - GaugeEdge * 2, height - GaugeEdge * 2);
        inside.Box("gauge", 0, 0).Fill(-GaugeEdge, -GaugeEdge, -GaugeEdge, -GaugeEdge).Named("Track");
        var filling = inside.Box("gauge_" + tone.Picture(), 0, 0).Fill().Pivot(0, .5f).Named("Filling").Rect;
        filling.AnchorMax = new(0, 1);
        var gauge = inside.Add<T>();
        gauge.fillRect = filling;
        gauge.gaugeText = inside.GaugeText(tone, width, height);
        gauge.rewardEffectRoot = inside.Rect("Effect", height, height).At(0, 0, ChildAlign.MiddleRight);
        gauge.checkImage = inside.Icon("seal_chosen", 100).At(0, 0, ChildAlign.MiddleRight).Named("Check").Off().gameObject;
        return gauge;
    }

    static Image Track(this Component parent, float width, float height) => parent.Box("gauge", width, height).Named("Gauge");

    static Image Filling(this Image track, Tone tone) =>
        track.Box("gauge_" + tone.Picture(), 0, 0).Fill(GaugeEdge, GaugeEdge, GaugeEdge, GaugeEdge).Named("Filling");

    static Label GaugeText(this Component track, Tone tone, float width, float height) =>
        track.Label("", new(Math.Clamp(height * .62f, TextLook.Smallest, 26), Pal.White, Outline: tone), width - 20).At(0, 1);
}
