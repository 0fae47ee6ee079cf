/*
 * Builds the daily popup in code: a sunrise window, six small leaves in a grid, a wide seventh
 * leaf, the claim button and a coin bar. Each leaf starts in Begin, which makes the canvas,
 * button, light and reward cells, then gets its own headings and wrapping, and ends in Finish.
 * That order matters, because later children are drawn over earlier ones and the claimed cover has
 * to lie on top. The objects stored in the bound fields are the ones DailyItem.SetUI and the popup
 * handler switch later.
 */
namespace Orbolo;

public partial class DailyPopupHandler
{
    static readonly string[] wrappings = ["daily_gift_sky", "daily_gift_rose", "daily_gift_teal"];

    [Template(TemplateName)]
    static GameObject Build() => PopupFrame.Build<DailyPopupHandler>("Daily Reward", new(640, 1076), (popup, body) =>
    {
        body.Parent!.At(0, -48);
        var window = body.PaperWindow("daily_sky", 592, 226).At(0, 385);
        window.Rays(700, Pal.White).At(0, -50);
        // The clip ends at -49, the height at which the picture is placed, so the sun rests there
        // after rising from -200.
        window.Picture("daily_sun").At(0, -49).Add<Animator>().State("rise", new Clip(.8f).MoveY((0, -200), (.8f, -49, Ease.OutBack)));
        // Added after the sun, so that the sun comes up from behind the land.
        window.Picture("daily_land");

        // A leaf's place in this array is its day index in the handler, so the wide leaf has to
        // come last, at index 6.
        popup.daily = [.. Enumerable.Range(0, 6).Select(day => Leaf(body, day)), LastLeaf(body)];
        popup.btnClaim = body.MainButton("Claim").At(0, -448).OnClick(popup.OnClickClaim);
        popup.coinStatusBarHandler = body.Parent!.Parent!.OfferCoins();
    }, Tone.Yellow);

    static DailyItem Leaf(RectTransform body, int day)
    {
        // Three columns 202 apart and rows 222 apart: day 4 is column 1, row 1, which gives x =
        // 202 - 202 = 0 and y = 150 - 222 = -72.
        var leaf = Begin(body, "card", 184, 204, cells: 1).At(day % 3 * 202 - 202, 150 - day / 3 * 222);
        leaf.item.transform.At(0, -16).Scaled(1.25f);
        leaf.rewardBox = leaf.Icon(wrappings[day % 3], 126).At(0, -20).gameObject;
        var head = leaf.Picture("daily_head").Tinted(Pal.LagoonLight).At(0, 78);
        leaf.day = head.gameObject;
        leaf.dayText = head.Label("", new(26, Pal.White), 160);
        // Stands exactly where the ordinary heading does; SetUI shows one of the two.
        var todayHead = leaf.Picture("daily_head").Tinted(Pal.White with { G = .69f, B = .125f }).At(0, 78);
        todayHead.Label("Today", new(28, Pal.White, Outline: Tone.Yellow), 160);
        leaf.today = todayHead.gameObject;
        return Finish(leaf);
    }

    static DailyItem LastLeaf(RectTransform body)
    {
        var leaf = Begin(body, "slab_grape", 588, 180, cells: 3).At(0, -282);
        leaf.item.transform.At(96, 6).Scaled(1.2f);
        var gifts = leaf.Rect("Gifts").At(92, 0);
        gifts.Icon("daily_gift_sky", 96).At(-100, -22);
        gifts.Icon("daily_gift_teal", 104).At(104, -18);
        gifts.Icon("daily_gift_coral", 160).At(0, 4);
        // The group is stored, not a single gift, so one switch shows or hides all three.
        leaf.rewardBox = gifts.gameObject;
        leaf.dayText = leaf.Label("", new(54, Pal.White, Outline: Tone.Purple), 190).At(-184, 2);
        leaf.day = leaf.dayText.gameObject;
        leaf.today = leaf.Label("Today", new(54, Pal.White, Outline: Tone.Yellow), 190).At(-184, 2).gameObject;
        return Finish(leaf);
    }

    static DailyItem Begin(RectTransform body, string picture, float width, float height, int cells)
    {
        var leaf = body.Rect("Day", width, height).Add<DailyItem>();
        leaf.canvas = leaf.Add<Canvas>();
        leaf.Add<UiRaycaster>();
        leaf.background = leaf.Box(picture, width, height);
        leaf.todayBackgroundSprite = Sprites.Get("daily_today");
        leaf.btnClaim = leaf.background.AsButton();
        leaf.btnClaim.tweenRoot = leaf.transform;

        var light = leaf.Rect("Light", width - 12, height - 12);
        light.Add<ClipBox>();
        // With several cells the rays move 96 to the right, to stay behind the reward row that
        // LastLeaf places there.
        light.Rays(340, Pal.White).At(cells > 1 ? 96 : 0, -16);
        leaf.glow = light.gameObject;
        leaf.shinyEffects = [leaf.Twinkles(width - 30, height - 70).gameObject];
        var row = leaf.Row(2, RewardKit.CellSize * cells, RewardKit.CellSize);
        leaf.item = row.gameObject;
        leaf.rewardDrawers = [.. Enumerable.Range(0, cells).Select(_ => row.RewardCell())];
        return leaf;
    }

    static DailyItem Finish(DailyItem leaf)
    {
        var cover = leaf.Rect("Claimed").Fill().Add<RoundBox>().Tinted(Pal.Sand with { A = .55f });
        // The cover is only for show and must not catch the pointer.
        cover.IsRaycastTarget = false;
        leaf.curtain = cover.gameObject;
        leaf.checkIcon = leaf.Icon("seal_chosen", 54).At(34, 38, ChildAlign.LowerLeft).gameObject;
        return leaf;
    }
}
