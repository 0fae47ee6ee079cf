/*
 * Opens the launcher's third place and shows its bubble growing. PrepareTripleSwap has to come
 * first, as the animation fails without a thirdShooter.
 */
namespace Orbolo;

// The booster that shows a third bubble in the launcher.
partial class PuzzleCtrl
{
    public ZelqResult PrepareTripleSwap()
    {
        if (isTripleSwap)
            return ZelqResult.Success;
        isTripleSwap = true;
        var made = CreateNextShooter(startGame: true, CheckShooterColors(), isContinue: false);
        // Setting it back also hides the seat and returns the hint bubble, since the setter does
        // both.
        if (made.HasError())
            isTripleSwap = false;
        return made;
    }

    public async Task<ZelqResult> ShowTripleSwapAnimation()
    {
        if (thirdShooter == null)
            return ZelqResult.Failure;
        _ = Tween.Scale(thirdShooter, Coordinate.sizeX * thirdScale, 0.5f).Ease(Ease.OutBack);
        await Wait.Seconds(0.2f, Alive);
        // Looked up again, because the bubble may have gone during the wait.
        if (thirdShooter.Live() is { } third)
            PlayOn(third, "ReadyBoosterBubbleUp", 0.8f);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        await Wait.Seconds(0.3f, Alive);
        return ZelqResult.Success;
    }
}
