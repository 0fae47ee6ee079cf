/*
 * Fills the card for one stage of a daily quest mission and routes the taps on it. InitItem stores
 * the indices and callbacks, then SetMissionUI writes texts and icons through FillMissionData and
 * picks the visible groups through SetStateView. Progress and claim state are read from the static
 * manager at each fill, so SetMissionUI has to run again when they change. SetFloatingView and
 * ForceLockedView draw fixed looks through the same ShowParts. A tap asks the manager for the
 * state anew instead of relying on what was drawn.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>One stage of one mission: locked, in progress, ready or claimed. The whole of it is its button.</summary>
public partial class DailyQuestTabItem : Component
{
    public const string TemplateName = "QuestSlot";
    const string LockedToastMessage = "Complete the previous stage to unlock!", MissionStageGuideStr = "Complete Stage {0} of {1}!";
    const string CollectOrangeEventName = "Fill with Orange", CollectSparkEventName = "Spark Frenzy";
    const string GemDigEventName = "Radur Ozuvodavar", TidyMartEventName = "Tidy Mart";
    const float maxWidth = 240, IconSize = 70;

    static readonly Tint DefaultJourneyTextColor = Tint.Bytes(101, 46, 10), DefaultRushTextColor = Tint.Bytes(58, 63, 147);

    [Bound] internal Image bg = null!, missionIcon = null!, questPoinIcon = null!;
    [Bound] internal GameObject missionSubIcon = null!, missionSubIcon_1st = null!;
    [Bound] internal Label missionName = null!, progressText = null!, questPointText = null!;
    [Bound] internal RectTransform effectParent = null!, progressRect = null!, rightGroup = null!;
    [Bound] internal GameObject progressGroupParent = null!, progressParent = null!, claimParent = null!;
    [Bound] internal GameObject rewardGroup = null!, completeGroup = null!, completeIcon = null!;
    [Bound] internal GameObject lockGroup = null!, unlockObj = null!, lockObj = null!;
    [Bound] internal CustomButton btnClaim = null!, btnIcon = null!;
    [Bound] internal RewardDrawer questReward = null!;
    [Bound] internal TextBubble textBubble = null!;

    /// <summary>
    /// The second counts from 0, as it indexes slot.stages. Slot goes null when the pair matches no
    /// stage of the active season, which the fill methods turn into Failure.
    /// </summary>
    int questSlotIdx, curGroupIndex;
    Transform? tokenFlyTargetTr, flyLayer;
    Action? onTokenArrived, onClaimedCallback, onClickInProgress;
    bool isCanGetReward, isAnimating;

    /// <summary>Its colours stay while the last claim, which ends it, is shown.</summary>
    DailyQuestSeasonType shownSeason;

    /// <summary>Null when the season has no such stage.</summary>
    DailyQuestSlotDef? Slot =>
        FindSlotDef(GetActiveSeasonSO(), questSlotIdx) is { } slot && slot.stages.ElementAtOrDefault(curGroupIndex) is not null
            ? slot
            : null;

    /// <summary>The mission is played in another event, which a tap on its icon names.</summary>
    public static bool IsMissionIcon(DailyQuestType type) =>
        type is >= DailyQuestType.CollectOrangeBubble and <= DailyQuestType.TidyMartStage;

    public static Tint GetSeasonTextColor(DailyQuestSeasonType seasonType) =>
        seasonType == DailyQuestSeasonType.Rush ? DefaultRushTextColor : DefaultJourneyTextColor;

    /// <summary>
    /// The indices must be stored before SetMissionUI runs, since Slot is looked up from them. On
    /// Failure the card keeps whatever it showed before.
    /// </summary>
    public ZelqResult InitItem(
        int slotIndex, int groupIndex, Transform? tokenTarget, Transform? fly, Action? tokenArrived, Action? claimed, Action? inProgress)
    {
        questSlotIdx = slotIndex;
        curGroupIndex = groupIndex;
        tokenFlyTargetTr = tokenTarget;
        flyLayer = fly;
        onTokenArrived = tokenArrived;
        onClaimedCallback = claimed;
        onClickInProgress = inProgress;
        return SetMissionUI();
    }

    public ZelqResult SetMissionUI()
    {
        if (Slot is not { } slot)
            return ZelqResult.Failure;
        // Has to come before SetStateView, whose background and text colour depend on the
        // shownSeason set in here.
        FillMissionData(slot);
        btnIcon.gameObject.SetActive(IsMissionIcon(slot.missionType));
        HideMissionInfoBubble();
        SetStateView(IsGroupUnlocked(questSlotIdx, curGroupIndex), GetSlotState(questSlotIdx, curGroupIndex));
        return ZelqResult.Success;
    }

    /// <summary>The full gauge with a check mark, and no button.</summary>
    public ZelqResult SetFloatingView(int slotIndex, int groupIndex)
    {
        // Sets the indices only. Callbacks and the fly target keep their earlier values, which
        // does no harm as the button is switched off below.
        questSlotIdx = slotIndex;
        curGroupIndex = groupIndex;
        if (Slot is not { } slot)
            return ZelqResult.Failure;
        FillMissionData(slot);
        // Gauge and check mark are forced on together, a pair that SetStateView does not yield:
        // there the gauge goes away as soon as the stage is claimed.
        ShowParts(progress: true, claim: false, reward: false, complete: true, isLocked: false);
        btnClaim.Interactable = false;
        SetBgBySeason();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Shows the lock whatever the manager says. Texts and shownSeason stay as they are, so the
    /// card must have been filled before; a tap still follows the manager's state.
    /// </summary>
    public void ForceLockedView()
    {
        ShowParts(progress: true, claim: false, reward: false, complete: false, isLocked: true);
        SetBgBySeason();
    }

    public void PlayFloatingEffect()
    {
        ShowAddItemEffect();
        PlayShineBoxEffect();
    }

    public void OnClickClaimButton()
    {
        // The lock is tested before the state, so a stage that is Ready but still locked cannot be
        // claimed.
        if (!IsGroupUnlocked(questSlotIdx, curGroupIndex))
        {
            ShakeLock();
            ToastPopup2.Instance.Live()?.Show(LockedToastMessage);
            return;
        }
        var state = GetSlotState(questSlotIdx, curGroupIndex);
        // The claim runs on without being awaited. A Claimed stage matches neither branch, so
        // tapping it does nothing.
        if (state == DailyQuestRewardState.Ready)
            ProcessClaim().Forget();
        else if (state == DailyQuestRewardState.NotYet)
            onClickInProgress?.Invoke();
    }

    public void OnClickMissionIcon()
    {
        // Empty text means that the mission has no event to point to, and no bubble opens.
        if (SetMissionInfoText() is not { Length: > 0 } text)
            return;
        textBubble.gameObject.SetActive(true);
        textBubble.ShowNotification(text, TextBubble.Side.Middle);
    }

    /// <summary>
    /// Builds the text without setting anything. The event name is translated by itself and then
    /// put into the sentence: CollectSpark with a target of 5 reads "Complete Stage 5 of Spark
    /// Frenzy!" in English.
    /// </summary>
    public string SetMissionInfoText()
    {
        var name = Slot?.missionType switch
        {
            DailyQuestType.CollectOrangeBubble => CollectOrangeEventName,
            DailyQuestType.CollectSpark => CollectSparkEventName,
            DailyQuestType.GemDigStage => GemDigEventName,
            DailyQuestType.TidyMartStage => TidyMartEventName,
            _ => null,
        };
        // A name can only be non-null if the switch above found a slot, which is what the
        // assertion on Slot rests on.
        return name is null
            ? ""
            : LocalizedStringFormatter.Format(
                MissionStageGuideStr, GetStageTargetCount(Slot!, curGroupIndex), LocalizationHelper.GetString(name)!);
    }

    void FillMissionData(DailyQuestSlotDef slot)
    {
        shownSeason = GetActiveSeasonType();
        var icon = GetIconInfo(slot.missionType);
        var target = GetStageTargetCount(slot, curGroupIndex);
        // The rect is divided by iconScale and then scaled up by it, so the icon covers 70 either
        // way: a scale of 1.4 gives a rect of 50. The scale must not be 0.
        missionIcon.Wear(icon.iconName);
        // The pictures come from all over the game, each in a size of its own.
        missionIcon.Sized(IconSize / icon.iconScale, IconSize / icon.iconScale)
            .Scaled(icon.iconScale).Rect.AnchoredPosition = icon.offsetPos;
        missionSubIcon.SetActive(icon.isEnableArrow);
        missionSubIcon_1st.SetActive(slot.missionType == DailyQuestType.ClearFirstTry);
        missionName.Write(GetMissionKey(slot.missionType), target);

        // Progress is kept per slot, not per stage, so it can pass this stage's target. With 12
        // collected and a target of 10 the card shows 10 / 10.
        var shown = Math.Min(GetSlotProgress(questSlotIdx), target);
        progressText.Text = $"{shown} / {target}";
        // maxWidth is a float, so nothing is lost to integer division: 3 of 10 gives 240 * 3 / 10
        // = 72. A target below 1 gives an empty bar instead of a division by zero.
        progressRect.SizeDelta = progressRect.SizeDelta with { X = target < 1 ? 0 : maxWidth * shown / target };

        questPointText.gameObject.SetActive(true);
        questPointText.Text = $"{GetStageToken(slot, curGroupIndex)}";
        questPoinIcon.Wear(QuestTokenIcon[shownSeason]);
        var reward = GetStageReward(questSlotIdx, curGroupIndex);
        // Hiding the drawer when there is no reward also keeps a refilled card from showing the
        // reward of its previous stage.
        questReward.gameObject.SetActive(reward is not null);
        if (reward is not null)
            questReward.DrawNewReward(reward);
    }

    void SetStateView(bool unlocked, DailyQuestRewardState state)
    {
        var isClaimed = state == DailyQuestRewardState.Claimed;
        // Both conditions are needed, and the result drives the claim button, the background and
        // the name's colour alike.
        isCanGetReward = unlocked && state == DailyQuestRewardState.Ready;
        ShowParts(progress: !isClaimed, claim: isCanGetReward, reward: unlocked && !isClaimed, complete: isClaimed, isLocked: !unlocked);
        btnClaim.Interactable = true;
        ApplySlotBg(isCanGetReward ? SLOT_BG_COMPLETE : GetSlotBG(shownSeason));
        SetMissionTextColor(isCanGetReward);
    }

    /// <summary>
    /// Sets each group on every call, so a card can go from any look to any other without
    /// leftovers. The gauge and the claim button exclude each other: progressParent is simply the
    /// opposite of claimParent.
    /// </summary>
    void ShowParts(bool progress, bool claim, bool reward, bool complete, bool isLocked)
    {
        progressGroupParent.SetActive(progress);
        progressParent.SetActive(!claim);
        claimParent.SetActive(claim);
        rewardGroup.SetActive(reward);
        completeGroup.SetActive(complete);
        completeIcon.transform.LocalScale = rewardGroup.transform.LocalScale = Vector3.One;
        lockGroup.SetActive(isLocked);
        // Completes a running shake instead of cutting it off midway, which could leave the lock
        // out of place.
        shake.Kill(complete: true);
        lockObj.SetActive(isLocked);
        unlockObj.SetActive(false);
        missionName.Rect.AnchoredPosition = missionName.Rect.AnchoredPosition with { Y = progress ? NameAboveGauge : 3 };
    }

    void SetBgBySeason()
    {
        ApplySlotBg(GetSlotBG(shownSeason));
        SetMissionTextColor(isReady: false);
    }

    void ApplySlotBg(string bgName) => bg.Wear(bgName);

    void SetMissionTextColor(bool isReady) => missionName.Color = isReady ? KeyColour.Leaf.Line : GetSeasonTextColor(shownSeason);

    void HideMissionInfoBubble()
    {
        // Stops the bubble's animations before it is switched off, so that none carries over to
        // the next time it is shown.
        textBubble.KillAll();
        textBubble.gameObject.SetActive(false);
    }

    ZelqResult ShowAddItemEffect()
    {
        EffectHandler.CreateEffect(DailyQuestLook.AddedItemEffect, rightGroup).Live()?.Scaled(1).transform.LocalPosition = Vector3.Zero;
        return ZelqResult.Success;
    }

    ZelqResult PlayShineBoxEffect()
    {
        // Without an effect from the pool the card goes without shine and sound, and that still
        // counts as Success.
        if (PoolWrapper.GetItem<CommonEffectHandler>("BoxCheckEffect", effectParent).Data.Live() is not { } shine)
            return ZelqResult.Success;
        // A pooled effect may come back as its last user left it, so scale, size and position are
        // set each time. The size follows effectParent.
        shine.Scaled(1).Sized(effectParent.Size.X, effectParent.Size.Y).transform.LocalPosition = Vector3.Zero;
        shine.PlayAndAbandon(2);
        SoundWrapper.Play("16_charging Booster max", playHaptic: true);
        return ZelqResult.Success;
    }
}
