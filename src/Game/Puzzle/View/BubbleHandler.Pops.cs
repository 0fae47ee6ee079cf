namespace Orbolo;

// What all pops, hits and falls have in common.
partial class BubbleHandler
{
    /// <summary>What a pop has earned so far; the caller gets it even when the rest fails.</summary>
    sealed class PopScore
    {
        public int Value;
    }

    /// <summary>
    /// Plays steps; then, or after a failure, comes the closing step, which gives the bubble back to the caller. A routine
    /// that is stopped from outside doesn't close: who stops it has counted the bubble already.
    /// </summary>
    [NonTryCatchable]
    static IEnumerator WithClosing(IEnumerator steps, Action<bool> close)
    {
        while (true)
        {
            bool goesOn;
            try
            {
                goesOn = steps.MoveNext();
            }
            catch
            {
                close(false);
                throw;
            }
            if (!goesOn)
                break;
            yield return steps.Current;
        }
        close(true);
    }

    IEnumerator Pop(string name, float offsetTime, IEnumerator steps, PopScore score, Func<BubbleHandler, int, ZelqResult>? returnPoint) =>
        WithClosing(PopSteps(offsetTime, steps), isSuccess =>
        {
            returnPoint?.Invoke(this, score.Value);
            CheckSuccess(isSuccess, name);
        });

    [NonTryCatchable]
    IEnumerator PopSteps(float offsetTime, IEnumerator steps, bool endsTweens = true)
    {
        if (endsTweens)
            Tweens.Complete(TweenId, withCallbacks: false);
        yield return Wait.Seconds(offsetTime);
        shadow.SetActive(false);
        while (steps.MoveNext())
            yield return steps.Current;
        yield return Wait.EndOfFrame();
    }

    [NonTryCatchable]
    void CheckSuccess(bool isSuccess, string name)
    {
        if (!isSuccess)
            ReportFailure($"[Coroutine]BubbleHandler.{name}::ExceptionOccured/{GetBubbleInfoForAssertLog()}");
    }

    [NonTryCatchable]
    static void ReportFailure(string message) => DebugWrapper.CheckAssert(false, () => message);

    /// <summary>A score with the combo; shows it.</summary>
    [NonTryCatchable]
    int ShowComboScore(bool isScore = true, int factor = 1, BubbleScoreUseType style = BubbleScoreUseType.DEFAULT)
    {
        if (!isScore || matchScore < 1)
            return 0;
        var score = matchScore * Coordinate.PC.scoreInfo.GetPopComboForScore() * factor;
        if (this != null)
            CreateBubbleScore(score, style);
        return score;
    }

    /// <summary>The same without a lower bound: 0 right after a turn that popped nothing.</summary>
    [NonTryCatchable]
    int ShowRawComboScore(bool isScore = true)
    {
        var score = matchScore * (Coordinate.PC.scoreInfo.popCombo + 1);
        if (!isScore || score < 1)
            return 0;
        CreateBubbleScore(score);
        return score;
    }

    /// <summary>Bursts where this bubble stands.</summary>
    [NonTryCatchable]
    CrashEffectHandler? Crash(string effectName, Transform effectContainer, float nearer = 0) =>
        CrashEffectManager.Instance.Play(effectName, effectContainer, transform.Position - new Vector3(0, 0, nearer));
}
