/*
 * Gives developers shortcuts through a round that reuse the steps of real play, but take the board
 * from UserData and not from PlayableBoard, so that the board cheats don't depend on the event's
 * state.
 */
namespace Orbolo.TidyMart;

// For the developers' panel.
public sealed partial class TidyMartManager
{
    public void CheatReset()
    {
        ResetEvent(dataSync: true);
        GrantSeasonStartTokenIfNeeded();
    }

    public void CheatAddTokens(int count) => AddTokens(count);

    public void CheatClearStage(bool grantRewards)
    {
        if (UserData.board is not { } board)
            return;
        if (UserData.currentStage == StageCount)
        {
            // The last stage is emptied but not claimed, so its reward is left to
            // ClaimFinalReward.
            board.cells.ForEach(cell => cell.layers.Clear());
            Save();
        }
        else
        {
            GoToNextStage(grantRewards);
        }
        SyncQuestProgress();
    }

    public void CheatResetCurrentStage()
    {
        PrepareNewStage();
        Save();
    }

    public void CheatJumpToStage(int stage, bool grantRewards)
    {
        // The stages are claimed before the board is rebuilt, because the new board follows
        // currentStage.
        ClaimStagesBefore(stage, grantRewards ? GrantStageRewards : null);
        CheatResetCurrentStage();
        SyncQuestProgress();
    }

    /// <summary>False on a stage that can't be stuck.</summary>
    public bool CheatMakeBoardStuck()
    {
        if (TidyMartBoardData.BuildStuck(UserData.currentStage) is not { } stuck)
            return false;
        UserData.board = stuck;
        Save();
        return true;
    }

    public void CheatResetTutorial()
    {
        ResetEvent(dataSync: true);
        // ResetEvent carries both flags over to the new record, so they can only be cleared after
        // it, and need the Save below.
        UserData.tutorialCompleted = UserData.stage3TutorialShown = false;
        GrantSeasonStartTokenIfNeeded();
        Save();
    }
}
