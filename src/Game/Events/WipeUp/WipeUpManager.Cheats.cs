/*
 * Lets developers set score, step, ropes, tier and rewards directly. SetScore keeps the score
 * within the tier's goals and the cleared step in line with it, but doesn't save; its callers do.
 */
using static Orbolo.WipeUpConfig;

namespace Orbolo;

// For the developers' panel.
public sealed partial class WipeUpManager
{
    public void CheatAddScore(int amount)
    {
        var before = UserData.clearedStep;
        SetScore(UserData.score + amount);
        if (UserData.clearedStep > before)
            UserData.lifeRope = MaxLifeRope;
        Save();
    }

    public void CheatJumpToStep(int stepNumber)
    {
        SetScore(GetResetScore(UserData.tier, Math.Clamp(stepNumber, 0, MaxStepNumber)));
        CheatSetLifeRope(MaxLifeRope);
    }

    public void CheatSetLifeRope(int count)
    {
        // At least one rope, since OnLevelFailed turns zero into a drop and refills at once.
        UserData.lifeRope = Math.Clamp(count, 1, MaxLifeRope);
        Save();
    }

    public void CheatSetTier(int tier)
    {
        // The tier goes first: SetScore reads its goals to cap the score and count the steps anew.
        UserData.tier = ClampTier(tier);
        SetScore(UserData.score);
        Save();
    }

    public void CheatCompleteSeason()
    {
        SetScore(GetFinalGoal(UserData.tier));
        Array.Fill(UserData.stepRewardClaimed, true);
        Save();
    }

    public void CheatReset() => ResetEvent(dataSync: true);

    void SetScore(int score)
    {
        UserData.score = Math.Clamp(score, 0, GetFinalGoal(UserData.tier));
        UserData.clearedStep = GetClearedStepByScore(UserData.tier, UserData.score);
    }
}
