/*
 * Builds the upper bar on the overlay canvas and shares its parts out: the page gets the move
 * count, the controller the goal, the score and the touch limit, and the overlay handler the
 * frames, the goal's object and the pause button. Build needs page.overlayCanvas and
 * page.puzzleCtrl to be set, and its three helpers each add one group. Backgrounds that pass
 * through InLevelTone are registered with the page as style changers, so their colours can follow
 * the difficulty.
 */
namespace Orbolo;

/// <summary>The bar with the goal, the moves and the score.</summary>
static class PlayTopBar
{
    /// <summary>The bar's place is worked out for each shape of screen; this brings it to the page's upper edge.</summary>
    internal const float Rise = 3;

    /// <summary>Above the middle of the page.</summary>
    internal const float Top = 640 + Rise;

    /// <summary>In the bar, from its upper edge.</summary>
    internal const float GoalY = -50;

    internal static void Build(PlaySceneHandler page, PlaySceneOverlayHandler bars)
    {
        var canvas = page.overlayCanvas;
        bars.maskTop = canvas.Box("white", 1186, 760).InLevelTone(page, Pal.LagoonLight, 0xCB4653, 0x693CBD).Named("AboveBar").Rect;
        // A line without height at 640 + 3 = 643. Bar and Quests both hang from it, so they share
        // an upper edge but can be moved separately.
        var top = canvas.Rect("Top", 720, 0).Pivot(.5f, 1).At(0, Top);
        var bar = bars.topUIRectTr = top.Rect("Bar", 720, 147).Pivot(.5f, 1).At(0, 0, ChildAlign.UpperCentre);
        bars.topQuestUIRectTr = top.Rect("Quests", 720, 147).Pivot(.5f, 1).At(0, 0, ChildAlign.UpperCentre);
        // Stands on the bar's upper edge, one unit down so that no gap shows.
        bar.Box("white", 1186, 40).InLevelTone(page, Pal.LagoonLight, 0xCB4653, 0x693CBD).Pivot(.5f, 0)
            .At(0, -1, ChildAlign.UpperCentre).Named("AboveBar");
        bar.Picture("hud_top").InLevelTone(page).At(0, 0, ChildAlign.UpperCentre);
        // A rectangle without an image: it marks a bound for the controller and catches no taps
        // itself.
        page.puzzleCtrl.touchAreaTopBound = bar.Rect("TouchesEnd", 720, 99).At(0, -50, ChildAlign.UpperCentre);

        BuildMoves(bar, page);
        bars.topMissionUI = BuildGoal(bar, page).gameObject;
        BuildScore(bar, page);
        bars.btnPause = bar.RoundButton("pause").At(314, -49, ChildAlign.UpperCentre).Named("Pause");
    }

    static void BuildMoves(RectTransform bar, PlaySceneHandler page)
    {
        var disc = bar.Picture("hud_moves").Pivot(.5f, .5f).At(0, -72, ChildAlign.UpperCentre).Named("Moves");
        page.remainCount = disc.Label("", new(58, Pal.Ink), 108).At(0, 8).Named("Count");
        page.remainCount.Material = Assets.Load<Material>(PlaySceneHandler.RemainCountMaterialName);
        disc.Label("moves", new(20, Pal.InkSoft, IsHeavy: false), 90).At(0, -29);
        page.aniRemainCount = disc.Add<AnimateRemain>();
        // The animation works on the same label that the page holds, not on a copy.
        page.aniRemainCount.text = page.remainCount;

        // Between the lowest line of a full board and the notices about boosters.
        page.moveLeftText = page.overlayCanvas.Rect("MovesLeftPlace").Fill(top: 116).Label("5 moves left!", TextLook.Hero, 700)
            .Named("MovesLeft");
        // Hidden at first. It hangs on the overlay canvas, so moving or hiding the bar leaves it
        // alone.
        page.moveLeftText.gameObject.SetActive(false);
    }

    /// <summary>
    /// The controller keeps the handler; the answer lets Build give its object to the overlay
    /// handler too.
    /// </summary>
    static MissionHandler BuildGoal(RectTransform bar, PlaySceneHandler page)
    {
        var pill = bar.Box("pill_well", 212, 60).InLevelTone(page).At(-234, GoalY, ChildAlign.UpperCentre).Named("Goal");
        pill.IsRaycastTarget = false;
        var goal = page.puzzleCtrl.missionHandler = pill.Add<MissionHandler>();
        goal.butterflyScale = .42f;
        goal.bubbleScale = .54f;
        goal.missionSprite = pill.Picture("icon_butterflycount_l").Pivot(.5f, .5f).At(-72, 0).Named("Picture");
        goal.missionText = pill.Label("", new(40, Pal.White), 130).At(26, 2).Named("Count");
        // The seal takes the count's place at x 26, and starts off so that the two don't overlap.
        goal.checkIcon = pill.Icon("seal_chosen", 44).At(26, 0).Named("Done").Off().gameObject;
        goal.starParticle = pill.Rect("Sparks").At(-72, 0).Add<Particles>()
            .Burst(10).Life(.3f, .6f).Speed(60, 160).Size(12, 22).Look(Sprites.Get("fx_sparkle")).Shrink().Manual();
        return goal;
    }

    static void BuildScore(RectTransform bar, PlaySceneHandler page)
    {
        page.puzzleCtrl.scoreText = bar.Label("0", new(24, Pal.White), 180).At(166, -27, ChildAlign.UpperCentre).Named("Score");
        var track = bar.Rect("ScoreBar", 164, 26).At(162, -59, ChildAlign.UpperCentre);
        // Centred at 6, the track runs from -82 to 94: level with the 164 wide bar on the left, 12
        // beyond it on the right.
        track.Box("gauge_dark", 176, 26).InLevelTone(page).At(6, 0).Named("Track").IsRaycastTarget = false; // goes on behind the last star
        var score = page.puzzleCtrl.scoreProgress = track.Add<BubbleProgress>();
        score.scoreProgress = track.Box("gauge_honey", 156, 20).Named("Filling");
        // Progress uncovers the picture from the left instead of resizing it, so its shape isn't
        // squeezed at low scores.
        score.scoreProgress.Mode = ImageMode.Filled;
        score.scoreProgress.FillMode = FillMode.Horizontal;
        score.scoreProgress.FillFrom = FillFrom.Left;
        // The four lists run in parallel: one index means the same star in each. A star must be
        // added before its glow, which is made as its child through stars[i].
        for (var i = 0; i < 3; i++)
        {
            score.stars.Add(track.Icon("star_empty", 44).Named($"Star{i + 1}"));
            score.starParticle.Add(score.stars[i].Icon("fx_glow", 80).Tinted(Tint.Hex(0xFFD75A) with { A = .6f })
                .Named($"Glow{i + 1}").Off().gameObject);
            // The flying star has its own root without size, so it can be moved or switched apart
            // from the star on the track.
            var holder = track.Rect($"Flight{i + 1}", 0, 0);
            score.starEffectRoots.Add(holder.gameObject);
            score.starEffects.Add(holder.Icon("star", 98).Named("Star"));
        }
    }
}
