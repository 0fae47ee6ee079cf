namespace Orbolo;

// Bubbles with wings fly to another cell; those out of a hat jump.
partial class BubbleHandler
{
    const float FlySeconds = 0.7f;

    /// <param name="path">In the board's frame.</param>
    /// <param name="cover">Its wings, which come along; other covers stay.</param>
    public IEnumerator CoFly(Vector3[] path, BubbleHandler? cover)
    {
        try
        {
            Tweens.Kill(transform);
            var target = Coordinate.PuzzleToWorld(bubbleInfo.x, bubbleInfo.y);
            FlyStart();
            cover.Live()?.FlyStart();
            yield return Wait.Seconds(0.4f);

            if (bubbleInfo.Kind == BubbleType.Butterfly)
                SoundWrapper.Play("butterfly_fairydust");
            Tween.Path(this, path, FlySeconds, PathType.CatmullRom, local: true)
                .OnUpdate(() => CarryWings(cover))
                .OnComplete(() =>
                {
                    transform.LocalPosition = target;
                    CarryWings(cover);
                });
            yield return Wait.Seconds(FlySeconds);

            FlyEnd();
            cover.Live()?.FlyEnd();
        }
        finally
        {
            state = BubbleState.Stay;
            if (cover != null)
                cover.state = BubbleState.Stay;
        }
    }

    [NonTryCatchable]
    void CarryWings(BubbleHandler? cover)
    {
        if (cover != null && cover.bubbleInfo.Kind == BubbleType.Wing)
            cover.transform.LocalPosition = transform.LocalPosition + new Vector3(0, 0, CoverPosZ);
    }

    public ZelqResult FlyStart()
    {
        if (!gameObject.ActiveSelf || animator == null)
            return ZelqResult.Success;
        if (bubbleInfo.Kind == BubbleType.Wing)
            animator.SetBool(FlyState, true);
        else if (bubbleInfo.Kind == BubbleType.Butterfly)
            animator.Play(FlyState);
        return ZelqResult.Success;
    }

    public ZelqResult FlyEnd()
    {
        if (!gameObject.ActiveSelf || animator == null)
            return ZelqResult.Success;
        if (bubbleInfo.Kind == BubbleType.Wing)
        {
            animator.SetBool(FlyState, false);
            animator.Play(IdleState);
        }
        else if (bubbleInfo.Kind == BubbleType.Butterfly)
        {
            animator.Play(ArriveState);
            SoundWrapper.Play("butterfly_create");
        }
        return ZelqResult.Success;
    }

    /// <summary>Lands on another bubble and takes its place; the other goes back to the pool with its cover.</summary>
    public async Task<ZelqResult> JumpToAsync(BubbleHandler target, BubbleHandler? targetCover, float duration, Action? endCallback)
    {
        GameObject? companion = null;
        try
        {
            companion = PoolWrapper.GetItem("MysteryHatItem", transform).Data;
            companion.transform.LocalPosition = new(0, 0, 1);
            _ = Tween.Scale(this, Coordinate.sizeX, 0.2f);
            var destination = target.transform.Position;
            var record = bubbleInfo;
            await JumpInFront(Tween.Jump(this, destination, height: 1.2f, jumps: 1, duration).Ease(Ease.Linear));
            if (!ReferenceEquals(bubbleInfo, record) || !gameObject.ActiveSelf)
                return ZelqResult.Success; // another level has begun meanwhile

            _ = Tween.PunchScale(this, -0.2f, 0.3f, vibrato: 10, elasticity: 1);
            transform.Position = destination;
            state = BubbleState.Stay;
            endCallback?.Invoke();
            if (target != this)
                BubblePoolManager.Instance.Abandon(target);
            BubblePoolManager.Instance.Abandon(targetCover);
            SoundWrapper.Play("MysteryHat_attach");
            return ZelqResult.Success;
        }
        finally
        {
            if (companion != null)
                PoolWrapper.Abandon(companion);
        }
    }

    /// <summary>
    /// All that the bubble shows lies in front of the others until the jump ends: its new cell then gives some of it an order
    /// of its own, and some may have gone back to a pool.
    /// </summary>
    [NonTryCatchable]
    async Task JumpInFront(Tween jump)
    {
        const int InFrontOfAll = 50;
        var looks = gameObject.AllInChildren<Graphic>(includeInactive: true);
        var orders = looks.ConvertAll(static look => look.Order);
        looks.ForEach(static look => look.Order += InFrontOfAll);
        try
        {
            await jump.Await(Alive);
        }
        finally
        {
            for (var i = 0; i < looks.Count; i++)
                looks[i].Order = orders[i];
        }
    }

    /// <summary>A cover keeps to its bubble until it is switched off or the routine is stopped.</summary>
    public IEnumerator CoMoveWith(BubbleHandler target)
    {
        while (gameObject.ActiveSelf)
        {
            transform.LocalPosition = target.transform.LocalPosition;
            yield return null;
        }
    }
}
