namespace Orbolo;

/// <summary>A case in the strip: its number, and its reward or a tick.</summary>
public class GemDigCaseItem : Component
{
    public const float Size = 116;

    [Bound] internal GameObject imgBgNormal = null!, imgBgCurrent = null!, imgBgGrand = null!, imgCheck = null!;
    [Bound] internal RewardDrawer rewardSingle = null!;
    [Bound] internal Image imgChest = null!;
    [Bound] internal Label txtCaseNumber = null!;

    int caseNumber;
    RewardBubble? activeRewardBubble;

    List<RewardInfo> Rewards => EventRewardChestPreview.ResolveRewards(GemDigCaseConfig.GetCaseRewards(caseNumber));

    public static int GetChestSpriteIndex(GemDigChestType chestType) => Math.Max(0, (int)chestType - 1);

    public void SetupReward(int caseNumber)
    {
        this.caseNumber = caseNumber;
        var rewards = Rewards;
        rewardSingle.gameObject.SetActive(rewards.Count == 1);
        imgChest.gameObject.SetActive(rewards.Count > 1);
        if (rewards.Count == 1)
            rewardSingle.DrawNewReward(rewards[0]);
        var index = GetChestSpriteIndex(GemDigCaseConfig.GetChestType(rewards));
        imgChest.TryShow(caseNumber == GemDigCaseConfig.MaxCaseNumber ? "dig_chest_grand" : $"dig_chest{index + 1}");
    }

    public void Refresh(int caseNumber, bool isCurrent, bool isClaimed)
    {
        var isGrand = caseNumber == GemDigCaseConfig.MaxCaseNumber;
        RtlTextHelper.SetText(txtCaseNumber, LocalizedStringFormatter.Format("Case {0}", caseNumber));
        imgBgNormal.SetActive(!isCurrent && !isGrand);
        imgBgCurrent.SetActive(isCurrent);
        imgBgGrand.SetActive(isGrand);
        ShowClaimed(isClaimed);
    }

    public void PlayCheckAnimation()
    {
        SoundWrapper.Play("complete");
        ShowClaimed(true);
        Tween.Scale(imgCheck.transform, 0, 1, .4f).Ease(Ease.OutBack);
    }

    public Transform GetRewardOrigin() => rewardSingle.gameObject.ActiveSelf ? rewardSingle.transform : imgChest.transform;

    public void ShowRewardBubble()
    {
        if (caseNumber < 1 || Rewards is not { Count: > 1 } rewards)
            return;
        if (activeRewardBubble != null && activeRewardBubble.gameObject.ActiveInHierarchy)
            activeRewardBubble.KillAll();
        activeRewardBubble = PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName, transform).Data;
        if (activeRewardBubble == null)
            return;
        activeRewardBubble.transform.LocalPosition = new(0, 30, 0);
        activeRewardBubble.SetTransform(VerticalPosition.Above);
        activeRewardBubble.Show(rewards);
    }

    internal static GemDigCaseItem Build(Component parent)
    {
        var area = parent.Rect("Case", Size, Size).Add<Image>().Tinted(Tint.Clear);
        var item = area.Add<GemDigCaseItem>();
        item.imgBgNormal = area.Picture("dig_card").gameObject;
        item.imgBgCurrent = area.Picture("dig_card_now").Scaled(1.04f).gameObject;
        item.imgBgGrand = area.Picture("dig_card_grand").gameObject;
        item.txtCaseNumber = area.Label("", new(20, Pal.Ink), 100).At(0, 35);
        item.rewardSingle = area.RewardCell().At(0, -10).Scaled(.68f);
        item.imgChest = area.Picture("dig_chest1").At(0, -12);
        item.imgCheck = area.Icon("seal_chosen", 56).At(0, -11).Off().gameObject;
        area.AsButton().OnClick(item.ShowRewardBubble);
        return item;
    }

    void ShowClaimed(bool isClaimed)
    {
        imgCheck.SetActive(isClaimed);
        if (!isClaimed)
            return;
        rewardSingle.gameObject.SetActive(false);
        imgChest.gameObject.SetActive(false);
    }
}
