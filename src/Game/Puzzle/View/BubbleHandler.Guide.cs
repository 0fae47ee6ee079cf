/*
 * Keeps the launcher ball's guide effect in itemShooterEffect: setup finds it and starts with the
 * line off, updates show and turn it, and release switches it off.
 */
namespace Orbolo;

// The guide line of an item ball in the launcher.
partial class BubbleHandler
{
    ZelqResult TrySetupShooterGuideEffect(bool isShooter, GameObject? effect)
    {
        if (!isShooter || effect == null)
            return ZelqResult.Success;
        itemShooterEffect = effect.Get<ShooterGuideEffectHandler>();
        itemShooterEffect.Live()?.ToggleGuideLine(false);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    public ZelqResult UpdateShooterGuideState(bool aiming, Vector3 direction)
    {
        if (itemShooterEffect == null)
            return ZelqResult.Success;
        itemShooterEffect.ToggleGuideLine(aiming);
        // The direction is passed on only while aiming, so the zero vector from
        // ReleaseShooterGuide doesn't reach the handler.
        if (aiming)
            itemShooterEffect.SetGuideDirection(direction);
        return ZelqResult.Success;
    }

    public ZelqResult ReleaseShooterGuide()
    {
        if (itemShooterEffect != null)
            UpdateShooterGuideState(false, Vector3.Zero);
        return ZelqResult.Success;
    }
}
