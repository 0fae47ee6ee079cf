/*
 * Plays the change from the usual price to the sale price on a button. InitData fills in the texts
 * and sets the starting look, ShowChangePriceAnim then runs the tweens, and SetBtn puts everything
 * in its final state, also when called without the animation. The usual price exists as two labels
 * with the same text: basePrice is shown first, and changeEndPrice replaces it when the price is
 * struck.
 */
namespace Orbolo;

/// <summary>The price on a button during a sale: the usual one is struck through and shrinks, and the new one pops in.</summary>
public class ButtonChangePrice : Component
{
    /// <summary>
    /// Step is the length of each tween as well as of the longer waits. StruckScale is used by the
    /// animation and by SetBtn, so both end at the same size.
    /// </summary>
    const float Step = .2f, Pause = .1f, StruckScale = .5f;

    [Bound(Optional = true)] internal GameObject? parentButton;
    [Bound] internal GameObject passSaleTag = null!;
    /// <summary>
    /// Read in InitData, so a change after that call has no effect until the next one.
    /// </summary>
    internal bool isShowPassSaleTag = true;

    /// <summary>Holds the usual price in both its looks, and the line.</summary>
    [Bound] internal GameObject changeValueParent = null!;

    [Bound] internal Label basePrice = null!, changeEndPrice = null!, salePrice = null!;
    [Bound] internal GameObject redLine = null!;
    [Bound] internal Transform effectParent = null!;
    [Bound] internal TimerHolder timer = null!;
    internal Tint priceLinedColor = Pal.Mint;

    /// <summary>Puts the prices on a button that has no text of its own.</summary>
    public static ButtonChangePrice On(CustomButton button)
    {
        var change = button.Add<ButtonChangePrice>();
        var look = new TextLook(46, Pal.White, Outline: Tone.Green);
        var usual = button.face!.Rect("Usual price", 200, 70).Pivot(.5f, 1.3f).At(0, 56);
        change.parentButton = button.gameObject;
        change.changeValueParent = usual.gameObject;
        change.effectParent = button.face!;
        change.basePrice = usual.Label("", look, 260);
        // Starts switched off; ShowStruckPrice turns it on in place of basePrice.
        change.changeEndPrice = usual.Label("", look, 260).Off();
        change.redLine = usual.StrikeLine(160, 9).gameObject;
        change.salePrice = button.face!.Label("", look, 260).At(0, -16);
        change.passSaleTag = button.Seal("Sale!", "img_badge_red").At(-6, -6, ChildAlign.UpperRight).gameObject;
        change.timer = button.TimerPill(Tone.Red).At(0, -10, ChildAlign.LowerCentre);
        return change;
    }

    public ZelqResult InitData(string basePriceValue, string changePriceValue, FinalOffer? offer)
    {
        RtlTextHelper.SetText(basePrice, basePriceValue);
        // Both labels get the usual price, so the swap in the middle of the animation changes the
        // look but not the text.
        RtlTextHelper.SetText(changeEndPrice, basePriceValue);
        RtlTextHelper.SetText(salePrice, changePriceValue);
        if (offer is null)
            timer.gameObject.SetActive(false);
        else
            timer.SetTimer(ShopItemHelper.GetTimerKey(ModuleContextHelper.premiumpassSaleId));

        // With no height the line is active but can't be seen, until the animation or SetBtn
        // stretches it to 1.
        redLine.transform.LocalScale = new(1, 0, 1);
        basePrice.transform.LocalScale = Vector3.One;
        basePrice.Color = Tint.White;
        // The sale price and the tag are hidden by scale, not switched off, so the tweens can grow
        // them from zero.
        salePrice.transform.LocalScale = passSaleTag.transform.LocalScale = Vector3.Zero;
        redLine.SetActive(true);
        passSaleTag.SetActive(isShowPassSaleTag);
        basePrice.gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>The look at the end of the change.</summary>
    public ZelqResult SetBtn()
    {
        ShowStruckPrice();
        changeValueParent.transform.LocalScale = new(StruckScale);
        redLine.transform.LocalScale = salePrice.transform.LocalScale = passSaleTag.transform.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }

    /// <summary>However it ends, the button has its last look.</summary>
    public async Task<ZelqResult> ShowChangePriceAnim(CancellationToken token)
    {
        // The punch needs the parent button. Without one the animation is skipped and the final
        // look is set at once.
        if (parentButton != null)
        {
            using var screenLock = new ScreenMultiLock(enableCurtain: false);
            // Cancelling doesn't throw out of here, so the method still goes on to SetBtn.
            await Change().WaitForCompletionAsync(token, reThrow: false);
        }
        // The button may have been destroyed during the wait, and then its parts must not be
        // touched.
        return this == null ? ZelqResult.Success : SetBtn();
    }

    /// <summary>
    /// The steps add up to 1.6: five tweens of .2 in a row, with the punch beside the last, would
    /// be wrong to assume; count .9 until the line is drawn, 1.3 until the sale price is in, 1.4
    /// until the tag. The last wait leaves time for the tag's own tween.
    /// </summary>
    Tween Change() => Tween.Sequence().LinkTo(this)
        .Wait(Step).Append(Tween.Color(basePrice, priceLinedColor, Step))
        .Wait(Pause).Call(ShowStruckPrice)
        .Append(Tween.Scale(changeValueParent, StruckScale, Step))
        .Append(Tween.ScaleY(redLine, 1, Step))
        .Wait(Step).Append(Tween.Scale(salePrice, 1, Step).Ease(Ease.OutBack)).Join(Punch())
        .Wait(Pause).Call(ShowTag)
        .Wait(Step);

    Tween Punch() => Tween.PunchScale(parentButton, .05f, Step, vibrato: 1, elasticity: 0);

    void ShowStruckPrice()
    {
        basePrice.gameObject.SetActive(false);
        changeEndPrice.gameObject.SetActive(true);
        changeEndPrice.Color = priceLinedColor;
    }

    /// <summary>
    /// Starts its tweens outside the sequence, which doesn't wait for them by itself.
    /// </summary>
    void ShowTag()
    {
        Tween.Scale(passSaleTag, 1, Step).Ease(Ease.OutBack);
        Punch();
        SoundWrapper.Play(OfferEffects.GainSound);
        OfferEffects.Tick(effectParent);
    }
}
