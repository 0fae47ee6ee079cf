/*
 * Keeps the drop combo and brings the score to the screen. SetDropCombo judges the turn by its pop
 * and drop scores and, when the combo grows, starts CoDropComboAnimationAsync without waiting for
 * it. That method shows a random word of praise, while CoPopComboAnimationAsync only waits and
 * refreshes the score.
 */
namespace Orbolo;

// The words of praise, and the score on screen.
partial class PuzzleCtrl
{
    static readonly string[] praise = ["GOOD!", "GREAT!", "COOL!", "NICE!", "AWESOME!", "AMAZING!"];

    /// <summary>Counts turns in a row that both popped and dropped.</summary>
    public ZelqResult SetDropCombo()
    {
        // No pop sets the count to -1, so the next turn that pops and drops brings it to 0 and
        // already earns a word. A pop without a drop leaves the count as it is.
        if (scoreInfo.popScore < 1)
            scoreInfo.dropCombo = -1;
        else if (scoreInfo.dropScore > 0 && ++scoreInfo.dropCombo >= 0)
            CoDropComboAnimationAsync(0).Forget();
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> CoPopComboAnimationAsync(float returnTime)
    {
        ZelqLogger.Log("Called SetPopCombo_Corutine_start_async");
        await Wait.Seconds(returnTime, Alive);
        ZelqLogger.Log("Called SetPopCombo_Corutine_SetData");
        ShowScore();
        ZelqLogger.Log("Called SetPopCombo_Corutine_SetProgress");
        return ZelqResult.Success;
    }

    public async Task<ZelqResult> CoDropComboAnimationAsync(float returnTime)
    {
        await Wait.Seconds(returnTime, Alive);
        // During a fire bubble or a block combo text the word is left out, but the score is still
        // refreshed.
        if (!hasFireBubble && blockComboTextRoutine is null)
        {
            var position = GetComboPosition(scoreInfo.dropComboPositions);
            var word = PoolWrapper.GetItem<BubbleComboScoreHandler>("BubbleComboScore", effectContainer);
            if (word.HasError())
                return ZelqResult.Success;
            word.Data.transform.Position = position - 55 * Vector3.UnitZ;
            word.Data.SetData(praise[Rng.Range(0, praise.Length)]);
        }
        ShowScore();
        return ZelqResult.Success;
    }

    void ShowScore()
    {
        scoreProgress.SetProgress(scoreInfo);
        scoreText.Text = scoreInfo.score.ToString("#,##0");
    }
}
