/*
 * Builds the page's object tree in code and fills the fields that the rest of the class reads.
 * Build makes the grounds, top bar, hints, loss text, game of darts and tap layer, then an
 * animator that switches between grounds and booth. Much of it starts switched off or empty, and
 * is shown or filled when the page is entered or tapped. The stools themselves are copied later
 * from the template, at the places listed in Paths.
 */
namespace Orbolo.CarnivalMidway;

public partial class CarnivalMidwayMainPopup
{
    /// <summary>The stools of each stage, from the page's top.</summary>
    static readonly Vector2[][] Paths =
    [
        [new(-40, 1130), new(190, 1010), new(-20, 910), new(-190, 790), new(0, 680)],
        [new(-70, 1130), new(150, 1100), new(230, 970), new(20, 930), new(-200, 880), new(-170, 740), new(20, 680)],
        [
            new(-90, 1130), new(80, 1130), new(240, 1070), new(190, 950), new(20, 970),
            new(-150, 980), new(-240, 860), new(-70, 825), new(130, 805), new(0, 680),
        ],
    ];

    /// <summary>
    /// The grounds must be built before the animator, since its clips address the grounds and the
    /// booth by their object names.
    /// </summary>
    [Template(nameof(CarnivalMidwayMainPopup))]
    static GameObject Build() => EventFrame.Page<CarnivalMidwayMainPopup>(CarnivalMidwayLook.Look, (popup, page) =>
    {
        popup.timer = page.Timer();
        popup.btnInfo = page.Info().OnClick(popup.OnClickInfo).gameObject;
        popup.BuildGrounds(page.Body);
        popup.BuildTopBar(page.Body);
        popup.stepBubble = CarnivalSpeechBubble.Build<CarnivalStepBubble>(page.Body, "Keep winning to get here!");
        popup.tentBubble = Hint("Complete the stage\nto claim your prize!", 0, 600);
        // Its text stays empty until OnClickProgressLevel fills in the streak goal.
        popup.progressStageBubble = Hint("Later stages hide more coins!", -40, 292);
        popup.progressLevelBubble = Hint("", 200, 292);

        var loss = page.Body.Panel(460, 100).FromTop(0, 480).Off();
        loss.Label("You lost your streak!", TextLook.Heading, 410).At(0, 4);
        popup.failTextBox = loss.gameObject;

        popup.minigamePopup = CarnivalMidwayMinigamePopup.Build(page);
        popup.tapToSkipRoot = page.Head.TapAnywhere("Tap to continue", KeyColour.Coral).OnClick(popup.OnClickClose).Off().gameObject;

        var grounds = page.Body.Name;
        var booth = popup.minigamePopup.Name;
        // The grounds grow to 2.6 times their size over half a second and are then switched off.
        // The booth stays clear until .15 s and is opaque at .45 s, so it covers the grounds
        // before they vanish.
        var zoom = new Clip(.5f).Part(grounds).Scale((0, 1), (.5f, 2.6f, Ease.InQuad)).Active((0, true), (.5f, false))
            .Part(booth).Alpha((0, 0), (.15f, 0), (.45f, 1));
        // The inside state switches the grounds off at once, for a game that is resumed without
        // the zoom.
        popup.animator = page.Root.Add<Animator>()
            .TriggerState(OutSideAnim).TriggerState(InSideAnim, new Clip().Part(grounds).Active((0, false))).TriggerState(ZoomInAnim, zoom);

        CarnivalSpeechBubble Hint(string message, float x, float y) =>
            CarnivalSpeechBubble.Build<CarnivalSpeechBubble>(page.Body, message, isBelow: true).FromTop(x, y);
    });

    void BuildGrounds(RectTransform body)
    {
        // A point without size that ShowTutorialStepAsync uses as the anchor for its message box.
        miniGameRoot = body.Rect("Tent door", 0, 0).FromTop(0, 640);
        tent = CarnivalMidwayTent.Build(body).FromTop(0, 616).Scaled(.8f);
        tentButton = tent.tentImg.AsButton().OnClick(OnClickTent);
        tentButton.Look = ControlLook.None;
        pathRoot = body.Rect("Stools").Fill();
        // Where the player stands with a streak of 0, below and left of the first stool of each
        // path.
        startPosition = body.Rect("Start", 0, 0).FromTop(-250, 1190);
        stepTemplate = Step.Build(body).Off();
        player = CarnivalUser.Build(body).FromTop(0, 0);
    }

    void BuildTopBar(RectTransform body)
    {
        var bar = body.Panel(640, 112).FromTop(0, 246);
        // Lets HideMainInfo fade the bar with all its contents as one.
        bar.Add<CanvasGroup>();
        topBar = bar.gameObject;

        var stages = bar.Well(420, 72).At(-90, 4).Named("Stages");
        stages.AsButton().OnClick(OnClickProgressStage);
        stageText = stages.Label("", TextLook.Label with { Size = 28 }, 140).At(-124, 0);
        var line = stages.Rect("Line", 170, 10).At(80, -4).Add<Image>().Tinted(Pal.SandDeep);
        stageIndicatorLine = line.Rect("Reached").Fill().Add<Image>().Tinted(KeyColour.Coral.Line);
        // Each stage has a grey icon with an untinted copy on top, and only the copy is kept, so
        // switching it off shows the stage as not reached. For stages 1, 2 and 3 the x is -5, 80
        // and 165, which are the two ends and the middle of the 170 wide line centred at 80.
        stageIndicators = [.. Enumerable.Range(1, CarnivalMidwayManager.StageCount).Select(stage =>
        {
            var icon = CarnivalMidwayManager.GetStageSpriteName(stage);
            var ahead = stages.Icon(icon, 60).At(80 + (stage - 2) * 85, 0).Tinted(Tint.Hex(0x8C8080));
            return ahead.Icon(icon, 60).gameObject;
        })];

        var streak = bar.Well(168, 72).At(216, 4).Named("Streak");
        streak.AsButton().OnClick(OnClickProgressLevel);
        streakText = streak.Label("", new(42, KeyColour.Coral.Line), 140);
    }
}
