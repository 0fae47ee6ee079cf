/*
 * Supplies the parts around the endless bonus popup: its reward cells, the question before keys
 * are given up, and the help pages. A cell keeps its reward and its popup from SetData and hands
 * each tap to EndlessBonusPopup.OnClickBuy, which decides whether it is locked, too dear or
 * bought. The question only reports an answer; the popup that opened it does the closing.
 */
namespace Orbolo;

/// <summary>One reward of the endless bonus, with its price.</summary>
public class EndlessBonusPopupItem : CustomUIBehaviour
{
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound] internal CustomButton btnBuy = null!;
    [Bound] internal GameObject lockIcon = null!;

    EndlessBonusPopup parent = null!;

    public EndlessBonusReward Reward { get; private set; } = null!;

    /// <summary>Where bubbles point.</summary>
    public Transform RewardTransform => rewardDrawer.transform;

    /// <summary>
    /// Must run before the cell can be tapped, as Reward and parent are null until then. A row that
    /// is switched off hides its whole cell and draws nothing, but still counts as a success.
    /// </summary>
    public ZelqResult SetData(EndlessBonusReward reward, EndlessBonusPopup parent, bool isLocked)
    {
        Reward = reward;
        this.parent = parent;
        gameObject.SetActive(reward.rewardItem is not null);
        // The lock is only a sign. The button stays active, so that a tap on a locked cell can
        // still be answered by the popup.
        lockIcon.SetActive(isLocked);
        btnBuy.UpdateText($"{reward.howMany}", needLocalize: false);
        return reward.rewardItem is null ? ZelqResult.Success : rewardDrawer.DrawNewReward(reward.rewardItem);
    }

    public void OnClickBuy() => parent.OnClickBuy(this);

    /// <summary>
    /// Makes the cell without any data; the price on the button is blank until SetData fills it.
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
        // A parameter that is not an int becomes null here and shows as empty text instead of
        // throwing.
        keyCountText.Text = $"{param as int?}";
        return base.OnWillEnter(param);
    }

    /// <summary>
    /// The true is what the opener's callback tests. Stay and the close button go through
    /// OnClickClose instead and pass no true from here.
    /// </summary>
    public void OnClickQuit() => Scene.CloseByNamePopup(nameof(EndlessBonusTwoButtonPopup), true);

    [Template(nameof(EndlessBonusTwoButtonPopup))]
    static GameObject Build() => EventFrame.Start<EndlessBonusTwoButtonPopup>(
        SeasonPassLook.Look with { Title = "Endless Bonus", Hero = "pass_endless_chest", HasWordmark = false },
        "Your unused keys will be lost. Leave anyway?",
        (popup, start) =>
        {
            popup.keyCountText = start.Room.TokenCount(SeasonPassLook.Key, 10, 10, width: 150);
            start.RedButton("Quit").OnClick(popup.OnClickQuit);
            start.Button.OnClick(popup.OnClickClose);
            start.TakeClose().OnClick(popup.OnClickClose);
        }, button: "Stay", room: 60);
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
