/*
 * Keeps the score of one rune slot, shared by the player and a simulated partner. The player's
 * points come in through AddMyEP; the partner's are worked out from Dummy and Progress, which
 * Match creates and UpdateDummy moves forward. Progress is read by adding both sides, capping the
 * sum at the tier's goal and comparing it with the step points, while bit masks remember which
 * steps were claimed and reported. RawDummyEP and PartnerSlotData aren't saved, so a loaded slot
 * counts no partner points until RefreshPartner has run.
 */
using Newtonsoft.Json;
using static Orbolo.AncientPulse.AncientPulseConfig;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

/// <summary>What one side has put into a slot.</summary>
public sealed class PlayerSlotData
{
    [JsonProperty("cp")] public int ContributionPoint;
}

/// <summary>
/// One rune slot, which the player and a partner fill with energy points (EP). Together they never count beyond its goal.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SlotData
{
    /// <summary>One bit for each step.</summary>
    [JsonProperty("cm")] public int ClaimedStepMask;
    [JsonProperty("rm")] public int ReportedStepMask;
    [JsonProperty("my")] public PlayerSlotData MySlotData = new();
    [JsonProperty("dm")] public DummyPlayerData Dummy = new();
    [JsonProperty("pg")] public DummyProgress Progress;

    /// <summary>
    /// Not saved, so a loaded slot has 0 here until it is set; Rune and the partner's scoring
    /// depend on it.
    /// </summary>
    public int Index;
    public DummySpeedType SpeedType;

    /// <summary>The part of the goal that the partner fills.</summary>
    public PlayerSlotData PartnerSlotData = new();

    /// <summary>All that the partner has. It isn't saved, and 0 until the partners are refreshed.</summary>
    public int RawDummyEP;

    public int MyEP => MySlotData?.ContributionPoint ?? 0;

    public bool IsMatched => Dummy is { IsMatched: true };

    public RuneType Rune => GetRune(Index);

    public int GetGoal(int tier) => GetSlotGoal(tier);

    public int GetStepPoint(int tier, int stepIndex) => AncientPulseConfig.GetStepPoint(tier, stepIndex);

    public int GetCombinedEP(int tier) => Together(MyEP, RawDummyEP, tier);

    public int GetCombinedEPBefore(int tier, int gainedEP) => Together(Math.Max(0, MyEP - gainedEP), RawDummyEP, tier);

    public int GetLastSeenCombinedEP(int tier) => Together(MyEP, Progress.LastSeenDummyEP, tier);

    /// <summary>
    /// What still fits beside the player's points: with a goal of 100, 70 of the player's and 50
    /// raw, the partner counts for 30.
    /// </summary>
    public int GetEffectivePartnerEP(int tier) => Math.Max(0, Math.Min(RawDummyEP, GetGoal(tier) - MyEP));

    public float GetProgressRatio(int tier) => GetGoal(tier) is > 0 and var goal ? Math.Clamp((float)GetCombinedEP(tier) / goal, 0, 1) : 0;

    public bool IsStepReached(int tier, int stepIndex) => GetCombinedEP(tier) >= GetStepPoint(tier, stepIndex);

    public int GetReachedStepCount(int tier) => Enumerable.Range(0, StepCount).Count(step => IsStepReached(tier, step));

    /// <summary>
    /// MiniGameController.Pay trims a shot to this for the last step: with 10 left, a shot of 40
    /// adds 10.
    /// </summary>
    public int GetRemainingToStep(int tier, int stepIndex) => Math.Max(0, GetStepPoint(tier, stepIndex) - GetCombinedEP(tier));

    public bool IsFull(int tier) => IsStepReached(tier, LastStep);

    public bool IsCompleted(int tier) => IsStepClaimed(LastStep) && IsFull(tier);

    /// <summary>
    /// A step that IsStep rejects has no bit, so it reads as unclaimed, and marking it changes
    /// nothing.
    /// </summary>
    public bool IsStepClaimed(int stepIndex) => (ClaimedStepMask & BitOf(stepIndex)) != 0;

    public void MarkStepClaimed(int stepIndex) => ClaimedStepMask |= BitOf(stepIndex);

    public bool IsStepReported(int stepIndex) => (ReportedStepMask & BitOf(stepIndex)) != 0;

    public void MarkStepReported(int stepIndex) => ReportedStepMask |= BitOf(stepIndex);

    /// <summary>-1 when none is reached and unclaimed.</summary>
    public int GetFirstClaimableStep(int tier) =>
        Enumerable.Range(0, StepCount).FirstOrDefault(step => !IsStepClaimed(step) && IsStepReached(tier, step), -1);

    public bool HasClaimableStep(int tier) => GetFirstClaimableStep(tier) >= 0;

    /// <summary>
    /// Raw growth, not capped by the goal. With a goal of 100, 70 of the player's, 20 last seen and
    /// 50 raw it is 30, while GetPendingVisibleEP gives 100 - 90 = 10.
    /// </summary>
    public int GetPendingDummyEP() => Math.Max(0, RawDummyEP - Progress.LastSeenDummyEP);

    /// <summary>What the bar has grown by since the player last looked.</summary>
    public int GetPendingVisibleEP(int tier) => Math.Max(0, GetCombinedEP(tier) - GetLastSeenCombinedEP(tier));

    public void MarkDummySeen() => Progress.LastSeenDummyEP = RawDummyEP;

    public void Match(int seed, DateTime nowUtc)
    {
        Dummy = DummyPlayerData.Create(seed, nowUtc);
        // SpeedType has to be set before Match, since the new partner takes it over here. The
        // player's own points and the step masks stay as they were.
        Dummy.SpeedType = SpeedType;
        Progress = DummyProgress.Create(nowUtc);
        RawDummyEP = 0;
    }

    public void AddMyEP(int amount)
    {
        if (amount < 1)
            return;
        MySlotData ??= new();
        MySlotData.ContributionPoint += amount;
        Progress = DummyScoreUpdater.RegisterContribution(Dummy, Progress, Index, amount);
    }

    /// <summary>Lets the partner play on until then.</summary>
    public void UpdateDummy(int tier, DateTime seasonEndUtc, DateTime nowUtc)
    {
        // Progress has to be replaced first, because RefreshPartner resolves the partner's points
        // from it.
        Progress = DummyScoreUpdater.UpdateDummyScore(Dummy, Progress, Index, MyEP, GetGoal(tier), seasonEndUtc, nowUtc);
        RefreshPartner(tier, seasonEndUtc, nowUtc);
    }

    public void RefreshPartner(int tier, DateTime seasonEndUtc, DateTime nowUtc)
    {
        var goal = GetGoal(tier);

        // A clock that is set back takes nothing away.
        var known = Math.Min(Math.Max(RawDummyEP, Progress.LastSeenDummyEP), goal);
        // What is known acts as a floor: with 40 known and 35 resolved the partner keeps 40.
        // Without a match the points drop to 0.
        RawDummyEP = IsMatched ? Math.Max(known, DummyScoreUpdater.ResolveDummyEP(Dummy, Progress, Index, goal, seasonEndUtc, nowUtc)) : 0;
        RefreshPartnerContribution(tier);
    }

    /// <summary>
    /// Depends on MyEP too: as the player's points grow, the room left for the partner shrinks.
    /// </summary>
    public void RefreshPartnerContribution(int tier) => PartnerSlotData.ContributionPoint = GetEffectivePartnerEP(tier);

    static int BitOf(int stepIndex) => IsStep(stepIndex) ? 1 << stepIndex : 0;

    /// <summary>
    /// Added as long, since two large ints could overflow to a negative sum, which Math.Min would
    /// let through.
    /// </summary>
    int Together(int mine, int partners, int tier) => (int)Math.Min((long)mine + partners, GetGoal(tier));
}
