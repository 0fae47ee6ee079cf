/*
 * Builds the set popup's template and turns its single page into the row of pages that scrolls.
 * Build lays out all parts directly under the root, then calls BuildPages, which moves them into a
 * content area, gathers those listed in pageParts into the first page and copies that page. What
 * is not in pageParts, such as the close button and the foot with the arrows, stays outside the
 * scroll and does not move with a flip. Frames of a fixed height, hung from different points of
 * the page, keep the laid-out offsets valid in windows of other heights.
 */
namespace Orbolo;

// The template is one page. It is sorted into frames that suit any height of window, and then copied twice.
public partial class CollectionSetPopup
{
    const float ContentHeight = 1280;

    [Bound] internal Label setNameText = null!, progressText = null!, completedText = null!;
    [Bound] internal Image progressFill = null!, background = null!;
    [Bound] internal GameObject progressRoot = null!, completeRoot = null!;
    [Bound] internal CollectionBadgeSlotView[] slots = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal Button setIconButton = null!, rewardButton = null!;
    [Bound] internal Sprite[] backgrounds = null!;
    [Bound] internal RectTransform[] pageParts = null!;

    readonly List<CollectionSetPageView> pages = [];
    ScrollPage scrollPage = null!;
    RectTransform popupContent = null!, pagesRoot = null!, pagesContent = null!;

    void BuildPages(RectTransform root)
    {
        // Listed before PopupContent is added, so that it is not among the children moved into
        // itself.
        var children = root.Children.ToList();
        popupContent = root.Rect("PopupContent").Fill();
        popupContent.AnchorMax = new(1, .5f);
        popupContent.OffsetMin = Vector2.Zero;
        // The area runs from the root's bottom to 640 above its middle. A root 1280 high is filled
        // exactly; one 1600 high gets an area of 800 + 640 = 1440, with the rest left free at the
        // top.
        popupContent.OffsetMax = new(0, ContentHeight / 2);
        popupContent.Add<ClipBox>();

        scrollPage = ScrollPage.Below(popupContent).Named("Pages");
        scrollPage.useTweenMove = true;
        pagesRoot = scrollPage.ScrollViewTf;
        pagesContent = scrollPage.Content.Named("Content");
        pagesRoot.Add<Image>().Color = Tint.Clear;
        var fixedParts = Frame(popupContent, "Fixed", anchorY: 1, pivotY: 1);
        // The foot, which holds setIndexText, goes straight into the content and so follows its
        // bottom edge; the others hang from the top. keepWorld is false so that their offsets
        // count from the new parent.
        foreach (var child in children)
            child.SetParent(setIndexText.transform.IsInside(child) ? popupContent : fixedParts, keepWorld: false);
        // Last among the siblings, so the close button is drawn over the pages.
        fixedParts.SetAsLastSibling();

        var first = GatherPage().Add<CollectionSetPageView>();
        // Bound before copying, because the copies get no Bind of their own.
        first.Bind(
            setNameText, progressText, progressFill, slots, rewardDrawer, setIconButton, rewardButton, background, backgrounds,
            progressRoot,
            completeRoot, completedText);
        pages.Add(first);
        for (var copy = 1; copy < PageCount; copy++)
            pages.Add(first.gameObject.Copy(pagesContent).Get<CollectionSetPageView>()!.Named("SetPage" + copy));
    }

    RectTransform GatherPage()
    {
        var page = pagesContent.Rect("SetPage").Fill();
        var top = Frame(page, "Frame", anchorY: 1, pivotY: 1);
        // On a page 1280 high this frame's top is at .75 * 1280 + 320 = 1280, so all three frames
        // coincide and the parts lie as Build placed them. On a page 1440 high it is at 1400, 40
        // below the page's top, while the badge frame's top is 80 below.
        var progress = Frame(page, "ProgressFrame", anchorY: .75f, pivotY: 1, y: 320);
        var badges = Frame(page, "BadgeFrame", anchorY: .5f, pivotY: .5f);
        foreach (var part in pageParts)
            part.SetParent(FrameOf(part), keepWorld: false);
        // The frames were made earlier, so without this the background would cover them.
        background.transform.SetAsFirstSibling();
        return page;

        RectTransform FrameOf(RectTransform part)
        {
            // The background goes into the page itself and not into a frame, since it has to fill
            // the page at any height.
            if (part == background.Rect)
                return page;
            if (IsBadgeGrid(part))
                return badges;
            return IsProgress(part) ? progress : top;
        }
    }

    static bool IsBadgeGrid(RectTransform part) => part.GetInChildren<CollectionBadgeSlotView>(includeInactive: true) != null;

    /// <summary>
    /// The part may be the gauge itself or an area around it; BuildProgress returns such an area.
    /// </summary>
    bool IsProgress(RectTransform part) => progressRoot.transform == part || progressRoot.transform.IsInside(part);

    static RectTransform Frame(RectTransform parent, string name, float anchorY, float pivotY, float y = 0)
    {
        var frame = parent.Rect(name).Pivot(.5f, pivotY);
        frame.AnchorMin = new(0, anchorY);
        frame.AnchorMax = new(1, anchorY);
        frame.SizeDelta = new(0, ContentHeight);
        frame.AnchoredPosition = new(0, y);
        return frame;
    }

    [Template(nameof(CollectionSetPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionSetPopup>((popup, root) =>
    {
        // One sprite for each ribbon colour; BackgroundFor later picks among them by sprite name.
        popup.backgrounds = [.. CollectionBadgeArt.RibbonColors.Keys.Select(static colour => Sprites.Get("bg_setpopup_" + colour))];
        popup.background = root.Picture("bg_setpopup_blue").Fill().Named("Background");
        popup.background.Rays(900, Pal.White with { A = .45f }).FromTop(0, 130);
        var sheet = popup.background.Panel(0, 0).Fill(0, 130, 0, 226).Rect;
        sheet.AnchorMin = new(.5f, 0);
        sheet.AnchorMax = new(.5f, 1);
        sheet.SizeDelta = sheet.SizeDelta with { X = 672 };

        var head = root.Rect("Head").FromTop(0, 128);
        head.Picture("img_set_plate");
        popup.setIconButton = head.Blank("Set", 116, 116).At(0, 8).AsButton();
        popup.setNameText = head.EventTitle(new("", KeyColour.Navy, "", "")).At(0, -104).titleText;

        var progress = popup.BuildProgress(root);
        var grid = root.Grid(3, 200, 230, spacing: 6, width: 640, height: 720).At(0, -118);
        popup.slots = [.. Enumerable.Range(0, CollectionUserData.BadgesPerSet).Select(_ => CollectionBadgeSlotView.Build(grid))];
        // What each page needs its own copy of.
        popup.pageParts = [popup.background.Rect, head, progress, grid.gameObject.rect];

        var foot = root.Rect("Foot").At(0, 66, ChildAlign.LowerCentre);
        popup.setIndexText = foot.Words("", 42, KeyColour.Navy, 200);
        popup.prevButton = foot.RoundButton("back", size: 80).At(-160, 0).Named("Previous").OnClick(popup.OnClickPrev);
        popup.nextButton = foot.RoundButton("next", size: 80).At(160, 0).Named("Next").OnClick(popup.OnClickNext);
        popup.closeButton = root.RoundButton("close", size: 72).At(-52, -54, ChildAlign.UpperRight).Named("Close")
            .Add<PopupCloseButton>().gameObject;
        // Must come last: it sorts the children the root has by now and needs setIndexText and the
        // page fields set.
        popup.BuildPages(root);
    });

    RectTransform BuildProgress(RectTransform root)
    {
        var area = root.Rect("Progress").FromTop(0, 342);
        var gauge = area.Rect("Gauge").At(-20, 0);
        // Only the gauge is progressRoot, not the whole area, so hiding it takes the reward along
        // but leaves "Complete", its sibling, free to show.
        progressRoot = gauge.gameObject;
        progressFill = gauge.GaugeFilling(400, 42);
        progressText = gauge.Label("", new(26, Pal.White, Outline: Tone.Green), 120).At(0, 1);
        var plate = gauge.Icon("round_plain", 84).At(212, 0).Named("Reward");
        rewardButton = plate.AsButton();
        rewardDrawer = plate.RewardCell().At(0, 4).Scaled(.68f);

        var complete = area.Rect("Complete", 440, 60).Off();
        completeRoot = complete.gameObject;
        completedText = complete.Label("", TextLook.Heading, 360);
        complete.Icon("seal_chosen", 56).Beside(completedText, 440);
        return area;
    }
}
