/*
 * Shows the piggy bank as a banner with a ring, a number and a red dot, and plays the coins going
 * in. PiggyBankManager holds all the numbers; the banner listens to its two events while enabled
 * and redraws from its current values. PiggyBankUpdate stores the coins first, and
 * ShowCollectEffect then rewinds the picture and plays the gain.
 */
using static Orbolo.PiggyBankManager;

namespace Orbolo;

public class PiggyBankBadgeInitializer() : RedDotInitializer(PiggyBankManager.BadgePath);

/// <summary>The piggy bank's banner. The coins of a cleared level go in through it.</summary>
public class PiggyBankIcon : BaseOverlayPack
{
    const string newPiggyBankDefault = "btn_piggybank1", newPiggyBankFull = "btn_piggybank2";

    [Bound] internal Image piggyBankImg = null!, progress = null!;
    [Bound] internal Label bubbleText = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal GameObject completeObj = null!, coinIcon = null!;

    TweenGroupContext? Group => Get<TweenGroupContext>();

    protected override void OnEnable()
    {
        base.OnEnable();
        onPiggyBankStateChanged += Redraw;
        onPiggyBankCoinChanged += OnPiggyBankCoinChanged;
    }

    protected override void OnDisable()
    {
        onPiggyBankStateChanged -= Redraw;
        onPiggyBankCoinChanged -= OnPiggyBankCoinChanged;
        base.OnDisable();
    }

    public override void Redraw()
    {
        // NONE means not unlocked, so the banner is hidden and nothing else is drawn.
        gameObject.SetActive(State != PIGGYBANK_STATE.NONE);
        if (State == PIGGYBANK_STATE.NONE)
            return;

        ShowCoins();
        StoreItemBundle.Show(piggyBankImg, State < PIGGYBANK_STATE.FULL_POPUP ? newPiggyBankDefault : newPiggyBankFull);
        // The cast keeps the fraction: 350 of 700 gives .5, where whole numbers would give 0.
        progress.FillAmount = GetCoin() / (float)FullCoin;
        if (NeedToShowSeasonOpenBadge())
            BadgeWrapper.TryAddAndUpdate(BadgePath);
    }

    public override void OnClickBtn() => Scene.ShowPopup(PiggyBankPopupHandler.PopupName, How.ICON_TOUCH);

    /// <inheritdoc cref="PutIn"/>
    [FailureValue(0)]
    public int PiggyBankUpdate(int coin)
    {
        // Can be less than was asked for: with 680 in the bank, 50 coins add only 20. The events
        // raised in here redraw the banner with the new total before this returns.
        var added = PutIn(coin, dataSync: true);
        collectEffectHandler.SetCollectedCount(added);
        return added;
    }

    /// <summary>Shows coins going in that are in already.</summary>
    public async Task<ZelqResult> ShowCollectEffect(int multiplier, int addCoin)
    {
        if (this == null)
            return ZelqResult.Success;

        // The bank holds the new total already, so the old look is restored first: 120 coins with
        // 50 added start at 70.
        SetPrevCoinState(addCoin);
        await collectEffectHandler.ShowEffect(Group, multiplier);
        // Checked again because the banner can be destroyed while the effect is awaited.
        if (this == null)
            return ZelqResult.Success;

        ShowCoins();
        // Not awaited, so the method returns while the ring is still filling.
        _ = Tween.Fill(progress, GetCoin() / (float)FullCoin, .5f).ApplyGroupSpeed(Group.Live()?.GroupId);
        return ZelqResult.Success;
    }

    /// <summary>As it looked before the last coins came.</summary>
    public void SetPrevCoinState(int coin)
    {
        var before = Math.Max(0, GetCoin() - coin);
        bubbleText.Text = before.ToString();
        progress.FillAmount = before / (float)FullCoin;
        // The bank may be full by now, but before these coins it wasn't shown so.
        ShowFull(false);
    }

    void OnPiggyBankCoinChanged(int coin) => Redraw();

    void ShowCoins()
    {
        // In FULL_POPUP the number still shows; the word comes only once the state is FULL.
        RtlTextHelper.SetText(bubbleText, State == PIGGYBANK_STATE.FULL ? LocalizationHelper.GetString("FULL") : GetCoin().ToString());
        ShowFull(Scene.IsInLevelScene && GetCoin() >= FullCoin);
    }

    void ShowFull(bool isFull)
    {
        // Both icons sit at the same place in the pill, so just one may be active.
        completeObj.SetActive(isFull);
        coinIcon.SetActive(!isFull);
    }

    [Template(nameof(PiggyBankIcon))]
    static GameObject Build() =>
        BannerKit.Build<PiggyBankIcon>(new(BannerShape.Disc, KeyColour.Pink, newPiggyBankDefault, HasRing: true), (icon, view) =>
        {
            icon.btn = view.Button;
            icon.piggyBankImg = view.Hero.Sized(68, 68);
            icon.progress = view.Ring;
            view.Timer.Enabled = false;
            icon.bubbleText = view.Caption.Sized(60, 28).At(10, 0);
            icon.coinIcon = view.Pill.Icon("coin", 26).At(-32, 0).gameObject;
            icon.completeObj = view.Pill.Icon("seal_chosen", 26).At(-32, 0).Off().gameObject;
            icon.collectEffectHandler = view.Body.CollectEffect("coin");
            // Group looks this component up to set the speed of the effect and of the ring.
            icon.Add<TweenGroupContext>();
            view.RedDot<PiggyBankBadgeInitializer>();
        });
}
