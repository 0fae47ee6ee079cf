using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>The missions of one stage, below the bar of tokens and its three chests.</summary>
public class DailyQuestMainPopup : BasePopupHandler
{
    public enum ReturnValue { Normal = 0, ShowReady = 1, ShowGemDig = 2, ShowTidyMart = 3, Complete = 4 }

    [Bound] internal TitleHolder popupTitle = null!;
    [Bound] internal Image innerIllust = null!, tokenFlyTarget = null!;
    [Bound] internal IntGauge progressBar = null!;
    [Bound] internal Image[] milestones = null!, redDots = null!, stageTabs = null!;
    [Bound] internal Label[] goals = null!;
    [Bound] internal DailyQuestTabItem[] slotItems = null!;

    int selectedGroup;
    bool isExpiredReview, isClaiming;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        isExpiredReview = IsCurrentSeasonExpired();
        MarkMainPopupShown();
        for (var i = 0; i < milestones.Length; i++)
        {
            var index = i;
            ClaimMilestoneReward(i);
            milestones[i].Get<CustomButton>()!.OnClick(() => ShowRewardBubble(index));
        }
        foreach (var (group, tab) in stageTabs.Index())
            tab.Get<CustomButton>()!.OnClick(() => OnClickStageTab(group));
        foreach (var (order, item) in slotItems.Index())
            item.btnClaim.OnClick(() => OnClickSlot(GetActiveSeasonSO()!.slots[order], item));
        OnClickStageTab(GetCurrentGroupIndex());
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        var result = base.OnDidLeave();
        DailyQuestBanner.UpdateRedDot();
        if (isExpiredReview)
            RewardLobby.Page.Live()?.SettleExpiredQuestSeasonAsync().Forget();
        return result;
    }

    void OnClickInfoBtn() => Scene.ShowPopup(nameof(DailyQuestTutorialPopup));

    void OnClickStageTab(int groupIndex)
    {
        selectedGroup = groupIndex;
        RefreshAll();
    }

    void RefreshAll()
    {
        var (type, token) = (GetActiveSeasonType(), GetCurrentToken());
        popupTitle.SetTitle(GetTitleKey(type));
        innerIllust.Sprite = Sprites.Get(GetMainPopupUIData(type).popupIllust);
        tokenFlyTarget.Sprite = Sprites.Get(QuestTokenIcon[type]);
        goals[0].Text = $"{token}";
        var percent = 0;
        for (var i = 0; i < milestones.Length; i++)
        {
            var (start, goal) = (GetMilestoneRequiredToken(i - 1), GetMilestoneRequiredToken(i));
            var chest = type == DailyQuestSeasonType.Rush ? GetQuestRushMilestoneIcon(i + 1) : GetQuestJourneyMilestoneIcon(i + 1, false);
            milestones[i].Sprite = Sprites.Get(GetMilestoneClaimed(i) ? "quest_done" : chest);
            goals[i + 1].Text = $"{goal}";
            percent += Math.Clamp(100 * (token - start) / Math.Max(goal - start, 1), 0, 100);
        }
        progressBar.UpdateGaugeImmediate(percent, 100 * milestones.Length);
        foreach (var (group, tab) in stageTabs.Index())
        {
            tab.Color = group == selectedGroup ? KeyColour.Honey.Light : Pal.Sand;
            RtlTextHelper.SetText(tab.GetInChildren<Label>()!, LocalizedStringFormatter.Format("Stage {0}", group + 1));
            redDots[group].gameObject.SetActive(HasClaimableRewardInGroup(group));
        }
        foreach (var (item, slot) in slotItems.Zip(GetActiveSeasonSO()!.slots))
            item.Show(slot.slotIndex, selectedGroup);
    }

    void ShowRewardBubble(int index)
    {
        if (GetMilestoneClaimed(index)
            || PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName, milestones[index].transform).Data.Live() is not { } bubble)
            return;
        bubble.transform.LocalPosition = new(0, 30, 0);
        bubble.SetTransform(VerticalPosition.Above, HorizontalPosition.Auto, 0);
        bubble.Show(GetMilestoneRewards(index));
    }

    void OnClickSlot(DailyQuestSlotDef slot, DailyQuestTabItem item)
    {
        var state = GetSlotState(slot.slotIndex, selectedGroup);
        if (!IsGroupUnlocked(slot.slotIndex, selectedGroup))
            ToastPopup2.Instance.Live()?.Show("Complete the previous stage to unlock!");
        else if (state == DailyQuestRewardState.Ready && !isClaiming)
            ProcessClaim(slot.slotIndex, item).Forget();
        else if (state == DailyQuestRewardState.NotYet && !isExpiredReview)
            Scene.CloseByNamePopup(nameof(DailyQuestMainPopup), WayTo(slot.missionType));
    }

    static ReturnValue WayTo(DailyQuestType mission) => mission switch
    {
        DailyQuestType.GemDigStage when GemDigManager.Instance is { IsTimerRunning: true, IsEventAvailable: true } => ReturnValue.ShowGemDig,
        DailyQuestType.TidyMartStage when TidyMartManager.Instance is { IsTimerRunning: true, IsEventAvailable: true } => ReturnValue.ShowTidyMart,
        _ => ReturnValue.ShowReady,
    };

    [SkipExecTimeCheck]
    async Task ProcessClaim(int slotIndex, DailyQuestTabItem item)
    {
        isClaiming = true;
        ClaimSlotReward(slotIndex, selectedGroup);
        using (new ScreenMultiLock())
            await IconFlyAnimator.PlayAsync(item.questPoinIcon.transform, tokenFlyTarget.transform, popupTitle.transform.Parent, ct: Alive);
        isClaiming = false;
        SoundWrapper.Play("common_getitem");
        RefreshAll();
        for (var i = 0; i < milestones.Length && this != null; i++)
            await OpenChestAsync(i);
    }

    [SkipExecTimeCheck]
    async Task OpenChestAsync(int index)
    {
        if (GetMilestoneState(index) != DailyQuestRewardState.Ready)
            return;
        var (rewards, type) = (EventRewardChestPreview.ResolveRewards(GetMilestoneRewards(index)), GetActiveSeasonType());
        var isFinal = index == milestones.Length - 1;
        ClaimMilestoneReward(index);
        RefreshAll();
        var title = RewardChestNewPopup.TitleSpec.TextOnly(new(isFinal ? "You've completed all the quests!" : GetTitleKey(type)));
        var skin = type == DailyQuestSeasonType.Rush ? RewardChestBase.EventType.DailyQuestRushFinal : RewardChestBase.EventType.DailyQuestJourneyFinal;
        await Scene.ShowAsync(nameof(RewardChestNewPopup), new RewardChestNewPopup.Param(rewards, title, chestSkin: skin));
        if (isFinal && !isExpiredReview)
            Scene.CloseByNamePopup(nameof(DailyQuestMainPopup), ReturnValue.Complete);
    }

    [Template(nameof(DailyQuestMainPopup))]
    static GameObject Build() => PopupFrame.Build<DailyQuestMainPopup>(TITLE_QUEST_JOURNEY, new(660, 1160), (popup, body) =>
    {
        popup.popupTitle = body.FrameTitle();
        popup.innerIllust = body.Picture("img_dailyjourney").FromTop(0, 156);
        body.Countdown(nameof(TimerKeys.QuestSeason)).FromTop(0, 76);
        body.RoundButton("info", size: 72).At(22, -12, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfoBtn);
        var bar = body.Card(624, 120).FromTop(0, 350);
        popup.progressBar = bar.Gauge(495, Tone.Yellow, 28, hasText: false).At(0, 10);
        popup.tokenFlyTarget = bar.Icon("icon_dailyjourney").At(-248, 14);
        popup.milestones = [.. Enumerable.Range(1, 3).Select(i => bar.Icon("icon_chest_dailyjourney" + i, 62 + 6 * i).At(165 * i - 248, 16))];
        popup.goals = [.. Enumerable.Range(0, 4).Select(i => bar.Label("", new(24, Pal.Ink), 80).At(165 * i - 248, -38))];
        popup.stageTabs = [.. Enumerable.Range(0, 4).Select(i => body.Card(148, 62).FromTop(156 * i - 234, 460))];
        popup.redDots = [.. popup.stageTabs.Select(tab => tab.RedDot().At(62, 24))];
        popup.slotItems = [.. Enumerable.Range(0, 5).Select(i => DailyQuestTabItem.Build(body).FromTop(0, 564 + 126 * i))];
        foreach (var tab in popup.stageTabs)
            tab.Label("", new(26, Pal.Ink), 132);
        foreach (var part in popup.stageTabs.Concat(popup.milestones))
        {
            part.IsRaycastTarget = true;
            part.AsButton();
        }
    });
}
