/*
 * Draws one marker of the token bar, which serves in two roles set by its initialiser. InitOnlyUI
 * makes it the token count at the start, whose tap shows a speech bubble. InitMilestone makes it a
 * chest with a goal, a state and rewards, whose tap shows those rewards. Draw turns the state into
 * pictures, and PlayClaimAnimation moves a chest to Claimed and throws its rewards out. The popup
 * initialises the markers again at each refresh, so a marker holds nothing that must outlive one.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>A chest on the bar of tokens, or the count of tokens at its start.</summary>
public class DailyQuestMilestone : Component
{
    const string collectTokenStr = "Complete quests and collect {0}!";
    /// <summary>
    /// The longer wait lets pack icons be seen before they are handed to the pack opening. Spread
    /// is the distance between neighbouring rewards.
    /// </summary>
    const float PackHandoffSeconds = 1.4f, Spread = 70;

    [Bound] internal Image icon = null!, pointBg = null!;
    [Bound] internal Label pointText = null!;
    [Bound] internal GameObject shine = null!, checkIcon = null!;
    [Bound] internal CustomButton btn = null!;

    /// <summary>Only the start has one.</summary>
    [Bound(Optional = true)] internal DailyQuestSpeechBubble? collectTokenBubble;

    DailyQuestSeasonType curSeasonType;
    DailyQuestRewardState curMilestoneRewardState;
    List<RewardInfo>? milestoneRewards = [];
    RewardBubble? activeRewardBubble;
    /// <summary>
    /// Counts from 1, as InitMilestone receives it.
    /// </summary>
    int index;
    bool isOnlyUI;

    public ZelqResult InitOnlyUI()
    {
        isOnlyUI = true;
        curSeasonType = GetActiveSeasonType();
        icon.Wear(QuestTokenIcon[curSeasonType], setNativeSize: true);
        pointBg.Wear(GetMainPopupUIData(curSeasonType).countBg);
        SetPointText(GetCurrentToken());
        return ZelqResult.Success;
    }

    /// <param name="i">From 1.</param>
    public ZelqResult InitMilestone(int i, DailyQuestRewardState milestoneState, int requiredToken)
    {
        isOnlyUI = false;
        curSeasonType = GetActiveSeasonType();
        // Index and season are set before Draw, which picks the chest's picture and scale from
        // both.
        index = i;
        SetPointText(requiredToken);
        // Rewards are looked up from 0, hence i - 1. A claimed chest keeps its old list, which no
        // bubble will show.
        if (milestoneState != DailyQuestRewardState.Claimed)
            milestoneRewards = GetMilestoneRewards(i - 1);
        Draw(milestoneState);
        return ZelqResult.Success;
    }

    public void SetPointText(int value) => pointText.Text = $"{value}";

    public void OnClickIcon() => ShowRewardBubble(packInfo: true);

    public void ShowRewardBubble(bool packInfo)
    {
        if (isOnlyUI)
        {
            ShowCollectTokenTextBubble();
            return;
        }
        if (curMilestoneRewardState == DailyQuestRewardState.Claimed || milestoneRewards is null)
            return;
        // A bubble that is still alive is used again, so repeated taps do not stack several on one
        // chest.
        activeRewardBubble = activeRewardBubble.Live() ?? PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName, transform).Data;
        if (activeRewardBubble.Live() is not { } bubble)
            return;
        bubble.KillAll();
        bubble.Scaled(1).transform.LocalPosition = new(0, 30, 0);
        bubble.SetTransform(VerticalPosition.Above, HorizontalPosition.Auto, 0);
        bubble.Show(milestoneRewards, packInfo);
    }

    /// <summary>It opens and pops its rewards out. They are paid already.</summary>
    [SkipExecTimeCheck]
    public async Task PlayClaimAnimation(Transform? flyParent)
    {
        // Taken before the first wait, so that the waits below end together when the marker goes.
        var ct = Alive;
        var (ordinary, packs) = PackHandoff.Split(CollectionRewardGate.Resolve(milestoneRewards));
        EffectHandler.CreateEffect("CheckEffect", icon.transform);
        SoundWrapper.Play("bonusbubble_add", playHaptic: true);
        // Drawn as open before anything is awaited, so the chest is right even if the flight is
        // skipped or cancelled.
        Draw(DailyQuestRewardState.Claimed);
        if (ordinary.Count + packs.Count == 0 || flyParent == null)
            return;

        List<RewardDrawer?> packIcons = [];
        try
        {
            PopClaimIcons(ordinary, packs, flyParent, packIcons);
            // Packs get 1.4 seconds and ordinary rewards .6, so that the caller goes on only when
            // they have been seen.
            await Wait.UnscaledSeconds(packs.Count > 0 ? PackHandoffSeconds : .6f, ct);
            // Another pack opening may still be running, and this one queues behind it.
            if (packs.Count > 0)
                await Wait.Until(static () => !PackHandoff.IsBusy, ct);
            await PackHandoff.OpenAsync(packs, packIcons, "dailyquest", ct);
        }
        finally
        {
            // Pack icons do not remove themselves, so they are destroyed here even when a wait was
            // cancelled. Ordinary ones go when their float ends.
            foreach (var cell in packIcons)
                Destroy(cell.Live()?.gameObject);
        }
    }

    internal static DailyQuestMilestone Build(Component bar)
    {
        var area = bar.Rect("Milestone", 84, 96).Add<Image>().Tinted(Tint.Clear);
        var marker = area.Add<DailyQuestMilestone>();
        marker.btn = area.AsButton().OnClick(marker.OnClickIcon);
        marker.shine = area.Rays(130, KeyColour.Honey.Base).Off().gameObject;
        marker.icon = area.Picture("icon_dailyjourney").At(0, 3);
        marker.pointBg = area.Box("bg_count_brown", 80, 38).At(0, -38).Scaled(.78f);
        marker.pointText = marker.pointBg.Label("", new(24, Pal.White), 68);
        marker.checkIcon = area.Icon("seal_chosen", 38).At(0, -36).Off().gameObject;
        return marker;
    }

    /// <summary>
    /// Only Ready shines, and only Claimed swaps the goal's number for the check mark. Both
    /// switches are set on each call, so any state can follow any other.
    /// </summary>
    void Draw(DailyQuestRewardState state)
    {
        var isClaimed = state == DailyQuestRewardState.Claimed;
        curMilestoneRewardState = state;
        SetIconByQuestTheme(isClaimed);
        pointBg.Wear(GetMainPopupUIData(curSeasonType).countBg);
        pointBg.gameObject.SetActive(!isClaimed);
        shine.SetActive(state == DailyQuestRewardState.Ready);
        checkIcon.SetActive(isClaimed);
    }

    void SetIconByQuestTheme(bool isClaimed)
    {
        // The third chest is drawn larger than the first two. Only the Journey pictures differ
        // once claimed; a Rush chest shows it by the check mark alone.
        var (picture, scale) = curSeasonType == DailyQuestSeasonType.Rush
            ? (GetQuestRushMilestoneIcon(index), index < 3 ? .6f : .7f)
            : (GetQuestJourneyMilestoneIcon(index, isClaimed), index < 3 ? .5f : .57f);
        icon.Scaled(scale).Wear(picture, setNativeSize: true);
    }

    void ShowCollectTokenTextBubble() =>
        collectTokenBubble.Live()?.Show(LocalizedStringFormatter.Format(collectTokenStr, DailyQuestLook.TokenName(curSeasonType)));

    /// <summary>
    /// Packs follow the ordinary rewards in one row, so an index at or past ordinary.Count is a
    /// pack.
    /// </summary>
    void PopClaimIcons(List<RewardInfo> ordinary, List<RewardInfo> packs, Transform flyParent, List<RewardDrawer?> packIcons)
    {
        List<RewardInfo> all = [.. ordinary, .. packs];
        foreach (var (k, reward) in all.Index())
        {
            var cell = PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, flyParent).Data.Live();
            var isPack = k >= ordinary.Count;
            // Added even when the pool gave no cell, so that packIcons stays in step with packs,
            // index by index.
            if (isPack)
                packIcons.Add(cell);
            if (cell == null)
                continue;
            // Centres the row: three rewards land at -70, 0 and 70, two at -35 and 35.
            var x = (k - (all.Count - 1) / 2f) * Spread;
            cell.DrawNewReward(reward, glow: true);
            cell.Scaled(1).transform.Position = icon.transform.Position;
            if (isPack)
                cell.transform.DoRewardPop(new(x, 60, 0));
            else
                cell.transform.DoFloatAndFadeOut(openPack: false, popOffset: new(x, 0, 0)).OnComplete(() => Destroy(cell.gameObject));
        }
    }
}
