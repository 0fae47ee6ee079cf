/*
 * Builds the race page in code. Build lets EventFrame.Page create it and, in the callback, stores
 * the widgets in the popup's fields, which OnWillEnter later validates, binds and fills.
 * BuildResult puts the result on the same stage as the decoration, and the page shows one or the
 * other by whether the season is finished. The caller's fill runs last, when these fields are
 * already set.
 */
namespace Orbolo;

public abstract partial class RivalRaceMainPopup
{
    /// <param name="gaugeY">From the top. The list begins under it.</param>
    /// <param name="fill">Puts the race's own things on the stage, below <see cref="topDecoObj"/>.</param>
    protected static GameObject Build<T>(RivalRaceLook look, float gaugeY, Action<T, EventPage> fill) where T : RivalRaceMainPopup, new() =>
        EventFrame.Page<T>(look.Event, (popup, page) =>
        {
            popup.timerHolder = page.Timer();
            page.Info().OnClick(popup.ShowTutorialPopup);
            popup.topDecoObj = page.Stage.Rect("Decoration").Fill();
            popup.BuildResult(page.Stage.Rect("Result", 600, 320).FromTop(0, 346));

            // Turns a distance from the page's top into one from the sheet's top. With gaugeY 400
            // and SheetTop 300 the board begins 156 into the sheet, which is 56 below the gauge's
            // own Y.
            popup.leaderboardArea = page.Sheet(look.SheetTop).Rect("Board").Fill(top: gaugeY + 56 - look.SheetTop);
            popup.tableView = LocalDummyEventTableView.Build(popup.leaderboardArea, look.Token, look.ChestIcon);
            popup.BuildBoardCovers(popup.leaderboardArea);

            popup.progressView = LocalDummyEventProgressView.Build(page.Body, look.Token, look.Gauge).FromTop(0, gaugeY);
            popup.progressView.AsTapArea().OnClick(popup.OnClickProgress).downScale = .98f;
            // Has no size because only its place counts: OpenSteps hands it to the list of steps
            // as the point to open at.
            popup.progressPopupRoot = page.Body.Rect("Steps", 0, 0).FromTop(140, gaugeY + 50);
            popup.tutoMsgPos1 = page.Body.Rect("Upper message", 0, 0).FromTop(0, 430);
            popup.tutoMsgPos2 = page.Body.Rect("Higher message", 0, 0).FromTop(0, 380);

            var bar = page.Body.Picture("event_bar").At(0, 0, ChildAlign.LowerCentre).Named("Bar");
            // The bar catches taps that miss its button, so they don't reach the list behind it.
            bar.IsRaycastTarget = true;
            popup.bottomArea = bar.Rect;
            popup.continueBtn = bar.PlayButton("Continue").OnClick(popup.OnClickContinue);
            fill(popup, page);
        });

    void BuildResult(RectTransform result)
    {
        finalRewardGroup = result.gameObject;
        result.Rays(760, Pal.White with { A = .35f });
        var panel = result.Panel(560, 290);
        finalRewardDescText = panel.Label("", TextLook.Heading, 500).At(0, 98);

        finalRewardRow = panel.Rect("Rank and prize", 0, 0);
        var place = finalRewardRow.Well(236, 180).At(-128, 0);
        place.Label("Rank", TextLook.Label with { Size = 26 }, 200).At(0, 56);
        finalRankGroup = place.Rect("Final rank");
        finalRankText = finalRankGroup.Words("", 88, Look.Event.Key, 210);
        posForLessTen = new(0, -16);
        posForMoreTen = new(-2, -16);
        var unknown = place.Words("", 88, Look.Event.Key, 210).At(0, -16);
        unknown.Text = UnknownValueText;
        // Lies in the same well as the rank text, at the same point as posForLessTen, so the two
        // would overlap if both were active.
        noRank = unknown.gameObject;

        var prize = finalRewardRow.Well(236, 180).At(128, 0);
        var chest = prize.Rect("Chest").Scaled(.66f).At(0, 10);
        rewardBoxRoot = chest.gameObject;
        rewardBoxBottomImg = chest.Picture(Look.Chest(1, "bottom"));
        rewardBoxUpperImg = chest.Picture(Look.Chest(1, "close"));
        rewardDrawer = prize.RewardCell().Scaled(1.4f);
        outOfRankObj = prize.Icon(Look.Token, 120).gameObject;
    }
}
