/*
 * Builds the popup's parts and ties its buttons to the handlers in the other half of the class.
 * Build makes every part once, with those for later steps switched off; OnStart then connects the
 * nine boxes. From there on, RefreshPopup and the opening sequence only show, hide and move what
 * was built here.
 */
namespace Orbolo.LuckyBox;

public partial class LuckyBoxPopup
{
    const float FirstShelfY = 690, ShelfPitch = 206;

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var (index, box) in boxes.Index())
        {
            // Each pass has its own index, so each box reports its own place in the array.
            box.btn.OnClick(() => OnClickBox(index));
            // Dimmed boxes aren't interactable but still answer a tap, with a sound and perhaps a
            // pulse of the timer.
            box.btn.onClickNotInteractable.Add(OnClickDimmedBoxes);
        }
    }

    [Template(nameof(LuckyBoxPopup))]
    static GameObject Build() => EventFrame.Page<LuckyBoxPopup>(LuckyBoxLook.Look, (popup, page) =>
    {
        page.Stage.Picture("luckybox_marquee").FromTop(0, 72);
        page.Title.Scaled(.8f);
        popup.closeButton = page.TakeClose().OnClick(popup.OnClickClose).gameObject;
        popup.btnInfo = page.Info().OnClick(popup.OnClickInfo).gameObject;
        BuildStreak(popup, page.Body.Panel(552, 200).FromTop(0, 290));
        // The sentence and the countdown share one place; ApplyState shows one and hides the
        // other.
        popup.descText = page.Body.Words(ChooseKey, 30, KeyColour.Teal, 580).FromTop(0, 468);
        popup.timerHolder = page.Body.Rect("Cooldown").FromTop(0, 468).Scaled(1.5f).Countdown();
        popup.remainingText = page.Body.Words("", 34, KeyColour.Pink).FromTop(0, 1200);
        popup.shelves = page.Body.Rect("Shelves").FromTop(0, 0);
        for (var row = 0; row < 3; row++)
            popup.shelves.Picture("luckybox_shelf").At(0, -FirstShelfY - row * ShelfPitch - 10);
        // Boxes fill three rows from the left: index 4 is column 1 of row 1, at x 0 and y 78 - 690
        // - 206 = -818.
        popup.boxes = [.. Enumerable.Range(0, 9).Select(index =>
            LuckyBoxItem.Build(popup.shelves, index).At((index % 3 - 1) * 190, 78 - FirstShelfY - index / 3 * ShelfPitch))];

        // Made after the shelves so that it covers them. The text and the button below are made
        // later still and lie above it, both at 1196, so only one may be shown at a time.
        popup.curtainRoot = page.Body.Rect("Curtain").Fill().Off();
        popup.curtainBg = popup.curtainRoot.Rect("Shade").Fill(-2000, -2000, -2000, -2000).Add<Image>().Tinted(Pal.LagoonDark);
        popup.comebackText = page.Body.Words(ComebackKey, 36, KeyColour.Pink, lines: 2).FromTop(0, 1196).Off();
        popup.btnClaim = page.Body.Button("Claim", Tone.Green, 380, 104).FromTop(0, 1196).OnClick(popup.OnClickClaim).Off();
        popup.coinBar = page.Head.CoinCounter().FromTop(0, 160).Off();
        popup.rewardAnimator = page.Head.RewardFlight();
    });

    static void BuildStreak(LuckyBoxPopup popup, Image panel)
    {
        panel.Rect("Way", 348, 16).At(0, 16).Add<Image>().Tinted(Pal.SandDeep);
        popup.streakStageHighlights = new GameObject[LuckyBoxManager.MAX_STAGE];
        popup.streakDayLabels = new Label[LuckyBoxManager.MAX_STAGE];
        for (var day = 0; day < LuckyBoxManager.MAX_STAGE; day++)
        {
            // The three days stand at x -174, 0 and 174, and their gifts grow from 92 to 104 and
            // 116.
            var x = (day - 1) * 174;
            var highlight = panel.Rect("Today", 152, 164).At(x, 4).Add<RoundBox>().Tinted(Tint.Hex(0xFFF1C4));
            highlight.FrameWidth = 6;
            highlight.FrameColor = KeyColour.Honey.Base;
            // Slot 0 belongs to stage 1; UpdateStreakBanner relies on this shift by one.
            popup.streakStageHighlights[day] = highlight.gameObject;
            panel.Icon(LuckyBoxLook.Gift(day + 1), 92 + day * 12).At(x, 22);
            popup.streakDayLabels[day] = panel.Label("", new(26, Pal.Ink), 130).At(x, -54);
        }
        panel.RoundButton("info", size: 56).At(-12, -12, ChildAlign.UpperRight).Named("Streak info").OnClick(popup.OnClickInfo);
    }
}
