/*
 * Builds the page's objects and fills the fields that the other parts of the popup work with. The
 * window comes first, since the sky's parallax reads the scroll view and the climb sets its
 * content. Sky, climb, canopy and panel are added from back to front. Heights in the climb count
 * down from the top of the content, and scrolling relies on that. Climbers are built at the start,
 * most of them switched off, and are shown and moved when the page opens.
 */
namespace Orbolo;

public partial class ToTheMoonPopup
{
    const float LastCloudY = 720, CloudPitch = 250;
    /// <summary>
    /// The cloud of win n lies n * 250 above StartY, which puts the last one exactly at LastCloudY.
    /// A longer streak therefore makes the sky higher and leaves the top as it is.
    /// </summary>
    const float StartY = LastCloudY + ToTheMoonManager.WinningStreak * CloudPitch, SkyHeight = StartY + ToTheMoonCloud.Height / 2;

    /// <summary>Around the player, nearest first: a small field stands close.</summary>
    static readonly Vector2[] SurvivorPlaces =
    [
        new(-80, -14), new(80, -14), new(-56, 74), new(56, 74), new(0, 92), new(-106, 44), new(106, 44), new(-142, -6), new(142, -6),
    ];
    /// <summary>
    /// GetFailIconCount is capped at these four places.
    /// </summary>
    static readonly Vector2[] FallerPlaces = [new(150, 66), new(-150, 66), new(100, 112), new(-100, 112)];

    [Template(nameof(ToTheMoonPopup))]
    static GameObject Build() => EventFrame.Page<ToTheMoonPopup>(ToTheMoonLook.Look, (popup, page) =>
    {
        var window = page.Root.Rect("Climb").Fill();
        // Directly above the scene, so the climb covers the backdrop.
        window.SiblingIndex = page.Scene.transform.SiblingIndex + 1;
        window.Add<Image>().Tinted(Tint.Clear);
        window.Add<ClipBox>();
        popup.scrollRect = window.Add<ScrollView>();
        popup.scrollRect.Horizontal = false;
        popup.scrollRect.Movement = ScrollMovement.Clamped;
        popup.scrollRect.Scrolled.Add(popup.OnScrolled);
        popup.BuildSky(window);
        // With the pivot at the top, the content's anchored Y tells how far the page is scrolled
        // down. SetScrollPositionByWinCount and OnScrolled count on it.
        popup.BuildClimb(window.Rect("Clouds", EventPage.Width, SkyHeight).Pivot(.5f, 1).FromTop(0, 0));
        // Clouds that pass below the title would mix with it.
        window.Picture("moon_bank").At(0, 0, ChildAlign.UpperCentre).Named("Canopy").transform.LocalScale = new(1, -1, 1);
        popup.BuildPanel(page);

        popup.btnInfo = page.Info().OnClick(popup.OnClickTutorialPopup);
        popup.btnClose = page.TakeClose().OnClick(popup.OnClickClose);
        popup.btnPlay = page.PlayButton().OnClick(popup.OnClickPlay);
        popup.tapToSkipText = page.Head.Words("Tap to skip", 32, KeyColour.Grape).At(0, 70, ChildAlign.LowerCentre).Off().gameObject;
    });

    void BuildSky(RectTransform window)
    {
        var sky = Layer("Sky").Add<Image>();
        sky.Sprite = Sprites.Get("moon_sky");
        sky.IsRaycastTarget = false;
        sky.Rect("Stars").FromTop(0, 1300).Twinkles(1100, 2600, perSecond: 26);

        var far = Layer("Far");
        var near = Layer("Near");
        for (var i = 0; i < 9; i++)
        {
            // Wisp and balloon of one round take opposite sides. For i = 1 the wisp sits at (-370,
            // 690) and the balloon at (300, 990) with a scale of .55.
            var side = i % 2 == 0 ? 1 : -1;
            far.Picture("moon_wisp").Tinted(Pal.White with { A = .2f })
                .At(side * (300 + i % 3 * 70), 420 + i * 270, ChildAlign.LowerCentre);
            near.Rect("Balloon").At(-side * 300, 560 + i * 430, ChildAlign.LowerCentre).Scaled(.45f + i % 3 * .1f)
                .Picture(side > 0 ? "moon_balloon_sky" : "moon_balloon").Bobbing(10, 3 + i % 3);
        }

        parallaxBackground = window.Add<ParallaxBackground>();
        parallaxBackground.scrollView = scrollRect;
        parallaxBackground.layers = [new(sky.Rect, 1), new(far), new(near, .6f)];

        RectTransform Layer(string name) => window.Rect(name, ScreenContentArea.MaximumWidth, SkyHeight).Pivot(.5f, 0)
            .At(0, 0, ChildAlign.LowerCentre);
    }

    void BuildClimb(RectTransform content)
    {
        scrollRect.Content = content;
        content.Halo(560, KeyColour.Honey.Light with { A = .45f }).FromTop(-190, 500);
        content.Picture("moon_face").FromTop(-190, 500).Bobbing();
        content.Picture("moon_bank").At(0, 0, ChildAlign.LowerCentre);
        content.Picture("moon_cloud").Scaled(1.35f).FromTop(0, StartY + 60);

        // From the top down, so that those who jump pass before the cloud above them.
        clouds = new ToTheMoonCloud[ToTheMoonManager.WinningStreak];
        // Odd wins stand left and even ones right, so the path zigzags. The array stays in order
        // of wins, with win 1 at index 0.
        for (var wins = clouds.Length; wins >= 1; wins--)
            clouds[wins - 1] = ToTheMoonCloud.Build(content, wins).FromTop(wins % 2 == 0 ? 140 : -140, StartY - wins * CloudPitch);

        startRoot = content.Rect("Start", 0, 0).FromTop(0, StartY + 10);
        // Both groups start at the same point, which lets InitPlayersIconPos shift them by one
        // common distance. The survivors come second and are drawn over the fallers.
        failOpponentsRoot = startRoot.Rect("Fallers", 0, 0);
        clearOpponentsRoot = startRoot.Rect("Survivors", 0, 0);
        cgFail = failOpponentsRoot.Add<CanvasGroup>();
        cgClear = clearOpponentsRoot.Add<CanvasGroup>();
        failOpponentsTransforms = [.. FallerPlaces.Select(place => Climber(failOpponentsRoot, place, 72).Off())];
        clearOpponentsTransforms = [.. SurvivorPlaces.Select(place => Climber(clearOpponentsRoot, place, 76).Off())];
        // Sending each slot to the back in turn reverses the drawing order, so the places nearest
        // to the player cover those farther out. The player is added afterwards and stands before
        // them.
        foreach (var slot in clearOpponentsTransforms)
            slot.SetAsFirstSibling();
        playerTransform = Climber(clearOpponentsRoot, new(0, 10), 118);
    }

    /// <summary>A picture that can hop, and float down on a parachute.</summary>
    static RectTransform Climber(Transform group, Vector2 place, float size)
    {
        // Two levels are needed: tweens and InitPlayersScale set the slot's place and size, while
        // the clips set those of the body. On a single object they would overwrite each other.
        var slot = group.Rect("Climber", size, size).At(place.X, place.Y);
        var body = slot.Rect("Body", size, size);
        body.Add<CanvasGroup>();
        body.Picture("moon_parachute").Named("Parachute").At(0, size * 1.1f).Scaled(size / 64).Off();
        body.PlayerPicture(size);

        // Fallers drift away from the middle, and the player at x = 0 goes right. The value is
        // whole, so a quarter of 70 below is 17.
        var drift = place.X < 0 ? -70 : 70;
        var hop = new Clip(.8f)
            .Scale((0, new Vector2(1, 1)), (.15f, new Vector2(1.14f, .84f)), (.35f, new Vector2(.94f, 1.08f)), (.8f, new Vector2(1, 1)));
        // The parachute opens at .25 s, just before the steep drop turns into a steady glide at .3
        // s. The body fades over the last half second.
        var fall = new Clip(1.9f)
            .Move((0, Vector2.Zero), (.3f, new Vector2(drift / 4, -80), Ease.InQuad), (1.9f, new Vector2(drift, -340), Ease.Linear))
            .Angle((0, 0), (.6f, 12), (1.2f, -10), (1.9f, 8))
            .Alpha((1.4f, 1), (1.9f, 0))
            .Part("Parachute").Active((0, false), (.25f, true));
        body.Add<Animator>().State("idle").TriggerState(PlayerJump, hop).TriggerState(PlayerOff, fall);
        return slot;
    }

    void BuildPanel(EventPage page)
    {
        // The timer and the panel hang on this root, so moving it takes all of them along. Its
        // resting place is zero, to which AnimateShow and OnWillLeave return it.
        topUIRoot = page.Body.Rect("Top", EventPage.Width, 0).FromTop(0, 0);
        var panel = topUIRoot.Panel(640, 176).At(0, -238);
        var timer = topUIRoot.Countdown(nameof(TimerKeys.ToTheMoon)).At(0, -146);
        timer.onTimerEnd.Add(OnRunEnd);
        timerRoot = timer.gameObject;
        desc = panel.Label("", TextLook.Body, 590).At(0, 44);

        var figure = new TextLook(42, KeyColour.Navy.Line);
        var stage = panel.Well(288, 76).At(-152, -22);
        stageText = stage.Label("", TextLook.Label with { Size = 28 }, 140).At(-52, 0).Aligned(TextAlign.Left);
        levelText = stage.Label("", figure, 110).At(68, 0).Aligned(TextAlign.Right);
        levelTextEffect = Sparks(levelText);

        var field = panel.Well(288, 76).At(152, -22).Named("Players");
        field.AsButton().OnClick(OnClickPlayerInfoUI);
        field.Icon("face_panda", 46).At(-108, 0);
        field.Icon("face_fox", 50).At(-80, 0);
        playerText = field.Label("", figure, 176).At(38, 0).Aligned(TextAlign.Right);
        playerTextEffect = Sparks(playerText);

        // Sparks are built switched off, and the climb's sequence turns them on at its moment.
        static GameObject Sparks(Label label) => label.Rect("Sparks").Off().Add<Particles>().Sparks(80).gameObject;
    }
}
