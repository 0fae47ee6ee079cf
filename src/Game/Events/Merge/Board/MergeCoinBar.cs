/*
 * Slides a coin counter in and out, counts it up, and sends coins and floating amounts over the
 * screen. ShowCoinBar sets the starting count and has to come before AddCoinBarCount, because
 * opening a bar that is off overwrites both counts. Slides are tweens of the bar's rect while
 * counting is a tween with this component as its id, so each can be killed without stopping the
 * other.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

/// <summary>The coin bar that slides in over the board and the collection, with the coins that fly to it.</summary>
public class MergeCoinBar : Component
{
    [Bound] internal CoinStatusBarHandler coinBar = null!;
    [Bound] internal RectTransform coinToastTemplate = null!;

    internal float coinBarShownY = -50, coinBarHiddenY = 60;

    /// <summary>
    /// The first is the number on the label, the second the one it is counting towards; they differ
    /// while a count runs.
    /// </summary>
    int coinBarShownCount, coinBarTargetCount;

    public bool IsShown { get; private set; }

    RectTransform Bar => coinBar.gameObject.rect;

    public void ResetCoinBar()
    {
        Tweens.Kill(Bar);
        Tweens.Kill(this);
        Bar.AnchoredPosition = Bar.AnchoredPosition with { Y = coinBarHiddenY };
        coinBar.Shown(false);
        IsShown = false;
    }

    public void ShowCoinBar(int coinsBefore)
    {
        // Only a bar that is off takes the given count. One that is still sliding out keeps its
        // number and its running count.
        if (!coinBar.gameObject.ActiveSelf)
        {
            coinBar.Shown(true);
            coinBarShownCount = Math.Max(coinsBefore, 0);
            coinBarTargetCount = coinBarShownCount;
            coinBar.SetCountText(coinBarShownCount);
        }
        // IsShown turns false as soon as hiding starts, so a bar on its way out is turned round
        // here.
        if (!IsShown)
            Slide(isIn: true).Ease(Ease.OutBack);
    }

    /// <summary>
    /// The bar stays active until it has left, which is how ShowCoinBar recognises one that is
    /// still leaving.
    /// </summary>
    public void HideCoinBar() => Slide(isIn: false).Ease(Ease.InBack).OnComplete(() => coinBar.Shown(false));

    public void AddCoinBarCount(int amount)
    {
        coinBarTargetCount += amount;
        Tweens.Kill(this);
        // Starts from the number now on the label: at 104 on the way to 110, a gain of 5 counts
        // from 104 to 115.
        Tween.Count(coinBarShownCount, coinBarTargetCount, CoinBarCountDuration, ShowCount).Id(this).LinkTo(this);
    }

    /// <summary>Where the bar's coin will be once it has slid in.</summary>
    public Vector3 CoinBarIconShownPosition() => coinBar.GetIconTransform().Position
        + transform.ToWorld(new(0, coinBarShownY - Bar.AnchoredPosition.Y, 0)) - transform.ToWorld(Vector3.Zero);

    public void ShowCoinToast(Vector3 at, int amount)
    {
        var toast = coinToastTemplate.gameObject.Copy(transform);
        toast.GetInChildren<Label>(includeInactive: true)!.Text = string.Format("+{0}", amount);
        toast.transform.Position = at;
        toast.transform.DoFloatAndFadeOut(ConsumeFloatDuration, ConsumeFloatHeight, popDuration: 0)
            .LinkTo(toast)
            .OnComplete(() => Destroy(toast));
    }

    /// <summary>A coin pops up, waits, and flies to the bar.</summary>
    /// <param name="layer">Below the toasts.</param>
    public void SpawnFlyingCoin(Transform layer, Vector3 from, int amount, Flight flight, Action? onArrived)
    {
        // The coin starts at scale 0 because the sequence pops it up. Without a cell nothing flies
        // and onArrived isn't called.
        if (layer.TakeCell(RewardInfo.Coin(amount), from, scale: 0, isFlyingCoin: true).Live() is not { } coin)
            return;
        // The coin aims at where the icon will be, worked out when the sequence is built, so it
        // can be launched while the bar is still sliding in.
        Tween.Sequence().LinkTo(coin)
            .Append(Tween.Scale(coin, flight.Scale, ConsumeCoinAppearDuration).Ease(Ease.OutBack))
            .Wait(flight.Delay)
            .Append(Tween.Move(coin, CoinBarIconShownPosition(), flight.Seconds).Ease(flight.Ease))
            .OnComplete(() =>
            {
                coin.Burst();
                coinBar.GetIconTransform().Punch();
                onArrived?.Invoke();
                // The cell is kept for another second, in unscaled time, so that its burst can be
                // seen before it goes back.
                Tween.Call(1, coin.GiveBack).Unscaled().LinkTo(coin);
            });
    }

    internal static MergeCoinBar Build(Component parent)
    {
        var coins = parent.Rect("Coins").Fill().Add<MergeCoinBar>();
        coins.coinBar = coins.CoinCounter().At(150, coins.coinBarHiddenY, ChildAlign.UpperLeft).Off();
        coins.coinToastTemplate = coins.Rect("Toast").Off();
        coins.coinToastTemplate.Words("", 40, KeyColour.Honey, 140).At(0, 40);
        return coins;
    }

    Tween Slide(bool isIn)
    {
        IsShown = isIn;
        Tweens.Kill(Bar);
        return Tween.MoveAnchoredY(Bar, isIn ? coinBarShownY : coinBarHiddenY, CoinBarSlideDuration);
    }

    void ShowCount(int count)
    {
        // Sounds only when the number rises, and at most every .05 seconds, as a count may step on
        // every frame.
        if (count > coinBarShownCount)
            SoundWrapper.Play("common_getcoin", minimumInterval: .05f);
        coinBarShownCount = count;
        coinBar.SetCountText(count);
    }

    public readonly record struct Flight(float Scale, float Delay, float Seconds, Ease Ease);
}
