/*
 * Builds the popup's object tree in code and fills the fields the rest of the class works with.
 * Build lays out the page from the top down and hands the bed, bar, banner and layers to helpers,
 * while two smaller templates make the crack effect and the reward bubble. The click handlers are
 * attached here as well. Order matters, because a later sibling is drawn over an earlier one.
 */
namespace Orbolo.Merge;

public partial class MergePopup
{
    /// <summary>
    /// Both grids and the bed are sized from this one number, so the cells fill the bed exactly and
    /// pointer positions map to the right cell.
    /// </summary>
    const float CellSize = 98;

    [Template(nameof(MergePopup))]
    static GameObject Build() => EventFrame.Page<MergePopup>(MergeLooks.Look, (popup, page) =>
    {
        // Scene and title come with the season.
        popup.background = page.Scene;
        popup.background.Sprite = null;
        popup.background.Mode = default;
        page.Title.Off();
        popup.topSlot = page.Stage;
        popup.title = MergeTitle.Build(page.Head).FromTop(0, 62);
        popup.timer = page.Timer().FromTop(0, 128);
        popup.timerBgHue = popup.timer.Add<HueSaturationController>();
        page.Info().OnClick(popup.OnClickInfo);
        page.TakeClose().OnClick(popup.OnClickClose);

        popup.bottomBarImage = page.Foreground("merge_bar");
        popup.progressBgImage = page.Body.Picture("merge_strip").FromTop(0, 265).Named("Crops");
        popup.progressBar = MergeProgressBar.Build(popup.progressBgImage);
        popup.progressBarRoot = popup.progressBgImage.Rect;
        popup.BuildBed(page.Body.Rect("Bed", CellSize * MergeBoard.Width, CellSize * MergeBoard.Height).At(0, -90));
        popup.BuildBar(page.Body);
        popup.BuildBundleBanner(page.Head);
        // Comes last so that the curtain, tutorial, dragged objects and effects lie over the board
        // and the buttons.
        popup.BuildLayers(page.Root);
    });

    /// <summary>Planks and dust.</summary>
    [Template(EffectCrack)]
    static GameObject BuildCrack()
    {
        var root = GameObject.Rect(EffectCrack).rect;
        // Five soft puffs stay close to the crack, moving slowly and growing as they fade.
        root.Rect("Dust").Add<Particles>().Burst(5).Local().From(Emitter.Circle(28)).Speed(20, 70).Life(.35f, .55f).Size(44, 70)
            .Colors(Pal.Cream).Grow(.4f).Fade().Look(EffectPictures.Puff);
        // Eight splinters follow .02 seconds later, fast and falling. Only this system is handed
        // to the handler; the dust keeps its cream colour.
        root.Add<EffectHandler>().particle = root.Rect(CrackTintParticle).Add<Particles>().Burst(8, at: .02f)
            .Local().From(Emitter.Circle(30))
            .Speed(140, 340).Gravity(1000).Life(.45f, .7f).Size(24, 46).Tumble(480).Shrink().Look(Sprites.Get("merge_splinter"));
        return root.gameObject;
    }

    [Template(RewardBubbleName)]
    static GameObject BuildRewardBubble()
    {
        var made = RewardBubble.BuildNamed(RewardBubbleName);
        // The bubble would otherwise be free to play its own sound on each showing.
        made.Get<RewardBubble>()!.playShowSound = false;
        return made;
    }

    /// <summary>Its first child is the bottom left cell.</summary>
    static RectTransform CellGrid(RectTransform bed, string name)
    {
        var grid = bed.Grid(MergeBoard.Width, CellSize, CellSize, spacing: 0).Named(name);
        // Children fill the grid from the bottom left, matching CellAt, which also counts rows
        // upwards from the lower edge.
        grid.StartCorner = GridCorner.LowerLeft;
        return grid.gameObject.rect;
    }

    static CustomButton SideKey(RectTransform body, int side)
    {
        // The side is -1 or 1 and mirrors the key around the centre, at -232 or 232.
        var key = body.Button("", Tone.Plain, 120, 106).At(side * 232, 76, ChildAlign.LowerCentre);
        // Its pill and its badge keep their own letters.
        key.targetTexts = key.AllInChildren<Label>(includeInactive: true);
        return key;
    }

    static (GameObject Root, Label Text) Badge(Component key)
    {
        var text = key.CountBadge();
        // The label sits inside the badge, so the parent is moved and returned as the root; hiding
        // only the label would leave an empty badge.
        return (text.transform.Parent!.At(54, 46).gameObject, text);
    }

    void BuildBed(RectTransform bed)
    {
        // The tiles' grid is also the rectangle CellAt measures against, so changing its size or
        // corner changes which cell a drop hits.
        boardRoot = CellGrid(bed, "Tiles");
        boardBgImage = bed.Picture("merge_bed");
        objectRoot = CellGrid(bed, "Objects");
        // Added after the objects so it is drawn over them, and off until ApplySelection has a
        // cell to mark.
        selectFrame = bed.Picture("merge_selection").Off().Rect;
    }

    void BuildBar(RectTransform body)
    {
        btnCollection = SideKey(body, -1).Named("Collection").OnClick(OnClickCollection);
        collectionIconImage = btnCollection.face!.Picture("merge_book").At(0, 6);
        txtCollectionCount = btnCollection.Pill("");
        txtCollectionCount.transform.Parent!.At(0, -48).Scaled(.88f);
        (collectionBadgeRoot, txtCollectionBadge) = Badge(btnCollection);

        var btnPass = SideKey(body, 1).Named("Pass").OnClick(OnClickPass);
        passIconImage = btnPass.face!.Picture("merge_medal").At(0, 6);
        passTimer = btnPass.Countdown().At(0, -48).Scaled(.88f);
        (passBadgeRoot, txtPassBadge) = Badge(btnPass);

        // The sack's centre is where hint and tutorial hands point and where its toasts and bubble
        // are placed.
        btnGenerator = body.Picture("merge_key").At(0, 78, ChildAlign.LowerCentre).Named("Sack").AsButton().OnClick(OnClickGenerator);
        btnGenerator.Picture("merge_sack_lock").Tinted(KeyColour.Leaf.Line with { A = .45f }).At(0, 6);
        // Newly planted objects start their flight from this picture rather than from the button.
        imgGenerator = btnGenerator.Picture("merge_sack").At(0, 6);
        txtSeedCount = btnGenerator.CountBadge(tone: Tone.Blue);
        // The label's parent is the whole badge, so toggling this root hides number and plate
        // together.
        seedBadgeRoot = txtSeedCount.transform.Parent!.At(72, -6).Scaled(1.25f).gameObject;
    }

    void BuildBundleBanner(RectTransform head)
    {
        var edge = head.Rect("Edge").Fill();
        // Clips whatever the banner shows beyond the page's edge, so it can slide in from outside.
        edge.Add<ClipBox>();
        var banner = edge.Box("card_honey", 150, 104).At(-56, -160, ChildAlign.UpperRight).Named("Bundle").Off();
        btnBundle = banner.AsButton().OnClick(OnClickBundle);
        bundleIconImage = banner.Icon("merge_sack", 84).At(-14, 8).Bobbing(3);
        banner.Words($"+{MergeConfig.DailyBundleSeedCount}", 30, KeyColour.Honey, 90).At(-10, -28);
    }

    void BuildLayers(RectTransform root)
    {
        // Starts switched off, under the tutorial area and the drag layer.
        bundleCurtain = root.Rect("Curtain").Fill().Off().Add<Image>().Tinted(Pal.LagoonDark with { A = .74f });
        tutorialArea = MergeTutorialArea.Build(root);
        tutorialArea.AddTapListener(OnTutorialScreenTap);
        // One place for each part of the lesson: above the bar for planting, below the middle for
        // merging and under the crop strip for the goal.
        tutorialPos1 = root.Rect("Message 1").At(0, 290, ChildAlign.LowerCentre);
        tutorialPos2 = root.Rect("Message 2").At(0, -130);
        tutorialPos3 = root.Rect("Message 3").FromTop(0, 420);
        dragLayer = root.Rect("Dragged").Fill();
        // Lies over the drag layer, the same order SetDragLayerTutorialSorting keeps with its
        // order + 1.
        effectRoot = root.Rect("Effects").Fill();
        coins = MergeCoinBar.Build(effectRoot);
        coins.coinBarShownY = -175; // it stays, so it keeps clear of the title and the buttons
    }
}
