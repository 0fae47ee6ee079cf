/*
 * Shows the rewards of one track of one tier in one of four looks, and gives the shared reward
 * bubble a place when a chest is tapped. The owner calls SetData, which hides all looks, and then
 * DrawReward, which picks a look by the number and kind of rewards. AbandonPoolingObjects ends the
 * cycle: it forgets the tier and gives the bubble back, so SetData must come again before the next
 * draw. The drawer must sit beneath a SeasonPassPopup, which supplies the rewards to show, the
 * chest sprite, the list's window and the bubble.
 */
namespace Orbolo;

/// <summary>Draws a track's rewards: one by itself, several as a chest, and the first premium tier as its frame beside its coins.</summary>
public class SeasonPassRewardDrawer : CustomUIBehaviour
{
    /// <summary>
    /// Room the bubble needs above its upper anchor. With that anchor at y 50, the bubble is taken
    /// to reach 50 + 93.5 = 143.5 in the drawer's own units.
    /// </summary>
    const float BubbleHeight = 93.5f;

    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal Image chestImg = null!;
    [Bound] internal CustomButton btnChest = null!;
    [Bound] internal Transform bubbleUpperPosition = null!, bubbleLowerPosition = null!, coin150Transform = null!;
    [Bound] internal GameObject frameWithCoin = null!;
    [Bound] internal ProfileCard profileCardAtFrameWithCoin = null!, profileCardAtFrame = null!;
    [Bound] internal Label nameTextAtFrameWithCoin = null!;
    [Bound] internal PremiumTextHelper premiumTextHelper = null!;

    /// <summary>
    /// Null until SetData and again after AbandonPoolingObjects. DrawReward then draws nothing and
    /// UpdateButtonInteractable refuses.
    /// </summary>
    SeasonPassTierData? _rewardInfo;
    /// <summary>
    /// The bubble last shown from here, borrowed from the popup and not owned.
    /// </summary>
    RewardBubble? _bubble;
    bool _isPremium;

    /// <summary>
    /// In the first premium tier's layout the coin cell stands for the whole reward. The layout's
    /// active flag is the switch, so the answer is right only after DrawReward.
    /// </summary>
    public Transform IconTf => frameWithCoin.ActiveSelf ? coin150Transform : rewardDrawer.IconTransform!;

    /// <summary>The cell from which a claimed reward floats.</summary>
    public Transform FloatSourceTf => frameWithCoin.ActiveSelf ? coin150Transform : rewardDrawer.transform;

    (List<RewardInfo> Rewards, string Chest) Shown =>
        GetInParents<SeasonPassPopup>(includeInactive: true)!.ShownOf(_rewardInfo!, _isPremium);

    public ZelqResult SetData(SeasonPassTierData? rewardData, bool isPremium)
    {
        if (!Validator.Validate(rewardData is not null, "SeasonPassTierData should not be null.", out var refusal))
            return refusal;
        _rewardInfo = rewardData;
        _isPremium = isPremium;
        return HideAll();
    }

    public ZelqResult HideAll()
    {
        rewardDrawer.gameObject.SetActive(false);
        btnChest.gameObject.SetActive(false);
        profileCardAtFrame.gameObject.SetActive(false);
        frameWithCoin.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The order of the cases matters: a lone frame must be tested before any lone reward, and the
    /// first premium tier before the chest. Two rewards at Index 0 give the frame beside coins on
    /// the premium track, but a chest on the free one.
    /// </summary>
    public ZelqResult DrawReward()
    {
        HideAll();
        // Shown needs both a tier and the popup, so it is not evaluated without a tier; the empty
        // list then leaves everything hidden.
        switch (_rewardInfo is null ? [] : Shown.Rewards)
        {
            case []:
                return ZelqResult.Success;
            case [{ IsProfileFrame: true } frame]:
                profileCardAtFrame.gameObject.SetActive(true);
                profileCardAtFrame.SetData(ProfileCard.Nothing, (int)ProfileManager.GetFrameTypeByItemId(frame.ItemId));
                return ZelqResult.Success;
            case [var only]:
                rewardDrawer.gameObject.SetActive(true);
                return rewardDrawer.DrawNewReward(only);
            case var several when _isPremium && _rewardInfo!.Index == 0:
                frameWithCoin.SetActive(true);
                profileCardAtFrameWithCoin.ShowSeasonFrame();
                nameTextAtFrameWithCoin.ShowOwnName();
                UpdateFirstTierCoin(several);
                // It stays golden while the layout is hidden, so that scrolling makes nothing anew.
                return premiumTextHelper.TryLoadGoldenName(nameTextAtFrameWithCoin);
            default:
                btnChest.gameObject.SetActive(true);
                UpdateButtonInteractable();
                return UpdateChestSprite();
        }
    }

    /// <summary>A chest tells what is in it in every state of its tier.</summary>
    public ZelqResult UpdateButtonInteractable()
    {
        if (!Validator.Validate(
            _rewardInfo is not null, "SeasonPassRewardDrawer.UpdateButtonInteractable :: _rewardInfo is null", out var refusal))
            return refusal;
        btnChest.Interactable = true;
        return ZelqResult.Success;
    }

    public void OnClickChest()
    {
        ShowBubble();
        GetInParents<SeasonPassRewardHolder>().Live()?.ShakeLockIfPossible();
    }

    /// <summary>
    /// For taps that land beside the chest, passed on by the holder. With no chest on show it does
    /// nothing and still reports success.
    /// </summary>
    public ZelqResult ShowBubbleIfPossible()
    {
        if (!btnChest.gameObject.ActiveSelf || !btnChest.Interactable)
            return ZelqResult.Success;
        SoundWrapper.Play("common_button");
        return ShowBubble();
    }

    /// <summary>Above the chest, unless the list ends there.</summary>
    public ZelqResult ShowBubble()
    {
        var popup = GetInParents<SeasonPassPopup>();
        if (!Validator.Validate(popup != null, "SeasonPassRewardDrawer.ShowBubble :: seasonPassPopup is null", out var refusal))
            return refusal;
        var window = popup!.tableView.Window;
        // The anchor and the window have different local spaces, so the bubble's would-be top and
        // the window's top edge are compared in world units.
        var isBelow = bubbleUpperPosition.ToWorld(new(0, BubbleHeight, 0)).Y > window.ToWorld(new(0, window.Rect.Max.Y, 0)).Y;
        _bubble = popup.GetRewardBubble();
        _bubble.transform.SetParent(isBelow ? bubbleLowerPosition : bubbleUpperPosition, false);
        _bubble.Scaled(1).transform.LocalPosition = Vector3.Zero;
        _bubble.SetTransform(
            isBelow ? VerticalPosition.Below : VerticalPosition.Above, _isPremium ? HorizontalPosition.Right : HorizontalPosition.Left);
        // The bubble lists RewardsOf, whereas the cell itself is drawn from the popup's ShownOf.
        return _bubble.Show(_rewardInfo!.RewardsOf(_isPremium));
    }

    public ZelqResult AbandonPoolingObjects()
    {
        // Another chest may have taken the bubble since.
        var holdsBubble = _bubble != null && _bubble.transform.Parent.Live()?.Parent == transform;
        // Cleared only after holdsBubble is worked out, because that test reads _bubble.
        _rewardInfo = null;
        _bubble = null;
        if (!holdsBubble)
            return ZelqResult.Success;
        // Inactive parents count too, so that the bubble gets back even when the popup is already
        // switched off.
        var popup = GetInParents<SeasonPassPopup>(includeInactive: true);
        return Validator.Validate(popup != null, "SeasonPassRewardDrawer.AbandonPoolingObjects :: seasonPassPopup is null", out var refusal)
            ? popup.ReturnRewardBubble()
            : refusal;
    }

    internal static SeasonPassRewardDrawer Build(Component area)
    {
        var drawer = area.Rect("Rewards").Add<SeasonPassRewardDrawer>();
        drawer.rewardDrawer = drawer.RewardCell().Scaled(1.2f);
        drawer.chestImg = drawer.Picture("obj_rewardbox_free_s").Pivot(.5f, .5f).Off();
        drawer.btnChest = drawer.chestImg.AsButton().OnClick(drawer.OnClickChest);
        drawer.profileCardAtFrame = drawer.PlayerPicture(104).Off();
        var pair = drawer.Rect("Frame and coins").Off();
        drawer.frameWithCoin = pair.gameObject;
        drawer.profileCardAtFrameWithCoin = pair.PlayerPicture(84).At(-52, 12);
        drawer.nameTextAtFrameWithCoin = pair.Label("", new(20, Pal.White), 116).At(-52, -40);
        drawer.premiumTextHelper = drawer.nameTextAtFrameWithCoin.Add<PremiumTextHelper>();
        // UpdateFirstTierCoin and the holder's flights fetch the RewardDrawer from this transform,
        // so it must be that of a reward cell.
        drawer.coin150Transform = pair.RewardCell().At(56, 0).transform;
        // Both anchors must be direct children of the drawer: AbandonPoolingObjects knows its
        // bubble by the parent of the bubble's parent.
        drawer.bubbleUpperPosition = drawer.Rect("Above", 0, 0).At(0, 50);
        drawer.bubbleLowerPosition = drawer.Rect("Below", 0, 0).At(0, -50);
        return drawer;
    }

    void UpdateFirstTierCoin(List<RewardInfo> rewards)
    {
        // Without coins the cell is switched off. A claim then finds its source inactive and falls
        // back to SimplifyMultiAnimGain.
        var coins = rewards.Find(static reward => reward.ItemId == Common.ITEM_COIN);
        coin150Transform.gameObject.SetActive(coins is not null);
        if (coins is not null)
            coin150Transform.Get<RewardDrawer>()!.DrawNewReward(coins);
    }

    ZelqResult UpdateChestSprite()
    {
        chestImg.TryShow(Shown.Chest);
        return ZelqResult.Success;
    }
}
