using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

// Inside the namespace, where it comes before the shooter of the levels.
using static Define;

/// <summary>What came of one shot.</summary>
/// <param name="TriggeredBonus">It hit the bonus window, and a free shot follows.</param>
public readonly record struct ShotResult(
    bool Success, int SegmentIndex, int ResultMultiplier, int SpendAmount, int GainedEP, bool TriggeredBonus, bool WasBonusShot)
{
    public static ShotResult Failed => default;
}

/// <summary>
/// The rules of shooting into one slot: choose a spend, start, fire. The balls leave the wallet with the shot that brings the points.
/// </summary>
public sealed class MiniGameController(SlotData? slot, int tier, Func<bool>? isSeasonRunning)
{
    public ShooterState State { get; set; }
    public SpendMultiplier SelectedSpend { get; set; } = DefaultSpendMultiplier;

    /// <summary>The balls of the shot under way.</summary>
    public int LoadedSpend { get; set; }

    /// <summary>Those of the shot that opened the bonus round. They are taken with the shot that follows.</summary>
    public int BonusSpend { get; set; }

    public SlotData? Slot => slot;

    public bool IsBonusRound => State is ShooterState.Bonus or ShooterState.BonusMoving;

    public bool IsBonusReady => State == ShooterState.Bonus;

    public bool IsMoving => State is ShooterState.Moving or ShooterState.BonusMoving;

    public int DisplayTokenCount => Math.Max(0, Owned - LoadedSpend - BonusSpend);

    static int Owned => Wallet.GetItemCount(TokenItemId);

    public static int CalcEP(SpendMultiplier spend, int resultMultiplier) => (int)spend * Math.Max(0, resultMultiplier);

    public static int CalcBonusEP(int prevSpend, int resultMultiplier) =>
        BonusSpendFactor * Math.Max(0, prevSpend) * Math.Max(0, resultMultiplier);

    public static bool IsAffordable(SpendMultiplier spend, int owned) => owned >= (int)spend;

    public static SpendMultiplier MaxAffordableSpend(int owned) => GetAffordableSpends(owned).LastOrDefault(SpendMultipliers[0]);

    public static List<SpendMultiplier> GetAffordableSpends(int owned) => [.. SpendMultipliers.Where(spend => IsAffordable(spend, owned))];

    public bool TrySelectSpend(SpendMultiplier spend)
    {
        if (State != ShooterState.Idle)
            return false;
        SelectedSpend = spend;
        return true;
    }

    /// <summary>Answers whether the spend was lowered.</summary>
    public bool ClampSpendToAffordable() =>
        !IsAffordable(SelectedSpend, Owned) && MaxAffordableSpend(Owned) is var most && most != SelectedSpend && TrySelectSpend(most);

    [NonTryCatchable]
    public StartBlockReason GetStartBlockReason() =>
        State != ShooterState.Idle ? StartBlockReason.Busy
        : !AllowPlayAfterSeasonEnd && isSeasonRunning?.Invoke() == false ? StartBlockReason.SeasonFinished
        : slot is null ? StartBlockReason.Busy
        : slot.IsFull(tier) ? StartBlockReason.SlotFull
        : Owned < 1 ? StartBlockReason.NoTokens
        : !IsAffordable(SelectedSpend, Owned) ? StartBlockReason.NotAffordable
        : StartBlockReason.None;

    public bool TryStart()
    {
        if (GetStartBlockReason() != StartBlockReason.None)
            return false;
        LoadedSpend = (int)SelectedSpend;
        State = ShooterState.Moving;
        return true;
    }

    public bool TryStartBonus()
    {
        if (!IsBonusReady)
            return false;
        State = ShooterState.BonusMoving;
        return true;
    }

    /// <param name="saveUserData">Saved in one step with the wallet.</param>
    public ShotResult Fire(int segmentIndex, int resultMultiplier, bool isBonusHit, Action? saveUserData)
    {
        if (!IsMoving)
            return ShotResult.Failed;
        var isBonusShot = IsBonusRound;
        var opensBonus = !isBonusShot && isBonusHit;
        var spend = isBonusShot ? 0 : LoadedSpend;
        var gained = isBonusShot ? CalcBonusEP(BonusSpend, resultMultiplier)
            : opensBonus && !GrantEPOnBonusTriggerShot ? 0
            : CalcEP(SelectedSpend, resultMultiplier);

        State = ShooterState.Fired;
        try
        {
            if (Owned < spend)
                return ShotResult.Failed;
            var taken = opensBonus ? 0 : isBonusShot ? Math.Min(BonusSpend, Owned) : spend;
            gained = Pay(taken, gained, saveUserData);
        }
        finally
        {
            Reset();
        }

        if (opensBonus)
        {
            State = ShooterState.Bonus;
            BonusSpend = spend;
        }
        return new(true, segmentIndex, resultMultiplier, spend, gained, opensBonus, isBonusShot);
    }

    public void Reset()
    {
        State = ShooterState.Idle;
        LoadedSpend = BonusSpend = 0;
    }

    /// <returns>The points that the slot had room for.</returns>
    [NonTryCatchable]
    int Pay(int spend, int points, Action? saveUserData)
    {
        using var _ = Preferences.Together();
        if (spend > 0)
        {
            Wallet.Use(TokenItemId, spend, RewardLoggerWhere);
            Wallet.Save();
        }
        if (slot is not null)
        {
            points = Math.Min(points, slot.GetRemainingToStep(tier, LastStep));
            slot.AddMyEP(points);
        }
        saveUserData?.Invoke();
        return points;
    }
}
