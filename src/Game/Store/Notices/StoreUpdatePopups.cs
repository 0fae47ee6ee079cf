/*
 * Holds two notices around a game update: one that asks for it and one that pays coins for it. The
 * first is set up by InitPopup from a StoreUpdate, and its optional flag governs the close button,
 * the skip row and Escape alike. The second rests on a stored pending flag, which MarkPending sets
 * and a claim removes. Its button and Escape both lead to OnClickClose, which pays once, lets the
 * coins fly and then closes the popup.
 */
namespace Orbolo;

/// <summary>Asks the player to update the game. Only an optional update can be put off; it closes with true to skip that version.</summary>
public class StoreUpdatePopup : BasePopupHandler
{
    [Bound] internal GameObject goCloseButton = null!;
    [Bound] internal Label textTitle = null!, textMessage = null!, textButton = null!;
    [Bound] internal Toggle toggle = null!;

    bool isOptionalUpdate;

    public override bool HandleEscapeKey => isOptionalUpdate;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is StoreUpdate update)
        {
            InitPopup(update);
            AnalyticsHelper.LogEvent("storeupdate", update.Version ?? "", Profile.CurrentVersion);
        }
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        if (isOptionalUpdate)
            Scene.CloseImmediate(toggle.IsChecked);
    }

    /// <summary>
    /// Two checks must pass: CanEscape here and the optional flag in OnClickClose. With a required
    /// update Escape therefore closes nothing.
    /// </summary>
    public override void OnClickEscape()
    {
        if (CanEscape())
            OnClickClose();
    }

    public void OnClickButton() => Tillow.OpenStore();

    /// <param name="sourceText">A text for each language, or a key.</param>
    [FailureValue(Member = nameof(sourceText))]
    static string? GetLocalizedString(string sourceText) =>
        StoreUpdateHelper.ParseLocalizedText(sourceText)?.GetValueOrDefault(LocalizationHelper.GetLanguage())
        ?? LocalizationHelper.GetString(sourceText, sourceText);

    void InitPopup(StoreUpdate update)
    {
        isOptionalUpdate = update.IsOptionalUpdate;
        DynamicFontHelper.ApplyTo(textTitle, textMessage, textButton);
        goCloseButton.SetActive(isOptionalUpdate);
        Write(textTitle, update.Title, "Update Available!");
        Write(textMessage, update.Message, "A new version of Orbolo is ready! Update now for a better experience!");
        Write(textButton, update.Button, "Update");
        toggle.transform.Parent!.gameObject.SetActive(isOptionalUpdate);
        // The box starts unchecked, so closing without touching it returns false and doesn't skip
        // the version.
        toggle.SetWithoutEvent(false);

        // With a null Title the label gets the lookup of "Update Available!". A Title that holds a
        // text for the current language gives that text, and otherwise the whole Title is looked
        // up as a key.
        static void Write(Label label, string? text, string usual) =>
            RtlTextHelper.SetText(label, string.IsNullOrEmpty(text) ? LocalizationHelper.GetString(usual) : GetLocalizedString(text));
    }

    [Template(nameof(StoreUpdatePopup))]
    static GameObject Build() => NoticeFrame.Build<StoreUpdatePopup>("", "notice_party", (popup, body) =>
    {
        popup.textTitle = body.FrameTitle().titleText;
        popup.goCloseButton = body.FrameClose().gameObject;
        popup.textMessage = body.NoticeText("");
        var skip = body.Rect("Skip", 500, 56).FromTop(0, 526);
        popup.toggle = skip.Toggle().At(-160, 0);
        skip.Label("Skip this version", TextLook.Body, 330).At(66, 0).Aligned(TextAlign.Left);
        // The button is made without a caption. Its label is fetched here, even if inactive, so
        // that InitPopup can write on it.
        popup.textButton = body.NoticeButton("").Named("Update").OnClick(popup.OnClickButton).GetInChildren<Label>(includeInactive: true)!;
    }, Tone.Blue, more: 60);
}

/// <summary>Thanks a player who has come from a very old version.</summary>
public class StoreUpdateRewardPopup : BasePopupHandler
{
    const string PendingKey = "STORE_UPDATE_REWARD_PENDING", Where = "store_update";
    const int Coins = 100;

    [Bound] internal Transform coinStartTf = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    /// <summary>
    /// Set by the first claim, so another click or Escape while the coins fly doesn't pay again.
    /// </summary>
    bool received;

    public static bool IsPending => Preferences.GetInt(PendingKey) == 1;

    public override bool HandleClickOutside => false;

    public static void MarkPending()
    {
        Preferences.SetInt(PendingKey, 1);
        Preferences.Save();
    }

    public static void ClearPending()
    {
        Preferences.Delete(PendingKey);
        Preferences.Save();
    }

    /// <summary>
    /// The bar is refreshed before the claim, so it starts from the balance without the reward. Its
    /// result is also the result of opening the popup.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return coinBar.Refresh();
    }

    public override void OnClickEscape() => OnClickClose();

    public override void OnClickClose()
    {
        if (received)
            return;

        received = true;
        // The payment and the removal of the pending flag belong in one scope. If they were split,
        // a stop in between could leave the flag set after the coins were given.
        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn(Where, Where, RewardInfo.Coin(Coins));
            ClearPending();
        }
        AnimateAndClose().Forget();
    }

    async Task AnimateAndClose()
    {
        // The lock covers only the await and is released before the popup closes.
        using (new ScreenMultiLock(enableCurtain: false))
            await coinBar.AnimateCoins(coinStartTf);
        Scene.CloseByNamePopup(nameof(StoreUpdateRewardPopup));
    }

    [Template(nameof(StoreUpdateRewardPopup))]
    static GameObject Build() => NoticeFrame.Build<StoreUpdateRewardPopup>("Thank you!", "notice_gift", (popup, body) =>
    {
        body.NoticeHeading("Thanks for updating Orbolo!");
        popup.coinStartTf = body.Icon("img_coin_15", 84).FromTop(-64, 452).transform;
        body.CoinNumber(60, 140).FromTop(52, 452).Text = Coins.ToString();
        body.NoticeButton("Claim").OnClick(popup.OnClickClose);
        popup.coinBar = body.Parent!.Parent!.OfferCoins();
    }, Tone.Yellow, hasClose: false);
}
