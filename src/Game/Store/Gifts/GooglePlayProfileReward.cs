/*
 * Announces owned profile items one after the other. The items table ties a wallet id to its
 * preference key and its picture test; GetPendingRewards filters that table afresh,
 * ShowPendingAsync loops over the result, and AcknowledgePopup sets the key that takes an item out
 * of the next round. Without that mark the loop would show the same reward again.
 */
namespace Orbolo;

/// <summary>The frame and the avatar that can be bought with the points of the platform's store. Each is announced once.</summary>
public static class GooglePlayProfileReward
{
    const string FrameAcknowledgedKey = "GooglePlayFrameRewardAcknowledged", AvatarAcknowledgedKey = "GooglePlayAvatarRewardAcknowledged";

    static readonly (string ItemId, string AcknowledgedKey, Func<bool> HasPicture)[] items =
    [
        (ModuleContextHelper.frameGooglePlayItemId, FrameAcknowledgedKey, static () => ProfileManager.HasGooglePlayFrameResource),
        (ModuleContextHelper.avatarGooglePlayItemId, AvatarAcknowledgedKey, static () => ProfileManager.HasGooglePlayAvatarResource),
    ];

    static bool isShowing;

    public static bool HasPendingPopup => GetPendingRewards().Count > 0;

    /// <summary>
    /// An item has to be owned, unmarked and have its picture. One that lacks the picture isn't
    /// marked, so it can still come up on a later call.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> GetPendingRewards() =>
    [
        .. from item in items
           where Wallet.IsValid() && Wallet.GetItemCount(item.ItemId) > 0 && Preferences.GetInt(item.AcknowledgedKey) == 0
               && item.HasPicture()
           select new RewardInfo(item.ItemId, 1),
    ];

    public static RewardChestNewPopup.Param CreatePopupParam(IReadOnlyList<RewardInfo> rewards) => new(
        rewards, RewardChestNewPopup.TitleSpec.TextOnly(new("Purchase Successful"), new("Claim items purchased\nwith Google Play Points!")),
        RewardChestNewPopup.Body.None);

    /// <summary>One popup for each; one that isn't claimed ends it.</summary>
    [SkipExecTimeCheck]
    public static async Task<PopupResult> ShowPendingAsync(Action? onShown)
    {
        var result = new PopupResult(PopupOutcome.Aborted, null);
        // The list is built anew each round and its first entry taken. With both due, the frame is
        // shown and marked, which makes the avatar first in the next round.
        while (!isShowing && GetPendingRewards() is [var reward, ..])
        {
            isShowing = true;
            result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), CreatePopupParam([reward]), onShown);
            isShowing = false;
            // The callback goes with the first popup alone.
            onShown = null;
            // A popup closed without a claim is reported as Failed, and other outcomes pass
            // unchanged. The item stays unmarked in both cases.
            if (result is not { IsClosed: true, CloseParam: true })
                return result.IsClosed ? new(PopupOutcome.Failed, null) : result;

            AcknowledgePopup([reward]);
        }
        return result;
    }

    public static void AcknowledgePopup(IEnumerable<RewardInfo>? shownRewards)
    {
        if (shownRewards is null)
            return;

        // Matched by id, so rewards that aren't in the table are passed over.
        foreach (var item in items.IntersectBy(shownRewards.Select(static reward => reward.ItemId), static item => item.ItemId))
            Preferences.SetInt(item.AcknowledgedKey, 1);
        Preferences.Save();
    }
}
