/*
 * Builds the page's object tree and binds its parts to the popup's fields. Build lays out the
 * climb window, the head and the bottom bar, and BuildBuilding fills the scrolled content.
 * Siblings added later are drawn over earlier ones, so the order of the calls sets the depth.
 * BuildBuilding needs scrollRect to be bound first, because it hands the building over as its
 * content.
 */
namespace Orbolo;

public partial class WipeUpMainPopup
{
    [Template(nameof(WipeUpMainPopup))]
    static GameObject Build() => EventFrame.Page<WipeUpMainPopup>(WipeUpStartPopup.Look, (popup, page) =>
    {
        popup.backgroundImage = page.Scene;
        var window = page.Root.Rect("Climb").Fill();
        window.SiblingIndex = page.Scene.transform.SiblingIndex + 1;
        window.Add<Image>().Tinted(Tint.Clear);
        window.Add<ClipBox>();
        popup.scrollRect = window.Add<ScrollView>();
        popup.scrollRect.Horizontal = false;
        popup.scrollRect.Movement = ScrollMovement.Clamped;
        popup.scrollRect.Scrolled.Add(popup.OnScroll);
        // Made before the building, so that it lies behind it.
        popup.foregroundImage = window.Picture(WipeUpSeasonSchedule.PictureName(WipeUpSeasonSchedule.DefaultForegroundPath))
            .Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre);
        popup.parallax = popup.foregroundImage.Add<WipeUpParallaxBackground>();
        popup.parallax.scrollView = popup.scrollRect;
        popup.BuildBuilding(window.Rect("Building", EventPage.Width, BuildingHeight).Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre));

        popup.topUIRoot = page.Head;
        page.Head.Picture("wipeup_foam").Pivot(.5f, 1).FromTop(0, 0).Rect.SetAsFirstSibling();
        page.Timer(nameof(TimerKeys.WipeUp));
        page.Info().OnClick(popup.OnClickInfo);
        page.TakeClose().OnClick(popup.OnClickClose);

        // Starts switched off and out of sight: 170 high with its foot at -200, it has its top
        // edge 30 below the lower edge of the body.
        popup.bottomArea = page.Body.Rect("Bottom", EventPage.Width, 170).Pivot(.5f, 0)
            .At(0, WipeUpMotion.BottomAreaHiddenY, ChildAlign.LowerCentre).Off();
        popup.bottomArea.Picture("event_bar").At(0, 0, ChildAlign.LowerCentre).IsRaycastTarget = true;
        popup.bottomArea.PlayButton(ClaimAllButtonText).At(0, -12).OnClick(popup.OnClickClaimAll);
        popup.claimAllBubble = popup.bottomArea.Rect("Bubble anchor", 0, 0).At(0, 70).Bubble(340, 96).Off();
    });

    void BuildBuilding(RectTransform building)
    {
        const float pinX = WipeUpFloorArea.PinX;
        scrollRect.Content = building;
        streetImage = building.Picture("wipeup_street").Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre);
        roofImage = building.Picture("wipeup_roof").Pivot(.5f, 0).At(34, RoofY, ChildAlign.LowerCentre);
        // The fill is 22 wide in a track of 34, which leaves 6 on each side, the width of the
        // track's frame.
        var track = Column("Track", 34, KeyColour.Sky.Line);
        track.FrameWidth = 6;
        progressFill = Column("Progress", 22, KeyColour.Honey.Base).Rect;
        // Step n stands at index n - 1, and step 1 begins at StreetHeight.
        floorAreas = [.. Enumerable.Range(1, WipeUpConfig.MaxStepNumber).Select(step =>
            WipeUpFloorArea.Build(building, step, StreetHeight + (step - 1) * WipeUpFloorArea.Height))];
        liftView = WipeUpLiftView.Build(building, WipeUpFloorArea.WindowX, BuildingHeight);
        BuildCharacter(liftView.Cleaner);
        scorePin = building.Picture("wipeup_pin_score").At(pinX + 10, GroundY, ChildAlign.LowerCentre).Rect;
        scorePinText = scorePin.Words("", 34, KeyColour.Coral, 84).At(-10, 2);

        // The pivot at the foot keeps the bar's lower end on GroundY when SetHeight changes its
        // height.
        RoundBox Column(string name, float width, Tint colour)
        {
            var column = building.Rect(name, width, GetGoalLineY(WipeUpConfig.MaxStepNumber) - GroundY).Pivot(.5f, 0)
                .At(pinX, GroundY, ChildAlign.LowerCentre).Add<RoundBox>();
            column.Color = colour;
            column.IsRaycastTarget = false;
            return column;
        }
    }
}
