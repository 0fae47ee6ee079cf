namespace Orbolo;

/// <summary>The ball of light that a freed butterfly sends to the nest.</summary>
public class ButterFlyBallHandler : Component
{
    /// <param name="nestPos">In the world.</param>
    [MustBeVoid]
    public void FlyToNest(Vector3 nestPos, Action? onComplete)
    {
        Tweens.Kill(transform);
        Tween.Move(this, nestPos, 0.25f).Ease(Ease.InQuint).OnComplete(() =>
        {
            Destroy(gameObject);
            onComplete?.Invoke();
        });
    }
}
