/*
 * Runs the shop for leftover season keys, together with its cells, its warning about unused keys
 * and its help pages. The popup works either on the player's record of the running season or on an
 * ended season's keys handed over in Param, and its private properties hide that difference from
 * the rest. OnWillEnter picks the source and binds a reward to each cell; a tap travels from the
 * cell to OnClickBuy, and Buy then moves keys and reward together. Only the ended season has the
 * warning on closing and the automatic close.
 */
namespace Orbolo;

/// <param name="howMany">Its price in keys.</param>
/// <param name="rewardItem">Null when it is switched off.</param>
public sealed record EndlessBonusReward(int howMany, RewardInfo? rewardItem);

/// <summary>Keys beyond the last tier buy rewards, again and again. Those of an ended season can be spent here one last time.</summary>
public class EndlessBonusPopup : BasePopupHandler
{
    /// <summary>
    /// Its default values mean the running season. For an ended one the popup lowers UnclaimedKeys
    /// in this same object, so whoever keeps a reference sees the remaining keys.
    /// </summary>
    public sealed class Param
    {
        public bool IsUnclaimedBonus;
        public int UnclaimedKeys;

        /// <summary>What the live-ops document had replaced in the ended season.</summary>
        public LiveOpsRewardConfig.SavedRewards? Rewards;
    }

    public const string BadgePath = "EndlessBonus";

    /// <summary>
    /// Eight rows, each tied by its position to a live-ops name and a cell. Adding or moving a row
    /// therefore also affects saved replacements and the layout in Build.
    /// </summary>
    static readonly EndlessBonusReward[] DefaultRewardDatas =
    [
        new(10, RewardInfo.InfMagicBomb(10)), new(10, RewardInfo.InfWaterBalloon(10)), new(5, RewardInfo.InfTripleSwap(10)),
        new(12, RewardInfo.Fire()), new(15, RewardInfo.Beam()), new(15, RewardInfo.Rainbow()), new(20, RewardInfo.Lightning()),
        new(70, RewardInfo.Coin(500)),
    ];

    /// <summary>
    /// The lowest price, 5, below which no row can be paid for. OnClickClose uses it to decide
    /// whether a warning is worth showing.
    /// </summary>
    public static readonly int MinKeyCount = DefaultRewardDatas.Min(static row => row.howMany);

    [Bound] internal Label endlessBonusKeyCountText = null!, DescriptionText = null!;
    [Bound] internal EndlessBonusPopupItem[] popupItems = null!;
    [Bound] internal TextBubble textBubble = null!;

    Param popupParam = new();

    /// <summary>
    /// Off for an ended season, like CanEscape, which leaves the close button and its warning as
    /// the player's way out.
    /// </summary>
    public override bool HandleClickOutside => !IsUnclaimed;

    /// <summary>
    /// Names count from 1, so index 2 resolves "endless_3" and keeps its price of 5 whatever the
    /// reward becomes. A null reward after this switches the row off. The source is the capture of
    /// the season whose keys are spent, so an ended season keeps its own replacements.
    /// </summary>
    public EndlessBonusReward[] RewardDatas => (IsUnclaimed ? popupParam.Rewards : Manager.UserData.liveOpsRewards) is { } saved
        ? [.. DefaultRewardDatas.Select((row, index) => row with { rewardItem = saved.ResolveSingle($"endless_{index + 1}", row.rewardItem) })]
        : DefaultRewardDatas;

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    bool IsUnclaimed => popupParam.IsUnclaimedBonus;
    /// <summary>
    /// Keys of an ended season can be spent without asking for the pass; the running season asks
    /// the manager each time, so a purchase of the pass counts at the next tap.
    /// </summary>
    bool IsLocked => !IsUnclaimed && !Manager.IsPremium;
    int Keys => IsUnclaimed ? popupParam.UnclaimedKeys : Manager.UserData.endlessBonusKeys;

    public override bool CanEscape() => !IsUnclaimed && base.CanEscape();

    public override ZelqResult OnWillEnter(object? param)
    {
        // Set before anything else reads the mode. A missing or foreign parameter falls back to
        // the running season.
        popupParam = param as Param ?? new();
        base.OnWillEnter(param);
        RtlTextHelper.SetText(DescriptionText, IsUnclaimed
            ? $"<size=120%><color=#C22F3C>{Text("Last Chance!")}</color></size>\n{Text("Get reward with your unused keys!")}"
            : Text("Keep collecting keys and get bonus rewards with Premium Pass!"));
        endlessBonusKeyCountText.Text = $"{Keys}";
        // Zip stops at the shorter list, so cells and rows must be equal in number; Build makes
        // one cell for each default row.
        foreach (var (item, row) in popupItems.Zip(RewardDatas))
            item.SetData(row, this, IsLocked);
        // Closes an ended season's popup at once if its keys cannot buy any reward that is
        // switched on.
        CloseIfSpent();
        return ZelqResult.Success;
    }

    public void OnClickBuy(EndlessBonusPopupItem item)
    {
        // The three cases go in order: no pass, too few keys, then the purchase. A price equal to
        // the key count passes, so 10 keys buy a reward of 10 and leave 0.
        if (IsLocked)
        {
            SoundWrapper.Play(SeasonPassLook.LockedSound);
            item.lockIcon.transform.DoShakeLock();
            // Names this popup both as the place of the offer and in the call to Celebrate, so the
            // two names must stay the same.
            var param = new BuyPremiumPassPopup.Param(nameof(EndlessBonusPopup), static output => BuyPremiumPassPopup.Celebrate(output, nameof(EndlessBonusPopup)));
            Scene.ShowPopup(nameof(BuyPremiumPassPopup), param);
        }
        else if (Keys < item.Reward.howMany)
        {
            // One bubble serves all the cells, so it is moved to the tapped one before it is
            // shown.
            textBubble.transform.Position = item.transform.Position;
            textBubble.Show(Text(IsUnclaimed ? "You don’t have enough keys to get this reward." : "Win more levels to unlock this reward!"), hideDelay: 2);
        }
        else if (item.Reward.rewardItem is { } reward)
        {
            Buy(reward, item.Reward.howMany);
            SeasonPassLook.Float(reward, item);
            // Read after Buy, so this is the count that remains: 25 keys less a price of 15 count
            // to 10.
            endlessBonusKeyCountText.DoCount(Keys, .3f);
            CloseIfSpent();
        }
    }

    public void OnClickInfo() => Scene.ShowPopup(nameof(EndlessBonusTutorialPopup));

    public override void OnClickClose()
    {
        // The running season's keys stay in the record, so closing loses nothing and needs no
        // question. An ended season asks from 5 keys up.
        if (!IsUnclaimed || Keys < MinKeyCount)
        {
            base.OnClickClose();
            return;
        }
        // The answer comes back when the question closes. Anything but true leaves this popup open
        // with its keys unchanged.
        Scene.ShowPopup(nameof(EndlessBonusTwoButtonPopup), Keys, static quits =>
        {
            if (quits is true)
                Scene.CloseByNamePopup(nameof(EndlessBonusPopup));
        });
    }

    /// <summary>The reward and the keys are saved as one.</summary>
    void Buy(RewardInfo reward, int price)
    {
        // Opened before the payout and kept to the end of the method, also on the early return, so
        // that reward and keys are saved as one in both modes.
        using var oneSave = Preferences.Together();
        var place = IsUnclaimed ? "seasonpass_endlessbonus_unclaimed" : "seasonpass_endlessbonus";
        RewardManager.GiveRewardsEarn(place, place, reward);
        if (IsUnclaimed)
        {
            // The subtraction is done first and its result passed on, so Param and the manager get
            // the same number: 20 keys at a price of 12 give 8 to both.
            Manager.UpdateUnclaimedEndlessKeys(popupParam.UnclaimedKeys -= price);
            return;
        }
        Manager.UserData.endlessBonusKeys -= price;
        Manager.UserData.Save(dataSync: true);
        // Comes last, when the record already has its new key count, so that listeners do not read
        // the old one.
        Manager.OnStateChanged();
    }

    void CloseIfSpent()
    {
        // Looks at the rows that are on, not at MinKeyCount: with 6 keys and the 5-key row
        // switched off, nothing can be bought and the popup closes.
        if (IsUnclaimed && !RewardDatas.Any(row => row.rewardItem is not null && row.howMany <= Keys))
            CloseAsync().Forget();
    }

    async Task CloseAsync()
    {
        // Covers the pause as well as the closing, and is released when the method ends.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        await Wait.Seconds(.5f, Alive);
        Scene.CloseByNamePopup(nameof(EndlessBonusPopup));
    }

    /// <summary>
    /// Falls back to the key, which is the English text, when there is no translation.
    /// </summary>
    static string Text(string key) => LocalizationHelper.GetString(key) ?? key;

    [Template(nameof(EndlessBonusPopup))]
    static GameObject Build() => PopupFrame.Build<EndlessBonusPopup>("Endless Bonus", new(660, 1000), (popup, body) =>
    {
        body.RoundButton("info", size: 72).At(22, -12, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfo);
        popup.DescriptionText = body.Label("", TextLook.Body, 560, lines: 3).FromTop(0, 116);
        popup.endlessBonusKeyCountText = body.TokenCount(SeasonPassLook.Key, 0, -200, ChildAlign.UpperCentre, width: 170);
        var well = body.Well(612, 720).FromTop(0, 604);
        // Three columns 196 apart and rows 232 apart, counted from the centre. Index 5 gives (2 -
        // 1) * 196 and (1 - 1) * 232, so (196, 0). The last row holds two cells, and .5 in place
        // of 1 centres them at -98 and 98.
        popup.popupItems =
        [
            .. DefaultRewardDatas.Select((_, index) =>
                EndlessBonusPopupItem.Build(well).At((index % 3 - (index < 6 ? 1 : .5f)) * 196, (1 - index / 3) * 232)),
        ];
        popup.textBubble = body.Bubble();
    }, Tone.Purple);
}

/// <summary>One reward of the endless bonus, with its price.</summary>
public class EndlessBonusPopupItem : CustomUIBehaviour
{
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal CustomButton btnBuy = null!;
    [Bound] internal GameObject lockIcon = null!;

    EndlessBonusPopup parent = null!;

    /// <summary>
    /// Null until SetData; the popup reads the price and the reward of a tapped cell from here.
    /// </summary>
    public EndlessBonusReward Reward { get; private set; } = null!;

    /// <summary>
    /// Binds the cell to one row and can be called again for a new one. With a null reward the cell
    /// is hidden and the drawer is not called, since there is nothing to draw.
    /// </summary>
    public ZelqResult SetData(EndlessBonusReward reward, EndlessBonusPopup parent, bool isLocked)
    {
        (Reward, this.parent) = (reward, parent);
        gameObject.SetActive(reward.rewardItem is not null);
        lockIcon.SetActive(isLocked);
        btnBuy.UpdateText($"{reward.howMany}", needLocalize: false);
        return reward.rewardItem is null ? ZelqResult.Success : rewardDrawer.DrawNewReward(reward.rewardItem);
    }

    public void OnClickBuy() => parent.OnClickBuy(this);

    /// <summary>
    /// Wires the button to the cell itself, so the popup learns which cell was tapped from the
    /// argument of its own OnClickBuy.
    /// </summary>
    internal static EndlessBonusPopupItem Build(Component well)
    {
        var item = well.Card(184, 218).Add<EndlessBonusPopupItem>();
        item.rewardDrawer = item.RewardCell().At(0, 38).Scaled(1.1f);
        item.btnBuy = item.Button("", Tone.Green, 156, 64, SeasonPassLook.Key).At(0, -62).Named("Buy").OnClick(item.OnClickBuy);
        item.lockIcon = item.Icon("icon_lock_l", 52).At(-20, -22, ChildAlign.UpperRight).gameObject;
        return item;
    }
}

/// <summary>Asks before keys are left behind. Its parameter is their number; it closes with true when the player quits.</summary>
public class EndlessBonusTwoButtonPopup : BasePopupHandler
{
    [Bound] internal Label keyCountText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Only an int gives a number; anything else leaves the text empty.
        keyCountText.Text = $"{param as int?}";
        return base.OnWillEnter(param);
    }

    /// <summary>
    /// Passes true to the callback that EndlessBonusPopup gave, and that callback closes the shop.
    /// This popup closes only itself.
    /// </summary>
    public void OnClickQuit() => Scene.CloseByNamePopup(nameof(EndlessBonusTwoButtonPopup), true);

    [Template(nameof(EndlessBonusTwoButtonPopup))]
    static GameObject Build() => PopupFrame.Build<EndlessBonusTwoButtonPopup>("Endless Bonus", new(620, 480), (popup, body) =>
    {
        popup.keyCountText = body.TokenCount(SeasonPassLook.Key, 0, 110, width: 170);
        body.Label("Your unused keys will be lost. Leave anyway?", TextLook.Body with { Size = 30 }, lines: 2).At(0, 10);
        body.Button("Quit", Tone.Red).At(-135, -140).OnClick(popup.OnClickQuit);
        // Ends in OnClickClose, which sends no true from here, so the shop stays open.
        body.Button("Stay").At(135, -140).OnClick(popup.OnClickClose);
    }, Tone.Purple);
}

/// <summary>How the endless bonus works.</summary>
public class EndlessBonusTutorialPopup : SimpleTutorialPopup
{
    public override bool UseBlocker => false;

    [Template(nameof(EndlessBonusTutorialPopup))]
    static GameObject Build() => EventFrame.Help<EndlessBonusTutorialPopup>(SeasonPassLook.Look with { Title = "Endless Bonus" },
    [
        new("pass_open_lock", "Clear all stages and unlock this Endless Bonus!"),
        new("pass_key", "Clear levels and collect keys for more rewards!"),
        new("pass_endless_chest", "Keep collecting keys to get rewards you want with your Premium Pass!"),
    ]);
}
