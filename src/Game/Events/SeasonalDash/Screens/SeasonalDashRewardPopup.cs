/*
 * Runs the opening of one stage's gift as a fixed sequence. OnWillEnter checks the parameter,
 * fills the chest and starts AnimateGain, which opens the chest and only then shows the claim
 * button. A click on that button starts GainAnimationAsync, which flies the rewards off, closes
 * the popup and announces the next stage. The box number and the coin flag are set on entry and
 * read again in the claim steps.
 */
namespace Orbolo;

/// <summary>
/// Opens the gift of the stage whose number is its parameter, and then tells of the next. It grants nothing. No flow opens it:
/// a claimed gift comes in <see cref="RewardChestNewPopup"/>.
/// </summary>
public class SeasonalDashRewardPopup : BasePopupHandler
{
    [Bound] internal Label description = null!;
    [Bound] internal SeasonalRewardSaintPatrickChest saintPatrickChest = null!;
    [Bound] internal GameObject btnClaim = null!, rewardDesc = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    int curRewardBoxIndex;
    /// <summary>
    /// isClaim lets the first claim click through and is not set back here. isExistCoin is worked
    /// out on entry and decides whether the coin counter appears on claim.
    /// </summary>
    bool isClaim, isExistCoin;

    public override bool HandleClickOutside => false;

    public override string? PopupSoundEnter => "";

    /// <summary>A key of the texts.</summary>
    public static string GetOrdinalRank(int rank) => rank switch { 1 => "1st", 2 => "2nd", _ => "3rd" };

    /// <summary>In the player's language.</summary>
    internal static string TitleOf(int box) => LocalizedStringFormatter.Format("{0} Reward!", Text(GetOrdinalRank(box)));

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The number must be an int from 1 to 3. It indexes RewardTable as box - 1, and
        // GetOrdinalRank would turn any number other than 1 or 2 into "3rd".
        if (SeasonHelper.CurrentSeasonalDashData is not { } data || param is not (int box and >= 1 and <= 3))
        {
            Scene.CloseByNamePopup(nameof(SeasonalDashRewardPopup));
            return ZelqResult.Failure;
        }
        var rewards = SeasonalDash.RewardTable[box - 1];
        curRewardBoxIndex = box;
        isExistCoin = rewards.Any(static reward => reward.ItemId == Common.ITEM_COIN);
        rewardTitle.Init();
        // The button and the reward text stay hidden until AnimateGain has opened the chest, so
        // nothing can be claimed from a closed one.
        btnClaim.SetActive(false);
        rewardDesc.SetActive(false);
        saintPatrickChest.Initialize(box, rewards);
        coinStatusBarHandler.Refresh();
        coinStatusBarHandler.gameObject.SetActive(false);
        // Without both a prefix and a title name the label keeps the text that Build gave it.
        if (data is { SeasonalTitlePrefix: { Length: > 0 } prefix, titleName.Length: > 0 })
        {
            RtlTextHelper.SetText(description, $"{prefix}{Text(data.titleName)}\n<size=70%><#ffffffff>{TitleOf(box)}</size>");
        }
        // Not awaited, so the popup finishes entering while the chest is still opening.
        AnimateGain().Forget();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Left empty so that the escape key does not skip the claim, just as HandleClickOutside is
    /// false for clicks beside the popup.
    /// </summary>
    public override void OnClickEscape()
    {
    }

    public void OnClickClaim()
    {
        if (isClaim)
            return;
        isClaim = true;
        coinStatusBarHandler.gameObject.SetActive(isExistCoin);
        GainAnimationAsync().Forget();
    }

    static string? Text(string key) => LocalizationHelper.GetString(key);

    [Template(nameof(SeasonalDashRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<SeasonalDashRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 480);
        popup.rewardDesc = popup.rewardTitle.descText!.gameObject;
        popup.description = root.Words("Seasonal Dash", 48, KeyColour.Navy, lines: 2).At(0, 270);
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim).gameObject;
        popup.coinStatusBarHandler = root.CoinCounter().OverPageCoins();
        popup.saintPatrickChest = SeasonalRewardSaintPatrickChest.Build(root).At(0, -270);
        popup.rewardAnimator = root.RewardFlight();
    });

    [SkipExecTimeCheck]
    async Task<ZelqResult> AnimateGain()
    {
        // Held until the method returns, which is half a second after the claim button appears.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await saintPatrickChest.OpenChest();
        // The popup may have gone while the chest was opening, so the objects are checked again
        // after the await.
        btnClaim.Live()?.SetActive(true);
        rewardDesc.Live()?.SetActive(true);
        await Wait.Seconds(.5f, Alive);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> GainAnimationAsync()
    {
        // The clip would hold the cells in their places.
        saintPatrickChest.animator.Enabled = false;
        // Only the cells on show take part in the flight; hidden drawers of the holder are left
        // out.
        var cells = saintPatrickChest.drawerHolder.GetDrawers().FindAll(static cell => cell.gameObject.ActiveInHierarchy);
        await rewardAnimator.PlayAnimationAsync(new(
            cells, btnClaim.transform, coinStatusBarHandler.GetIconTransform(), profileEndTr: null, coinStatusBarHandler,
            endCallback: () => coinStatusBarHandler.Refresh(), stayInterval: 500, useGlow: true));
        // If the popup was destroyed during the flight, there is nothing left to close and the
        // next stage is not announced.
        if (this == null)
            return ZelqResult.Success;
        Scene.CloseByNamePopup(nameof(SeasonalDashRewardPopup));
        CheckShowNextRewardPopup();
        return ZelqResult.Success;
    }

    void CheckShowNextRewardPopup()
    {
        // Box 1 announces 2 and box 2 announces 3. Box 3 is the last, so nothing follows it.
        if (curRewardBoxIndex is 1 or 2)
            Scene.ShowPopup(nameof(SeasonalDashNextRewardPopup), curRewardBoxIndex + 1);
    }
}
