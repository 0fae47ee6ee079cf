namespace Orbolo;

/// <summary>The popups that teach: a curtain with holes, a finger, and boxes with words.</summary>
static class TutorialTemplates
{
    /// <summary>World units; larger than any screen.</summary>
    const float CurtainSize = 100;

    const int MostHoles = 16;

    /// <summary>A curtain in the world, so that things of the board can stand above it.</summary>
    internal static SpriteView Curtain(this Component popup)
    {
        var curtain = new GameObject("Curtain", popup.transform).Add<SpriteView>();
        curtain.Sprite = Sprites.White;
        curtain.Color = Pal.LagoonDark with { A = .74f };
        curtain.transform.LocalScale = new(CurtainSize / Sprites.White.Size.X, CurtainSize / Sprites.White.Size.Y, 1);
        return curtain;
    }

    /// <summary>That of a lesson which points at something. It fades as the popup comes and goes.</summary>
    internal static SpriteView FadingCurtain(this BasePopupHandler popup)
    {
        const float seconds = .15f;
        var curtain = popup.Curtain();
        var (dark, clear) = (curtain.Color, curtain.Color with { A = 0 });
        curtain.With<TweenStepAnimation>(coming => (coming.playOnEnable, coming.steps) = (true,
            [new(new ColorStep { duration = seconds, overrideStart = true, startColor = clear, endColor = dark })]));
        popup.leaving!.steps.Add(new(new ColorStep { duration = seconds, endColor = clear }, curtain.transform, JoinMode.Join));
        return curtain;
    }

    static Label TapToContinue(this Component parent) =>
        parent.Label("Tap to continue", TextLook.Heading with { Colour = Pal.White, Outline = Tone.Blue }, 500).Named("TapToContinue");

    /// <summary>A tap on the panel goes on like one beside it.</summary>
    static void LetTapsThrough(this Component panel)
    {
        foreach (var graphic in panel.AllInChildren<CanvasGraphic>(includeInactive: true))
            graphic.IsRaycastTarget = false;
    }

    [Template(nameof(PlayTutorialPopup))]
    static GameObject Pointing() => Pointing<PlayTutorialPopup>();

    internal static GameObject Pointing<T>() where T : PlayTutorialPopup, new() => PopupFrame.BuildBare<T>((popup, root) =>
    {
        popup.maskSprite = popup.FadingCurtain();
        var box = root.Rect("MessageBox", popup.defaultBgSize.X, popup.defaultBgSize.Y).At(0, -180);
        var panel = box.Panel(popup.defaultBgSize.X, popup.defaultBgSize.Y);
        PopupFrame.ComeAndGo(popup, panel);
        popup.messageBox = box.gameObject;
        popup.messageBg = panel.Rect;
        popup.desc = panel.Label("", TextLook.Message, lines: 3).Fill(30, 18, 30, 12);
        popup.ribbonTop = panel.Ribbon("Check It!").At(0, 16, ChildAlign.UpperCentre).gameObject;
        panel.LetTapsThrough();
        popup.tapToContinue = root.TapToContinue().At(0, 70, ChildAlign.LowerCentre).gameObject;
        popup.arrowRect = root.Mark("up", Tone.Yellow, 110).Named("Arrow").Off();
    });

    [Template("TutorialPopup")]
    static GameObject Step() => PopupFrame.BuildBare<TutorialPopupHandler>((popup, root) =>
    {
        popup.maskSprite = popup.Curtain();
        popup.maskSprite.Masking = Masking.VisibleOutside;
        popup.maskRoot = new GameObject("Holes", popup.transform);
        popup.masks = [.. Enumerable.Range(0, MostHoles).Select(_ => Hole(popup.maskRoot.transform))];

        var small = root.Rect("Small").Fill();
        var box = small.Panel(580, 150);
        popup.small = small.gameObject;
        popup.smallBg = box.Rect;
        popup.smallMessage = box.Label("", TextLook.Message, lines: 3).Fill(34, 18, 34, 12);
        popup.btnSmallOk = box.Button("OK", width: 180, height: 72).At(0, -52, ChildAlign.LowerCentre);

        var full = root.Panel(580, 540);
        popup.full = full.Off().gameObject;
        popup.fullTitle = full.Ribbon("").At(0, -4, ChildAlign.UpperCentre).titleText;
        popup.templateRoot = full.Well(480, 290).At(0, 50).Rect;
        popup.fullMessage = full.Label("", TextLook.Body with { Size = 32 }, 500, lines: 3).At(0, -172);
        full.TapToContinue().At(0, -56, ChildAlign.LowerCentre);
        full.LetTapsThrough();
        box.IsRaycastTarget = false;

        popup.arrow = root.Rect("Arrow", 10, 10).gameObject;
        // It only ever points down, past the launcher's bubble to the sign beside the waiting one.
        popup.arrowImg = popup.arrow.transform.Mark("up", Tone.Yellow, 60).Pivot(1.67f, -1.36f);
        popup.finger = root.Rect("Finger", 10, 10).gameObject;
        // The tip of the finger is what points.
        popup.fingerImg = popup.finger.transform.Icon("icon_tap", 110).At(20, -40).Rect;
    }, fades: false);

    static GameObject Hole(Transform parent)
    {
        var hole = new GameObject("Hole", parent);
        hole.Add<SpriteMask>().Sprite = Sprites.Get("disc");
        return hole;
    }

    /// <summary>What a step tells about a bubble is shown on a few bubbles, in the middle of the full layout.</summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void RegisterPictures()
    {
        foreach (var (type, tutorial) in TutorialInfo.BubbleTutorials)
            if (tutorial.prefabName.Length > 0)
                Templates.Register(tutorial.prefabName, () => LessonPicture.Build(type, IconOf(type)));
    }

    static string IconOf(BubbleType type) =>
        TutorialLevelSettings.Instance?.bubbleTutorialInfos.Find(info => info.bubbleType == type)?.bubbleIcon ?? "bubble_6";
}
