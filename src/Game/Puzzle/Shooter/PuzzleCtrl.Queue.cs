/*
 * Fills up to three slots: the front shooter, the next one and, with triple swap, a third. With
 * startGame, InitializeShooter fills the slots in place and keeps bubbles that are already there.
 * After a shot, ReplaceShooter moves the waiting bubbles up and CreateNextShooterInternal makes
 * one for the last slot. Views come from the pool and go back to it in ClearShooter, while
 * remainCount decides which of them show.
 */
namespace Orbolo;

// Filling the launcher's slots and moving them up.
partial class PuzzleCtrl
{
    /// <summary>Fills the launcher at the start, or moves it up after a shot. An item ball in the launcher only leaves it.</summary>
    public ZelqResult GenerateShooter(bool startGame, bool isChangeBallState)
    {
        // The waiting bubbles were only hidden behind the item ball, so bringing them back takes
        // the place of the whole refill. Both arguments go unused then.
        if (itemShooter != null)
            return ItemCancel();

        ZelqLogger.Log("Called GenerateShooter()");
        var colors = CheckShooterColors();
        // With no colour to choose from, the level's own colours fill the list, so that the draws
        // below have something to pick.
        if (colors.Count == 0)
            colors.AddRange(currentLevel.boardCondition.color);
        // Moving up comes before the refill, which overwrites the last slot's reference. With A,
        // B, C in the slots and A shot, this makes B the shooter and C the next; the following
        // call then puts a new D in thirdShooter. The other way round, C would be lost from the
        // slots.
        CreateShooter(startGame, colors, isChangeBallState);
        CreateNextShooter(startGame, colors, isContinue: false);
        CheckRemainShooter();
        CheckActiveShooter();
        onGenerateShooter?.Invoke();
        ZelqLogger.Log("Called GenerateShooter() end");
        return ZelqResult.Success;
    }

    public ZelqResult CreateShooter(bool startGame, List<int> colors, bool isChangeBallState)
    {
        ZelqLogger.Log("Called CreateShooter()");
        // Added moves also refill the launcher with startGame true, so a slot may still hold a
        // bubble here.
        if (startGame)
            shooter = InitializeShooter(shooter, currentPosition.Position, 1, colors);
        else
            ReplaceShooter(isChangeBallState);
        // Has to run before the redraw, which passes over hidden bubbles.
        UpdateShooterStates();
        RedrawSparkBall(shooter);
        SetReadyEffect(shooter, true);
        return ZelqResult.Success;
    }

    public ZelqResult CreateNextShooter(bool startGame, List<int> colors, bool isContinue)
    {
        if (!startGame)
            CreateNextShooterInternal(colors);
        else
        {
            // Next comes before third because new bubbles take the level's start colours in turn.
            // With 3, 1, 4 and empty slots, the shooter gets 3, the next 1 and the third 4.
            nextShooter = InitializeShooter(nextShooter, nextPosition.Position, nextScale, colors);
            if (isTripleSwap)
            {
                thirdShooter = InitializeShooter(thirdShooter, thirdPosition.Position, nextScale, colors);
                // The booster lets it grow.
                if (!isContinue && thirdShooter != null)
                    thirdShooter.transform.LocalScale = Vector3.Zero;
            }
        }

        // The front bubble stands for one move, so the next shows from two moves left and the
        // third from three.
        ShowWaiting(nextShooter, remainCount >= 2);
        if (isTripleSwap)
            ShowWaiting(thirdShooter, remainCount >= 3);
        return ZelqResult.Success;
    }

    void ShowWaiting(BubbleHandler? bubble, bool isShown)
    {
        if (bubble == null)
            return;
        bubble.gameObject.SetActive(isShown);
        RedrawSparkBall(bubble);
        SetReadyEffect(bubble, false);
    }

    /// <summary>Takes a new bubble for the last slot. Without one the slot stays empty until the next refill.</summary>
    ZelqResult CreateNextShooterInternal(List<int> colors)
    {
        // With triple swap the old third bubble has already become nextShooter, so the new one
        // belongs in the third slot.
        if (isTripleSwap)
        {
            var third = new Data.Rizuzi { Kind = BubbleType.Normal, c = GetRandomNextShooterColor(colors) };
            thirdShooter = BubblePoolManager.Instance.GetItem(shooterBoard.transform);
            return thirdShooter == null ? ZelqResult.Success : SetShooter(thirdShooter, thirdPosition.Position, third);
        }
        var next = InitNextShooter(colors);
        nextShooter = BubblePoolManager.Instance.GetItem(shooterBoard.transform);
        return nextShooter == null ? ZelqResult.Success : SetShooter(nextShooter, nextPosition.Position, next);
    }

    /// <summary>Puts a bubble on a slot; an existing one keeps what it is.</summary>
    BubbleHandler? InitializeShooter(BubbleHandler? target, Vector3 position, float scale, List<int> colors)
    {
        Data.Rizuzi info;
        if (target == null)
        {
            info = new() { Kind = BubbleType.Normal, c = GetRandomNextShooterColor(colors) };
            target = CreateBubbleShooter();
            if (target == null)
                return null;
        }
        else
        {
            // The same record is drawn again below, so the colour stays and no start colour is
            // used up.
            info = target.bubbleInfo;
            target.gameObject.SetActive(true);
        }
        target.transform.Position = position;
        // Scale is a share of the full bubble size: 1 for the front slot, nextScale for one that
        // waits.
        target.transform.LocalScale = new(Coordinate.sizeX * scale);
        target.SetData(info, BubbleState.Stay, isSuper: false, isShooter: true);
        return target;
    }

    BubbleHandler? CreateBubbleShooter()
    {
        var bubble = BubblePoolManager.Instance.GetItem(shooterBoard.transform);
        if (bubble != null)
            bubble.Name = "shooter";
        return bubble;
    }

    /// <summary>Shows a new bubble that grows on its slot.</summary>
    ZelqResult SetShooter(BubbleHandler newShooter, Vector3 position, Data.Rizuzi shooterInfo)
    {
        newShooter.transform.Position = position;
        // Starts at nothing, and the tween brings it to waiting size in 0.15 seconds. The third
        // slot uses nextScale as well.
        newShooter.transform.LocalScale = Vector3.Zero;
        Tween.Scale(newShooter, Coordinate.sizeX * nextScale, 0.15f);
        newShooter.Name = "shooter";
        return newShooter.SetData(shooterInfo, BubbleState.Stay, isSuper: false, isShooter: true);
    }

    /// <summary>A colour spark ball shows its sparks anew when it comes to another slot.</summary>
    void RedrawSparkBall(BubbleHandler? bubble)
    {
        // Setting the same record again is what redraws it. A hidden ball is skipped, so callers
        // activate it first.
        if (bubble.Live() is { gameObject.ActiveSelf: true, bubbleInfo: { } info } ball && IsColorSparkBall(info.Kind))
            ball.SetData(info, BubbleState.Stay, isSuper: false, isShooter: true);
    }

    public ZelqResult ClearShooter()
    {
        ZelqLogger.Log("ClearShooter");
        // The reference is dropped only when the pool took the bubble back. A hidden bubble stays
        // in its slot, and InitializeShooter uses it again.
        if (GiveBackShown(shooter))
            shooter = null;
        if (GiveBackShown(nextShooter))
            nextShooter = null;
        if (GiveBackShown(thirdShooter))
            thirdShooter = null;
        // IsShooterIdle refuses while a ball change runs, so the state is put back with the slots.
        ballChangeState = BallChangeState.None;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Abandon is called only for a shown bubble; true means that it went back without an error.
    /// </summary>
    static bool GiveBackShown(BubbleHandler? bubble) =>
        bubble.Live() is { gameObject.ActiveSelf: true } && !BubblePoolManager.Instance.Abandon(bubble).HasError();
}
