/*
 * Lays out the page of the dash and fills the bound fields that its logic reads and moves later.
 * Build makes the fixed parts first, then gives the lower half to BuildTabs and BuildSteps, which
 * set their own fields. Taps are wired here to methods of the same class, so the layout holds no
 * state beyond those fields.
 */
namespace Orbolo;

public partial class SeasonalDashProgressPopupHandler
{
    /// <summary>
    /// The width serves both the gauge and the spacing of the step marks, so the two stay aligned.
    /// The two Y positions are where the recap sends the head and the bottom; 0 brings them back.
    /// </summary>
    const float maxFillWidth = 396, topDestYPos = 280, bottomDestYPos = -460, hudUIMoveDuration = .4f;

    [Bound] internal Image titleRibbon = null!, bg = null!;
    [Bound] internal Label descText = null!, toastText = null!, curLvCount = null!, recapText = null!;
    [Bound] internal TimerHolder eventTimer = null!;
    [Bound] internal RectTransform centerProgressTr = null!, fillRect = null!, topRect = null!, bottomRect = null!;
    [Bound] internal EventToggleTab[] tabBtn = null!;
    [Bound] internal EventSection[] sectionObj = null!;
    [Bound] internal SeasonalDashPresent rewardBox = null!;
    [Bound] internal CustomButton btnPlay = null!;
    [Bound] internal GameObject tabParentObj = null!, inCompleteObj = null!, completeObj = null!;

    [Template(TemplateName)]
    static GameObject Build() => EventFrame.Page<SeasonalDashProgressPopupHandler>(SeasonalDashKit.Look, (popup, page) =>
    {
        popup.bg = page.Scene;
        popup.topRect = page.Head;
        popup.titleRibbon = page.Title.Whitened();
        popup.eventTimer = page.Timer();
        popup.eventTimer.onTimerEnd.Add(popup.NameButton);
        popup.descText = page.Head.Words("", 30, KeyColour.Navy).FromTop(0, 206);
        popup.centerProgressTr = page.Stage.Rect("Globe", 620, 620).FromTop(0, 512);
        GrowWithHeight(page.Scene);
        GrowWithHeight(page.Stage);
        page.Info().OnClick(popup.ShowTutorialPopup);
        page.TakeClose().OnClick(popup.CheckClosePopup);

        var bottom = popup.bottomRect = page.Body.Rect("Bottom", 720, 0).At(0, 0, ChildAlign.LowerCentre);
        popup.BuildTabs(bottom.Rect("Tabs", 612, 72).At(0, 402));
        bottom.Panel(688, 420).At(0, 160);
        popup.BuildSteps(bottom.Well(640, 186).At(0, 251));
        // This box has the place and size of the steps' well and starts hidden, so whoever shows
        // completeObj must hide inCompleteObj.
        var done = bottom.Well(640, 186).At(0, 251).Off();
        popup.completeObj = done.gameObject;
        popup.recapText = done.Label("", TextLook.Heading with { Size = 30 }, 590).At(0, 46);
        done.Button("Recap", Tone.Blue, 260, 72).At(0, -34).OnClick(popup.PlayRecap);
        // Play takes the same way out as the close button, so a waiting reward comes up before the
        // page closes.
        popup.btnPlay = bottom.MainButton("Play").At(0, 82).OnClick(popup.CheckClosePopup);
    });

    /// <summary>A tall window would leave bare snow between the globe and the panel.</summary>
    static void GrowWithHeight(Component scenery) => scenery.Pivot(.5f, 1).With<FitsParent>(fit =>
    {
        fit.largest = 1.25f;
        fit.needed = new(1, 1280);
    });

    void BuildTabs(RectTransform row)
    {
        tabParentObj = row.gameObject;
        tabBtn = [.. Enumerable.Range(0, 3).Select(index => EventToggleTab.Build(row, index))];
        // Zip pairs by position: the handlers must stand in the order of the tabs, and a tab
        // without a partner would get no tap.
        foreach (var (tab, onTap) in tabBtn.Zip<EventToggleTab, Action>([OnFirstTab, OnSecondTab, OnThirdTab]))
            tab.Get<Image>()!.AsButton().OnClick(onTap);
        toastText = row.Words("", 32, KeyColour.Navy).Off();
    }

    void OnFirstTab() => HandleTabToggle(0);

    void OnSecondTab() => HandleTabToggle(1);

    void OnThirdTab() => HandleTabToggle(2);

    void BuildSteps(Image well)
    {
        const float left = -272, y = -45;
        inCompleteObj = well.gameObject;
        // The track is 404 wide and centred at -272 + 198 = -74, so it starts at -276. The fill
        // sits 4 further in, exactly at left.
        var track = well.Box("gauge", maxFillWidth + 8, 32).At(left + maxFillWidth / 2, y);
        fillRect = track.Box("gauge_honey", 0, 24).Pivot(0, .5f).At(4, 0, ChildAlign.MiddleLeft).Rect;
        curLvCount = well.Icon("round_coral", 60).At(left, y).Label("", new(26, Pal.White, Outline: Tone.Red), 52).At(0, 3);
        // Marks divide the width evenly and the last lands on -272 + 396 = 124, where a full gauge
        // ends. The float width comes first, so the division keeps its fraction.
        sectionObj = [.. Enumerable.Range(1, Steps).Select(step => EventSection.Build(well, left + maxFillWidth * step / Steps, y))];
        rewardBox = SeasonalDashPresent.Build(well).At(244, 0);
    }
}
