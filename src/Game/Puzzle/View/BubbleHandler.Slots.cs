namespace Orbolo;

// What a type puts on comes from pools and goes back to them.
partial class BubbleHandler
{
    ZelqResult InitBubbleInObj()
    {
        if (IsGone(nameof(InitBubbleInObj), out var result))
            return result;
        bubbleInGo!.SetActive(false);
        return ZelqResult.Success;
    }

    ZelqResult InitSpriteObj()
    {
        if (IsGone(nameof(InitSpriteObj), out var result))
            return result;

        sprite.Color = sprite2.Color = bubbleIn.Color = Tint.White;
        spriteTr!.LocalScale = sprite2.transform.LocalScale = bubbleInTr!.LocalScale = Vector3.One;
        spriteTr.LocalPosition = Vector3.Zero;
        spriteGo!.SetActive(false);
        sprite2Go!.SetActive(false);
        bubbleInGo!.SetActive(false);
        effectTimeText.Live()?.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    ZelqResult InitIceShineObj()
    {
        if (IsGone(nameof(InitIceShineObj), out var result))
            return result;
        GiveBack(ref iceShine);
        return ZelqResult.Success;
    }

    ZelqResult InitEtcObj()
    {
        GiveBack(ref etc);
        itemShooterEffect = null; // it stands on that, or on the part that moves
        return ZelqResult.Success;
    }

    ZelqResult InitFairyHandler()
    {
        if (fairyHandler != null)
        {
            Uncover(fairyHandler.gameObject);
            fairyHandler.DestroyFairy();
        }
        fairyHandler = null;
        return ZelqResult.Success;
    }

    ZelqResult InitAnimatorObj()
    {
        if (animator != null)
        {
            Uncover(animator.gameObject);
            PoolWrapper.Abandon(animator.gameObject);
            butterflyHandler = null;
            isButterflyRevealed = false;
        }
        animator = null;
        orbHandler = null;
        bonusMove = null; // they stand on what just went back
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void GiveBack(ref GameObject? part)
    {
        if (part != null)
        {
            Uncover(part);
            PoolWrapper.Abandon(part);
        }
        part = null;
    }

    /// <summary>A part goes back as it came, for its next bubble may have no cover.</summary>
    [NonTryCatchable]
    void Uncover(GameObject part)
    {
        if (rendererController == null || rendererController.gameObject != part)
            return;
        rendererController.SetCoveredState(false);
        rendererController = null;
    }

    /// <summary>A view that was destroyed has nothing to take off.</summary>
    [NonTryCatchable]
    bool IsGone(string step, out ZelqResult result)
    {
        result = default;
        if (IsDestroyed)
            result = ReportGone(step);
        return IsDestroyed;
    }

    [NonTryCatchable]
    static ZelqResult ReportGone(string step)
    {
        DebugWrapper.CheckAssert(false, () => $"({step}) bubble is null");
        return new(ZelqResultType.Fail, "Unnecessary Handling");
    }
}
