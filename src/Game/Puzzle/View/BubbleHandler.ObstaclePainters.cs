/*
 * Dresses a bubble as an obstacle or special type: each painter takes a part from the pool, places
 * it, starts its animation and keeps it in a field of the bubble. Those fields decide how the part
 * goes back later: InitAnimatorObj returns what animator holds, InitEtcObj what etc holds, and
 * InitIceShineObj the shine of the ice. Many painters also set rendererController from the part
 * just taken, which lets Uncover reset the cover state before the part returns to the pool. A
 * failed take is handed to the caller as the result, and steps done before it stay done.
 */
using System.Globalization;

namespace Orbolo;

// Obstacles and special bubbles: most of them are a part that moves.
partial class BubbleHandler
{
    /// <summary>Takes the type's part that moves.</summary>
    [NonTryCatchable]
    bool TryTakeAnimator(string name, Transform parent, float scale, Vector3 position, out ZelqResult result)
    {
        // On failure the animator field keeps its old value. On success it is overwritten, so an
        // earlier part has to go back through InitAnimatorObj first, or nothing here would return
        // it to the pool.
        var taken = PoolWrapper.GetItem<Animator>(name, parent);
        result = taken;
        if (taken.HasError())
            return false;
        animator = taken.Data;
        Place(animator, scale, position);
        return true;
    }

    /// <summary>Takes the type's extra object.</summary>
    [NonTryCatchable]
    bool TryTakeEtc(string name, Transform parent, float scale, Vector3 position, out ZelqResult result)
    {
        // Works like TryTakeAnimator, but for a plain object in etc, which InitEtcObj gives back.
        var taken = PoolWrapper.GetItem(name, parent);
        result = taken;
        if (taken.HasError())
            return false;
        etc = taken.Data;
        etc.transform.LocalScale = new(scale);
        etc.transform.LocalPosition = position;
        return true;
    }

    /// <summary>Takes a part that sends fairies and lets it idle.</summary>
    [NonTryCatchable]
    ZelqResult ShowSendingFairy(string name, float scale, int count)
    {
        var taken = PoolWrapper.GetItem<FairyHandler>(name, transform);
        if (taken.HasError())
            return taken;
        ShowFairy(taken.Data, scale, count);
        taken.Data.TriggerFairyAnim(IdleState);
        rendererController = taken.Data.Get<BubbleRendererController>();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Without a part the answer is null, and Uncover then has nothing to reset.
    /// </summary>
    [NonTryCatchable]
    static BubbleRendererController? ControllerOf(GameObject? part) => part.Live()?.Get<BubbleRendererController>();

    ZelqResult SetIceShine()
    {
        SetSpriteIfValid(sprite, "bbl_ice");
        var taken = PoolWrapper.GetItem("IceShine", transform);
        if (taken.HasError())
            return taken;
        // The shine has its own field rather than etc, so that ChangeWaterballoonBubble can take
        // off the ice by InitIceShineObj alone.
        iceShine = taken.Data;
        iceShine.transform.LocalPosition = InFront;
        rendererController = ControllerOf(iceShine);
        return ZelqResult.Success;
    }

    ZelqResult SetSpike()
    {
        var taken = PoolWrapper.GetItem<BlackholeHandler>("Blackhole", centerTf);
        if (taken.HasError())
            return taken;
        blackhole = taken.Data;
        var type = bubbleInfo.Kind;
        // Both switching types share "bbl_switchspike", so the flag tells them apart:
        // BlackHoleEnable passes true and BlackHoleDisable false. A plain BlackHole passes
        // "bbl_spike" and true.
        blackhole.SetSprite(GetObjSpriteName(type, isShooter: false)!, type != BubbleType.BlackHoleDisable);
        // The same object is also kept as etc, because InitEtcObj is what returns it to the pool.
        etc = blackhole.gameObject;
        etc.transform.LocalScale = new(0.5f);
        etc.transform.LocalPosition = new(0, 0, 0.1f);
        return ZelqResult.Success;
    }

    ZelqResult SetCloud()
    {
        spriteGo!.SetActive(false);
        if (!TryTakeAnimator("Cloud", transform, 1, Vector3.Zero, out var failed))
            return failed;
        // A random starting point keeps clouds that appear together from moving in step.
        animator!.Play(IdleState, from: Rng.Value, layer: 0);
        return ZelqResult.Success;
    }

    ZelqResult SetLuckyPouch()
    {
        var taken = PoolWrapper.GetItem<FairyHandler>("LuckyPouchBubble", transform);
        if (taken.HasError())
            return taken;
        ShowFairy(taken.Data, 1, count: 1);
        // The state follows from c: 2 plays "2_idle", 1 plays "2_hit" and 0 plays "1_hit". A pouch
        // that isn't at 2 thus shows the hit that brought it to its count.
        taken.Data.PlayFairyAnim(Animator.Hash(bubbleInfo.c == 2 ? "2_idle" : $"{bubbleInfo.c + 1}_hit"));
        rendererController = ControllerOf(taken.Data.gameObject);
        return ZelqResult.Success;
    }

    /// <summary>Only the level editor shows it; a level draws what it becomes.</summary>
    ZelqResult SetRandomAssists()
    {
        DebugWrapper.CheckAssert(!Scene.IsInPlayScene,
            static () => "BubbleHandler.SetRandomAssists::this method must be called in EditScene");
        return TryTakeEtc("RandomAssists", centerTf, 0.55f, Vector3.Zero, out var failed) ? ZelqResult.Success : failed;
    }

    ZelqResult SetFoggyBubble()
    {
        if (!TryTakeEtc("FoggyBubble", centerTf, 0.5f, Vector3.Zero, out var failed))
            return failed;
        rendererController = ControllerOf(etc);
        return ZelqResult.Success;
    }

    ZelqResult SetOrb()
    {
        if (!TryTakeAnimator("OrbBubble", centerTf, 0.9f, new(0, 0, 0.1f), out var failed))
            return failed;
        // The handler stands on the animator's object, so InitAnimatorObj clears both fields
        // together.
        orbHandler = animator!.Get<OrbHandler>();
        rendererController = ControllerOf(animator.gameObject);
        return ZelqResult.Success;
    }

    ZelqResult SetFireball() => ShowSendingFairy("FireballBubble", 0.85f, count: 3);

    ZelqResult SetMirror()
    {
        if (TryTakeAnimator("CrystalMirror", transform, 1, InFront, out var failed))
            animator!.Play(IdleState);
        // This covers success too, despite the name: TryTakeAnimator assigns the result before it
        // checks for an error.
        return failed;
    }

    ZelqResult SetSparkBall() => ShowSendingFairy("SparkballBubble", 0.85f, count: 3);

    ZelqResult SetBonusMoveBubble()
    {
        if (!TryTakeAnimator("BonusMoveBubble", centerTf, 0.8f, new(0, 0, 0.1f), out var failed))
            return failed;
        bonusMove = animator!.Get<BonusMoveBubbleHandler>();
        var grid = Coordinate.PC.Live()?.grid.Live();
        // Without a live grid the bubble counts as being on the screen.
        bonusMove!.Init(grid == null || grid.CheckBubbleInScreen(bubbleInfo.y));
        rendererController = ControllerOf(animator.gameObject);
        return ZelqResult.Success;
    }

    ZelqResult SetColorPinWheel()
    {
        if (!TryTakeAnimator("ColorPinWheel", transform, 0.85f, InFront, out var failed))
            return failed;
        animator!.Play(IdleState);
        rendererController = ControllerOf(animator.gameObject);
        return ZelqResult.Success;
    }

    ZelqResult SetRubberDuck()
    {
        var taken = PoolWrapper.GetItem<RubberDuckHandler>("RubberDuck", centerTf);
        if (taken.HasError())
            return taken;
        RubberDuckHandler = taken.Data;
        RubberDuckHandler.transform.LocalScale = Vector3.One;
        RubberDuckHandler.transform.LocalPosition = new(0, 0, -10);
        RubberDuckHandler.UpdateBubbles(bubbleInfo);
        RubberDuckHandler.PlayIdleAnimation(bubbleInfo.c == 1);
        // The duck's picture is separate from the pooled part and sits slightly lower than the
        // centre; InitSpriteObj moves it back to zero for the next look.
        sprite.Sprite = PictureOf(GetObjSpriteName(BubbleType.RubberDuck, isShooter: false));
        spriteTr!.LocalPosition = new(0, -0.12f, 0);
        // Kept as etc as well, so that InitEtcObj gives the duck's part back.
        etc = RubberDuckHandler.gameObject;
        return ZelqResult.Success;
    }

    ZelqResult SetColorSparkBall(int count)
    {
        // The plain coloured bubble comes first and the fairies are added to it. Repaint can
        // therefore change the colour by calling SetNormal alone, without taking the fairies
        // again.
        SetNormal();
        return ShowSendingFairy("ColorSparkBallBubble", 1, count);
    }

    ZelqResult SetLava()
    {
        if (!TryTakeAnimator("LavaBubble", centerTf, 0.5f, Vector3.Zero, out var failed))
            return failed;
        animator!.Play(IdleState);
        return ZelqResult.Success;
    }

    ZelqResult SetArrow()
    {
        ShowPicture(GetObjSpriteName(bubbleInfo.Kind, isShooter: false));
        if (!TryTakeAnimator("ArrowBubble", transform, 1, InFront, out var failed))
            return failed;
        // The picture is the same for all three arrow types, so only this step shows which way the
        // arrow points.
        SetArrowDirection();
        rendererController = ControllerOf(animator!.gameObject);
        return ZelqResult.Success;
    }

    ZelqResult SetKey()
    {
        if (!TryTakeAnimator("KeyBubble", transform, 0.98f, Vector3.Zero, out var failed))
            return failed;
        animator!.Play(IdleState);
        ShowNumberInEditor();
        return ZelqResult.Success;
    }

    ZelqResult SetCapsule() => TryTakeAnimator("Capsule", centerTf, 0.55f, Vector3.Zero, out var failed) ? ZelqResult.Success : failed;

    /// <summary>The state of a bulb is named by the hits that it has left, counted from "01".</summary>
    ZelqResult SetBulb()
    {
        spriteGo!.SetActive(false);
        var taken = PoolWrapper.GetItem<Animator>("Bulb", transform);
        if (taken.HasError())
            return taken;
        animator = taken.Data;
        animator.transform.LocalScale = new(0.85f);
        // With c at 0 the state is "01", with c at 2 it is "03". The two digits are part of the
        // state's name, so the format must stay.
        animator.Play((bubbleInfo.c + 1).ToString("00", CultureInfo.InvariantCulture), layer: 0);
        rendererController = ControllerOf(animator.gameObject);
        return ZelqResult.Success;
    }

    ZelqResult SetWood()
    {
        // The picture depends on c, so the name is built here instead of being looked up by type:
        // c at 2 gives "bbl_wood2".
        ShowPicture("bbl_wood" + bubbleInfo.c.ToString(CultureInfo.InvariantCulture));
        return ZelqResult.Success;
    }

    ZelqResult SetBalloon()
    {
        ShowPicture(GetObjSpriteName(BubbleType.Balloon, isShooter: false));
        return ZelqResult.Success;
    }

    ZelqResult SetChain()
    {
        // Two pictures are in use: the bubble inside, shrunk to fit, and the chain, which is moved
        // in front of it. InitSpriteObj undoes both the scale and the position.
        ShowInnerBubble();
        bubbleInTr!.LocalScale = new(0.475f, 0.475f, 1);
        ShowPicture(GetObjSpriteName(BubbleType.Chain, isShooter: false));
        spriteTr!.LocalPosition = InFront;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ShowPicture(string? name)
    {
        sprite.Sprite = PictureOf(name);
        // InitSpriteObj switches this object off, so after it a new picture alone would stay
        // unseen.
        spriteGo!.SetActive(true);
    }
}
