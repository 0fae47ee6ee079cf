/*
 * Walks the shot step by step and moves the objects in puzzleCtrl.directions onto its path.
 * Calculate resets the state, then in each round takes one step from the lane and asks the top
 * band, the walls and the bubbles, in that order, what it meets. EndAtTop and TurnAtWall answer
 * through the fields shouldPark, nextPosition and direction, so they make sense only inside that
 * loop. Num and IsMax hold the result until the next call.
 */
namespace Orbolo;

/// <summary>Lays the dots of the guide line: along the aim, off the walls at most four times, up to a bubble or the top.</summary>
public class ShooterGuidelineCalculator(PuzzleCtrl puzzleCtrl)
{
    const int MaxReflections = 4;

    readonly PuzzleCtrl puzzleCtrl = puzzleCtrl;
    readonly BubbleGrid grid = puzzleCtrl.grid;
    BubbleHandler shooter = null!;
    Vector3 currentPosition;
    Vector3 nextPosition;
    Vector3 direction;
    bool shouldPark;

    /// <summary>Dots placed.</summary>
    public int Num { get; private set; }

    /// <summary>The line reached the top and touched nothing.</summary>
    public bool IsMax { get; private set; }

    public ZelqResult Calculate(BubbleHandler shooter)
    {
        this.shooter = shooter;
        grid.ResetLightningPoint();
        puzzleCtrl.reflectCount = 0;
        var lane = puzzleCtrl.Lane;
        currentPosition = shooter.transform.Position;
        direction = puzzleCtrl.shooterDirection * puzzleCtrl.BoardScale;
        Num = 0;
        IsMax = false;
        while (Num < puzzleCtrl.directions.Count)
        {
            shouldPark = false;
            nextPosition = lane.StepFrom(currentPosition, direction);
            if (lane.IsInTopBand(currentPosition))
                EndAtTop();
            else if (lane.TryHitWall(currentPosition, nextPosition, out var hit))
                TurnAtWall(hit);
            else
                shouldPark = grid.IsCollidingBubble(currentPosition, nextPosition);
            // Leaves before the step is taken, so a bubble in the way gets no dot on it.
            if (shouldPark)
                break;

            currentPosition = nextPosition;
            PlaceDot(currentPosition);
            if (puzzleCtrl.reflectCount >= MaxReflections)
                break;
        }
        return ZelqResult.Success;
    }

    void EndAtTop()
    {
        shouldPark = true;
        if (grid.IsCollidingBubble(currentPosition, nextPosition))
            return;
        PlaceDot(nextPosition);
        IsMax = true;
    }

    void TurnAtWall(Vector3 hit)
    {
        if (grid.IsCollidingBubble(currentPosition, nextPosition))
        {
            shouldPark = true;
            PlaceDot(currentPosition);
        }
        else
        {
            PlaceDot(hit);
            // The loop goes on from the wall, not from behind it, and lays its own dot there too:
            // a bounce uses up two dots.
            nextPosition = hit;
            direction = AimGeometry.Mirror(direction);
            puzzleCtrl.reflectCount++;
        }
        // A beam goes through everything and ends at the wall.
        shouldPark |= shooter.bubbleInfo.Kind == BubbleType.Beam;
    }

    void PlaceDot(Vector3 position)
    {
        // One round may ask for two dots. With 10 objects and Num at 9, the wall takes the last
        // and the loop's dot is dropped.
        if (Num < puzzleCtrl.directions.Count)
            puzzleCtrl.directions[Num++].transform.Position = position with { Z = 1 };
    }
}
