/*
 * Shows one stage of the running daily quest season at a time, with its slots, tabs and token bar.
 * OnWillEnter loads the season through SetData, dresses the frame, draws the milestones, picks a
 * group and may start the unlock sequence and the lesson. After that, ShowGroup redraws slots and
 * tabs whenever selectedGroup changes, and RefreshAll reads everything again when a slot reports a
 * claim. Season, tokens and claims live in DailyQuestManager, and the fields here are copies that
 * have to be refreshed. Slots come from a pool, are reused between stages and are given up in
 * OnDidLeave.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>The missions of one stage, below the bar of tokens and its three chests.</summary>
public partial class DailyQuestMainPopup : BasePopupHandler
{
    /// <summary>
    /// WayTo picks one of these for a tapped mission, and it is handed over as the popup closes.
    /// </summary>
    public enum ReturnValue { Normal = 0, ShowReady = 1, ShowGemDig = 2, ShowTidyMart = 3, Complete = 4 }

    /// <summary>
    /// The start width is what zero tokens show, and the end width is what the last goal shows,
    /// which depends on the season type.
    /// </summary>
    const float progressBarStartWidth = 30, journeyProgressBarEndWidth = 425, rushProgressBarEndWidth = 435, progressBarMaxWidth = 450;

    [Bound] internal Label popupTitle = null!;
    [Bound] internal TimerHolder eventTimer = null!;
    [Bound] internal Transform slotParent = null!, tokenFlyTarget = null!;
    [Bound] internal RectTransform progressBar = null!, flyEffectLayer = null!;
    [Bound] internal DailyQuestMilestone startTr = null!;
    [Bound] internal DailyQuestMilestone[] milestones = null!;
    [Bound] internal Image titleBg = null!, timerBg = null!, popupBg = null!, stageBg = null!, innerIllust = null!;
    [Bound] internal Image[] stageTabOff = null!, stageTabOn = null!;
    [Bound] internal CustomButton[] stageTabButtons = null!;
    [Bound] internal GameObject[] redDots = null!;
    [Bound] internal GameObject tutorialTarget1 = null!, tutorialTarget2 = null!;
    [Bound] internal CustomButton tutorialBtn1 = null!, tutorialBtn2 = null!;

    /// <summary>
    /// Position in this list is position on screen. The list only grows while the popup is open,
    /// and a stage with fewer slots hides the surplus.
    /// </summary>
    internal readonly List<DailyQuestTabItem> slotItems = [];
    DailyQuestSeasonType curSeasonType;
    DailyQuestSeasonSO? curSeasonSOData;
    /// <summary>
    /// Groups count from 0, though the tabs show them from 1.
    /// </summary>
    int curQuestToken, selectedGroup;

    /// <summary>It was opened on a season that has ended, which is settled when it has left.</summary>
    bool isExpiredReview;

    public override bool CanEscape() => !isPlayTutorial && base.CanEscape();

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Remembered now because the running season can change while the popup is open, and
        // OnDidLeave needs to know how it was opened.
        isExpiredReview = IsCurrentSeasonExpired();
        if (SetData().HasError())
        {
            DebugWrapper.LogError("DailyQuest Data Has Error");
            Scene.CloseByNamePopup(nameof(DailyQuestMainPopup));
            return ZelqResult.Failure;
        }
        MarkMainPopupShown();
        SettleReadyMilestonesOnOpen();
        SetMainPopupUI();
        // Drawn before the claims start, so that the chests are first seen closed and then opened
        // by the animation.
        SetMileStoneProgress();
        ClaimSettledMilestonesOnOpen();
        DailyQuestBanner.UpdateRedDot();

        var shown = GetShownUnlockGroup();
        var highest = GetHighestUnlockedGroup();
        // With group 0 shown last time and group 2 now the highest, the popup opens on group 0 and
        // the sequence plays groups 1 and 2. With nothing new it opens on the current group.
        ShowGroup(shown < highest ? shown : GetCurrentGroupIndex());
        if (shown < highest)
            PlayIntroUnlockSequenceAsync(shown + 1, highest).Forget();

        if (!isExpiredReview && !HasSeenTutorial(curSeasonType))
        {
            // Set before the lesson starts, so that neither the close button nor escape works
            // during its first wait. ShowTutorialAsync clears it in its finally block.
            isPlayTutorial = true;
            // Marked before it plays, so a lesson that is broken off does not come back.
            MarkTutorialSeen(curSeasonType);
            ShowTutorialAsync().Forget();
        }
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        if (!isPlayTutorial)
            base.OnClickClose();
    }

    public override ZelqResult OnWillLeave()
    {
        // Ends the lesson's waits if another path closes the popup, since the close button is
        // blocked meanwhile.
        tutorialCancellation?.Cancel();
        progressTween.Kill();
        return base.OnWillLeave();
    }

    /// <summary>The slots and the scene stay until the panel has faded.</summary>
    public override ZelqResult OnDidLeave()
    {
        foreach (var item in slotItems)
            PoolWrapper.Abandon(item.gameObject);
        // Emptied because these objects are no longer ours, so the next opening has to take slots
        // afresh.
        slotItems.Clear();
        innerIllust.Sprite = null;
        var result = base.OnDidLeave();
        // The flag is tested after the base call and then cleared, so that the settlement is
        // started once for each such visit.
        if (isExpiredReview)
            SettleExpiredSeasonAsync().Forget();
        isExpiredReview = false;
        return result;
    }

    public ZelqResult SetData()
    {
        // The theme is loaded before the season is read and before SetMainPopupUI asks for its
        // pictures. Failure means only that no season data was found.
        DailyQuestThemeHandler.EnsureThemeLoaded();
        curSeasonType = GetActiveSeasonType();
        curSeasonSOData = GetActiveSeasonSO();
        curQuestToken = GetCurrentToken();
        eventTimer.SetTimer(TimerKeys.QuestSeason);
        return curSeasonSOData is null ? ZelqResult.Failure : ZelqResult.Success;
    }

    public ZelqResult SetMainPopupUI()
    {
        var look = GetMainPopupUIData(curSeasonType);
        popupTitle.Write(GetTitleKey(curSeasonType));
        titleBg.Wear(look.popupTitle);
        timerBg.Wear(look.popupTimer);
        popupBg.Wear(look.popupBG);
        stageBg.Wear(look.popupInnerBg);
        innerIllust.Sprite = Sprites.Get(look.popupIllust);
        foreach (var (group, (on, off)) in stageTabOn.Zip(stageTabOff).Index())
        {
            on.Wear(look.tabOn);
            off.Wear(look.tabOff);
            // Each tab has one label on its selected picture and one on its unselected picture.
            // One of them is hidden, so inactive children are included.
            foreach (var label in stageTabButtons[group].AllInChildren<Label>(includeInactive: true))
                label.Write("Stage {0}", group + 1);
        }
        return SetFontMaterials();
    }

    public ZelqResult SetFontMaterials()
    {
        popupTitle.WearLetters(curSeasonType);
        return ZelqResult.Success;
    }

    public ZelqResult SetMileStoneProgress()
    {
        startTr.InitOnlyUI();
        foreach (var (i, marker) in milestones.Index())
        {
            // A milestone still waiting for its animation is drawn as Ready whatever the manager
            // says, or its chest would look open too early.
            var state = pendingMilestoneAnims.Contains(i) ? DailyQuestRewardState.Ready : GetMilestoneState(i);
            // The marker counts from 1, while the manager's state and goal are asked for from 0.
            marker.InitMilestone(i + 1, state, GetMilestoneRequiredToken(i, curSeasonSOData));
        }
        // Both counters restart from the true total, so a later fill animation does not begin from
        // a stale number.
        displayedToken = lastFilledToken = curQuestToken;
        SetProgressBarWidth(curQuestToken);
        return ZelqResult.Success;
    }

    public ZelqResult SetQuestSlotData()
    {
        if (curSeasonSOData is not { slots: var slots })
            return ZelqResult.Failure;
        var shown = 0;
        foreach (var slot in slots)
        {
            // A slot is taken from the pool only when the list runs out. It is placed once, by its
            // centre: 63 for the first and 189 for the second.
            if (shown == slotItems.Count)
            {
                // When the pool gives nothing, the quest is skipped without advancing the count,
                // so no gap is left in the list.
                if (PoolWrapper.GetItem<DailyQuestTabItem>(DailyQuestTabItem.TemplateName, slotParent).Data.Live() is not { } taken)
                    continue;
                slotItems.Add(taken.Scaled(1).FromTop(0, SlotPitch * (shown + .5f)));
            }
            var item = slotItems[shown++];
            item.gameObject.SetActive(true);
            // Runs on every redraw, because a reused slot still carries the stage and callbacks of
            // its last use.
            item.InitItem(
                slot.slotIndex, selectedGroup, tokenFlyTarget, flyEffectLayer, OnTokenArrived, RefreshAll,
                () => OnClickInProgressSlot(slot.missionType));
        }
        foreach (var spare in slotItems.Skip(shown))
            spare.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult SetStageTabs()
    {
        foreach (var (group, tab) in stageTabButtons.Index())
        {
            var isSelected = group == selectedGroup;
            tab.gameObject.SetActive(group < GetGroupCount());
            tab.Interactable = !isSelected;
            stageTabOn[group].gameObject.SetActive(isSelected);
            stageTabOff[group].gameObject.SetActive(!isSelected);
            redDots[group].SetActive(HasClaimableRewardInGroup(group));
            redDots[group].transform.LocalPosition = redDots[group].transform.LocalPosition with { Y = isSelected ? -10 : 0 };
            // This method runs at every change of stage, so old handlers are cleared first or one
            // tap would fire several times.
            tab.Clicked.Clear();
            tab.OnClick(() => OnClickStageTab(group));
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Gives 0 when no group is unlocked, the same answer as when only the first one is.
    /// </summary>
    public int GetHighestUnlockedGroup() => Enumerable.Range(0, GetGroupCount()).LastOrDefault(static group => IsGroupUnlocked(0, group));

    public void SetProgressBarWidth(int token)
    {
        if (curSeasonSOData is { milestones.Count: > 0 })
            progressBar.SizeDelta = progressBar.SizeDelta with { X = GetProgressFillWidth(token) };
    }

    /// <summary>The bar runs evenly from one marker to the next, however far apart their goals are.</summary>
    public float GetProgressFillWidth(int token)
    {
        // For a Journey season with goals 10, 30 and 60, the markers give widths 157 and 295 and
        // the end is 425. Twenty tokens lie halfway between the first two goals, so the bar is 226
        // wide. Zero tokens give 30.
        var count = curSeasonSOData?.milestones.Count ?? 0;
        var endWidth = curSeasonType == DailyQuestSeasonType.Rush ? rushProgressBarEndWidth : journeyProgressBarEndWidth;
        var goalBefore = 0;
        var widthBefore = progressBarStartWidth;
        for (var i = 0; i < count; i++)
        {
            var goal = GetMilestoneRequiredToken(i, curSeasonSOData);
            var width = i == count - 1 ? endWidth : GetMilestoneFillWidth(i);
            // The first goal not yet passed decides the segment. The guard avoids a division by
            // zero when the first goal is 0 and there are no tokens.
            if (goal >= token)
                return goal <= goalBefore
                    ? width
                    : float.Lerp(widthBefore, width, Math.Clamp((token - goalBefore) / (float)(goal - goalBefore), 0, 1));
            goalBefore = goal;
            widthBefore = width;
        }
        // Reached when the tokens exceed the last goal, giving the end width, or when there are no
        // milestones, giving the start width.
        return widthBefore;
    }

    /// <summary>
    /// Turns a position measured from the bar's centre into a width measured from its left edge:
    /// -68 + 225 = 157 for the first chest.
    /// </summary>
    public float GetMilestoneFillWidth(int index) => index < milestones.Length
        ? ((RectTransform)milestones[index].transform).AnchoredPosition.X + progressBarMaxWidth / 2
        : progressBarStartWidth;

    public void OnClickStageTab(int groupIndex)
    {
        if (groupIndex != selectedGroup)
            ShowGroup(groupIndex);
    }

    public void OnClickInProgressSlot(DailyQuestType missionType)
    {
        // After the last claim of an ended season, the popup shows the running one.
        if (!isExpiredReview || !IsCurrentSeasonExpired())
            Scene.CloseByNamePopup(nameof(DailyQuestMainPopup), WayTo(missionType));
    }

    public void OnClickInfoBtn() => Scene.ShowPopup(nameof(DailyQuestTutorialPopup));

    public void RefreshAll()
    {
        // The last claim of an ended season brings the running one, once the chests that it reached are open.
        if (curSeasonSOData != GetActiveSeasonSO())
        {
            // The old season stays on screen while its chests open, so the change waits for a
            // later refresh.
            if (IsMilestoneClaimPlaying)
                return;
            CheatRefresh();
        }
        curQuestToken = GetCurrentToken();
        SetMileStoneProgress();
        ShowGroup(selectedGroup);
        DailyQuestBanner.UpdateRedDot();
        // Every claim leads here, so the flag keeps a second refresh from opening the last chest
        // again while the first opening is under way.
        if (finalChestOpening || GetMilestoneState(GetMilestoneCount() - 1) != DailyQuestRewardState.Ready)
            return;
        finalChestOpening = true;
        OpenFinalChestAsync().Forget();
    }

    /// <summary>Draws all of it anew, after the record was changed from outside.</summary>
    public void CheatRefresh()
    {
        SetData();
        SetMainPopupUI();
        SetMileStoneProgress();
        // The season may have changed, so the selected stage is chosen anew and not kept.
        ShowGroup(GetCurrentGroupIndex());
    }

    /// <summary>
    /// An event is offered only if its manager exists, its timer runs and it is available.
    /// Otherwise the player is sent to ShowReady, as for the remaining missions.
    /// </summary>
    static ReturnValue WayTo(DailyQuestType mission) => mission switch
    {
        DailyQuestType.GemDigStage when GemDigManager.Instance is { IsTimerRunning: true, IsEventAvailable: true } =>
            ReturnValue.ShowGemDig,
        DailyQuestType.TidyMartStage when TidyMartManager.Instance is { IsTimerRunning: true, IsEventAvailable: true } =>
            ReturnValue.ShowTidyMart,
        _ => ReturnValue.ShowReady,
    };

    /// <summary>
    /// The group is stored first because both calls below read it.
    /// </summary>
    void ShowGroup(int group)
    {
        selectedGroup = group;
        SetQuestSlotData();
        SetStageTabs();
    }
}
