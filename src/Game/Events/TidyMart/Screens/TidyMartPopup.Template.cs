/*
 * Builds the page, its shutter, the final title and the stage clear effect in code. Build fills
 * the popup's fields while it adds the parts from back to front, so the order of the calls is also
 * the order of drawing. BuildShutter must supply the states and parts that the shutter methods
 * play by name.
 */
namespace Orbolo.TidyMart;

public partial class TidyMartPopup
{
    internal const string GloveIcon = "icon_glove";

    internal static readonly EventLook Look = new("Tidy Mart", KeyColour.Teal, "mart_scene", "mart_hero", HasWordmark: true);

    [Template(nameof(TidyMartPopup))]
    static GameObject Build() => EventFrame.Page<TidyMartPopup>(Look, (popup, page) =>
    {
        page.Foreground("mart_ground");
        popup.timer = page.Timer();
        popup.btnInfo = page.Info().OnClick(popup.OnClickInfo);
        popup.btnClose = page.TakeClose().OnClick(popup.OnClickClose);

        // The shelves stand on the floor; a tall window has more wall above them.
        var room = page.Body.Rect("Room", EventPage.Width, 760).At(0, 544, ChildAlign.LowerCentre);
        popup.boardRoot = room.Rect("Board", 0, 0);
        popup.BuildShutter(room);
        popup.BuildStrip<TidyMartStageItem>(page.Body, "mart", y: 258);
        popup.btnToken = popup.BuildCounter(page.Body, "mart", GloveIcon, y: 80).OnClick(popup.OnClickTokenArea);

        popup.effectRoot = page.Root.Rect("Effects").Fill();
        popup.tutorialArea = TidyMartTutorialArea.Build(page.Root, Look.Key);
        popup.tutorialArea.AddTapListener(popup.OnTutorialScreenTap);
        // Above the curtain, so that a lesson can always be left.
        popup.btnClose.transform.SetParent(page.Root, keepWorld: false);
        popup.dragLayer = page.Root.Rect("Drag layer").Fill();
        // SetDragLayerTutorialSorting relies on this canvas as early as OnWillEnter, to lift a
        // held good above the page or the curtain.
        popup.dragLayer.Add<Canvas>();
    });

    [Template(FinalTitleBannerName)]
    static GameObject BuildTitle() => EventTitles.Build(FinalTitleBannerName, Look);

    [Template(ClearEffectName)]
    static GameObject BuildClearEffect()
    {
        var root = GameObject.Rect(ClearEffectName).rect;
        var effect = root.Add<EffectHandler>();
        effect.effectSecond = 3;
        effect.particle = root.Rect("Sparks").Add<Particles>().Sparks(200, 24).Local();
        // The two emitters mirror each other: side -1 stands at x -300 with angle 68, side 1 at x
        // 300 with angle 112.
        foreach (var side in (int[])[-1, 1])
            root.Rect("Confetti").At(side * 300, -200).Add<Particles>().Confetti(100).Local().From(Emitter.Point(90 + side * 22, 40));
        return root.gameObject;
    }

    void BuildShutter(RectTransform room)
    {
        const float height = 740;
        var shutter = room.Rect("Shutter", EventPage.Width, height).At(0, 8).Off();
        // The clip box hides the slats once they have moved up by the full height, which is how
        // the opening looks empty.
        var slats = shutter.Rect("Opening").Fill().Add<ClipBox>().Picture("mart_shutter").Named("Slats");
        // Catches touches while the shutter is down, so they do not reach the shelves behind it.
        slats.IsRaycastTarget = true;
        txtShutterStage = slats.Words("", 64, KeyColour.Pink, 360).At(0, 36);
        shutter.Box("mart_top", EventPage.Width, 46).FromTop(0, 8).Named("Roll");
        shutterRoot = shutter.gameObject;
        // Part finds its target by name, so "Slats" and "Roll" must match the names given above.
        // In the close clip the slats fall from 740 to 0 at key .6, bounce up to 34 at .72 and
        // rest at .84.
        shutterAnimator = shutter.Add<Animator>()
            .State("close_idle", new Clip(.1f).Part("Slats").MoveY((0, 0)).Part("Roll").ScaleY((0, 1)))
            .State("close", new Clip(ShutterCloseDuration)
                .Part("Slats").MoveY((0, height), (.6f, 0, Ease.InQuad), (.72f, 34, Ease.OutQuad), (.84f, 0, Ease.InQuad))
                .Part("Roll").ScaleY((0, 0), (.12f, 1)))
            .State("open", new Clip(ShutterOpenDuration)
                .Part("Slats").MoveY((0, 0), (.56f, height, Ease.InOutQuad))
                .Part("Roll").ScaleY((0, 1), (.54f, 1), (.64f, 0)));
    }
}
