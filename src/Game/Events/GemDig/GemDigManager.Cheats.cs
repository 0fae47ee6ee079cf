/*
 * Runs the manager's own reset, token and stage steps on the live record, each as one call from
 * the panel.
 */
namespace Orbolo;

// For the developers' panel.
public sealed partial class GemDigManager
{
    public ZelqResult CheatReset() => ResetEvent(dataSync: true);

    public ZelqResult CheatAddPickaxes(int count) => AddTokens(count);

    public TileTapResult CheatClearStage(bool grantRewards)
    {
        var result = new TileTapResult();
        if (UserData.minerals is not { Length: > 0 } minerals)
            return result;
        foreach (var mineral in minerals)
            mineral.isDiscovered = true;
        ProcessStageClear(ref result, grantRewards);
        // The clear cost no taps, so the result reports no pickaxes used or won.
        return result with { StagePickaxesUsed = 0, ClearedStagePickaxeReward = 0 };
    }

    public ZelqResult CheatResetCurrentStage()
    {
        PrepareNewStage();
        return Save();
    }

    public void CheatJumpToStage(int stage, bool grantRewards)
    {
        // Claims come first: the current case is read from them, so the board is then prepared for
        // the new case.
        ClaimStagesBefore(stage, grantRewards ? claimed => GrantStageRewards(claimed) : null);
        CheatResetCurrentStage();
        SyncQuestProgress();
    }

    public ZelqResult CheatResetTutorial()
    {
        ResetEvent(dataSync: true);
        // ResetEvent carries this flag into the new record, so it is cleared afterwards and saved
        // again.
        UserData.tutorialCompleted = false;
        return Save();
    }
}
