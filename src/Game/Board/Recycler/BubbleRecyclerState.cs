using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

/// <summary>The charge of the bubble recycler during a level. Full, it holds a mini lightning.</summary>
public class BubbleRecyclerState
{
    /// <summary>What a tap on the machine does.</summary>
    public enum TapAction
    {
        Ignore = 0,
        Insert = 1,
        Equip = 2,
        Cancel = 3,
        Denied = 4,
    }

    /// <summary>A thousand for each of the three slots.</summary>
    public int ChargeUnits { get; private set; }

    /// <summary>The lightning has moved to the launcher.</summary>
    public bool IsEquipped { get; private set; }

    /// <summary>It is being charged, and ignores taps.</summary>
    public bool IsBusy { get; private set; }

    public int Charge => ChargeUnits / ChargeUnitsPerSlot;
    public bool IsCharging => ChargeUnits < MaxChargeUnits;
    public bool HasMiniLightning => ChargeUnits >= MaxChargeUnits;

    /// <summary>The lightning waits in the machine.</summary>
    public bool IsStored => HasMiniLightning && !IsEquipped;

    public void Reset() => Restore(0);

    public void Restore(int savedUnits) => (ChargeUnits, IsEquipped, IsBusy) = (Math.Clamp(savedUnits, 0, MaxChargeUnits), false, false);

    /// <summary>True when this made it full.</summary>
    public bool AddCharge() => AddChargeUnits(ChargeUnitsPerSlot);

    /// <summary>True when this made it full.</summary>
    public bool AddChargeUnits(int units)
    {
        if (units <= 0 || HasMiniLightning)
            return false;
        ChargeUnits = Math.Min(ChargeUnits + Math.Min(units, MaxChargeUnits), MaxChargeUnits);
        return HasMiniLightning;
    }

    public bool Equip()
    {
        if (!IsStored)
            return false;
        IsEquipped = true;
        return true;
    }

    public void Unequip() => IsEquipped = false;

    public void ConsumeOnFire() => (ChargeUnits, IsEquipped) = (0, false);

    /// <summary>Takes whole slots; what is left of another one is lost.</summary>
    public void SpendForClearBonus(int charge)
    {
        IsEquipped = false;
        ChargeUnits = Math.Max(0, ChargeUnits - ChargeUnitsPerSlot * charge);
        if (ChargeUnits < ChargeUnitsPerSlot)
            ChargeUnits = 0;
    }

    public void SetBusy(bool isBusy) => IsBusy = isBusy;

    /// <param name="canInteract">The launcher can be used now.</param>
    public TapAction RouteTap(bool canInteract)
    {
        if (IsBusy)
            return TapAction.Ignore;
        if (IsEquipped)
            return TapAction.Cancel;
        if (!canInteract)
            return TapAction.Denied;
        return IsCharging ? TapAction.Insert : TapAction.Equip;
    }
}
