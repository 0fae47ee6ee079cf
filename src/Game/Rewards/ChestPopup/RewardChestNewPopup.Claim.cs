/*
 * Runs what follows a press on the claim button. ClaimAsync pays first, then either hands the
 * rewards to another popup or lets FlyOutAsync sort the cells into groups that leave one after the
 * other: ordinary items, the avatar, the packs and at last the frame step of the caller. The popup
 * closes at the end whichever way was taken. Payment has to come before the flight, because the
 * coin counter works back from what the wallet already holds.
 */
namespace Orbolo;

// The claim: the caller pays, the rewards fly, then come the avatar, the badge packs and the caller's last step.
public partial class RewardChestNewPopup
{
    /// <summary>The reward that the profile gets: a frame, or for the caller's last step also a name decoration or an emblem.</summary>
    static RewardInfo? SeparateClaimReward(List<RewardInfo> rewards, bool hasFrameStep) =>
        rewards.Find(static reward => reward.IsProfileFrame)
        ?? rewards.Find(reward => hasFrameStep && (reward.IsProfileNameDeco || CollectionEmblemItem.IsEmblem(reward.ItemId)));

    [SkipExecTimeCheck]
    async Task ClaimAsync()
    {
        var claim = popupParam.claim;
        var claimed = true;
        RewardAnimationPopup.Param? handedOff = null;
        try
        {
            claim?.payOnClaim?.Invoke();
            // Without a tryPayOnClaim the claim counts as paid; only an explicit false stops it,
            // and the popup then closes with false.
            claimed = claim?.tryPayOnClaim?.Invoke() ?? true;
            if (!claimed)
                return;
            if (claim?.handOffToRewardAnimation is { } handOff)
            {
                // The parameters are only kept here. The other popup opens in the finally block,
                // after this one has closed, and nothing flies from here.
                handedOff = handOff();
                return;
            }
            if (claim?.hideTitleTextOnClaim == true)
                HideTitleText();
            await FlyOutAsync(hasFrameStep: claim?.claimFrameAsync is not null);
        }
        finally
        {
            // Reached after early returns, exceptions and cancelled waits alike, so the popup
            // doesn't stay open. The test skips a popup that is gone by then.
            if (this != null)
            {
                CloseItself(claimed);
                if (handedOff is not null)
                    Scene.ShowPopup(nameof(RewardAnimationPopup), handedOff);
            }
        }
    }

    [NonTryCatchable]
    async Task FlyOutAsync(bool hasFrameStep)
    {
        plate.SetActive(false);
        // FindAll makes a new list, so taking cells out of it below leaves rewardDrawers whole.
        // Hidden cells don't take part.
        var cells = rewardDrawers.FindAll(static cell => cell.gameObject.ActiveInHierarchy);
        var frame = SeparateClaimReward(rewards, hasFrameStep);
        // Only a frame step holds the frame's cell back. Without one it stays among the cells and
        // flies to the banner with the other items.
        var frameCell = hasFrameStep ? TakeCellOf(frame) : null;
        var avatar = rewards.Find(static reward => reward.IsProfileAvatar);
        var avatarCell = TakeCellOf(avatar);
        var packs = cells.FindAll(static cell => CollectionPackItem.IsPack(cell.ItemId));

        // With a coin, an avatar, a pack and a frame that has its own step, only the coin flies
        // here; the others have been taken out or are excepted.
        await FlyItemsAsync([.. cells.Except(packs)], frameCell == null ? frame : null, showProfile: avatarCell != null);
        Alive.ThrowIfCancellationRequested();
        if (avatarCell != null)
            await FlyAvatarAsync(avatarCell, avatar!.ItemId);
        await ClaimLaterStepsAsync(packs, frameCell, frame);

        RewardDrawer? TakeCellOf(RewardInfo? reward)
        {
            var found = reward is null ? null : cells.Find(cell => cell.ItemId == reward.ItemId);
            // Taking the cell out keeps it from flying twice. Removing null changes nothing.
            cells.Remove(found!);
            return found;
        }
    }

    [NonTryCatchable]
    async Task FlyItemsAsync(List<RewardDrawer> itemDrawers, RewardInfo? flyingFrame, bool showProfile)
    {
        if (rewards.Find(static reward => reward.ItemId == Common.ITEM_COIN) is { } coins)
        {
            coinStatusBarHandler.gameObject.SetActive(true);
            // The wallet must already include the reward: with 500 in it and 100 won, the counter
            // starts at 400 and runs up to 500 when the coins land.
            coinStatusBarHandler.SetCoinText(Wallet.GetItemCount(Common.ITEM_COIN) - coins.Count);
        }
        // The banner is drawn with the old profile first; the new one appears when its frame or
        // avatar arrives.
        if (flyingFrame is not null || showProfile)
        {
            profileBanner.gameObject.SetActive(true);
            profileBanner.Redraw();
        }
        // Comes after the banner has been shown, since an avatar may still fly to it when there is
        // nothing else to send.
        if (itemDrawers.Count == 0)
            return;
        // Coins go to the counter, a frame to the banner and the rest to the claim button. The
        // frame is put on only when it arrives.
        await rewardAnimator.PlayAnimationAsync(new(
            itemDrawers,
            itemEndTr: btnClaim.transform,
            coinEndTr: coinStatusBarHandler.GetIconTransform(),
            profileEndTr: flyingFrame is null ? null : profileBanner.transform,
            coinStatusBarHandler,
            endCallback: () => coinStatusBarHandler.AnimateText(Wallet.GetItemCount(Common.ITEM_COIN)),
            profileEndCallback: flyingFrame is null ? null : () => ApplyProfile(flyingFrame.ItemId),
            stayInterval: 0));
    }

    [NonTryCatchable]
    async Task FlyAvatarAsync(RewardDrawer avatarDrawer, string avatarItemId)
    {
        SoundWrapper.Play("token_fly");
        // Falls back to the cell's present scale if either avatar can't be measured.
        var endScale = AvatarArrivalScale(avatarDrawer) ?? avatarDrawer.transform.LocalScale;
        await profileBanner.AnimateGain(avatarDrawer.transform, Alive, afterDelay: 0, endScale: endScale);
        SoundWrapper.Play("complete");
        ApplyProfile(avatarItemId);
        await Wait.Seconds(1, Alive);
    }

    /// <summary>At this scale the cell's avatar is as large as the banner's.</summary>
    Vector3? AvatarArrivalScale(RewardDrawer drawer)
    {
        // An avatar 120 wide in a cell of scale 1 ends at .5 for a banner avatar 60 wide. An
        // unknown width makes the whole result null.
        return drawer.transform.LocalScale * (WidthIn(profileBanner) / WidthIn(drawer));

        static float? WidthIn(Component owner) =>
            owner.GetInChildren<ProfileCard>(includeInactive: true).Live() is { } card && card.TryGetAvatarWorldSize(out var size)
                ? size.X
                : null;
    }

    [NonTryCatchable]
    async Task ClaimLaterStepsAsync(List<RewardDrawer> packDrawers, RewardDrawer? frameDrawer, RewardInfo? frame)
    {
        if (packDrawers.Count == 0 && frameDrawer == null)
            return;
        // Hidden so that it can't be pressed during these steps; WaitClaimButtonAsync brings it
        // back when the caller asks for it.
        btnClaim.SetActive(false);
        (chest as TreasureChest).Live()?.HideChestBody();
        if (packDrawers.Count > 0)
            await CollectionPackPresentation.FocusAndOpenRewardsAsync(packDrawers);
        if (frameDrawer == null)
            return;

        coinStatusBarHandler.gameObject.SetActive(false);
        var context = new FrameClaimContext(
            frameDrawer, frame!, profileBanner, Canvas!, Plane.Position, ActiveMainText(), Alive, WaitClaimButtonAsync);
        // Both are set here: a frame cell exists only if FlyOutAsync found a frame and was told of
        // a frame step.
        await popupParam.claim!.claimFrameAsync!(context);
    }

    [NonTryCatchable]
    async Task WaitClaimButtonAsync(string labelKey)
    {
        btnClaim.Get<CustomButton>().Live()?.UpdateText(labelKey);
        // Set before the button appears, so that a press finds the wait already in force. The wait
        // ends once the flag is cleared, or by cancellation through Alive.
        isWaitingButton = true;
        btnClaim.SetActive(true);
        await Wait.Until(() => !isWaitingButton, Alive);
    }

    /// <summary>The player wears the avatar or the frame from now on.</summary>
    void ApplyProfile(string itemId)
    {
        var profile = ProfileManager.Instance;
        // Only the avatar prefix is tested, and any other id is looked up as a frame.
        if (itemId.StartsWith(RewardManifest.AvatarPrefix, StringComparison.Ordinal))
            profile.SetMyAvatar(ProfileManager.GetAvatarTypeByItemId(itemId));
        else
            profile.SetMyFrame(ProfileManager.GetFrameTypeByItemId(itemId));
        profileBanner.Redraw();
        RewardLobby.ShowProfileChanged(profileBanner);
    }
}
