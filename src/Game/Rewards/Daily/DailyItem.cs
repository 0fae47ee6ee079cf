/*
 * Draws one day of the daily calendar in one of three looks, picked by the sign of the offset
 * given to SetUI. SetUI fills the reward cells first, then switches the parts that belong to a
 * past, current or coming day. GetReward runs later, on a leaf that SetUI has drawn, and only lays
 * the claimed marks over it.
 */
namespace Orbolo;

/// <summary>One leaf of the calendar: claimed, today's, or still wrapped.</summary>
public class DailyItem : Component
{
    const int LastDay = 6;
    const float CrowdedScale = .8f;

    [Bound] internal Canvas canvas = null!;
    [Bound] internal Image background = null!;
    [Bound] internal List<GameObject> shinyEffects = [];
    [Bound] internal GameObject glow = null!, item = null!, day = null!, today = null!, checkIcon = null!, curtain = null!,
        rewardBox = null!;
    [Bound] internal Label dayText = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal List<RewardDrawer> rewardDrawers = [];
    [Bound(Optional = true)] internal Sprite? todayBackgroundSprite;

    public CustomButton BtnClaim => btnClaim;

    /// <param name="dayOffset">Negative for a claimed day, 0 for today, positive for a later one.</param>
    public ZelqResult SetUI(IReadOnlyList<RewardInfo> rewardInfo, int dayOffset, int index)
    {
        SetRewardUI(rewardInfo, index);
        dayText.Write("Day {0}", index + 1);

        var isToday = dayOffset == 0;
        item.SetActive(dayOffset <= 0);
        rewardBox.SetActive(dayOffset > 0);
        checkIcon.SetActive(dayOffset < 0);
        curtain.SetActive(dayOffset < 0);
        day.SetActive(!isToday);
        today.SetActive(isToday);
        glow.SetActive(isToday);
        shinyEffects.ForEach(effect => effect.SetActive(isToday));
        btnClaim.Interactable = isToday;
        if (isToday)
        {
            // The sprite is optional; without one the leaf keeps the background it has.
            background.Sprite = todayBackgroundSprite ?? background.Sprite;
            // One above the parent canvas, so today's leaf is drawn over what that canvas draws
            // itself.
            canvas.Order = transform.GetParentCanvas()!.Order + 1;
        }
        return ZelqResult.Success;
    }

    /// <summary>Stamps it as claimed.</summary>
    public ZelqResult GetReward()
    {
        curtain.SetActive(true);
        checkIcon.SetActive(true);
        Tween.Scale(checkIcon, 1.6f, 1, .25f).Ease(Ease.OutBack);
        return ZelqResult.Success;
    }

    void SetRewardUI(IReadOnlyList<RewardInfo> rewardInfo, int idx)
    {
        // The loop below runs over the cells, so rewards beyond the last cell would not be drawn
        // at all.
        DebugWrapper.CheckAssert(rewardInfo.Count <= rewardDrawers.Count, () =>
            $"DailyItem.SetUI::idx:{idx}/rewardInfo.Count({rewardInfo.Count}) is bigger than rewardDrawers.Count({rewardDrawers.Count})");
        foreach (var (index, cell) in rewardDrawers.Index())
        {
            // Spare cells are switched off: one reward in a leaf of three cells leaves only cell 0
            // on.
            cell.gameObject.SetActive(index < rewardInfo.Count);
            if (index >= rewardInfo.Count)
                continue;
            cell.DrawNewReward(rewardInfo[index]);
            // A lone reward, or any on the last day, keeps full size; two on day index 3 would
            // shrink to .8 each.
            cell.transform.LocalScale = new(rewardInfo.Count == 1 || idx == LastDay ? 1 : CrowdedScale);
        }
    }
}
