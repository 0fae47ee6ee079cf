using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>One stage of one mission.</summary>
public class DailyQuestTabItem : Component
{
    [Bound] internal Image missionIcon = null!, questPoinIcon = null!, completeIcon = null!, lockObj = null!;
    [Bound] internal Label missionName = null!, questPointText = null!, claimParent = null!;
    [Bound] internal IntGauge gauge = null!;
    [Bound] internal RewardDrawer questReward = null!;
    [Bound] internal CustomButton btnClaim = null!;

    public static DailyQuestTabItem Build(Component parent)
    {
        var card = parent.Card(616, 112).Off();
        var item = card.Add<DailyQuestTabItem>();
        item.btnClaim = card.AsButton();
        item.missionIcon = card.Icon("img_coin_l", 76).At(-250, 2);
        item.missionName = card.Label("", new(27, Pal.Ink), 370).Aligned(TextAlign.Left).At(-2, 29);
        item.gauge = card.Gauge(256, Tone.Yellow).At(-60, -18);
        item.claimParent = card.Box("button_leaf_88", 256, 88).Scaled(.66f).At(-60, -18).Words("Claim", 42, KeyColour.Leaf, 220);
        item.questPoinIcon = card.Icon("icon_dailyjourney", 46).At(104, -18);
        item.questPointText = card.Label("", new(27, Pal.Ink), 50).At(152, -18);
        item.questReward = card.RewardCell().At(244, 2);
        item.completeIcon = card.Icon("quest_done", 68).At(244, 2);
        item.lockObj = card.Icon("banner_lock", 52).At(244, 2);
        card.gameObject.SetActive(true);
        return item;
    }

    public void Show(int slotIndex, int group, bool isFloating = false)
    {
        if (FindSlotDef(GetActiveSeasonSO(), slotIndex) is not { } slot || group >= slot.stages.Count)
            return;
        var (target, state) = (GetStageTargetCount(slot, group), GetSlotState(slotIndex, group));
        var (isClaimed, isReady) = (state == DailyQuestRewardState.Claimed, state == DailyQuestRewardState.Ready && !isFloating);
        var isLocked = !IsGroupUnlocked(slotIndex, group);
        missionIcon.Sprite = Sprites.Get(GetIconInfo(slot.missionType).iconName);
        RtlTextHelper.SetText(missionName, LocalizedStringFormatter.Format(GetMissionKey(slot.missionType), target));
        gauge.gameObject.SetActive(!isReady && !isClaimed);
        gauge.UpdateGaugeImmediate(Math.Min(GetSlotProgress(slotIndex), target), target);
        claimParent.transform.Parent!.gameObject.SetActive(isReady);
        questPoinIcon.Sprite = Sprites.Get(QuestTokenIcon[GetActiveSeasonType()]);
        questPoinIcon.gameObject.SetActive(!isClaimed);
        questPointText.Text = isClaimed ? "" : $"{GetStageToken(slot, group)}";
        var reward = isClaimed || isLocked || isFloating ? null : GetStageReward(slotIndex, group);
        questReward.gameObject.SetActive(reward is not null);
        if (reward is not null)
            questReward.DrawNewReward(reward);
        completeIcon.gameObject.SetActive(isClaimed || isFloating);
        lockObj.gameObject.SetActive(isLocked);
    }
}
