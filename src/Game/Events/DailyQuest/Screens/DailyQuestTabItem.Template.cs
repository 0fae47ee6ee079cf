/*
 * Builds the object tree of a quest slot, once as a row of the popup's list and once as a floating
 * notice. Both templates share Build, which makes the card and passes its icon, progress and
 * right-hand parts to three helpers. The helpers create the alternatives for each state in the
 * same place and switch most of them off. The slot's other methods then choose between them by
 * turning groups on and off.
 */
namespace Orbolo;

public partial class DailyQuestTabItem
{
    /// <summary>
    /// A height of 118 in the popup's pitch of 126 leaves a gap of 8 between rows.
    /// </summary>
    const float Width = 616, Height = 118, NameAboveGauge = 31;

    [Template(TemplateName)]
    static GameObject BuildSlot() => Build(TemplateName).gameObject;

    [Template(DailyQuestFloatingHelper.FLOAT_TEMPLATE)]
    static GameObject BuildNotice()
    {
        var item = Build(DailyQuestFloatingHelper.FLOAT_TEMPLATE);
        // The notice contains the same buttons as a row, and this keeps them from catching taps
        // meant for what lies beneath.
        item.Add<CanvasGroup>().BlocksInput = false;
        return item.gameObject;
    }

    static DailyQuestTabItem Build(string name)
    {
        var item = GameObject.Rect(name).rect.Sized(Width, Height).Add<DailyQuestTabItem>();
        var card = item.bg = item.Box("bg_inner_beige_quest", Width, Height);
        item.btnClaim = card.AsButton().OnClick(item.OnClickClaimButton);
        item.btnClaim.downScale = .99f;
        item.missionName = card.Label("", new(27, Pal.Ink), 360).Aligned(TextAlign.Left).At(-6, NameAboveGauge);
        item.BuildIcon(card.Icon("disc", 90).Tinted(Pal.SandDeep with { A = .4f }).At(-248, 3));
        item.BuildProgress(card.Rect("Progress", 380, 60).At(0, -18));
        item.BuildRight(card.Rect("Right").At(246, 3));
        item.effectParent = item.Rect("Shine", Width, Height);
        item.textBubble = item.Bubble(300).At(-170, 40);
        return item;
    }

    void BuildIcon(Image disc)
    {
        missionIcon = disc.Rect("Place").At(-7, -2).Icon("img_coin_l", IconSize);
        missionSubIcon = disc.Mark("down", Tone.Blue, 38).At(28, -26).Off().gameObject;
        // Shares its place with missionSubIcon, so only one of the two should be on at a time.
        var first = disc.Icon("round_sky", 36).At(28, -26).Off();
        first.Label("1", new(22, Pal.White), 30).At(0, 2);
        missionSubIcon_1st = first.gameObject;
        btnIcon = disc.Rect("Mission").Fill().AsTapArea().OnClick(OnClickMissionIcon).Off();
    }

    void BuildProgress(RectTransform group)
    {
        progressGroupParent = group.gameObject;
        var track = group.Box("gauge", maxWidth + 8, 34).At(-62, 0);
        progressParent = track.gameObject;
        // Starts at zero width and grows right from its left pivot. The offset of 4 is half of the
        // 8 by which the track is wider than maxWidth.
        progressRect = track.Box("gauge_honey", 0, 26).Pivot(0, .5f).At(4, 0, ChildAlign.MiddleLeft).Rect;
        progressText = track.Label("", new(22, Pal.White), maxWidth).InkOutlined().At(0, 1);
        // As wide as the gauge and almost in the same place, so it can stand in for it once
        // switched on.
        var claim = group.Box("button_leaf_56", maxWidth + 8, 56).At(-62, -2);
        claim.Label("Claim", new(26, Pal.White, Outline: Tone.Green), 220).At(0, 3);
        claimParent = claim.Off().gameObject;
        questPoinIcon = group.Icon("icon_dailyjourney", 46).At(98, 0);
        questPointText = group.Label("", new(27, Pal.Ink), 56).Aligned(TextAlign.Left).At(154, 0);
    }

    void BuildRight(RectTransform right)
    {
        rightGroup = right;
        // Reward, Complete and Locked are centred on the same spot. Reward starts visible, and
        // ProcessClaim and AnimateUnlockAsync swap them.
        var reward = right.Rect("Reward");
        rewardGroup = reward.gameObject;
        questReward = reward.RewardCell();
        var complete = right.Rect("Complete").Off();
        completeGroup = complete.gameObject;
        completeIcon = complete.Icon("seal_chosen", 72).gameObject;
        var locked = right.Rect("Locked").Off();
        lockGroup = locked.gameObject;
        lockObj = locked.Icon("icon_lock_l", 64).gameObject;
        // Off at first, since AnimateUnlockAsync shows it in place of the closed lock just before
        // it falls.
        unlockObj = locked.Icon("icon_open_lock", 64).Off().gameObject;
    }
}
