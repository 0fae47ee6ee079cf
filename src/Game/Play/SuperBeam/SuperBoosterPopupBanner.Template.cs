/*
 * Builds the super beam strip and the spark effect that is played around it. Build creates the
 * parts that the other half of the class switches, scales or fills, and hands them over through
 * the bound fields. It reads nothing from the manager, so Redraw or another state method must
 * choose the look afterwards.
 */
namespace Orbolo;

partial class SuperBoosterPopupBanner
{
    const float Width = 520, Height = 152, TextWidth = 330, TextX = 70;

    internal static SuperBoosterPopupBanner Build(Component parent)
    {
        var plate = parent.Picture("beam_banner").Named("Super beam");
        var banner = plate.Add<SuperBoosterPopupBanner>();
        var words = new TextLook(27, Pal.White);
        banner.effectRect = plate.Rect("Shine", Width, Height);
        banner.iconGroup = plate.Rect("Icon group", 0, 0).At(-180, 0).gameObject;
        banner.icon = SuperBoosterIcon.Fill(banner.iconGroup.transform.Rect("Icon"), 204).Scaled(IconRestScale);
        banner.iconImg = banner.icon.icon;
        banner.lockIcon = banner.iconGroup.transform.Icon("icon_lock_l", 62).At(36, -34).Off().gameObject;
        banner.titleObj = plate.Label("Super Beam", new(34, Pal.White, Outline: Tone.Purple), 280).Aligned(TextAlign.Left)
            .At(44, 38).gameObject;
        banner.descText = plate.Label("", words, TextWidth, lines: 2).Aligned(TextAlign.Left).At(TextX, -26).Off();
        banner.alreadyClearedText = plate.Label("", words, TextWidth, lines: 2).Aligned(TextAlign.Left).At(TextX, -26).Off();
        // Lies on the same spot as the two texts above. It is hidden by scale 0 instead of being
        // switched off, because ShowAnimationForRestore makes it grow to 1 and doesn't switch it
        // on.
        banner.restoreTextObj = plate.Label("", words, TextWidth, lines: 2).Aligned(TextAlign.Left).At(TextX, -26).Scaled(0);
        banner.restoreShineEffect = plate.Rect("Restore shine").At(TextX, -26);

        banner.progressGroupParent = plate.Rect("Progress", 336, 42).At(68, -26);
        banner.gauge = banner.progressGroupParent.Gauge(336, Tone.Yellow, 42);
        banner.gauge.Get<Image>()!.Sprite = Sprites.Get("gauge_dark");
        banner.fullGaugeImage = banner.progressGroupParent.Twinkles(320, 46, perSecond: 7).Off().gameObject;

        var info = plate.Icon("round_plain", 44).At(222, 38).Named("Info");
        info.Mark("info", size: 34).At(0, 1);
        banner.infoBtn = info.gameObject;
        // Covers the whole strip, 520 by 152, so a press on the info mark counts as a press on the
        // strip; the mark itself gets no handler here.
        banner.superBeamIconBtn = plate.TapArea("Super beam button", Width, Height);
        return banner;
    }

    /// <summary>Sparks along the edges of the box that it is given.</summary>
    [Template("BoxCheckEffect")]
    static GameObject BuildShine()
    {
        var box = GameObject.Rect("BoxCheckEffect").rect.Sized(100, 100);
        box.Add<CommonEffectHandler>();
        var edges = box.Add<BoxCheckEffectParticleScaler>();
        // The angles point outwards from the four sides, counted anticlockwise from the right:
        // right 0, top 90, left 180, bottom -90.
        edges.topParticleSystem = Edge(ChildAlign.UpperCentre, 90);
        edges.bottomParticleSystem = Edge(ChildAlign.LowerCentre, -90);
        edges.leftParticleSystem = Edge(ChildAlign.MiddleLeft, 180);
        edges.rightParticleSystem = Edge(ChildAlign.MiddleRight, 0);
        return box.gameObject;

        Particles Edge(ChildAlign side, float direction) => box.Rect("Edge", 0, 0).At(0, 0, side).Add<Particles>()
            .Burst(5).From(Emitter.Line(50, direction, 50)).Look(EffectPictures.Spark).Colors(Tint.White, Tint.Hex(0xFFD75A))
            .Life(.5f, .9f).Speed(30, 90).Size(20, 38).Local().Shrink();
    }
}
