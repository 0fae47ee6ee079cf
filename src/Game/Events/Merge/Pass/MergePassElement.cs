/*
 * Drives one pooled row of the pass list: a gauge, a free and a paid reward slot, and a padlock
 * over the paid one. Setup binds the row to a tier and two callbacks and has to come before
 * Refresh, which reads the player's record and decides how the row looks. Taps run from the slots
 * through the handlers wired in OnCreate to the callbacks of the current tier. PlayUnlock animates
 * the padlock away, and ResetLock puts its pose back, since the same object later serves other
 * tiers.
 */
namespace Orbolo.Merge;

/// <summary>One tier of the pass: its crop, its free reward, and the paid one under a padlock.</summary>
public class MergePassElement : Component
{
    const float LockDropDuration = .5f, LockDropDistance = 150, LockRingOpenY = 18, LockRingOpenDuration = .15f;
    const string RingName = "lock_ring", UnlockEffect = "AddedItemEffect";

    /// <summary>
    /// Build and ResetLock both place the lock from these, so a reset returns it to the pose it was
    /// built with.
    /// </summary>
    static readonly Vector2 lockOrigin = new(258, 34), lockRingOrigin = new(0, 17);

    [Bound] internal Image targetIcon = null!;
    [Bound] internal MaskedGauge progressGauge = null!;
    [Bound] internal Label txtProgress = null!;
    [Bound] internal MergePassRewardSlot free = null!, paid = null!;
    [Bound] internal RectTransform paidLock = null!;

    Action<int, bool>? onClaim;
    Action? onLockedClick;
    /// <summary>
    /// The ratio last drawn, and the start of the next fill. It follows the tween step by step, so
    /// an interrupted fill goes on from where it stood.
    /// </summary>
    float gaugeRatio;
    /// <summary>
    /// Whether the row presents its tier as reached. It can lag behind the record while the popup
    /// holds shownTier back.
    /// </summary>
    bool achievedShown;

    public int Tier { get; private set; }

    /// <summary>
    /// Found by name, so the child that Build names RingName must stay directly under paidLock.
    /// </summary>
    Transform Ring => paidLock.FindChild(RingName)!;

    bool IsLockShown => paidLock.gameObject.ActiveSelf;

    /// <summary>
    /// Redraws what depends on the tier alone. The gauge, the claim buttons and the lock's
    /// visibility are left to Refresh, which has to follow.
    /// </summary>
    public void Setup(int tier, MergeTheme theme, Action<int, bool> onClaim, Action onLockedClick)
    {
        Tier = tier;
        this.onClaim = onClaim;
        this.onLockedClick = onLockedClick;
        targetIcon.SetNative(theme.GetSprite(MergeConfig.A(tier)));
        free.Draw(MergeConfig.GetPassRewards(tier, paid: false), theme, MergeConfig.GetPassChestSprite(tier));
        paid.Draw(MergeConfig.GetPassRewards(tier, paid: true), theme, MergeConfig.GetPassChestSprite(tier));
        ResetLock();
    }

    /// <summary>Answers whether a claim button has popped up.</summary>
    public bool Refresh(MergeManager manager, int shownTier, bool popClaim)
    {
        var record = manager.UserData;
        // Both conditions must hold. With Tier 5 achieved in the record but shownTier still 4, the
        // row reads 0/1 and offers no claim; it fills once shownTier becomes 5.
        achievedShown = shownTier >= Tier && record.IsPassTierAchieved(Tier);
        SetGauge(achievedShown ? 1 : 0, popClaim);
        txtProgress.Text = achievedShown ? "1/1" : "0/1";
        // This hides the lock at once when the pass is paid, and PlayUnlock then has nothing to
        // play. BuyAsync therefore plays the unlock before it refreshes the rows.
        paidLock.Shown(!record.hasPaidPass);
        // The single | evaluates both sides. With || the paid slot would stay stale whenever the
        // free one popped.
        return RefreshSlot(isPaid: false) | RefreshSlot(isPaid: true);

        bool RefreshSlot(bool isPaid) => GetSlot(isPaid).SetState(
            achievedShown && manager.CanClaimPass(Tier, isPaid), record.PassClaims(isPaid)[MergeUserData.PassIndex(Tier)], popClaim);
    }

    public MergePassRewardSlot GetSlot(bool isPaid) => isPaid ? paid : free;

    /// <summary>
    /// Asks the record directly and ignores shownTier, so it can be true before the row shows a
    /// claim button.
    /// </summary>
    public bool HasClaimable(MergeManager manager) => manager.CanClaimPass(Tier, paid: false) || manager.CanClaimPass(Tier, paid: true);

    /// <summary>It never runs backwards.</summary>
    public void SetGauge(float target, bool animate)
    {
        // A fill still running would go on calling ShowRatio and overwrite the new target.
        Tweens.Kill(progressGauge);
        // Only a rise is animated: 0 to 1 takes GaugeFillDuration, while a reused row going from 1
        // to 0 empties in one step.
        if (animate && target > gaugeRatio)
            Tween.Value(gaugeRatio, target, MergeMotion.Pass.GaugeFillDuration, ShowRatio)
                .Ease(Ease.OutQuad)
                .Id(progressGauge)
                .LinkTo(this);
        else
            ShowRatio(target);
    }

    /// <summary>The shackle springs open and the padlock falls away.</summary>
    public Tween PlayUnlock()
    {
        if (!IsLockShown)
            return default;
        // Ends a shake that may still be turning the lock, so the effect and the fall start from
        // the resting place.
        ResetLock();
        SoundWrapper.Play("sfx/00.common/common_unlocked", minimumInterval: .1f);
        transform.EffectAt(UnlockEffect, paidLock.Position);
        // The ring rises from 17 to 35, then the lock drops from 34 to -116 while turning and
        // fading. The id is paidLock, so ResetLock can stop the sequence midway.
        return Tween.Sequence().Id(paidLock).LinkTo(this)
            .Append(Tween.MoveAnchoredY(Ring, lockRingOrigin.Y + LockRingOpenY, LockRingOpenDuration).Ease(Ease.OutBack))
            .Append(Tween.MoveAnchoredY(paidLock, lockOrigin.Y - LockDropDistance, LockDropDuration).Ease(Ease.InBack))
            .Join(Tween.Spin(paidLock, -60, LockDropDuration).Ease(Ease.InBack))
            .Join(Tween.Alpha(paidLock.Get<CanvasGroup>(), 0, LockDropDuration).Ease(Ease.InBack))
            .OnComplete(() => paidLock.Shown(false));
    }

    /// <summary>
    /// Kills first, because a live tween would overwrite the pose written here. It restores what
    /// PlayUnlock animates but leaves visibility alone.
    /// </summary>
    public void ResetLock()
    {
        Tweens.Kill(paidLock);
        paidLock.At(lockOrigin.X, lockOrigin.Y).LocalAngle = 0;
        Ring.At(lockRingOrigin.X, lockRingOrigin.Y);
        paidLock.Get<CanvasGroup>()!.Alpha = 1;
    }

    public void ShakeLock()
    {
        // The lock stays visible until its fall ends, so the record is checked as well. Otherwise
        // a tap during the fall would reach ResetLock and cut the unlock short.
        if (!IsLockShown || MergeManager.Instance.UserData.hasPaidPass)
            return;
        SoundWrapper.Play("sfx/00.common/common_locked");
        ResetLock();
        Tween.PunchRotation(paidLock, new(0, 0, 15), .5f);
        onLockedClick?.Invoke();
        var passName = MergeKit.Text(MergeTheme.Current.passName);
        var golden = $"<color=#FCE024><material=\"MikadoBold_Normal_Yellow_Outline_Shadow_Thin\">{passName}</material></color>";
        ShowToast(LocalizedStringFormatter.Format("Unlock {0} for extra rewards!", golden), needLocalize: false);
    }

    /// <summary>
    /// Wired once per object. The lambdas read onClaim and Tier at the moment of the tap, so Setup
    /// can change both on reuse.
    /// </summary>
    protected override void OnCreate()
    {
        free.onClaim = () => onClaim?.Invoke(Tier, false);
        free.onClick = OnClickUnreached;
        paid.onClaim = () => onClaim?.Invoke(Tier, true);
        paid.onClick = OnClickPaid;
    }

    [Template(nameof(MergePassElement))]
    static GameObject Build()
    {
        var row = GameObject.Rect(nameof(MergePassElement)).rect.Sized(585, 148).Add<MergePassElement>();
        row.Card(585, 140);
        row.Well(100, 100).At(-230, 2);
        row.targetIcon = row.Picture("merge_a2").At(-230, 2).Scaled(.8f);
        row.Label("Unlock the item", TextLook.Small with { Size = 22 }, 176, lines: 2).At(-84, 28);
        row.progressGauge = row.PartGauge(164, height: 32).At(-84, -22);
        row.txtProgress = row.Words("", 21, KeyColour.Leaf, 100).At(-84, -21);
        row.free = MergePassRewardSlot.Build(row, "card_sky").At(78, 2);
        row.paid = MergePassRewardSlot.Build(row, "card_honey").At(216, 2);
        row.paidLock = row.Rect("Lock", 52, 60).At(lockOrigin.X, lockOrigin.Y);
        row.paidLock.Add<CanvasGroup>();
        row.paidLock.Picture("merge_lock_ring").Named(RingName).At(lockRingOrigin.X, lockRingOrigin.Y);
        row.paidLock.Picture("merge_lock").At(0, -6).AsButton().OnClick(row.ShakeLock);
        return row.gameObject;
    }

    void ShowRatio(float ratio)
    {
        gaugeRatio = ratio;
        progressGauge.SetRatio(ratio);
    }

    void ShowToast(string message, bool needLocalize)
    {
        // The point is the page's centre shifted by ToastY, in screen coordinates, or null when
        // the row has no live canvas.
        var page = Canvas.Of(transform).Live()?.Root.gameObject.rect;
        Vector2? point = page == null ? null : CanvasPoint.ToScreen(page, page.Rect.Centre + new Vector2(0, MergeMotion.Pass.ToastY));
        ToastPopup2.Instance.Live()?.Show(message, needLocalize, point);
    }

    void OnClickUnreached()
    {
        // A tier shown as reached stays silent here, whether its reward is open or already
        // claimed.
        if (!achievedShown)
            ShowToast("Complete tasks to get rewards!", needLocalize: true);
    }

    void OnClickPaid()
    {
        if (IsLockShown)
            ShakeLock();
        else
            OnClickUnreached();
    }
}
