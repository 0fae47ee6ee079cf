/*
 * Builds and drives one row of the coin ladder: a card with its text, reward, progress bar, lock
 * and claim area. Build makes the objects and wires both the card and the claim button to
 * OnClickBanner; Setup must then fill the row with a step before its taps mean anything. Later
 * calls to ResetProgressBar and HideClaimButton change the look alone, while the state that
 * decides what a tap does stays as Setup left it.
 */
namespace Orbolo;

/// <summary>One step of the Coin Fountain's ladder. It only shows what it is told, and reports taps.</summary>
public partial class CoinDashQuestStep : CustomUIBehaviour
{
    internal const string LockSound = "sfx/00.common/common_locked";

    const float maxWidth = 236, Height = 92;

    [Bound] internal Label descText = null!, rewardText = null!, progressText = null!;
    [Bound] internal RectTransform progressBar = null!;
    [Bound] internal GameObject lockIcon = null!, lockOpenIcon = null!;

    /// <summary>The first stands in the place of the second until the step is reached.</summary>
    [Bound] internal GameObject unclaimTf = null!, claimButton = null!;

    /// <summary>Inside the claim button: before the claim, and after it.</summary>
    [Bound] internal GameObject claimLabel = null!, checkGroup = null!;

    [Bound] internal GameObject claimedDim = null!;
    [Bound] internal Transform coinTransform = null!;

    /// <summary>All that shows of the row; it shrinks while the row gives up its room.</summary>
    [Bound] internal RectTransform card = null!;

    int clearedCount;
    bool isPurchased, isClaimed;

    /// <summary>Both get the step's index. The second is raised for a step that can't be claimed.</summary>
    public event Action<int>? OnClaim, OnBannerTap;

    /// <summary>In the ladder, wherever the row stands.</summary>
    public int StepIndex { get; private set; }

    public int RequiredWins { get; private set; }

    bool IsAchieved => clearedCount >= RequiredWins;

    /// <summary>
    /// Held at zero: with 3 wins required, 1 cleared leaves 2, and 5 cleared leaves 0.
    /// </summary>
    public int GetRemainingCount() => Math.Max(0, RequiredWins - clearedCount);

    public ZelqResult Setup(int index, CoinDashStep step, int clearedCount, bool isPurchased, bool isClaimed)
    {
        StepIndex = index;
        RequiredWins = step.requiredWins;
        this.clearedCount = clearedCount;
        this.isPurchased = isPurchased;
        this.isClaimed = isClaimed;
        // Both are put back because the card's scale and the row's height may have changed while
        // an earlier step gave up its room.
        card.Scaled(1);
        RectTf.SetHeight(Height);
        descText.Write(RequiredWins == 1 ? "Win {0} level" : "Win {0} levels", RequiredWins);
        rewardText.Text = step.coinReward.ToString();
        ResetProgressBar(clearedCount);
        // Replaces the text that ResetProgressBar has just written. The count is capped at the
        // goal, so 7 wins of 5 show as "5 / 5".
        progressText.Text = $"{Math.Min(clearedCount, RequiredWins)} / {RequiredWins}";
        lockIcon.SetActive(!isPurchased);
        lockOpenIcon.SetActive(false);
        // A claimed step counts as reached even if the count is below its goal; otherwise the
        // waiting clock would share its place with the check.
        ShowClaimArea(IsAchieved || isClaimed);
        claimLabel.SetActive(!isClaimed);
        checkGroup.SetActive(isClaimed);
        claimedDim.SetActive(isClaimed);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The parameter hides the field of the same name and isn't stored, so IsAchieved keeps the
    /// count from Setup.
    /// </summary>
    public void ResetProgressBar(int clearedCount) => ShowProgress(PartOf(clearedCount));

    /// <summary>A step that was just reached looks unreached until its bar has filled.</summary>
    public void HideClaimButton() => ShowClaimArea(false);

    public void OnClickBanner()
    {
        // The state is asked, not the visible button: after HideClaimButton a tap on a reached and
        // bought step still raises OnClaim. A claimed step raises nothing.
        if (!isClaimed)
            (IsAchieved && isPurchased ? OnClaim : OnBannerTap)?.Invoke(StepIndex);
    }

    /// <summary>
    /// A goal below 1 counts as full, which also avoids a division by zero. 3 wins of 5 give .6,
    /// and 7 of 5 are held at 1.
    /// </summary>
    float PartOf(int wins) => RequiredWins < 1 ? 1 : Math.Clamp(wins / (float)RequiredWins, 0, 1);

    void ShowProgress(float part)
    {
        // Hidden at zero, because the minimum width below would otherwise leave a stub of colour.
        progressBar.gameObject.SetActive(part > 0);
        progressBar.Get<Image>()!.Sprite = Sprites.Get(part < 1 ? "gauge_sky" : "gauge_leaf");
        // The bar is at least as wide as it is high: 1 win of 20 gives .05 * 236 = 11.8, which is
        // raised to the height of 24.
        progressBar.SetWidth(Math.Max(part * maxWidth, progressBar.Size.Y));
        // Turns the share back into whole wins, .6 * 5 = 3; the rounding also absorbs the error of
        // the float division.
        progressText.Text = $"{MathF.Round(RequiredWins * part)}/{RequiredWins}";
    }

    void ShowClaimArea(bool isShown)
    {
        claimButton.SetActive(isShown);
        unclaimTf.SetActive(!isShown);
        card.Get<Image>()!.Color = isShown ? Tint.Lerp(KeyColour.Honey.Light, Pal.White, .68f) : Pal.White;
    }

    [Template(nameof(CoinDashQuestStep))]
    static GameObject Build()
    {
        const float claimX = 212;
        var row = GameObject.Rect(nameof(CoinDashQuestStep)).rect.Sized(596, Height).Add<CoinDashQuestStep>();
        var card = row.Card(596, Height);
        row.card = card.Rect;
        // The whole card takes taps, so a row whose claim button is hidden can still report one.
        card.Add<CustomButtonNoTween>().OnClick(row.OnClickBanner).Look = ControlLook.None;
        row.descText = card.Label("", TextLook.Body with { IsHeavy = true }, 250).At(-148, 21).Aligned(TextAlign.Left);
        var track = card.Box("gauge", maxWidth + 8, 32).At(-154, -14);
        row.progressBar = track.Box("gauge_leaf", maxWidth, 24).Pivot(0, .5f).At(4, 0, ChildAlign.MiddleLeft).Rect;
        row.progressText = track.Label("", new(20, Pal.White), 200).InkOutlined();
        row.coinTransform = card.Icon("coin", 52).At(14, 2).transform;
        row.rewardText = card.Label("", TextLook.Heading, 90).At(92, 2).Aligned(TextAlign.Left);

        var waiting = card.Well(134, 60).At(claimX, 2);
        waiting.Icon("mark_clock", 34).Tinted(Pal.Clay);
        row.unclaimTf = waiting.gameObject;
        var claim = card.Rect("Claim area").At(claimX, 2);
        row.claimButton = claim.gameObject;
        row.claimLabel = claim.Button("Claim", Tone.Yellow, 134, 64).OnClick(row.OnClickBanner).gameObject;
        row.claimedDim = card.Box("card", 596, Height).Tinted(Pal.Sand with { A = .55f }).Named("Dim").gameObject;
        row.checkGroup = card.Icon("seal_chosen", 56).At(claimX, 2).gameObject;
        row.lockIcon = card.Icon("icon_lock", 40).At(274, 26).gameObject;
        row.lockOpenIcon = card.Icon("icon_open_lock", 40).At(274, 26).gameObject;
        return row.gameObject;
    }
}
