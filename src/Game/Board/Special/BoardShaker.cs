/*
 * Runs one board shake at a time under a shared tween id. TryShake compares the wanted strength
 * with the running one, stops a weaker shake through Kill and starts its own. When the tween is
 * killed, its callback frees the strength again.
 */
namespace Orbolo;

/// <summary>Shakes the board, but never weaker over stronger, and not while it moves.</summary>
public class BoardShaker : Component
{
    public enum ShakeType
    {
        None = -1,
        Light = 0,
        Heavy = 1,
    }

    const string BoardShakingTweenId = "boardShake";

    /// <summary>The height at which the board rests.</summary>
    public float BoardPositionY { get; set; }

    ShakeType curPlayingShakeType = ShakeType.None;

    [CalledPerFrame]
    public bool TryShake(ShakeType shakeType, float duration = 0.75f)
    {
        // The enum's values rank the strengths, so an equal shake is refused too: Light (0) can't
        // restart Light, but Heavy (1) replaces it.
        if (shakeType == ShakeType.None || curPlayingShakeType >= shakeType || !PuzzleCtrl.Instance.IsBoardMoveEnd)
            return false;

        if (Tweens.Any(BoardShakingTweenId))
            Kill();
        // Has to come after Kill, which sets the strength back to None.
        curPlayingShakeType = shakeType;
        Tween.ShakePosition(this, duration, shakeType == ShakeType.Heavy ? 0.05f : 0.025f, vibrato: 20, fadeOut: false)
            .Id(BoardShakingTweenId).OnKill(() => curPlayingShakeType = ShakeType.None);
        return true;
    }

    public ZelqResult Kill()
    {
        if (!Tweens.Any(BoardShakingTweenId))
            return ZelqResult.Success;
        Tweens.Kill(BoardShakingTweenId);
        // A shake that is cut short can leave the board off its place.
        transform.LocalPosition = new(0, BoardPositionY, 0);
        curPlayingShakeType = ShakeType.None;
        return ZelqResult.Success;
    }
}
