/*
 * Builds the popup that sells three deals singly or together. Build lays out the scene, timer,
 * cards and coin bar and assigns the fields that the popup's other half fills with offers. Deal
 * makes a small card whose layout handler adjusts to the number of items, and AllThree makes the
 * wide card with one row for everything.
 */
namespace Orbolo;

public partial class ThreeChoicesDealPopup
{
    /// <summary>
    /// Used by the small cards and the wide one alike, so both offer holders for the same kinds in
    /// the same order.
    /// </summary>
    static readonly ItemCountHandler.Type[] boosters = [.. OfferKit.PlayBoosters, .. OfferKit.ReadyBoosters, .. OfferKit.EndlessBoosters];

    [Template(nameof(ThreeChoicesDealPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ThreeChoicesDealPopup>((popup, root) =>
    {
        const float pitch = 216;
        var panel = root.Panel(688, 1086).At(0, -53);
        PopupFrame.ComeAndGo(popup, panel);
        var scene = panel.OfferScene("offer_scene_beach");
        for (var i = 0; i < 3; i++)
        {
            // The pivot at the foot makes each vessel rise from the ground. With a step of 206
            // they stand at -210, -4 and 202.
            var vessel = scene.Picture($"offer_trio_{i + 1}").Pivot(.5f, 0).At((i - 1) * (pitch - 10) - 4, 14, ChildAlign.LowerCentre);
            // Each starts .12 seconds after the one before: they grow from .2, .32 and .44 and are
            // full at .5, .62 and .74, within the .9 second clip.
            vessel.Add<Animator>().State("in", new Clip(.9f).Scale((0, 0), (.2f + i * .12f, 0), (.5f + i * .12f, 1, Ease.OutBack)));
        }
        scene.Twinkles(520, 160).At(60, -50);
        panel.OfferRibbon("Bounty Trio", KeyColour.Sky);
        popup.timer = panel.TimerPill().FromTop(0, 90);
        KeyColour[] colours = [KeyColour.Coral, KeyColour.Teal, KeyColour.Grape];
        // The order matters, as Redraw matches views to the package's items by index. Cards 204
        // wide at a pitch of 216 leave gaps of 12.
        popup.individualItemViews = [.. colours.Select((colour, i) => Deal(panel, colour).FromTop((i - 1) * pitch, 615))];
        popup.bundleItemView = AllThree(panel).FromTop(0, 928);
        panel.OfferClose();
        popup.coinBar = root.OfferCoins();
    });

    static StoreItemBundle Deal(Component panel, KeyColour colour)
    {
        var view = panel.Card(204, 346).Named("Deal").Add<StoreItemBundle>();
        view.itemCountsHolder = view.Add<ItemCountsHolder>();
        var head = view.Rect("Head", 192, 68).FromTop(0, 40).Add<RoundBox>().Tinted(colour.Light);
        head.FootColor = colour.Base;
        head.Radius = 20;
        head.AsCoinCount(head.Words("", 42, colour, 124).At(26, 0), head.Icon("coin", 50).At(-62, 0));

        var layout = view.Add<ThreeChoicesDealItemLayoutHandler>();
        layout.storeItemBundle = view;
        // The layout handler overwrites the position of Counts with a height of 5 or -8, so the
        // lasting offset of 18 belongs to Room around it.
        layout.itemCountTarget = view.Rect("Room", 200, 170).At(0, 18).Rect("Counts", 200, 170);
        var grid = layout.itemCountTarget.ItemGrid(68, boosters);
        grid.Spacing = new(-4, 0);
        // The handler counts this transform's active children as items, so nothing else should be
        // put under the grid.
        layout.itemScaleTarget = grid.transform;
        view.btnBuy = view.Button("", Tone.Blue, 176, 76).At(0, 54, ChildAlign.LowerCentre).Named("Buy");
        return view;
    }

    static StoreItemBundle AllThree(Component panel)
    {
        var view = panel.Box("card_honey", 636, 246).Named("All three").Add<StoreItemBundle>();
        var well = view.Box("well_white", 604, 104).FromTop(0, 66);
        // Sits on the well because both the coins and the row of boosters lie inside it.
        view.itemCountsHolder = well.Add<ItemCountsHolder>();
        var coins = well.Rect("Coins").At(-204, 0);
        coins.AsCoinCount(coins.Label("", TextLook.Number, 116).At(34, 0), coins.Icon("coin", 58).At(-56, 0));
        var items = well.Row(4, 394, 100).At(84, 0);
        items.SetsWidths = items.ExpandsWidths = true;
        foreach (var booster in boosters)
            items.ItemCount(booster, 64).Share(OfferKit.EndlessBoosters.Contains(booster) ? 1.75f : 1); // its ribbon is wide

        view.Words("Take all three!", 34, KeyColour.Honey, 176, lines: 2).At(-214, -54);
        view.btnBuy = view.Button("", Tone.Green, 270, 88).At(32, -54).Named("Buy all");
        view.valueBadges = [view.ValueSeal(OfferValueBadge.Kind.Sale).At(246, -54)];
        return view;
    }
}
