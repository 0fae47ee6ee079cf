/*
 * Runs one reward cell from Setup, when its row is given a tier, through unlocking and claiming to
 * Abandon. What the cell may do is worked out afresh from SeasonPassManager, and Redraw turns it
 * into an animator state. The clips switch the claim mark and the padlock, and the click handlers
 * read those two objects' active flags to decide what a tap means. The popup carries out claims
 * and purchases; the cell passes the taps on.
 */
namespace Orbolo;

/// <summary>What one track of one tier pays, and whether it is locked, claimable or claimed. Its animator shows which.</summary>
public partial class SeasonPassRewardHolder : CustomUIBehaviour
{
    const string LockOff = "lock_off", Open = "open", OpenIdle = "open_idle", Check = "check", CheckIdle = "check_idle";
    const string LockIdle = "lock_idle", Unlock = "unlock", UnlockIdle = "unlock_idle";
    const string UnlockAndShowClaim = "unlock_and_show_claim", UnlockAndShowClaimIdle = "unlock_and_show_claim_idle";

    [Bound] internal SeasonPassRewardDrawer rewardDrawer = null!;

    /// <summary>
    /// The reward, the card around it, and the claim mark. A chest only tells what is in it, so the other two claim that.
    /// </summary>
    [Bound] internal CustomButton btnMain = null!, bg = null!, claimCustomButton = null!;

    [Bound] internal GameObject btnClaim = null!, emptyIcon = null!, checkIcon = null!, lockIcon = null!;
    [Bound] internal GameObject[] lockedObjs = null!;
    [Bound] internal Animator animator = null!;

    SeasonPassPopup? seasonPassPopup;
    /// <summary>
    /// Stops a second claim after the first tap. Setup clears it, Redraw does not.
    /// </summary>
    bool pressedClaim;

    public bool IsPremium { get; private set; }

    public SeasonPassTierData RewardData { get; private set; } = null!;

    public CustomButton BGbtn => bg;

    public CustomButton ClaimBtn => claimCustomButton;

    public Transform IconTf => rewardDrawer.IconTf;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    List<RewardInfo> Rewards => RewardData.RewardsOf(IsPremium);

    /// <summary>
    /// IsPremium is the track of this cell, Manager.IsPremium whether the player has the pass.
    /// </summary>
    bool IsTrackOpen => !IsPremium || Manager.IsPremium;

    bool IsClaimed => Manager.UserData.IsReceived(RewardData.Index, IsPremium);

    /// <summary>
    /// A tier that pays nothing on this track is not claimable, however far the player is.
    /// </summary>
    bool IsClaimable => IsTrackOpen && !IsClaimed && Manager.IsSeenReached(RewardData) && Rewards.Count > 0;

    public ZelqResult Setup(SeasonPassTierData? reward, bool isPremium, SeasonPassPopup? parent)
    {
        if (!Validator.Validate(reward is not null, "SeasonPassRewardHolder.Setup :: reward is null", out var refusal))
            return refusal;
        RewardData = reward;
        IsPremium = isPremium;
        seasonPassPopup = parent;
        pressedClaim = false;
        // A reused cell may register again; the synchronizer keeps a set, so the animator is still
        // played once per update.
        parent.Live()?.ShineSynchronizer.Register(animator);
        return Redraw();
    }

    public ZelqResult Redraw()
    {
        // Goes first, while the drawer still knows its old bubble. It also makes the drawer forget
        // its tier, hence SetData below.
        Abandon();
        ShowReached();
        // A closed track outranks the rest. A tier that is neither claimed nor claimable rests at
        // UnlockIdle on an open premium track and at LockOff on the free one.
        animator.Play(!IsTrackOpen ? LockIdle
            : IsClaimed ? CheckIdle
            : IsClaimable ? IsPremium ? UnlockAndShowClaimIdle : OpenIdle
            : IsPremium ? UnlockIdle : LockOff);
        // Several rewards without a frame are shown as a chest, whose tap tells the contents, so
        // the reward itself does not claim them here.
        btnMain.Interactable = IsClaimable && (Rewards.Count == 1 || Rewards.Exists(static reward => reward.IsProfileFrame));
        emptyIcon.SetActive(Rewards.Count == 0);
        rewardDrawer.SetData(RewardData, IsPremium);
        return rewardDrawer.DrawReward();
    }

    public ZelqResult Abandon()
    {
        ReturnFlights();
        return rewardDrawer.AbandonPoolingObjects();
    }

    /// <summary>
    /// Offers a cell that has become claimable. One whose claim mark is on already does not pop
    /// again.
    /// </summary>
    public ZelqResult OnTierUp()
    {
        ShowReached();
        if (IsClaimable && !btnClaim.ActiveSelf)
            Offer(Open);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The padlock on show is the test, so free cells and those already unlocked do nothing. The
    /// manager must report the pass by now, since IsClaimable asks it.
    /// </summary>
    public ZelqResult AnimUnlockPremiumPass()
    {
        if (!lockIcon.ActiveSelf)
            return ZelqResult.Success;
        SoundWrapper.Play("sfx/seasonpass/premium_unlocked", minimumInterval: .1f);
        if (IsClaimable)
            Offer(UnlockAndShowClaim);
        else
            animator.Play(Unlock);
        return rewardDrawer.UpdateButtonInteractable();
    }

    public ZelqResult SetCheckOn()
    {
        animator.SetTrigger(Check);
        return ZelqResult.Success;
    }

    public void OnClickClaim()
    {
        // The claim mark, switched by the animator, is the permission to claim; reward, card and
        // button all end up here.
        if (!btnClaim.ActiveSelf || pressedClaim)
            return;
        pressedClaim = true;
        btnMain.Interactable = false;
        seasonPassPopup!.OnClickClaim(this);
        rewardDrawer.UpdateButtonInteractable();
        // The log counts tiers from 1, Index from 0.
        Manager.SendEventLog(
            IsPremium ? SeasonPassManager.EventStatusClaimPremium : SeasonPassManager.EventStatusClaimFree, RewardData.Index + 1, 0);
    }

    public void OnClickNotInteractable()
    {
        // The first tier of a closed premium track offers the pass. On later tiers a tap shakes
        // the padlock and shows what a chest holds.
        if (!IsTrackOpen && RewardData.Index == 0)
        {
            seasonPassPopup!.OnBuyPremiumPass("");
            return;
        }
        ShakeLockIfPossible();
        rewardDrawer.ShowBubbleIfPossible();
    }

    public ZelqResult ShakeLockIfPossible()
    {
        if (!lockIcon.ActiveSelf)
            return ZelqResult.Success;
        SoundWrapper.Play(SeasonPassLook.LockedSound);
        lockIcon.transform.DoShakeLock();
        return ZelqResult.Success;
    }

    /// <summary>
    /// A cell that goes out of use leaves the synchronizer; its next Setup enters it again.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        seasonPassPopup.Live()?.ShineSynchronizer.Deregister(animator);
    }

    void OnClickCard()
    {
        if (btnClaim.ActiveSelf)
            OnClickClaim();
        else
            OnClickNotInteractable();
    }

    void Offer(string state)
    {
        animator.Play(state);
        SoundWrapper.Play("common_button");
        btnMain.Interactable = true;
    }

    /// <summary>
    /// The veil follows progress alone, so a reached premium cell loses it even while its padlock
    /// stays.
    /// </summary>
    void ShowReached()
    {
        foreach (var part in lockedObjs)
            part.SetActive(!Manager.IsSeenReached(RewardData));
    }
}
