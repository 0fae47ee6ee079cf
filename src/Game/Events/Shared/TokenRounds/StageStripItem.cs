/*
 * Shows one stage of the strip and opens a bubble of its rewards when tapped. Build assembles the
 * pictures and wires the tap; SetupReward then chooses between a single reward cell and a chest,
 * and Refresh sets the number, the background and the tick. SetupReward has to run before Refresh,
 * because it shows the reward again even for a claimed stage, and Refresh hides it. Both store
 * stageNumber, on which the grand look and the bubble depend.
 */
namespace Orbolo;

/// <summary>A stage in the strip above a mini-game's board: its number, and its reward or a tick.</summary>
public abstract class StageStripItem : Component
{
    public const float Size = 116;

    [Bound] internal GameObject imgBgNormal = null!, imgBgCurrent = null!, imgBgGrand = null!, imgCheck = null!;
    [Bound] internal RewardDrawer rewardSingle = null!;
    [Bound] internal Image imgChest = null!;
    [Bound] internal Label txtStageNumber = null!;
    [Bound] internal CustomButton btnClickable = null!;

    protected int stageNumber;
    RewardBubble? activeRewardBubble;

    /// <summary>A key of the texts, with a place for the number.</summary>
    protected abstract string LabelFormat { get; }

    protected abstract RewardInfo[] ConfiguredRewards { get; }

    protected bool IsGrand => stageNumber == TokenRoundManager.StageCount;

    List<RewardInfo> Rewards => EventRewardChestPreview.ResolveRewards(ConfiguredRewards);

    public void SetupReward(int stageNumber)
    {
        this.stageNumber = stageNumber;
        var rewards = Rewards;
        // One reward is drawn itself, two or more are hidden behind a chest, and an empty list
        // leaves both off.
        rewardSingle.gameObject.SetActive(rewards.Count == 1);
        imgChest.gameObject.SetActive(rewards.Count > 1);
        if (rewards.Count == 1)
            rewardSingle.DrawNewReward(rewards[0]);
        imgChest.TryShow(ChestPicture(rewards));
    }

    public void Refresh(int stageNumber, bool isCurrent, bool isClaimed)
    {
        this.stageNumber = stageNumber;
        txtStageNumber.Write(LabelFormat, stageNumber);
        imgBgNormal.SetActive(!isCurrent && !IsGrand);
        // The last stage, while current, has this background and the grand one on together; only
        // the normal one gives way to both.
        imgBgCurrent.SetActive(isCurrent);
        imgBgGrand.SetActive(IsGrand);
        ShowClaimed(isClaimed);
    }

    public void PlayCheckAnimation()
    {
        SoundWrapper.Play("complete");
        ShowClaimed(true);
        Tween.Scale(imgCheck.transform, 0, 1, .4f).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Depends on which of the two is showing, so ask before the stage is ticked: ShowClaimed turns
    /// the single cell off, and the answer would then be the chest.
    /// </summary>
    public Transform GetRewardOrigin() => rewardSingle.gameObject.ActiveSelf ? rewardSingle.transform : imgChest.transform;

    /// <summary>It hangs on the page, as the strip's window would cut it.</summary>
    public virtual void ShowRewardBubble()
    {
        // The number is 0 until SetupReward or Refresh has run. A single reward is already visible
        // in the strip and needs no bubble.
        if (stageNumber < 1 || Rewards is not { Count: > 1 } rewards)
            return;
        // A bubble that still lives is used again; otherwise a new one is created under the canvas
        // root.
        activeRewardBubble = activeRewardBubble.Live()
            ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(Canvas.Of(transform)!.Root.transform);
        activeRewardBubble.ShowFor(this, new(0, 30, 0), VerticalPosition.Above, rewards);
    }

    /// <param name="prefix">Of the pictures "_card", "_card_now", "_card_grand" and "_chest1".</param>
    internal static T Build<T>(Component parent, string prefix) where T : StageStripItem, new()
    {
        var area = parent.Rect("Stage", Size, Size).Add<Image>().Tinted(Tint.Clear);
        var item = area.Add<T>();
        item.imgBgNormal = area.Picture($"{prefix}_card").gameObject;
        item.imgBgCurrent = area.Picture($"{prefix}_card_now").Scaled(1.08f).gameObject;
        var grand = area.Picture($"{prefix}_card_grand");
        grand.Icon("disc", 74).Tinted(Pal.Cream).At(0, -11);
        item.imgBgGrand = grand.gameObject;
        item.txtStageNumber = area.Label("", new(20, Pal.Ink), 100).At(0, 35);
        item.rewardSingle = area.RewardCell().At(0, -10).Scaled(.68f);
        item.imgChest = area.Picture($"{prefix}_chest1").At(0, -12);
        item.imgCheck = area.Icon("seal_chosen", 56).At(0, -11).Off().gameObject;
        item.btnClickable = area.AsButton().OnClick(item.ShowRewardBubble);
        return item;
    }

    protected abstract string ChestPicture(IReadOnlyList<RewardInfo> rewards);

    /// <summary>
    /// Clearing the tick doesn't bring the reward back; that takes another SetupReward.
    /// </summary>
    void ShowClaimed(bool isClaimed)
    {
        imgCheck.SetActive(isClaimed);
        if (!isClaimed)
            return;
        rewardSingle.gameObject.SetActive(false);
        imgChest.gameObject.SetActive(false);
    }
}
