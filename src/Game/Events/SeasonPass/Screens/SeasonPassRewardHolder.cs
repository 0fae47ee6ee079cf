/*
 * Draws one reward cell, the free or premium track of one tier, and handles its taps. Its state is
 * computed from the manager at each read, and Redraw turns it into lock, check and claim button,
 * so data must change before the redraw. OnClickClaim passes a claimable cell to the popup and
 * leaves the other cases to OnClickNotInteractable. SeasonPassRewardDrawer fills the cell with a
 * single reward, a chest, or a frame with coins.
 */
namespace Orbolo;

/// <summary>What one track of one tier pays, and whether it is locked, claimable or claimed.</summary>
public class SeasonPassRewardHolder : CustomUIBehaviour
{
    const float Width = 236, Height = 160, FlightSpacing = 80;

    [Bound] internal SeasonPassRewardDrawer rewardDrawer = null!;
    [Bound] internal CustomButton btnMain = null!, claimCustomButton = null!;
    [Bound] internal GameObject btnClaim = null!, checkIcon = null!, lockIcon = null!;
    [Bound] internal CanvasGroup fading = null!;

    /// <summary>Holds the rewards that float away.</summary>
    [Bound] internal RectTransform flights = null!;

    SeasonPassPopup seasonPassPopup = null!;

    public bool IsPremium { get; private set; }
    public SeasonPassTierData RewardData { get; private set; } = null!;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    bool IsTrackOpen => !IsPremium || Manager.IsPremium;
    bool IsClaimed => Manager.UserData.IsReceived(RewardData.Index, IsPremium);
    /// <summary>
    /// A track without rewards never becomes claimable, even when its tier is reached.
    /// </summary>
    bool IsClaimable => IsTrackOpen && !IsClaimed && Manager.IsSeenReached(RewardData) && RewardData.RewardsOf(IsPremium).Count > 0;

    public ZelqResult Setup(SeasonPassTierData reward, bool isPremium, SeasonPassPopup parent)
    {
        (RewardData, IsPremium, seasonPassPopup) = (reward, isPremium, parent);
        // The cell may be set up again for another tier, so rewards still floating from the one
        // before are removed.
        Abandon();
        rewardDrawer.DrawReward(reward, isPremium);
        return Redraw();
    }

    public ZelqResult Redraw()
    {
        lockIcon.SetActive(!IsTrackOpen);
        // The lock goes before the check: a closed track shows no check, whatever its mark says.
        checkIcon.SetActive(IsTrackOpen && IsClaimed);
        btnClaim.SetActive(IsClaimable);
        fading.Alpha = checkIcon.ActiveSelf ? .45f : 1;
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        // Copied first, so that the walk does not run over a list that Destroy may change.
        foreach (var flying in flights.Children.ToArray())
            Destroy(flying.gameObject);
        return ZelqResult.Success;
    }

    public ZelqResult OnTierUp()
    {
        // The button still shows the state of the last redraw, so a difference means the cell has
        // just become claimable. Redrawing first would lose the sound and the punch.
        if (IsClaimable && !btnClaim.ActiveSelf)
        {
            SoundWrapper.Play("common_button");
            transform.CustomPunchScale(Vector3.One);
        }
        return Redraw();
    }

    public ZelqResult AnimUnlockPremiumPass()
    {
        // The icon still shows the state before the purchase. The popup unlocks its rows in one
        // loop, and the interval keeps their sounds from piling up.
        if (lockIcon.ActiveSelf)
            SoundWrapper.Play("sfx/seasonpass/premium_unlocked", minimumInterval: .1f);
        return OnTierUp();
    }

    public ZelqResult SetCheckOn()
    {
        // Puts the check on view before it grows from 0, which needs the claim to be stored
        // already.
        Redraw();
        Tween.Scale(checkIcon.transform, 0, 1, .3f).Ease(Ease.OutBack);
        return ZelqResult.Success;
    }

    /// <summary>Rewards float off side by side, in rows of three.</summary>
    public void AnimGain(IReadOnlyList<RewardInfo> rewards)
    {
        foreach (var (reward, offset) in rewards.Zip(GetDirections(rewards.Count)))
            SeasonPassLook.Float(reward, flights, offset);
    }

    /// <summary>
    /// Gives sideways offsets that centre each row of up to three. For 5 rewards the first row gets
    /// -80, 0 and 80; the second has two left, so it gets -40 and 40. A count of 0 gives an empty
    /// array.
    /// </summary>
    public static float[] GetDirections(int count) =>
        [.. Enumerable.Range(0, count).Select(i => (i % 3 - (Math.Min(i % 3 + count - i, 3) - 1) / 2f) * FlightSpacing)];

    public void OnClickClaim()
    {
        // The whole card and the claim button both lead here, so the state is checked on each tap.
        if (!IsClaimable)
        {
            OnClickNotInteractable();
            return;
        }
        seasonPassPopup.OnClickClaim(this);
        Manager.SendEventLog(IsPremium ? SeasonPassManager.EventStatusClaimPremium : SeasonPassManager.EventStatusClaimFree, RewardData.Index + 1, 0);
    }

    public void OnClickNotInteractable()
    {
        // On the first tier, a tap on the locked premium cell offers the purchase instead of
        // shaking the lock.
        if (!IsTrackOpen && RewardData.Index == 0)
        {
            seasonPassPopup.OnBuyPremiumPass("");
            return;
        }
        if (lockIcon.ActiveSelf)
        {
            SoundWrapper.Play(SeasonPassLook.LockedSound);
            lockIcon.transform.DoShakeLock();
        }
        // A chest hides what it holds, so its contents can be looked at until it is claimed,
        // locked or not.
        if (!IsClaimed && rewardDrawer.IsChest)
            seasonPassPopup.ShowRewardBubble(this);
    }

    internal static SeasonPassRewardHolder Build(Component row, bool isPremium)
    {
        var holder = row.Rect(isPremium ? "Premium" : "Free", Width, Height).At(isPremium ? 190 : -190, 0).Add<SeasonPassRewardHolder>();
        var card = holder.Box(isPremium ? "card_honey" : "card", Width, Height);
        holder.btnMain = card.AsButton().OnClick(holder.OnClickClaim);
        holder.rewardDrawer = SeasonPassRewardDrawer.Build(card);
        // Sits on the rewards alone, so that a claimed cell fades them but not its check.
        holder.fading = holder.rewardDrawer.Add<CanvasGroup>();
        holder.lockIcon = holder.Icon("icon_lock_l", 66).At(-8, -14, ChildAlign.UpperRight).gameObject;
        holder.checkIcon = holder.Icon("seal_chosen", 66).At(-20, 20, ChildAlign.LowerRight).gameObject;

        var claim = holder.Rect("Claimable", Width, Height);
        claim.Twinkles(Width, Height, 2);
        holder.claimCustomButton = claim.Button("Claim", Tone.Green, 168, 56).At(0, -2, ChildAlign.LowerCentre).OnClick(holder.OnClickClaim);
        holder.btnClaim = claim.gameObject;
        holder.flights = holder.Rect("Flights");
        return holder;
    }
}

/// <summary>Draws a track's rewards: one by itself, several as a chest, and the first premium tier as its frame beside its coins.</summary>
public class SeasonPassRewardDrawer : CustomUIBehaviour
{
    [Bound] internal RewardDrawer rewardDrawer = null!, coinDrawer = null!;
    [Bound] internal Image chestImg = null!;
    [Bound] internal GameObject frameWithCoin = null!;
    [Bound] internal ProfileCard profileCardAtFrameWithCoin = null!;

    /// <summary>
    /// Taken from the picture's switch, so it has a meaning only after DrawReward has run.
    /// </summary>
    public bool IsChest => chestImg.gameObject.ActiveSelf;

    public ZelqResult DrawReward(SeasonPassTierData tier, bool isPremium)
    {
        var rewards = EventRewardChestPreview.ResolveRewards(tier.RewardsOf(isPremium));
        // Index counts from 0, so this is the first tier; with a single reward it is drawn like
        // any other.
        var isFrame = rewards.Count > 1 && isPremium && tier.Index == 0;
        rewardDrawer.gameObject.SetActive(rewards.Count == 1);
        frameWithCoin.SetActive(isFrame);
        chestImg.gameObject.SetActive(rewards.Count > 1 && !isFrame);
        if (rewards.Count == 1)
            return rewardDrawer.DrawNewReward(rewards[0]);
        if (!isFrame)
        {
            chestImg.TryShow(ChestSpriteName(tier.Index + 1, isPremium, SeasonPassManager.Instance.UserData.tableName));
            return ZelqResult.Success;
        }

        profileCardAtFrameWithCoin.ShowSeasonFrame();
        var coins = rewards.Find(static reward => reward.ItemId == Common.ITEM_COIN);
        // The frame can stand without coins; their cell is then hidden.
        coinDrawer.gameObject.SetActive(coins is not null);
        return coins is null ? ZelqResult.Success : coinDrawer.DrawNewReward(coins);
    }

    /// <summary>
    /// Takes the tier counted from 1, so callers add 1 to Index. Premium tier 15 gives
    /// obj_rewardbox_green_s, or obj_rewardbox_easter_blue with the Easter table; the free track
    /// has one colour for all tiers.
    /// </summary>
    internal static string ChestSpriteName(int tier, bool isPremium, string? tableName)
    {
        var isEaster = tableName == "SeasonPassTable_Easter";
        var colour = !isPremium ? "free" : tier switch
        {
            5 or 10 => "red",
            15 or 20 => isEaster ? "blue" : "green",
            _ => "purple",
        };
        return isEaster ? $"obj_rewardbox_easter_{colour}" : $"obj_rewardbox_{colour}_s";
    }

    internal static SeasonPassRewardDrawer Build(Component card)
    {
        var drawer = card.Rect("Rewards").At(0, 12).Add<SeasonPassRewardDrawer>();
        drawer.rewardDrawer = drawer.RewardCell().Scaled(1.2f);
        drawer.chestImg = drawer.Picture("obj_rewardbox_free_s").Pivot(.5f, .5f);
        var pair = drawer.Rect("Frame and coins");
        drawer.frameWithCoin = pair.gameObject;
        drawer.profileCardAtFrameWithCoin = pair.PlayerPicture(92).At(-52, 0);
        drawer.coinDrawer = pair.RewardCell().At(56, 0);
        return drawer;
    }
}
