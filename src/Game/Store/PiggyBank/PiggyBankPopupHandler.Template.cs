/*
 * Builds the piggy bank popup in code, together with its help popup and the small coin counter
 * inside it. Build fills the fields that the rest of PiggyBankPopupHandler works with, and
 * BuildPig makes the animated scene and returns the parts for a filling and for a full bank.
 * RefreshPopup later switches between those parts, and ShowFilling moves the bar and the coins
 * made here.
 */
namespace Orbolo;

public partial class PiggyBankPopupHandler
{
    /// <summary>The width of a full bar.</summary>
    const float maxXSize = 400;

    /// <summary>
    /// Shared with the help popup, so both have the same title and colour.
    /// </summary>
    internal static readonly EventLook Look = new("Piggy Bank", KeyColour.Pink, "scene_meadow", "btn_piggybank2");

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.BuildBare<PiggyBankPopupHandler>((popup, root) =>
    {
        var panel = root.Panel(640, 950).At(0, -25);
        PopupFrame.ComeAndGo(popup, panel);
        var scene = panel.OfferScene("piggy_scene", top: 40);
        var (hungry, full) = popup.BuildPig(scene);
        panel.RoundButton("info", size: 56).FromTop(252, 116).OnClick(popup.OnClickShowTutorialPopup);

        var track = panel.Box("gauge", maxXSize + 8, 48).FromTop(0, 616);
        // The pivot at the left edge makes the bar grow to the right when ShowFilling sets its
        // width. The track is 8 wider than a full bar, which leaves 4 at each end.
        popup.progressBar_N = track.Box("gauge_honey", maxXSize, 40).Pivot(0, .5f).At(4, 0, ChildAlign.MiddleLeft).Rect;
        track.Icon("coin", 68).At(-4, 0, ChildAlign.MiddleLeft);
        popup.fullCoinTexts = track.Label("", new(28, Pal.White), 200).InkOutlined();
        var tick = track.Icon("seal_chosen", 52).At(2, 0, ChildAlign.MiddleRight);
        // These two sets are never shown together: the falling coin goes with a filling bank, the
        // twinkles and the tick with a full one.
        popup.piggyBankDefault_N = [hungry];
        popup.piggyBankFull_N = [full, tick.gameObject];

        popup.description_N = panel.Label("", TextLook.Heading, 560, lines: 2).FromTop(0, 714);
        // It has no text yet, since RefreshPopup makes it either OK or the price.
        popup.btnBuy_N = panel.MainButton("").FromTop(0, 848).Named("Buy").OnClick(popup.OnClickBtn);
        popup.saleBadge = panel.ValueSeal(OfferValueBadge.Kind.Sale).FromTop(210, 834);
        panel.OfferRibbon(Look.Title, Look.Key, 400);
        panel.OfferClose();
        popup.coinBar = root.OfferCoins();
        popup.fullEffect = root.ConfettiShower().Off().gameObject;
    });

    /// <returns>What goes with a bank that fills, and with a full one.</returns>
    (GameObject Hungry, GameObject Full) BuildPig(Image scene)
    {
        const float slotX = 46;
        var coin = scene.Icon("coin", 66).At(slotX, 150);
        // Falls from 250 to 70 in .7 seconds and has faded out at .75; the rest of the loop is a
        // pause.
        coin.Add<Animator>().State("drop", Clip.Loop(2.4f)
            .MoveY((0, 250), (.7f, 70, Ease.InQuad), (2.4f, 70))
            .Alpha((0, 0), (.2f, 1), (.7f, 1), (.75f, 0)));
        // The pivot is near the lower edge, so the pig squashes towards its feet.
        var pig = scene.Rect("Pig", 520, 360).Pivot(.5f, .05f).At(-4, -228);
        // The same 2.4 seconds as the coin's loop: the pig is flattest at .76, just after the coin
        // lands.
        pig.Add<Animator>().State("idle", Clip.Loop(2.4f).ScaleY((0, 1), (.62f, 1), (.76f, .95f), (1, 1.02f), (1.2f, 1), (2.4f, 1)));
        pig.Picture("piggy_body");
        var glass = pig.Picture("piggy_belly").At(36, 0);
        // Cuts the coins off at the shape of the belly, so they seem to sink when ShowFilling
        // moves them down.
        glass.Add<Mask>().ShowsShape = false;
        belly = glass.Picture("piggy_coins");
        // The coins of a purchase fly from here to the coin bar.
        coinStartTr_N = glass.gameObject;
        pig.Picture("piggy_glass");

        var tip = scene.Box("tip", 190, 84).At(-170, 150);
        tip.Picture("tip_arrow").At(24, 1, ChildAlign.LowerCentre);
        tip.Icon("coin", 54).At(-52, 2);
        tip.Add<PiggyBankCoinHandler>().countText = tip.CoinNumber(48, 110).At(30, 2);
        return (coin.gameObject, scene.Twinkles(420, 300, perSecond: 6).At(30, -40).gameObject);
    }
}

public class PiggyBankTutorialPopup : SimpleTutorialPopup
{
    public override bool UseBlocker => false;

    [Template(nameof(PiggyBankTutorialPopup))]
    static GameObject Build() => EventFrame.Help<PiggyBankTutorialPopup>(PiggyBankPopupHandler.Look,
    [
        new("star_big", "Win levels and earn new stars"),
        new("btn_piggybank2", "Every star drops coins into the Piggy Bank"),
        new("icon_coin_0000", "When it is full, buy it at a great price!"),
    ]);
}

/// <summary>Keeps a text at the number of coins in the piggy bank.</summary>
public class PiggyBankCoinHandler : Component
{
    [Bound] internal Label countText = null!;

    protected override void OnEnable()
    {
        // The count may have changed while this was disabled and not listening.
        Redraw(PiggyBankManager.GetCoin());
        PiggyBankManager.onPiggyBankCoinChanged += Redraw;
    }

    /// <summary>
    /// The event is static and would otherwise go on holding and calling this component.
    /// </summary>
    protected override void OnDisable() => PiggyBankManager.onPiggyBankCoinChanged -= Redraw;

    void Redraw(int count) => countText.Text = count.ToString();
}
