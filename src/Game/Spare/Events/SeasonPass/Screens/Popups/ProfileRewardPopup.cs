/*
 * Runs one long sequence, AnimateGain, which OnWillEnter starts without waiting for it. The
 * sequence opens the chest, offers the claim, and then stands still until OnClickClaim has set
 * isClaimed. After that it flies the reward to the banner and ApplyProfileReward puts it on. The
 * sequence ends without closing the popup; ClosePopup is there for that.
 */
namespace Orbolo;

/// <summary>
/// Opens a gift with a frame or an avatar, flies that into the player's picture and lets him wear it. Its opener takes a screen
/// lock, which it releases, grants in the callback, and closes it.
/// </summary>
public class ProfileRewardPopup : BasePopupHandler
{
    /// <param name="claimReward">False refuses the claim, which can be tried again.</param>
    public sealed record Param(
        List<RewardInfo> rewardData, bool isAutoClaim, bool showGoldenName, string? titleKey, string? descriptionKey,
        Func<bool>? claimReward);

    [Bound] internal ProfileBanner profileBanner = null!;
    [Bound] internal Label goldenName = null!, rewardDesc = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal SeasonPassProfileRewardChest chest = null!;
    [Bound] internal RewardTitle rewardTitle = null!;

    Param parameter = null!;
    /// <summary>
    /// The signal from OnClickClaim to the waiting AnimateGain. It is set once and not taken back,
    /// so the claim callback can't succeed twice.
    /// </summary>
    bool isClaimed;

    public override bool HandleClickOutside => false;

    public override string? PopupSoundEnter => "";

    /// <summary>
    /// Asked again after waits, during which another popup may have come on top or this one may
    /// have gone.
    /// </summary>
    bool IsOnTop => this != null && Scene.CurrentPopup == this;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The chest is tried only with a proper Param, and its error refuses the popup as well.
        // Until both pass, parameter stays unset.
        if (param is not Param given || chest.Initialize(given.rewardData).HasError())
        {
            ClosePopup(completed: false);
            return ZelqResult.Failure;
        }
        parameter = given;
        rewardTitle.Init(given.titleKey ?? "Special Reward!");
        rewardDesc.Write(given.descriptionKey ?? "Claim your reward!");
        HideAll();
        profileBanner.gameObject.SetActive(false);
        // Even when asked for, the name shows only beside a single reward or a frame: two rewards
        // without a frame hide it.
        goldenName.gameObject.SetActive(
            given.showGoldenName && (given.rewardData.Count == 1 || given.rewardData.Exists(static reward => reward.IsProfileFrame)));
        goldenName.ShowOwnName();
        goldenName.Get<PremiumTextHelper>()!.TryLoadGoldenName(goldenName);
        AnimateGain(given.isAutoClaim, Alive).Forget();
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        // Escape counts as a claim, but only while the button is offered.
        if (CanEscape() && btnClaim.gameObject.ActiveSelf)
            OnClickClaim();
    }

    public void OnClickClaim()
    {
        // Only an explicit false refuses. Without a callback the comparison is null == false,
        // which doesn't hold, so the claim goes through.
        if (isClaimed || parameter.claimReward?.Invoke() == false)
            return;
        isClaimed = true;
        HideAll();
    }

    public ZelqResult HideAll()
    {
        OfferClaim(false);
        return ZelqResult.Success;
    }

    public void ClosePopup(bool completed)
    {
        // Only the popup on top can be closed at once. One that lies deeper in the stack is closed
        // by its name, and completed is ignored then; one that has left the stack needs nothing.
        if (IsOnTop)
            Scene.CloseImmediate(completed);
        else if (PopupUtility.GetPopupStack().Any(popup => ReferenceEquals(popup, this)))
            Scene.CloseByNamePopup(nameof(ProfileRewardPopup), false);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> AnimateGain(bool isAutoClaim, CancellationToken cancellation)
    {
        await chest.OpenChest();
        cancellation.ThrowIfCancellationRequested();
        if (isAutoClaim)
            OnClickClaim();
        // An automatic claim can be refused by the callback too; isClaimed is still false then,
        // and the button lets the player try by hand.
        OfferClaim(!isClaimed);
        await Wait.Seconds(.2f, cancellation);
        Scene.Unlock();
        // Passes at once after an accepted automatic claim.
        await Wait.Until(() => isClaimed, cancellation);

        profileBanner.gameObject.SetActive(true);
        profileBanner.Redraw();
        _ = Tween.Scale(rewardTitle, 0, .3f).Ease(Ease.InBack).LinkTo(this);
        SoundWrapper.Play("token_fly", playHaptic: true);
        // The claim callback has run by now, so a Failure here leaves the reward unworn but
        // doesn't undo the claim.
        if ((await profileBanner.AnimateGain(chest.RewardTr, cancellation)).HasError() || !IsOnTop)
            return ZelqResult.Failure;
        SoundWrapper.Play("complete", playHaptic: true);
        if (ApplyProfileReward().HasError())
            return ZelqResult.Failure;
        RewardLobby.ShowProfileChanged(profileBanner);
        await Wait.Seconds(1, cancellation);
        return IsOnTop ? ZelqResult.Success : ZelqResult.Failure;
    }

    /// <summary>
    /// Wears only the reward that FirstOf picks, and takes whatever isn't a frame for an avatar. It
    /// reads parameter, so OnWillEnter must have accepted its argument first.
    /// </summary>
    public ZelqResult ApplyProfileReward() => SeasonPassProfileRewardChest.FirstOf(parameter.rewardData) switch
    {
        null => ZelqResult.Failure,
        { IsProfileFrame: true } frame => ProfileManager.Instance.SetMyFrame(ProfileManager.GetFrameTypeByItemId(frame.ItemId)),
        var avatar => ProfileManager.Instance.SetMyAvatar(ProfileManager.GetAvatarTypeByItemId(avatar.ItemId)),
    };

    [Template(nameof(ProfileRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<ProfileRewardPopup>((popup, root) =>
    {
        root.RewardLight(40);
        popup.rewardTitle = root.RewardTitle().At(0, 460);
        // The title's own label, so OfferClaim can hide the description while the title stays.
        popup.rewardDesc = popup.rewardTitle.descText!;
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.profileBanner = root.ProfileCorner();
        popup.goldenName = root.Label("", new(48, Pal.White), 500).At(0, -150);
        popup.goldenName.Add<PremiumTextHelper>();
        popup.chest = SeasonPassProfileRewardChest.Build(root).At(0, 40);
    });

    void OfferClaim(bool isOffered)
    {
        btnClaim.gameObject.SetActive(isOffered);
        rewardDesc.gameObject.SetActive(isOffered);
    }
}
