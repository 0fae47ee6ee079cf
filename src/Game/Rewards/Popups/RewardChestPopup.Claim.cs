/*
 * Runs the claim from the button press to the closing of the popup. The first press pays through
 * the request, then the chest may open and the cells fly to their targets. After the flight either
 * a final emblem is shown large and attached to the profile, or held-back packs are presented one
 * by one. The same button serves both presses: isClaim stops a second payment, while
 * awaitingEmblem marks the wait that the second press ends.
 */
namespace Orbolo;

public partial class RewardChestPopup
{
    const float BeforeFlightSeconds = .25f;
    const float FocusHeight = 310, FocusSeconds = .55f, AttachSeconds = .65f, AfterAttachSeconds = .18f;
    static readonly Vector3 focusPlace = new(0, 40, 0);

    /// <summary>Where an emblem sits on a banner that has no picture to ask.</summary>
    static readonly Box usualEmblemPlace = new(20, -80, 60, 60);

    bool isClaim;

    /// <summary>The button now puts the emblem on the profile.</summary>
    bool awaitingEmblem;
    /// <summary>
    /// Set when the flight is prepared, and only for a final collection reward; the emblem steps
    /// below rely on it not being null.
    /// </summary>
    RewardDrawer? focusedEmblem;
    Tween collectionMotion;

    public void OnClickClaim()
    {
        if (!btnClaim.ActiveSelf)
            return;
        // Has to come before the isClaim test, which is already true by now; otherwise the press
        // would be dropped and FocusEmblemAsync would go on waiting.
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
        // Only an explicit false stops the claim; without a callback the result is null and it
        // goes on. After a false isClaim is still unset, so the player can press again.
        if (request!.claimReward?.Invoke() == false)
            return;
        // Set before the animation starts, so that a press during it can't pay again.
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
                // Released at the end of this block, before the flight, because the emblem step
                // later needs a press from the player.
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
        // A list of its own, since the cells are moved to another parent below.
        var cells = rewardChest.GetDrawers().Where(static cell => cell.gameObject.ActiveInHierarchy).ToList();
        focusedEmblem = collectionFinal ? cells.Find(static cell => CollectionEmblemItem.IsEmblem(cell.ItemId)) : null;
        // Without a presenter no pack is held back, and packs fly with the other cells.
        var packs = cells.FindAll(cell => request!.presentPack is not null && CollectionPackItem.IsPack(cell.ItemId));
        var flying = cells.FindAll(cell => cell != focusedEmblem && !packs.Contains(cell));
        if (collectionFinal || request!.openOnClaim)
            flying.ForEach(cell => cell.transform.SetParent(rewardAnimator.RewardObjRoot));

        // The payment is already done, so the coin text runs to the wallet's count instead of
        // adding the reward.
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
            // One pack at a time; a false answer ends the row and the popup closes.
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
        // The emblem must leave the chest before the chest root is switched off, or it would
        // vanish with it.
        focusedEmblem!.transform.SetParent(rewardAnimator.RewardObjRoot);
        focusedEmblem.transform.SetAsLastSibling();
        rewardChestRoot.gameObject.SetActive(false);
        await MoveEmblem(Canvas!.Root.transform, focusPlace, FocusHeight, FocusSeconds, Ease.OutCubic);

        btnClaim.Get<CustomButton>().Live()?.UpdateText("Continue");
        // Set before the button appears, so that a press finds it and isn't taken for a repeated
        // claim.
        awaitingEmblem = true;
        btnClaim.SetActive(true);
        await Wait.Until(() => !awaitingEmblem, Alive);
    }

    [NonTryCatchable]
    async Task AttachEmblemAsync()
    {
        using var locked = new ScreenMultiLock(enableCurtain: false);
        var card = profileBanner.GetInChildren<ProfileCard>(includeInactive: true);
        // Without a card the emblem goes to the banner itself; without a card or a sprite the
        // usual place is used.
        var target = card != null ? card.transform : profileBanner.transform;
        var place = card != null && focusedEmblem!.VisualSprite is { } sprite
            ? card.EmblemPlacement(ProfileCard.EmblemAnchor.BottomRight, sprite)
            : usualEmblemPlace;
        await MoveEmblem(target, new(place.Centre, 0), place.Height, AttachSeconds, Ease.InCubic);

        // The flying cell goes first, then the card draws its own emblem, so the two don't show
        // together.
        focusedEmblem!.gameObject.SetActive(false);
        ApplyEmblemReward();
        var scale = target.LocalScale;
        collectionMotion = Tween.Sequence()
            .Append(Tween.Scale(target, scale * 1.13f, .1f).Ease(Ease.OutQuad))
            .Append(Tween.Scale(target, scale, .22f).Ease(Ease.OutSine));
        await collectionMotion.Await(Alive);
        await Wait.Seconds(AfterAttachSeconds, Alive);
    }

    /// <summary>Brings the middle of the emblem's picture to a point of something, at a height in its units.</summary>
    [NonTryCatchable]
    Task MoveEmblem(Transform reference, Vector3 point, float height, float seconds, Ease scaleEase)
    {
        var cell = focusedEmblem!.transform;
        var scale = focusedEmblem.ScaleForVisualHeight(height, reference);
        // The picture's middle can lie off the cell's position, and that offset grows with the
        // cell. With an offset of 10 and a scale going from 1 to 2 it ends at 20, so the cell
        // stops 20 short of the point. Only the Y ratio is used, which expects an even scale.
        var destination = reference.ToWorld(point) - (focusedEmblem.VisualPosition - cell.Position) * (scale.Y / cell.LocalScale.Y);
        collectionMotion = Tween.Sequence()
            .Append(Tween.Move(cell, destination, seconds).Ease(Ease.InOutCubic))
            .Join(Tween.Scale(cell, scale, seconds).Ease(scaleEase));
        return collectionMotion.Await(Alive);
    }

    /// <summary>
    /// Passed to the animator only when frameRewardInfo is set. An emblem can arrive here too and
    /// takes its own path, as it is not a frame.
    /// </summary>
    void ApplyFrameReward()
    {
        if (CollectionEmblemItem.IsEmblem(frameRewardInfo!.ItemId))
        {
            ApplyEmblemReward();
            return;
        }
        ProfileManager.Instance.SetMyFrame(ProfileManager.GetFrameTypeByItemId(frameRewardInfo.ItemId));
        profileBanner.Redraw();
        RewardLobby.ShowProfileChanged(profileBanner);
    }

    /// <summary>
    /// Grants the emblem for the album's present season and round. RewardManager leaves emblems out
    /// with a warning, so the profile gets it through this call. It is saved before anything is
    /// redrawn.
    /// </summary>
    void ApplyEmblemReward()
    {
        var album = CollectionManager.Data;
        var profile = CollectionManager.Profile;
        var emblemId = CollectionEmblem.GrantForRound(profile, album.seasonId, album.round);
        CollectionFeedback.EmblemEquip();
        profile.Save();
        profileBanner.Redraw();
        profileBanner.GetInChildren<ProfileCard>(includeInactive: true).Live()?.SetEmblem(emblemId, ProfileCard.EmblemAnchor.BottomRight);
        RewardLobby.ShowProfileChanged(profileBanner);
        ProfileManager.NotifyMyProfileChanged();
    }
}
