namespace Orbolo;

// The board moves so that its lowest line stands at the same height.
partial class PuzzleCtrl
{
    /// <summary>From the board's origin down to its lowest line, in lines.</summary>
    const float RestLines = 7.6f;

    /// <summary>So many lines further down a board starts.</summary>
    const float StartLines = 15;

    /// <summary>From the board's origin down to the launcher, in lines.</summary>
    const float ShooterLines = 14.1f;

    /// <summary>Lets something swing away and back.</summary>
    /// <param name="distance">From what pushes it: far ones start later.</param>
    public ZelqResult Bounce(GameObject? target, Vector3 offset, float factor, float distance)
    {
        if (target == null)
            return ZelqResult.Success;

        // Only at the end of a swing that still runs does it stand where it rests.
        var id = $"{target.InstanceId}";
        Tweens.Complete(id);
        var rest = target.transform.LocalPosition;
        Tween.Sequence().Id(id).LinkTo(target)
            .Wait(distance / 20)
            .Append(Tween.MoveLocal(target, rest + new Vector3(offset.X, offset.Y, 0) * factor, 0.1f).Ease(Ease.OutQuad))
            .Append(Tween.MoveLocal(target, rest, 0.3f));
        return ZelqResult.Success;
    }

    /// <param name="returnTime">Called when the turn may go on.</param>
    public ZelqResult BoardPosition(bool isStart, Action<float> returnTime)
    {
        ZelqLogger.Log("Called BoardPosition");
        StartRoutine(CoBoardPosition(isStart, returnTime, instant: false));
        return ZelqResult.Success;
    }

    /// <param name="isStart">The board comes in from below, and the launcher with it. It is locked until the page lets it go.</param>
    public IEnumerator CoBoardPosition(bool isStart, Action<float>? returnTime, bool instant)
    {
        ZelqLogger.Log("Called CoBoardPosition Start");
        if (isStart)
            shooterState = ShooterState.None;
        grid.SetCurHighY(isStart ? null : GetFairyHighYIgnoredBubbles(dropPump.fairies));

        var board = grid.transform;
        var rest = Vector3.Zero;
        if (grid.CurHighY >= 8)
        {
            rest.Y = (grid.CurHighY - RestLines) * Coordinate.sizeY;
            movePaths.Clear();
            bounceSound.Clear();
        }
        if (instant)
            board.LocalPosition = rest;
        else if (isStart)
            board.LocalPosition -= new Vector3(0, StartLines * Coordinate.sizeY, 0);
        var distance = Vector2.Distance(new(board.LocalPosition.X, board.LocalPosition.Y), new(rest.X, rest.Y));
        var time = instant ? 0 : isStart ? distance * 0.06f : Math.Max(distance * 0.075f, 0.15f);
        grid.Shaker.Live()?.Kill();

        if (isStart)
        {
            yield return YieldInstructionContainer.GetWaitForSeconds(0.1f);
            BringShooterBoard(time);
        }
        MoveBoard(rest, time);
        if (isStart)
        {
            StartRoutine(CoRevealButterflyOnScroll());
            while (_boardMoveTween is not null)
                yield return null;
        }
        else if (TimeToWait(time) is var wait and > 0)
            yield return Wait.Seconds(wait);

        IsStart = false;
        returnTime?.Invoke(0);
        changeShine.StartAnimation();
        onItemReset?.Invoke();
    }

    /// <summary>A player may go on while the board still slides.</summary>
    [NonTryCatchable]
    static float TimeToWait(float time) => SolverManager.Instance.IsActive ? time : time > 1 ? time - 0.5f : 0;

    [NonTryCatchable]
    void BringShooterBoard(float time)
    {
        var shooters = shooterBoard.transform;
        var height = ShooterLines * Coordinate.sizeY;
        shooters.Position = shooters.Position with { Y = grid.transform.Position.Y - height };
        shooterBoard.SetActive(true);
        _boardMoveTween?.Kill();
        _boardMoveTween = Tween.Sequence().LinkTo(shooters)
            .Append(Tween.MoveLocal(shooters, new(0, -height, 0), time))
            .InsertCall(time * 0.5f, () => onPuzzleReady?.Invoke())
            .OnComplete(() => _boardMoveTween = null);
    }

    [NonTryCatchable]
    void MoveBoard(Vector3 rest, float time)
    {
        gridMoveTween?.Kill();
        gridMoveTween = Tween.MoveLocal(grid, rest, time).Ease(Ease.OutQuad).OnComplete(() =>
        {
            gridMoveTween = null;
            if (grid.Shaker.Live() is { } shaker)
                shaker.BoardPositionY = grid.transform.LocalPosition.Y;
        });
    }

    /// <summary>Butterflies look like plain bubbles until they come into view.</summary>
    public IEnumerator CoRevealButterflyOnScroll()
    {
        var pending = grid.GetBubbles(BubbleType.Butterfly);
        if (pending.Count == 0)
            yield break;
        foreach (var butterfly in pending)
            butterfly.PrepareButterflyForReveal();

        var bottom = viewCamera.Live()?.ViewportToWorld(new(0.5f, 0, 0)).Y ?? float.MinValue;
        var top = viewCamera.Live()?.ViewportToWorld(new(0.5f, 1, 0)).Y ?? float.MaxValue;
        bool IsInView(BubbleHandler butterfly) => butterfly.transform.Position.Y is var y && bottom <= y && y <= top;

        var total = pending.Count;
        var revealed = 0;
        var isFast = false;
        yield return YieldInstructionContainer.GetWaitForSeconds(0.15f);
        while (gridMoveTween is { } scroll && pending.Count > 0)
        {
            isFast |= scroll.TimeScale > 1;
            var step = isFast ? Math.Min(0.75f / total, 0.02f) : Math.Min(1.1f / total, 0.03f);
            for (var i = pending.Count - 1; i >= 0; i--)
            {
                if (!IsInView(pending[i]))
                    continue;
                StartRoutine(pending[i].RevealButterfly(step * revealed++));
                pending.RemoveAt(i);
            }
            yield return null;
        }
        revealed = 0;
        foreach (var butterfly in pending)
            StartRoutine(butterfly.RevealButterfly(IsInView(butterfly) ? 0.01f * revealed++ : 0));
    }
}
