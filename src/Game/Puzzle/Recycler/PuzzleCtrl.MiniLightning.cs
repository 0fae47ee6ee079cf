/*
 * Swaps the full recycler's mini lightning into the launcher and back, and keeps recyclerState and
 * the machine's view in step with it. OnRecyclerTap starts the equip and the cancel by tap. A shot
 * spends the lightning, while a cancel only unequips it.
 */
using static Orbolo.BubbleConstants;

namespace Orbolo;

// The mini lightning that a full recycler holds.
partial class PuzzleCtrl
{
    public ZelqResult EquipMiniLightning()
    {
        shooterState = ShooterState.None;
        CreateItemShooter(new() { Kind = BubbleType.MiniLightning }, isActiveCancle: true, isSuper: false);
        shooterState = ShooterState.Stay;
        // The state changes only once the launcher really holds a mini lightning; otherwise the
        // recycler stays as it was and nothing is played.
        if (itemShooter.Live() is not { bubbleInfo.Kind: BubbleType.MiniLightning } equipped)
            return ZelqResult.Success;
        recyclerState.Equip();
        RecyclerView.Live()?.PlayEquip(HideEquippedUntilArrival(equipped));
        return ZelqResult.Success;
    }

    /// <summary>It shows when its flight from the machine ends. Null when there is nothing to hide.</summary>
    Action? HideEquippedUntilArrival(BubbleHandler equipped)
    {
        if (equipped.etc.Live() is not { } look || isSolverRunning)
            return null;
        Tweens.Kill(equipped);
        equipped.transform.LocalScale = Vector3.Zero;
        look.SetActive(false);
        return () =>
        {
            // The ball may be gone or have another look when the flight ends, so only the look
            // that was hidden here is shown again.
            if (equipped == null || look == null || !ReferenceEquals(equipped.etc, look))
                return;
            equipped.transform.LocalScale = new(Coordinate.sizeX);
            look.SetActive(true);
        };
    }

    public ZelqResult CancelMiniLightningByTap()
    {
        ItemCancel();
        if (!recyclerState.IsEquipped)
            RecyclerView.Live()?.PlayCancelSound();
        return ZelqResult.Success;
    }

    public ZelqResult OnMiniLightningCancelled()
    {
        // Without this a cancel with no lightning equipped would unequip and play the cancel
        // effect.
        if (!recyclerState.IsEquipped)
            return ZelqResult.Success;
        recyclerState.Unequip();
        RecyclerView.Live()?.PlayCancel();
        return ZelqResult.Success;
    }

    public ZelqResult OnMiniLightningFired()
    {
        isMiniLightningShot = true;
        recyclerState.ConsumeOnFire();
        onRecyclerUse?.Invoke(BubbleRecycler.LogFire);
        RecyclerView.Live()?.PlayFired();
        return ZelqResult.Success;
    }
}
