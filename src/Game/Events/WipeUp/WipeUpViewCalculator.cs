/*
 * Turns scores into lift heights and works out what to replay when the player comes back. A height
 * is the number of cleared steps plus the part of the next one already covered. BuildReplayPlan
 * compares the last seen state with the present one in a WipeUpUserData and changes nothing in it.
 */
using static Orbolo.WipeUpConfig;

namespace Orbolo;

public enum WipeUpLiftMove { None = 0, Up = 1, Down = 2 }

/// <summary>What happened to the lift since the player last looked. Positions are in floors.</summary>
public readonly record struct WipeUpReplayPlan(
    WipeUpLiftMove Move, float FromPosition, float ToPosition, int FromScore, int FromRope, int RopeBreakCount,
    bool ShowRopeWithoutAnimation,
    bool PlayReset = false, int ResetBreakCount = 0, float ResetPosition = 0, int AfterResetBreakCount = 0)
{
    /// <summary>
    /// Ropes that are only shown without animation don't make a replay.
    /// </summary>
    public bool HasReplay => PlayReset || Move != WipeUpLiftMove.None || RopeBreakCount > 0;
}

/// <summary>Turns scores into heights.</summary>
public static class WipeUpViewCalculator
{
    public const float NoDropEpsilon = .0001f;

    /// <summary>
    /// With 1 step cleared and a score of 10 on the way from 5 to 15, the height is 1 + .5 = 1.5.
    /// At the top the ratio is 1 as well, so without the cap the lift would stand one floor too
    /// high.
    /// </summary>
    public static float GetLiftPosition(int tier, int score) =>
        Math.Min(GetClearedStepByScore(tier, score) + GetStepProgressRatio(tier, score), MaxStepNumber);

    public static float GetStepProgressRatio(int tier, int score)
    {
        var step = GetClearedStepByScore(tier, score);
        return step >= MaxStepNumber ? 1 : GetRatio(GetResetScore(tier, step), GetStepGoal(tier, step + 1), score);
    }

    /// <summary>The part of the way from a start to a goal; 0 where there is no way.</summary>
    public static float GetRatio(float start, float goal, float value) =>
        goal <= start ? 0 : Math.Clamp((value - start) / (goal - start), 0, 1);

    public static WipeUpReplayPlan BuildReplayPlan(WipeUpUserData data)
    {
        var hasNewStep = GetClearedStepByScore(data.tier, data.score) > GetClearedStepByScore(data.tier, data.lastSeenScore);
        // A new step counts as having refilled the ropes, so breaks are counted from full. With a
        // maximum of 3, last seen 1 and now 2, a new step gives 1 break; without one there is no
        // break, and the ropes are shown without animation.
        var fromRope = hasNewStep ? MaxLifeRope : data.lastSeenLifeRope;
        var breaks = Math.Max(0, fromRope - data.lifeRope);
        // The lift may have climbed unseen before it fell, so the replay starts from the higher
        // point. Last seen at 12, reset from 18 and now at 6, it starts at 18 and moves down.
        var fromScore = Math.Max(data.lastSeenScore, data.resetSinceLastSeen ? data.resetFromScore : breaks > 0 ? data.lastLossScore : 0);
        var from = GetLiftPosition(data.tier, fromScore);
        var move = data.score < fromScore ? WipeUpLiftMove.Down : data.score > fromScore ? WipeUpLiftMove.Up : WipeUpLiftMove.None;
        var plan = new WipeUpReplayPlan(
            move, from, GetLiftPosition(data.tier, data.score), fromScore, fromRope, breaks, fromRope < data.lifeRope);

        var landing = GetLiftPosition(data.tier, data.resetCheckpointScore);
        // A reset that hardly lowers the lift is not played; the ordinary plan covers it.
        if (!data.resetSinceLastSeen || from - landing < NoDropEpsilon)
            return plan;
        return plan with
        {
            PlayReset = true,
            ResetPosition = landing,
            ResetBreakCount = fromRope,
            AfterResetBreakCount = MaxLifeRope - data.lifeRope,
        };
    }
}
