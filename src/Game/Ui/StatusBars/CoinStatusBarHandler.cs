namespace Orbolo;

/// <summary>A screen that handles a click on the coins itself.</summary>
public interface ICoinStatusBarClickListener
{
    void OnClick();
}

/// <summary>A screen that can say where the player is.</summary>
public interface IPathProvider
{
    string? GetPath();
}

/// <summary>The player's coins. A click leads to the store.</summary>
public partial class CoinStatusBarHandler : BaseStatusBarHandler
{
    const string Coin = "coin";

    [Bound] internal CustomButton btn = null!;

    /// <summary>Shown while the bar can be clicked.</summary>
    [Bound(Optional = true)] internal GameObject? plusIcon;
    internal bool refreshOnEnable;

    /// <summary>It lies over the goal of a level, and moves with it.</summary>
    internal bool isOverGoal;

    /// <summary>All that are switched on, the latest last.</summary>
    public static List<CoinStatusBarHandler> Instances { get; } = [];

    public override string? ItemId { get => Coin; set => base.ItemId = value; }

    protected override string SoundName => CoinSoundName;

    public ZelqResult Refresh() => SetCoinText(Wallet.GetItemCount(Coin));

    public ZelqResult SetCoinText(int coinAmount)
    {
        SetCountText(coinAmount);
        return ZelqResult.Success;
    }

    public ZelqResult SetInteractable(bool interactable)
    {
        btn.Interactable = interactable;
        return TogglePlusIcon(interactable);
    }

    public ZelqResult TogglePlusIcon(bool isOn)
    {
        plusIcon.Live()?.SetActive(isOn);
        return ZelqResult.Success;
    }

    /// <summary>Brings all bars in line with the wallet, except those in the popup in front, which moves its own.</summary>
    public static ZelqResult UpdateAll()
    {
        var popup = Scene.CurrentPopup;
        var coins = Wallet.GetItemCount(Coin);
        foreach (var bar in Instances)
            if (bar != null && (popup == null || !bar.transform.IsInside(popup.transform)))
                bar.SetCountText(coins);
        return ZelqResult.Success;
    }

    protected override void OnEnable()
    {
        Instances.Add(this);
        if (refreshOnEnable)
            Refresh();
    }

    protected override void OnStart() => btn.Clicked.Add(OnClickStore);

    /// <summary>What a popup has counted up to, all behind it shows as soon as it is gone. A popup above it may still count.</summary>
    protected override void OnDisable()
    {
        var behind = Instances.IndexOf(this);
        Instances.RemoveAt(behind);
        if (transform.IsInside(PopupUtility.PopupParent.transform) && ShownCount == Wallet.GetItemCount(Coin))
            Instances.GetRange(0, behind).ForEach(static bar => bar.Refresh());
    }
}
