/*
 * Builds the popup's object tree in code and fills the bound fields that the other methods draw
 * into. Build lays out the frame, picture and timer, then hands the stage list to BuildStages and
 * the token bar to BuildBar. Text is left empty and most pictures are provisional, since
 * SetMainPopupUI and the milestones' own setup dress them for the running season. The positions
 * chosen here also feed the arithmetic of the progress bar.
 */
namespace Orbolo;

public partial class DailyQuestMainPopup
{
    /// <summary>
    /// Five slots at a pitch of 126 take 630 of the list's 654, so a sixth slot would not fit.
    /// </summary>
    const float SlotPitch = 126, ListHeight = 654;

    [Template(nameof(DailyQuestMainPopup))]
    static GameObject Build() => PopupFrame.Build<DailyQuestMainPopup>("", new(672, 1168), (popup, body) =>
    {
        body.Parent!.At(0, -24);
        popup.popupTitle = body.FrameTitle().titleText;
        popup.titleBg = body.FrameTitle().Get<Image>()!;
        popup.popupBg = body.Box("bg_popup_dailyjourney", 0, 0).Fill(10, 22, 10, 10);
        popup.innerIllust = body.Picture("img_dailyjourney").FromTop(0, 162);
        popup.eventTimer = body.TimerPill().FromTop(0, 72);
        popup.timerBg = popup.eventTimer.Get<Image>()!;
        body.RoundButton("info", size: 64).At(24, -16, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfoBtn);
        popup.BuildStages(body);
        popup.BuildBar(body.Card(624, 126).FromTop(0, 357));
        popup.flyEffectLayer = body.Rect("Flights");
    });

    /// <summary>
    /// A tap area over the whole of a part, switched off until the lesson's Point turns it on.
    /// </summary>
    static CustomButton Cover(Component area) => area.Rect("Lesson").Fill().AsTapArea().Off();

    void BuildStages(RectTransform body)
    {
        // The factor i - 1.5 centres four tabs on the middle: -229.5, -76.5, 76.5 and 229.5.
        var areas = Enumerable.Range(0, 4).Select(i => body.Rect($"Tab {i + 1}", 150, 64).FromTop((i - 1.5f) * 153, 460)).ToList();
        stageTabButtons = [.. areas.Select(static area => area.AsTapArea())];
        stageTabOff = [.. areas.Select(static area => area.Picture("bg_tab_dailyjourney").At(0, -26))];
        stageTabOn = [.. areas.Select(static area => area.Picture("bg_tab_sel_dailyjourney").At(0, -16))];
        redDots = [.. areas.Select(static area => area.Rect("Corner").At(68, 30).RedDot().gameObject)];
        foreach (var (off, on) in stageTabOff.Zip(stageTabOn))
        {
            off.Label("", new(25, Pal.Ink), 134).At(0, 24);
            on.Label("", new(30, Pal.White), 114).InkOutlined().At(0, 20); // beside the dot
        }

        stageBg = body.Box("bg_list_dailyjourney", 640, ListHeight).FromTop(0, 490 + ListHeight / 2);
        slotParent = stageBg.Rect("Slots", 616, 5 * SlotPitch);
        tutorialTarget1 = stageBg.gameObject;
        tutorialBtn1 = Cover(stageBg);
    }

    void BuildBar(Image card)
    {
        var bar = card.Rect("Bar", progressBarMaxWidth, 28).At(0, 12).Scaled(1.16f);
        bar.Box("gauge", progressBarMaxWidth + 8, 28);
        // The pivot on the left edge lets SetProgressBarWidth grow the bar to the right by
        // changing its width alone.
        progressBar = bar.Box("gauge_honey", progressBarStartWidth, 20).Pivot(0, .5f).At(0, 0, ChildAlign.MiddleLeft).Rect;
        // The chests stand at -68, 70 and 208 from the bar's centre. GetMilestoneFillWidth reads
        // these positions back, so moving a chest moves the fill with it.
        milestones = [.. Enumerable.Range(0, 3).Select(i => DailyQuestMilestone.Build(bar).At(i * 138 - 68, 0))];
        startTr = DailyQuestMilestone.Build(bar).At(-214, 0);
        startTr.collectTokenBubble = DailyQuestSpeechBubble.Build(startTr);
        tokenFlyTarget = startTr.Rect("Arrival", 0, 0).Scaled(.4f);
        tutorialTarget2 = card.gameObject;
        tutorialBtn2 = Cover(card);
    }
}
