namespace Orbolo;

/// <summary>Fades a part of the page while the player aims, such as a notice over the board.</summary>
public class HideAnimator : Component, IHideAnimator
{
    /// <summary>The page says which, when it makes the part later.</summary>
    [Bound(Optional = true)] internal PuzzleCtrl? puzzleCtrl;
    [Bound] internal CanvasGroup canvasGroup = null!;

    bool isHideUI;

    protected override void OnEnable() => puzzleCtrl.Live()?.hideAnimator.Add(this);

    /// <summary>Switched on again it is seen, even if the player aimed in between.</summary>
    protected override void OnDisable()
    {
        puzzleCtrl.Live()?.hideAnimator.Remove(this);
        Tweens.Kill(canvasGroup.InstanceId);
        isHideUI = false;
        canvasGroup.Alpha = 1;
    }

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
