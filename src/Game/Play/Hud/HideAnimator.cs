namespace Orbolo;

/// <summary>Fades a part of the page while the player aims.</summary>
public class HideAnimator : Component, IHideAnimator
{
    [Bound] internal PuzzleCtrl puzzleCtrl = null!;
    [Bound] internal CanvasGroup canvasGroup = null!;

    bool isHideUI;

    protected override void OnEnable() => puzzleCtrl.Live()?.hideAnimator.Add(this);

    protected override void OnDisable() => puzzleCtrl.Live()?.hideAnimator.Remove(this);

    public ZelqResult HideUI()
    {
        if (isHideUI)
            return ZelqResult.Success;
        isHideUI = true;
        return AnimateUI(0.2f);
    }

    public ZelqResult ShowUI()
    {
        if (!isHideUI)
            return ZelqResult.Success;
        isHideUI = false;
        return AnimateUI(1);
    }

    public ZelqResult AnimateUI(float alpha)
    {
        Tweens.Kill(canvasGroup.InstanceId);
        Tween.Alpha(canvasGroup, alpha, 0.5f).Id(canvasGroup.InstanceId);
        return ZelqResult.Success;
    }
}
