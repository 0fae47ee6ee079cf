/*
 * Dresses a bubble in what covers or rides on it, such as shutters, wings, webs, locks, mud, a hat
 * or a fairy. Flat covers are a picture on sprite; moving ones come from a named pool and are set
 * upright by Place. The part taken is kept in animator or fairyHandler, where later animations
 * find it. What bubbleInfo.c means depends on the type: here it can be the kind of wing, the
 * number of a mud picture or the number on a lock.
 */
using System.Globalization;

namespace Orbolo;

// What lies over a bubble.
partial class BubbleHandler
{
    static readonly Vector3 InFront = new(0, 0, -0.1f);

    ZelqResult SetMetal()
    {
        animator = PoolWrapper.GetItem<Animator>("IronSlider", transform).Data;
        Place(animator, 1, new(0, 0, -1));
        animator.Play(bubbleInfo.Kind == BubbleType.ShutterOpen ? OpenIdleState : CloseIdleState);
        return ZelqResult.Success;
    }

    /// <summary>
    /// The colour field picks the kind of wing: 1 is the booster's shield, any other value the
    /// plain wings.
    /// </summary>
    ZelqResult SetWing() => bubbleInfo.c == 1 ? SetDropShield() : AttachWings("WingBubble");

    /// <summary>The wings that keep a booster, chosen before the level, from falling.</summary>
    public ZelqResult SetDropShield() => AttachWings("ReadyBoosterWing");

    ZelqResult AttachWings(string pool)
    {
        // Kept as the bubble's animator, so PlayAnimation and PlayAnimator now drive the wings.
        animator = PoolWrapper.GetItem<Animator>(pool, transform).Data;
        Place(animator, 1, InFront);
        animator.Play(IdleState);
        return ZelqResult.Success;
    }

    ZelqResult SetSpiderWeb()
    {
        // A missing picture is no failure here: the old one stays and the answer is still Success.
        SetSpriteIfValid(sprite, "bbl_wep");
        return ZelqResult.Success;
    }

    ZelqResult SetLockPlate()
    {
        SetSpriteIfValid(sprite, "bbl_plate");
        return ZelqResult.Success;
    }

    ZelqResult SetLock()
    {
        // The plate comes first, so it is already painted when the pool has no lock to give. The
        // error is then returned and animator is left alone.
        SetLockPlate();
        var taken = PoolWrapper.GetItem<Animator>("LockBubble", transform);
        if (taken.HasError())
            return taken;
        animator = taken.Data;
        Place(animator, 1, new(0, 0, -0.5f));
        ShowNumberInEditor();
        return ZelqResult.Success;
    }

    /// <summary>Keys and locks that belong together have the same one.</summary>
    [NonTryCatchable]
    void ShowNumberInEditor()
    {
        if (!Coordinate.IsEditMode)
            return;
        // Made once and kept; painting again changes just its text.
        if (effectTimeText == null)
            effectTimeText = transform.Text("number", 26, Tint.Black);
        effectTimeText.Text = bubbleInfo.c.ToString(CultureInfo.InvariantCulture);
        effectTimeText.gameObject.SetActive(true);
    }

    ZelqResult SetMud()
    {
        // The number is part of the picture's name: 2 gives "bbl_mud2".
        sprite.Sprite = PictureOf("bbl_mud" + bubbleInfo.c.ToString(CultureInfo.InvariantCulture));
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    ZelqResult SetMysteryHat()
    {
        var taken = PoolWrapper.GetItem<Animator>("MysteryHat", centerTf);
        if (taken.HasError())
            return taken;
        animator = taken.Data;
        Place(animator, 0.55f, Vector3.Zero);
        return ZelqResult.Success;
    }

    ZelqResult SetColorSplash()
    {
        // ShowFairy fills fairyHandler, which is why the next lines can use it without a check.
        ShowFairy(PoolWrapper.GetItem<FairyHandler>("ColorSplashBubble", transform).Data, 1, count: 1);
        fairyHandler!.PlayFairyAnim(IdleState);
        rendererController = fairyHandler.Get<BubbleRendererController>();
        return ZelqResult.Success;
    }

    ZelqResult SetSpark()
    {
        ShowFairy(PoolWrapper.GetItem<FairyHandler>("Spark", transform).Data, 1, count: 1);
        return fairyHandler!.PlayFairyAnim(IdleState);
    }

    [NonTryCatchable]
    void ShowFairy(FairyHandler fairy, float scale, int count)
    {
        fairyHandler = fairy;
        Place(fairy, scale, InFront);
        fairy.Init(count);
        fairy.ShowIdle();
    }
}
