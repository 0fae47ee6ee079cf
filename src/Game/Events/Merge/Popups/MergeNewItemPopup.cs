/*
 * Presents a newly found object and, for the last of a chain, lets the player claim the chain's
 * reward. OnWillEnter reads the Param and prepares the hidden content, then OnDidEnter starts
 * PlayAppearAsync, which ends in one of two exits: the claim button, or the tap that closes the
 * popup. canClose opens the tap exit, and claiming shuts it again while a reward is being handed
 * out.
 */
using static Orbolo.Merge.MergeMotion.NewItem;

namespace Orbolo.Merge;

/// <summary>Celebrates a new crop or bird. The last of a chain also hands out the chain's reward.</summary>
public class MergeNewItemPopup : BasePopupHandler
{
    [Bound] internal Label txtTitle = null!, txtDesc = null!, txtTapToContinue = null!;
    [Bound] internal RectTransform objectRoot = null!, rewardRoot = null!;
    [Bound] internal Image itemImage = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    Param? popupParam;
    bool isFinal, canClose, claiming;

    public override float CurtainAlpha => .9f;

    static MergeManager Manager => MergeManager.Instance;

    /// <summary>
    /// Until PlayAppearAsync has offered the tap exit, escape does nothing. With the claim button
    /// on screen it stays that way, so a pending reward can't be skipped by accident.
    /// </summary>
    public override bool CanEscape() => base.CanEscape() && canClose && !claiming;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        popupParam = param as Param;
        // Without a Param no appearance is played that could set canClose later, so closing is
        // allowed from the start.
        canClose = popupParam == null;
        if (popupParam is not { Id: var id })
            return ZelqResult.Failure;
        isFinal = MergeConfig.IsGeneratorObject(id);
        // A negative index means that the object has no place in the collection, and then nothing
        // is recorded. For the others the entry is marked as shown on opening, not on closing.
        if (MergeUserData.CollectionIndex(id) is >= 0 and var index)
            Manager.MarkOnce(ref Manager.UserData.newItemShown[index]);
        itemImage.SetNative(MergeTheme.Current.GetSprite(id));
        txtTitle.Write(isFinal ? "Congratulations!" : "You found a new item!");
        txtDesc.Shown(isFinal);
        if (isFinal)
            rewardDrawer.DrawNewReward(MergeConfig.FinalRewardOf(id.kind), glow: true);
        // Keeps the object out of sight until PlayAppearAsync pops it in.
        objectRoot.LocalScale = Vector3.Zero;
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        if (popupParam != null)
            PlayAppearAsync().Forget();
        return base.OnDidEnter(param);
    }

    /// <summary>
    /// Goes through the same check as a tap, so a close request during the appearance is ignored.
    /// </summary>
    public override void OnClickClose() => OnClickContinue();

    [Template(nameof(MergeNewItemPopup))]
    static GameObject Build() => PopupFrame.BuildBare<MergeNewItemPopup>((popup, root) =>
    {
        root.RewardLight(120);
        // The area takes taps from the beginning while its label is still off. OnClickContinue
        // drops them until canClose is set.
        var tapArea = root.TapAnywhere("Tap to Continue", KeyColour.Leaf).OnClick(popup.OnClickContinue);
        popup.txtTapToContinue = tapArea.GetInChildren<Label>(includeInactive: true)!.At(0, 160, ChildAlign.LowerCentre).Off();
        var ribbon = root.Ribbon("", Tone.Yellow, 540).At(0, 420);
        // The ribbon lies over the tap area and would otherwise swallow taps meant for it.
        ribbon.Get<Image>()!.IsRaycastTarget = false;
        popup.txtTitle = ribbon.titleText;
        popup.objectRoot = root.Rect("Object").At(0, 140);
        popup.objectRoot.Halo(620, KeyColour.Honey.Light with { A = .7f });
        popup.objectRoot.RewardPlate().Scaled(1.6f);
        popup.itemImage = popup.objectRoot.Picture("merge_a7").Scaled(2.6f).Bobbing();
        popup.objectRoot.Twinkles(380, 320);
        popup.txtDesc = root.Label("You found a final item!\nKeep merging for more rewards!", new(32, Pal.Cream), 640, lines: 2).At(0, -90);
        popup.rewardRoot = root.Rect("Prize").At(0, -280).Off();
        popup.rewardRoot.Words("Reward", 32, KeyColour.Honey, 300).At(0, 96);
        popup.rewardDrawer = popup.rewardRoot.RewardCell().Scaled(1.4f);
        // Starts switched off, and its active state is read later: PlayAppearAsync takes an
        // inactive button as the sign that the tap exit is needed.
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim).Off();
        popup.rewardAnimator = root.RewardFlight();
    });

    async Task PlayAppearAsync()
    {
        try
        {
            await objectRoot.PopIn(ObjectAppearDuration).Await(Alive);
            // The reward part is left out for an ordinary object, and for a final one whose reward
            // is no longer pending. The early return still passes through the finally, which
            // brings up the tap exit.
            if (!isFinal || !Manager.IsFinalRewardPending(popupParam!.Id.kind))
            {
                await Wait.Seconds(ContinueDelay, Alive);
                return;
            }
            await Wait.Seconds(RewardDelay, Alive);
            // The root was switched off in Build, so it has to be shown before its pop can be
            // seen. The button follows only after the reward has settled.
            rewardRoot.Shown(true);
            await rewardRoot.PopIn(RewardAppearDuration).Await(Alive);
            await Wait.Seconds(ClaimDelay, Alive);
            btnClaim.Shown(true);
        }
        finally
        {
            // Whatever happened, there is a way out.
            if (!Alive.IsCancellationRequested && !btnClaim.gameObject.ActiveSelf)
                ShowTapToContinue();
        }
    }

    /// <summary>
    /// Sets the flag and shows the label together, so the invitation appears just when taps begin
    /// to count.
    /// </summary>
    void ShowTapToContinue()
    {
        canClose = true;
        txtTapToContinue.Shown(true);
        Tween.Alpha(txtTapToContinue, 0, 1, .25f);
    }

    void OnClickContinue()
    {
        if (canClose && !claiming)
            Scene.CloseByNamePopup(nameof(MergeNewItemPopup));
    }

    void OnClickClaim()
    {
        if (!claiming)
            ClaimAsync(popupParam!.Id.kind).Forget();
    }

    /// <summary>
    /// Claims first and animates afterwards, so the reward is already granted if the animation is
    /// cut short. Packs are opened from the drawer, other rewards fly off it. With nothing claimed
    /// or nothing to show, the popup simply closes.
    /// </summary>
    [SkipExecTimeCheck]
    async Task ClaimAsync(MergeKind kind)
    {
        claiming = true;
        try
        {
            var shown = CollectionRewardGate.ResolveOne(MergeConfig.FinalRewardOf(kind));
            if (Manager.ClaimFinalReward(kind) == null || shown == null)
                return;
            if (CollectionPackItem.IsPack(shown.ItemId))
                await MergeKit.OpenPacksFromAsync(rewardDrawer, shown.ItemId, shown.Count, Alive);
            else
                await rewardAnimator.PlayAnimationAsync(new([rewardDrawer], btnClaim.transform, null, null, null, stayInterval: 0));
        }
        finally
        {
            // Every outcome closes the popup, an early return or an exception included. The check
            // is needed because the popup may have been destroyed during the awaits.
            if (this != null)
                Scene.CloseByNamePopup(nameof(MergeNewItemPopup));
        }
    }

    public sealed record Param(MergeObjectId Id);
}
