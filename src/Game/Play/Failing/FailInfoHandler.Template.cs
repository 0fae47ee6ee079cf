/*
 * Builds the storm window of FailInfoHandler in code, with a place in one shared row for the
 * picture and figures of each Loss. The local helpers stack: Place makes a panel and enters it in
 * roots, Picture puts an image on such a panel, and Counted or Figure hang a number on that image.
 * ShowPage and HideAll later reach the panels through roots, by the number of the Loss. A new Loss
 * therefore needs an entry made here, or HideAll meets a null.
 */
namespace Orbolo;

partial class FailInfoHandler
{
    /// <summary>For the description, which stands on the dark hill at the window's foot.</summary>
    internal static readonly TextLook Words = new(33, Pal.White);

    /// <summary>By <see cref="Loss"/>.</summary>
    [Bound] internal GameObject[] roots = null!;

    [Bound] internal SuperBoosterPopupBanner superBoosterPopupBanner = null!;
    [Bound] internal DoubleTagText seasonalCollectEventCount = null!, blastMineCount = null!, moonlitHarvestCount = null!;
    [Bound] internal DoubleTagText collectEventCount = null!, seasonPassCollectCount = null!;
    [Bound] internal Image seasonalCollectEventIcon = null!, collectEventIcon = null!;
    [Bound] internal Label toTheMoonFailCount = null!, toTheMoonSignboardText = null!, carnivalMidwayFailCount = null!;
    [Bound] internal ShowdownLiveMultiplierView showdownliveMultiplier = null!;
    [Bound] internal MaxAnchorGauge seasonPassGauge = null!;
    [Bound] internal SeasonPassTierHolder seasonPassTierHolder = null!;
    [Bound(Optional = true)] internal CarnivalMidwayIcon? carnivalStageIcon;
    [Bound(Optional = true)] internal WipeUpIcon? wipeUpIcon;

    /// <summary>A window of 552 x 490 on a storm.</summary>
    internal static FailInfoHandler Build(Component parent)
    {
        var window = parent.PaperWindow("window_storm", 552, 490);
        var info = window.Add<FailInfoHandler>();
        // Made before the first call of Place, which writes into it. The length is the count of
        // enum values, so casting a Loss to an index works only while the values run from zero
        // without gaps.
        info.roots = new GameObject[Enum.GetValues<Loss>().Length];
        var flash = window.Rect("Flash").Fill().Add<RoundBox>().Tinted(Pal.White);
        // The flash fills the window, so it must not catch touches meant for what lies under it.
        flash.IsRaycastTarget = false;
        // Unseen until 0.4 s, it jumps to 0.75 by 0.46 s and has faded out at 0.9 s.
        flash.Add<Animator>().State("flash", new Clip(.9f).Alpha((0, 0), (.4f, 0), (.46f, .75f), (.9f, 0)));
        var row = window.Row(8, 552, 260).At(0, 20);

        info.superBoosterPopupBanner = SuperBoosterPopupBanner.Build(Place(Loss.SuperBooster));
        // Both losses share one panel. The copy has to follow the Place call above, which fills
        // the entry it reads.
        info.roots[(int)Loss.SuperBoosterRestore] = info.roots[(int)Loss.SuperBooster];
        info.seasonalCollectEventIcon = Picture(Loss.SeasonalRush, "icon_clover");
        info.seasonalCollectEventCount = Counted(info.seasonalCollectEventIcon);

        var showdown = Picture(Loss.ShowdownLive, "showdown_ball");
        info.showdownliveMultiplier = ShowdownLiveMultiplierView.Build(showdown).Scaled(.42f).At(0, -100);

        var rocket = Picture(Loss.ToTheMoon, "moon_hero");
        info.toTheMoonSignboardText = rocket.Pill("", Tone.Yellow);
        // Pill returns the label inside it, so the position and scale go to the parent, to carry
        // the whole sign along.
        info.toTheMoonSignboardText.transform.Parent!.At(-84, 56).Scaled(1.4f);
        info.toTheMoonFailCount = Figure(rocket);

        var fair = Picture(Loss.CarnivalMidway, "icon_bigtop1");
        info.carnivalStageIcon = fair.Add<CarnivalMidwayIcon>();
        info.carnivalMidwayFailCount = Figure(fair);
        info.carnivalStageIcon.targetImage = fair;

        info.wipeUpIcon = WipeUpIcon.Build(Place(Loss.WipeUp)).Scaled(2.6f);

        var tier = Place(Loss.SeasonPassTier);
        tier.Icon("icon_chest_levelclear", 150).At(0, 44);
        info.seasonPassGauge = tier.EventGauge(360, Tone.Yellow, 46).At(0, -62);
        tier.Icon("icon_key_premiumpass_l", 84).At(-184, -58);
        info.seasonPassTierHolder = SeasonPassTierHolder.Build(tier).At(184, -62);

        ClearPopupHandler.FirstTryRosette(Place(Loss.FirstTryBadge)).Scaled(.92f);
        info.blastMineCount = Counted(Picture(Loss.BlastMine, BlastMineLook.Token));
        info.moonlitHarvestCount = Counted(Picture(Loss.MoonlitHarvest, "loss_berries"));
        info.collectEventIcon = Picture(Loss.Collect, "loss_orange");
        info.collectEventCount = Counted(info.collectEventIcon);
        info.seasonPassCollectCount = Counted(Picture(Loss.SeasonPassKey, "icon_key_premiumpass_l"));
        Picture(Loss.MiniLightning, "loss_lightning");
        return info;

        // Gives a loss its panel, switched off until ShowPage picks it. The CanvasGroup lets
        // ShowPage fade the panel as a whole. The tremble rests for 1.6 s of its 2 s loop, then
        // swings by 3, -3, 2 and -1 degrees and ends at 0, so the loop joins without a jerk.
        RectTransform Place(Loss loss)
        {
            var place = row.Rect(loss.ToString(), 224, 240).Off();
            place.Add<CanvasGroup>();
            place.Add<Animator>()
                .State("tremble", Clip.Loop(2).Angle((0, 0), (1.6f, 0), (1.68f, 3), (1.76f, -3), (1.84f, 2), (1.92f, -1), (2, 0)));
            place.Halo(320, Pal.White with { A = .45f });
            info.roots[(int)loss] = place.gameObject;
            return place;
        }

        Image Picture(Loss loss, string name) => Place(loss).Icon(name, 170).At(0, 8);
        static DoubleTagText Counted(Image picture) => picture.MultipliedCount(56).At(40, -74);
        static Label Figure(Image picture) => picture.Label("", new(54, Pal.White), 240).InkOutlined().At(0, -94);
    }
}
