/*
 * Shows the final result of a race and claims it. SetFinalReward draws one of three outcomes: a
 * chest for ranks 1 to 3, a single reward for other ranks that pay, or a message that the race is
 * over. ClaimAsync takes the result from the manager, shows what was granted and then logs the
 * end.
 */
namespace Orbolo;

// After the end: the final rank with what it brings, and the claim.
public abstract partial class RivalRaceMainPopup
{
    const int ChestRankMax = 3;
    const string FinalRankDesc = "Congratulations!", FinalOutOfRankDesc = "{0} is over!", UnknownValueText = "-",
        ApplauseSound = "applause";

    internal Vector2 posForMoreTen, posForLessTen;

    string RewardTitleDecoName => Manager.Name + "Title";

    [NonTryCatchable]
    protected override async Task<object?> ClaimAsync()
    {
        // Key and tier are read before the claim, which ends the joined round and can move the
        // tier; the log below has to name the round as it was played.
        var seasonKey = Manager.CurrentSeasonKey;
        var tier = Manager.CurrentTier;
        var rank = Manager.ClaimPendingResult(out var granted).FinalRank;
        if (granted.Count > 0)
        {
            var rewards = EventRewardChestPreview.ResolveRewards(granted);
            await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(
                rewards, RewardChestNewPopup.TitleSpec.Rank(RewardTitleDecoName, rank),
                WinsChest(rank) ? RewardChestNewPopup.Body.Chest : RewardChestNewPopup.Body.FlyIn, GetChestEventType(rank), rank,
                useConfetti: true,
                flyFrom: RewardChestNewPopup.FlySource.AllFrom(rewards, rewardDrawer.transform, useScale: true),
                onFlyStart: () => rewardDrawer.Live()?.gameObject.SetActive(false)));
        }
        // Logged after the reward popup's task completes, and also when nothing was granted.
        Manager.Logger.SendEnd(seasonKey, tier, rank);
        return null;
    }

    static bool WinsChest(int rank) => rank is >= 1 and <= ChestRankMax;

    ZelqResult SetFinalReward()
    {
        // Offline the rank counts as 0, which matches no chest and no reward, so the button reads
        // "Continue".
        var rank = isConnected ? Manager.GetMyRank() : 0;
        noRank.SetActive(!isConnected);
        finalRankGroup.gameObject.SetActive(isConnected);
        // Rank 10 still takes the first position, 11 the second.
        finalRankGroup.AnchoredPosition = rank <= 10 ? posForLessTen : posForMoreTen;
        finalRankText.Text = !isConnected ? UnknownValueText : rank < 1 ? "#" : $"#{rank}";

        var hasChest = TryGetChestSprites(rank, out var bottom, out var upper);
        // Looked up just when there is no chest, so box and drawer are not shown together.
        var single = hasChest ? null : GetRankReward(rank);
        var hasWon = hasChest || single is not null;
        rewardBoxRoot.SetActive(hasChest);
        rewardDrawer.gameObject.SetActive(single is not null);
        outOfRankObj.SetActive(!hasWon);
        if (hasChest)
        {
            rewardBoxBottomImg.Sprite = bottom;
            rewardBoxUpperImg.Sprite = upper;
        }
        if (single is not null)
            rewardDrawer.DrawNewReward(single, glow: true);

        // Without its heading the panel has them in its middle.
        finalRewardRow.At(0, isConnected ? -28 : 4);
        finalRewardDescText.gameObject.SetActive(isConnected);
        RtlTextHelper.SetText(finalRewardDescText, hasWon
            ? LocalizationHelper.GetString(FinalRankDesc)
            : LocalizedStringFormatter.Format(FinalOutOfRankDesc, LocalizationHelper.GetString(Look.Event.Title)));
        continueBtn.UpdateText(hasWon ? "Claim" : "Continue");
        if (hasWon)
            SoundWrapper.Play(ApplauseSound, minimumInterval: .2f);
        return ZelqResult.Success;
    }

    bool TryGetChestSprites(int rank, out Sprite? bottom, out Sprite? upper)
    {
        bottom = WinsChest(rank) ? SpriteCacheWrapper.Get(Look.Chest(rank, "bottom")).Data : null;
        upper = WinsChest(rank) ? SpriteCacheWrapper.Get(Look.Chest(rank, "close")).Data : null;
        // Both pictures are needed. If one is missing, a rank from 1 to 3 is drawn with its first
        // single reward instead.
        return bottom is not null && upper is not null;
    }

    /// <summary>
    /// The raw rewards are tested before they are resolved, and just the first resolved one is
    /// shown. A rank below 1 never reaches the manager.
    /// </summary>
    RewardInfo? GetRankReward(int rank) => rank >= 1 && Manager.GetRankRewards(rank) is var raw && LocalDummyRankReward.HasRankReward(raw)
        ? Manager.ResolveRankRewards(raw, rank).FirstOrDefault()
        : null;

    RewardChestBase.EventType GetChestEventType(int rank) => WinsChest(rank) ? Look.ChestSkin : Look.SingleSkin;
}
