using static Orbolo.BubbleConstants;

namespace Orbolo;

// What is left in the recycler when a level is cleared adds to the bonus.
partial class PuzzleCtrl
{
    public int PendingRecyclerClearBonusUnits =>
        !IsRecyclerActive ? 0 : recyclerState.HasMiniLightning ? BubbleRecycler.MiniLightningClearBonusUnits : recyclerState.Charge;

    /// <summary>One more bubble for the bonus: a bubble for each slot, or the lightning for all.</summary>
    /// <param name="units">The places in the bonus that it stands for.</param>
    public BubbleHandler? TakeRecyclerClearBonusBubble(out int units)
    {
        var isFull = recyclerState.HasMiniLightning;
        units = isFull ? BubbleRecycler.MiniLightningClearBonusUnits : 1;
        var bubble = BubblePoolManager.Instance.GetItem(transform);
        recyclerState.SpendForClearBonus(isFull || bubble == null ? BubbleRecycler.MaxCharge : 1);
        RefreshRecyclerView();
        if (bubble == null)
            return null;

        var colors = currentLevel.boardCondition.color;
        var type = isFull ? BubbleType.MiniLightning : BubbleType.Normal;
        bubble.SetData(new() { t = (int)type, c = colors[Rng.Range(0, colors.Length)] }, BubbleState.Stay,
            isSuper: false, isShooter: false);
        bubble.transform.Position = RecyclerView.Live()?.GetClearBonusPosition(isFull) ?? nextPosition.Position;
        return bubble;
    }

    /// <summary>All at once, for a player who skips the bonus.</summary>
    [FailureValue(0)]
    public int TakePendingRecyclerClearBonusUnits()
    {
        var units = PendingRecyclerClearBonusUnits;
        recyclerState.SpendForClearBonus(BubbleRecycler.MaxCharge);
        RefreshRecyclerView();
        return units;
    }
}
