/*
 * Builds the objects of the album page and of the lock that replaces it, and fills the fields that
 * the rest of the view works on. Build lays the season art and the list, then has BuildHead and
 * BuildGrandPrize add the sign, star box and prize card under the same album root. Texts start
 * empty where the drawing methods fill them later. CollectionLockView keeps the face it was last
 * given and redraws itself from it.
 */
using static Orbolo.CollectionSeasonArtKind;

namespace Orbolo;

public partial class CollectionTabView
{
    const float ListTop = 528;

    [Template("CollectionTab")]
    static GameObject Build()
    {
        var tab = CollectionKit.Root<CollectionTabView>(720, 1280);
        var album = tab.Rect("Album").Fill().Off();
        // The album starts switched off and is turned on through this list. Whatever is built
        // under the album root follows it and needs no entry here.
        tab.unLockUI = [album.gameObject];
        album.SeasonArt(BackBackground, 0, 0).Fill();
        album.SeasonArt(InnerBackground1, 0, 0).Fill(top: 500).Mode = ImageMode.Tiled;
        album.SeasonArt(MainBackground, ScreenContentArea.MaximumWidth, 440).Pivot(.5f, 1).FromTop(0, 90);
        album.Rect("Plane").FromTop(-266, 258).SeasonArt(InnerBackground2, 112, 112).Bobbing();

        tab.setScroll = album.List(720, 0).Fill(bottom: LevelSceneTemplate.TabBarHeight, top: ListTop);
        // The router of drags sits on a window of its own, below the list that it hands them to.
        tab.setScroll.Viewport = tab.setScroll.Rect("Window").Fill();
        tab.setScroll.Content!.SetParent(tab.setScroll.Viewport, keepWorld: false);
        tab.setScroll.Content.Get<ColumnLayout>()!.Padding = new(Top: 12, Bottom: 36);
        // The height is fixed: fifteen sets in three columns make five rows, and (1032 - 4 × 18) /
        // 5 leaves 192 for each. Another number of sets needs another height.
        var grid = tab.setScroll.Content.Grid(
            3, CollectionSetItemView.Width, CollectionSetItemView.Height, spacing: 18, width: 660, height: 1032);
        // BuildItems adds its tiles here.
        tab.setContent = grid.gameObject.rect;

        tab.BuildHead(album);
        tab.BuildGrandPrize(album);
        tab.lockUI = CollectionLockView.Build(tab).gameObject;
        return tab.gameObject;
    }

    void BuildHead(RectTransform album)
    {
        var hanging = album.Rect("Sign").Pivot(.5f, 1).FromTop(0, 60);
        // The first and last angles are equal, so the loop has no jump.
        hanging.Add<Animator>().State("swing", Clip.Loop(5).Angle((0, -.7f), (2.5f, .7f), (5, -.7f)));
        hanging.SeasonArt(TitleRope, 300, 100).FromTop(0, 50);
        var sign = hanging.SeasonArt(Title, 388, 166).FromTop(0, 154);
        titleText = sign.Label("", TextLook.Title with { Size = 54 }, 330, lines: 2).At(0, 8);
        titleText.LineSpacing = -.2f;
        title = titleText.gameObject;
        // Shares the sign with the plain title. DrawTitle shows one of the two, depending on the
        // round.
        var deluxe = sign.Rect("Deluxe").Off();
        titleDeluxe = deluxe.gameObject;
        titleDeluxeText = deluxe.Label("", TextLook.Title with { Size = 40 }, 336).At(0, 34);
        deluxeText = deluxe.Label("", new(48, Tint.Hex(0xFFE27A), Outline: Tone.Red), 320).At(0, -20);
        seasonTimer = album.Countdown().FromTop(0, 304);
        infoButton = album.RoundButton("info", size: 60).FromTop(-312, 148).Named("Info").OnClick(OnClickInfo);

        var box = album.Rect("Star box", 96, 96).FromTop(288, 196);
        starBoxButton = box.AsTapArea().OnClick(OnClickStarBox);
        CollectionStarBoxBanner.Dress(box);
        var purse = box.Box("pill_lagoon", 100, 34).At(4, -52);
        purse.Icon(CollectionBadgeArt.CurrencyStarSpriteName, 42).At(8, 1, ChildAlign.MiddleLeft);
        starCountText = purse.Label("", new(22, Pal.White), 64).At(12, 0);
        box.RedDotFor<CollectionStarRewardBadgeInitializer>();
    }

    void BuildGrandPrize(RectTransform album)
    {
        var card = album.Picture("img_grand_prize").FromTop(0, 436);
        emblemGlow = card.Halo(210, Pal.White).At(-232, 4).gameObject;
        // Has the same place as the emblem, and DrawEmblem shows only one of them.
        trophy = card.Icon("icon_trophy", 150).At(-232, 4).Off().gameObject;
        // The clear image gives the button an area to tap without covering the emblem view built
        // into it.
        var place = card.Rect("Emblem button", 150, 140).At(-232, 2).Add<Image>().Tinted(Tint.Clear);
        emblemButton = place.AsButton().OnClick(OnClickEmblem);
        emblemView = CollectionEmblemView.Build(place, 150);
        grandPrizeText = card.Label("Grand Prize", new(29, Tone.Yellow.Line()), 128, lines: 2).At(-80, 36).Aligned(TextAlign.Left);

        // The groups stand in a room of their own, so that halving their places keeps them clear of the words.
        var prizes = card.Rect("Prizes").At(16, 38);
        finalCoinDrawer = prizes.Rect("Coins").At(8, 0).Scaled(.8f).RewardCell();
        var group = prizes.Rect("Boosters").At(20, 0);
        foreach (var (index, booster) in boosters.Index())
            group.Icon(IconOf(booster), 56).At(84 + index * 43, 2);
        finalBoosterCountText = group.Label("", new(26, Pal.White), 60).InkOutlined().At(252, -20);

        // With this gauge set, Draw doesn't use progressFill, which stays null here.
        progressGauge = card.PartGauge(410, height: 38).At(92, -42);
        progressText = progressGauge.Label("", new(24, Pal.White, Outline: Tone.Green), 300).At(0, 1);
        progressBadgeButton = card.Icon("img_collection_set", 60).At(-116, -40).Named("Grand prize").AsButton().OnClick(ShowProgressHint);
    }
}

/// <summary>Stands in the album's place below its level, and between seasons.</summary>
public class CollectionLockView : Component
{
    public enum Face { Locked = 0, ComingSoon = 1 }

    public const string ComingSoonTitleKey = "A new collection is starting soon!";

    [Bound] internal Label unlockText = null!;
    [Bound] internal GameObject padlock = null!;

    Face face;

    /// <summary>
    /// Switching the lock on runs this with the face kept from before. ShowLock calls Show right
    /// after, which puts the new face in place.
    /// </summary>
    protected override void OnEnable() => Redraw();

    public void Show(Face nextFace)
    {
        face = nextFace;
        gameObject.SetActive(true);
        // Needed when the lock is active already, because SetActive then brings no OnEnable.
        Redraw();
    }

    public void Redraw()
    {
        padlock.SetActive(face == Face.Locked);
        if (face == Face.ComingSoon)
            unlockText.Write(ComingSoonTitleKey);
        else
            unlockText.Write("Clear level {0} to unlock Collection", CollectionLiveOps.UnlockLevel);
    }

    internal static CollectionLockView Build(Component parent)
    {
        var view = parent.Rect("Lock").Fill().Add<Image>().Tinted(Tint.Hex(0x147FA0)).Add<CollectionLockView>();
        var stage = view.Rect("Packs").At(0, 130);
        stage.Rays(1100, Pal.White with { A = .25f });
        stage.Halo(640, Pal.Mint with { A = .6f });
        // Step sets side, drop and tilt: green lands at -156, -24 with an angle of 14, purple
        // mirrors it, and the larger orange pack stands upright in the middle. It comes last in
        // the list, after the two at its sides.
        foreach (var (colour, step) in ((string, int)[])[("green", -1), ("purple", 1), ("orange", 0)])
            stage.Icon("icon_badgepack_" + colour, step == 0 ? 310 : 260)
                .At(step * 156, Math.Abs(step) * -24).transform.LocalAngle = step * -14;
        view.padlock = stage.Icon("icon_lock_l", 150).At(0, -140).gameObject;
        view.unlockText = view.Words("", 42, KeyColour.Teal, 580, lines: 3).At(0, -200);
        return view;
    }
}
