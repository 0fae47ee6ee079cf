/*
 * Carries the popup from the claim to its closing. OnClickClaim asks claimReward for leave and
 * starts OpenAndClaimAsync, which opens a chest that was kept closed and then lets
 * GainAnimationAsync fly the cells to the coin bar and the profile. After the flight, an emblem
 * waits in the middle for a second press of the same button, or else badge packs are shown one
 * after another. The request and the reward flags must have been set on entry.
 */
namespace Orbolo;

public partial class RewardChestPopup
{
    const float BeforeFlightSeconds = .25f;

    bool isClaim;

    /// <summary>The button now puts the emblem on the profile.</summary>
    bool awaitingEmblem;
    RewardDrawer? focusedEmblem;
    Tween collectionMotion;

    public void OnClickClaim()
    {
        if (!btnClaim.ActiveSelf)
            return;
        // Has to stand before the isClaim check: isClaim is already true when the emblem waits, so
        // the other order would swallow the press and the wait would not end.
        if (awaitingEmblem)
        {
            awaitingEmblem = false;
            btnClaim.SetActive(false);
            return;
        }
        if (isClaim)
            return;
        CheckShowProfile();
        CheckShowCoinBar();
        // Only an explicit false refuses. A missing callback gives null, which is not equal to
        // false, and the claim goes on. After a refusal isClaim is still unset, so the player can
        // press again.
        if (request!.claimReward?.Invoke() == false)
            return;
        isClaim = true;
        OpenAndClaimAsync().Forget();
    }

    void CheckShowProfile()
    {
        profileBanner.gameObject.SetActive(frameRewardInfo is not null);
        if (frameRewardInfo is not null)
            profileBanner.Redraw();
    }

    void CheckShowCoinBar() => coinStatusBarHandler.gameObject.SetActive(isExistCoinInReward);

    /// <summary>The popup has no other way out, so it closes however this ends.</summary>
    [SkipExecTimeCheck]
    async Task OpenAndClaimAsync()
    {
        try
        {
            if (request!.openOnClaim)
            {
                // The lock ends with this block, before the flight begins.
                using var locked = new ScreenMultiLock(enableCurtain: false);
                await rewardChest.OpenChest();
                await Wait.Seconds(BeforeFlightSeconds, Alive);
            }
            await GainAnimationAsync();
        }
        finally
        {
            CloseItself();
        }
    }

    [NonTryCatchable]
    async Task GainAnimationAsync()
    {
        // Its clip would hold the cells in their places.
        rewardChest.FreezeAnimator();
        var cells = rewardChest.GetDrawers().Where(static cell => cell.gameObject.ActiveInHierarchy).ToList();
        // The cells fall into three groups: the emblem of a final collection round, the packs if
        // there is a presentPack to show them, and the rest, which fly. Without presentPack, packs
        // fly like any other cell.
        focusedEmblem = collectionFinal ? cells.Find(static cell => CollectionEmblemItem.IsEmblem(cell.ItemId)) : null;
        var packs = cells.FindAll(cell => request!.presentPack is not null && CollectionPackItem.IsPack(cell.ItemId));
        var flying = cells.FindAll(cell => cell != focusedEmblem && !packs.Contains(cell));
        if (collectionFinal || request!.openOnClaim)
            flying.ForEach(cell => cell.transform.SetParent(rewardAnimator.RewardObjRoot));

        await rewardAnimator.PlayAnimationAsync(new(
            flying, btnClaim.transform, coinStatusBarHandler.GetIconTransform(), frameRewardInfo is null ? null : profileBanner.transform,
            coinStatusBarHandler,
            endCallback: () => coinStatusBarHandler.AnimateText(Wallet.GetItemCount(Common.ITEM_COIN)),
            profileEndCallback: frameRewardInfo is null ? null : ApplyFrameReward,
            stayInterval: 0,
            useGlow: true)).Until(Alive);

        if (focusedEmblem != null)
        {
            await FocusEmblemAsync();
            await AttachEmblemAsync();
            return;
        }
        foreach (var pack in packs)
        {
            CollectionPackInbox.MarkRewardOrigin(pack);
            // Awaited inside the loop, so that one pack is finished before the next; false leaves
            // the others unshown.
            if (!await request!.presentPack!(new(pack.ItemId!, 1)).Until(Alive))
                return;
        }
    }

    /// <summary>The emblem stands large in the middle until the player goes on.</summary>
    [NonTryCatchable]
    async Task FocusEmblemAsync()
    {
        CollectionFeedback.EmblemFocus();
        btnClaim.SetActive(false);
        claimDesc.SetActive(false);
        // The emblem moves to another parent before the chest root is switched off below, or it
        // would vanish with the chest.
        focusedEmblem!.transform.SetParent(rewardAnimator.RewardObjRoot);
        focusedEmblem.transform.SetAsLastSibling();
        rewardChestRoot.gameObject.SetActive(false);
        await Play(CollectionRoundRewardPresentation.Focus(focusedEmblem, Canvas!));

        btnClaim.Get<CustomButton>().Live()?.UpdateText("Continue");
        // Set before the button appears, so that a press always finds the popup waiting.
        // OnClickClaim clears it, which ends the wait below.
        awaitingEmblem = true;
        btnClaim.SetActive(true);
        await Wait.Until(() => !awaitingEmblem, Alive);
    }

    [NonTryCatchable]
    async Task AttachEmblemAsync()
    {
        using var locked = new ScreenMultiLock(enableCurtain: false);
        await Play(CollectionRoundRewardPresentation.Land(focusedEmblem!, profileBanner));
        // The flown cell goes away just as the emblem is put on the profile, so the one seems to
        // become the other.
        focusedEmblem!.gameObject.SetActive(false);
        ApplyEmblemReward();
        await Play(CollectionRoundRewardPresentation.Punch(profileBanner));
        await Wait.Seconds(CollectionRoundRewardPresentation.AfterLandingSeconds, Alive);
    }

    [NonTryCatchable]
    Task Play(Tween motion)
    {
        // Kept so that OnWillLeave can kill a motion that is still running.
        collectionMotion = motion;
        return motion.Await(Alive);
    }

    void ApplyFrameReward()
    {
        // The field may hold a frame or an emblem, and only a frame is set through ProfileManager.
        if (CollectionEmblemItem.IsEmblem(frameRewardInfo!.ItemId))
        {
            ApplyEmblemReward();
            return;
        }
        ProfileManager.Instance.SetMyFrame(ProfileManager.GetFrameTypeByItemId(frameRewardInfo.ItemId));
        profileBanner.Redraw();
        RewardLobby.ShowProfileChanged(profileBanner);
    }

    void ApplyEmblemReward() => CollectionRoundRewardPresentation.ApplyEmblem(profileBanner);
}
