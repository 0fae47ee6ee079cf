namespace Orbolo;

// Leaving the page.
partial class PlaySceneHandler
{
    public void OnWillLeave() => OnLeaveScene();

    public void OnDidLeave() => CommonOptimizer.Clear();

    /// <summary>The page reads the back key itself.</summary>
    public void OnEscape()
    {
    }

    public ZelqResult OnLeaveScene()
    {
        overlayHandler.OnLeaveScene();
        BubblePoolManager.Instance.ClearBubblePool();
        puzzleCtrl.hideAnimator.Clear();
        CrashEffectManager.Instance.Clear();
        YieldInstructionContainer.Clear();
        return ZelqResult.Success;
    }
}
