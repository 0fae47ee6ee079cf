namespace Orbolo;

// Bubbles that fly from one slot of the launcher to another.
partial class PuzzleCtrl
{
    const float HandoverSeconds = 0.12f;

    ZelqResult ReplaceShooter(bool isChangeBallState)
    {
        if (nextShooter != null)
        {
            shooter = nextShooter;
            AnimateShooterSwap(shooter, currentPosition.Position, isChangeBallState, new(0.2f, 0.2f, 0))
                .Join(Tween.Scale(shooter, Coordinate.sizeX, HandoverSeconds));
        }
        // The third slot keeps its bubble until a new one takes its place.
        if (thirdShooter != null)
        {
            nextShooter = thirdShooter;
            AnimateShooterSwap(nextShooter, nextPosition.Position, isChangeBallState, new(0, -0.4f, 0));
        }
        return ZelqResult.Success;
    }

    Tween AnimateShooterSwap(BubbleHandler target, Vector3 endPosition, bool isChangeBallState, Vector3 additionalOffset)
    {
        ballChangeState = BallChangeState.Change;
        var from = target.transform.Position;
        var to = endPosition with { Z = from.Z };
        return Tween.Sequence().Append(FlyToSlot(target, from, to, additionalOffset, HandoverSeconds)).OnComplete(() =>
        {
            target.Live()?.transform.Position = endPosition;
            if (isChangeBallState)
                ballChangeState = BallChangeState.None;
            _canChangeItem = true;
        });
    }

    /// <summary>A bow from one slot to another; the offset bends its middle.</summary>
    [NonTryCatchable]
    static Tween FlyToSlot(BubbleHandler target, Vector3 from, Vector3 to, Vector3 offset, float seconds) =>
        Tween.Path(target, [from, (from + to) / 2 + offset, to], seconds);
}
