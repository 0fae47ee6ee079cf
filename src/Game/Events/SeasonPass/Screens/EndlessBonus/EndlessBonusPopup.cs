/*
 * Sells rewards for leftover season keys, in two modes chosen by Param. In the running season it
 * spends UserData.endlessBonusKeys and needs the premium pass; for an ended season it spends the
 * keys carried in Param, without a lock, and closes itself once nothing can be bought. OnWillEnter
 * sets the mode and fills the cells, a cell's tap comes back to OnClickBuy, and Buy pays out and
 * takes the keys. Keys, IsLocked and RewardDatas all read the mode, so popupParam must be set
 * before they are used.
 */
namespace Orbolo;

/// <param name="howMany">Its price in keys.</param>
/// <param name="rewardItem">Null when it is switched off.</param>
public sealed record EndlessBonusReward(int howMany, RewardInfo? rewardItem);

/// <summary>Keys beyond the last tier buy rewards, again and again. Those of an ended season can be spent here one last time.</summary>
public class EndlessBonusPopup : BasePopupHandler
{
    public sealed class Param
    {
        public bool IsUnclaimedBonus;
        public int UnclaimedKeys;

        /// <summary>What the live-ops document had replaced in the ended season.</summary>
        public LiveOpsRewardConfig.SavedRewards? Rewards;
    }

    public const string BadgePath = "EndlessBonus";
    const string PlainBubble = "EndlessBonusTextBubble", ButtonBubble = "EndlessBonusTextWithButtonBubble";

    /// <summary>
    /// The order matters: the place of a row gives its "endless_n" name for live-ops replacements
    /// and its cell in the grid.
    /// </summary>
    static readonly EndlessBonusReward[] DefaultRewardDatas =
    [
        new(10, RewardInfo.InfMagicBomb(10)), new(10, RewardInfo.InfWaterBalloon(10)), new(5, RewardInfo.InfTripleSwap(10)),
        new(12, RewardInfo.Fire()), new(15, RewardInfo.Beam()), new(15, RewardInfo.Rainbow()), new(20, RewardInfo.Lightning()),
        new(70, RewardInfo.Coin(500)),
    ];

    /// <summary>
    /// 5 with these rows. It is taken from the default prices, whether or not a row is switched
    /// off.
    /// </summary>
    public static readonly int MinKeyCount = DefaultRewardDatas.Min(static row => row.howMany);

    [Bound] internal Label endlessBonusKeyCountText = null!, DescriptionText = null!;
    [Bound] internal EndlessBonusPopupItem[] popupItems = null!;

    Param popupParam = new();
    TextBubble? textBubble, textWithButtonBubble;

    /// <summary>
    /// In the last-chance mode neither a tap outside nor escape closes the popup, so the player
    /// leaves through OnClickClose, which asks before keys are lost.
    /// </summary>
    public override bool HandleClickOutside => !IsUnclaimed;

    /// <summary>
    /// Replaces only the rewards, never the prices: the first row asks for "endless_1", the eighth
    /// for "endless_8". The list is worked out anew on each read. Without saved rewards it is the
    /// shared default array itself, so callers must not write to it.
    /// </summary>
    public EndlessBonusReward[] RewardDatas => (IsUnclaimed ? popupParam.Rewards : Manager.UserData.liveOpsRewards) is { } saved
        ? [.. DefaultRewardDatas.Select((row, index) =>
            row with { rewardItem = saved.ResolveSingle($"endless_{index + 1}", row.rewardItem) })]
        : DefaultRewardDatas;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    bool IsUnclaimed => popupParam.IsUnclaimedBonus;
    bool IsLocked => !IsUnclaimed && !Manager.IsPremium;
    int Keys => IsUnclaimed ? popupParam.UnclaimedKeys : Manager.UserData.endlessBonusKeys;

    public override bool CanEscape() => !IsUnclaimed && base.CanEscape();

    public override ZelqResult OnWillEnter(object? param)
    {
        // Comes first because the texts, the key count and the locks below depend on it. Any other
        // parameter, or none, means the running season.
        popupParam = param as Param ?? new();
        base.OnWillEnter(param);
        RtlTextHelper.SetText(DescriptionText, IsUnclaimed
            ? $"<size=120%><color=#C22F3C>{Text("Last Chance!")}</color></size>\n{Text("Get reward with your unused keys!")}"
            : Text("Keep collecting keys and get bonus rewards with Premium Pass!"));
        endlessBonusKeyCountText.Text = $"{Keys}";
        foreach (var (item, row) in popupItems.Zip(RewardDatas))
            item.SetData(row, this, IsLocked);
        // Also needed on entry: the player may arrive with, say, 4 keys, which buy nothing even at
        // the lowest price of 5.
        CloseIfSpent();
        return ZelqResult.Success;
    }

    public void OnClickBuy(EndlessBonusPopupItem item)
    {
        // The lock is tested before the price, so a player without the pass is offered it even
        // when he has too few keys.
        if (IsLocked)
        {
            SoundWrapper.Play(SeasonPassLook.LockedSound);
            item.lockIcon.transform.DoShakeLock();
            BubbleAt(item, ref textWithButtonBubble, ButtonBubble).Show(Text("Unlock with Premium Pass!"), static _ => OfferPass());
        }
        else if (Keys < item.Reward.howMany)
        {
            // Keys of an ended season can no longer grow, so that text does not tell the player to
            // win more levels.
            var key = IsUnclaimed ? "You don’t have enough keys to get this reward." : "Win more levels to unlock this reward!";
            BubbleAt(item, ref textBubble, PlainBubble).Show(Text(key));
        }
        else if (item.Reward.rewardItem is { } reward)
        {
            Buy(reward, item.Reward.howMany);
            SeasonPassLook.Float(reward, item);
            // Keys has already dropped by the price, so the label counts down to the new number.
            endlessBonusKeyCountText.DoCount(Keys, .3f);
            CloseIfSpent();
        }
    }

    public void OnClickInfo() => Scene.ShowPopup(nameof(EndlessBonusTutorialPopup));

    public override void OnClickClose()
    {
        // Asks only when an ended season's keys could still pay the lowest price. With 4 keys it
        // closes at once; with 5 it asks first.
        if (!IsUnclaimed || Keys < MinKeyCount)
        {
            base.OnClickClose();
            return;
        }
        Scene.ShowPopup(nameof(EndlessBonusTwoButtonPopup), Keys, static quits =>
        {
            if (quits is true)
                Scene.CloseByNamePopup(nameof(EndlessBonusPopup));
        });
    }

    /// <summary>The reward and the keys are saved as one.</summary>
    void Buy(RewardInfo reward, int price)
    {
        // Held until the method returns by either path, so it spans both the payout and the new
        // key count. Moving one of them out would let a stop in between give a reward for nothing
        // or take keys for nothing.
        using var oneSave = Preferences.Together();
        var place = IsUnclaimed ? "seasonpass_endlessbonus_unclaimed" : "seasonpass_endlessbonus";
        RewardManager.GiveRewardsEarn(place, place, reward);
        if (IsUnclaimed)
        {
            // Lowers the count in Param itself, which Keys reads, and passes the new number on to
            // the manager. The running season's record is not touched.
            Manager.UpdateUnclaimedEndlessKeys(popupParam.UnclaimedKeys -= price);
            return;
        }
        Manager.UserData.endlessBonusKeys -= price;
        Manager.UserData.Save(dataSync: true);
        Manager.OnStateChanged();
    }

    void CloseIfSpent()
    {
        // Rows that are switched off do not count. With 12 keys the popup stays open if any row of
        // 5, 10 or 12 is on; with 4 it closes.
        if (IsUnclaimed && !RewardDatas.Any(row => row.rewardItem is not null && row.howMany <= Keys))
            CloseAsync().Forget();
    }

    async Task CloseAsync()
    {
        // Taken before the wait and released when the method ends, so the lock covers the half
        // second until the popup closes.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Wait.Seconds(.5f, Alive);
        Scene.CloseByNamePopup(nameof(EndlessBonusPopup));
    }

    static void OfferPass() => BuyPremiumPassPopup.Offer(
        new(nameof(EndlessBonusPopup), static output => BuyPremiumPassPopup.Celebrate(output, nameof(EndlessBonusPopup))));

    /// <summary>It lies above the cells, so that none covers it.</summary>
    static TextBubble BubbleAt(EndlessBonusPopupItem item, ref TextBubble? bubble, string pool)
    {
        // The field is passed by ref so that each kind of bubble is fetched from its pool once and
        // then reused while it is live. The cell's parent is used, not the cell, so one bubble can
        // serve them all.
        bubble = bubble.Live() ?? PoolWrapper.GetItem<TextBubble>(pool, item.transform.Parent).Data;
        bubble.Scaled(1).transform.Position = item.RewardTransform.Position;
        return bubble;
    }

    [Template(PlainBubble)]
    static GameObject BuildPlainBubble() => Detached(static parent => parent.Bubble(), PlainBubble);

    [Template(ButtonBubble)]
    static GameObject BuildButtonBubble() => Detached(static parent =>
    {
        var bubble = parent.Bubble(280, 150);
        bubble.messageText.Fill(bottom: 66);
        bubble.scaleRoot.Button("Activate", Tone.Yellow, 200, 56).At(0, 42, ChildAlign.LowerCentre).OnClick(bubble.OnClickFirstButton);
        return bubble;
    }, ButtonBubble);

    /// <summary>
    /// A bubble can only be built under a parent, so a temporary one is made. The bubble must leave
    /// it before it is destroyed, or it would go with it.
    /// </summary>
    static GameObject Detached(Func<Component, TextBubble> build, string name)
    {
        var holder = GameObject.Rect(name);
        var bubble = build(holder.rect).Named(name);
        bubble.transform.SetParent(null, false);
        DestroyNow(holder);
        return bubble.gameObject;
    }

    /// <summary>
    /// A text without a translation shows its English key.
    /// </summary>
    static string Text(string key) => LocalizationHelper.GetString(key) ?? key;

    [Template(nameof(EndlessBonusPopup))]
    static GameObject Build() => PopupFrame.Build<EndlessBonusPopup>("Endless Bonus", new(660, 1000), (popup, body) =>
    {
        body.RoundButton("info", size: 72).At(22, -12, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfo);
        popup.DescriptionText = body.Label("", TextLook.Body, 560, lines: 3).FromTop(0, 116);
        popup.endlessBonusKeyCountText = body.TokenCount(SeasonPassLook.Key, 0, -200, ChildAlign.UpperCentre, width: 170);
        var well = body.Well(612, 720).FromTop(0, 604);
        // Two rows of three and a last row of two, centred by the .5. Index 0 lies at (-196, 232),
        // index 4 at (0, 0), and indexes 6 and 7 at (-98, -232) and (98, -232). A ninth reward
        // would upset that last row.
        popup.popupItems =
        [
            .. DefaultRewardDatas.Select((_, index) =>
                EndlessBonusPopupItem.Build(well).At((index % 3 - (index < 6 ? 1 : .5f)) * 196, (1 - index / 3) * 232)),
        ];
    }, Tone.Purple);
}
