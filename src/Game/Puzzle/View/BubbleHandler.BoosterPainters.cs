/*
 * Dresses a bubble as an item: each method sets a picture, takes an effect object or an animator
 * to go with it, and returns the failure if that can't be had. Lightning, rainbow, magic and mini
 * bomb end in ShowGlow, which places the effect, sets up the guide line and remembers the effect's
 * renderer controller. DoDataExchange clears the last look and resets the scales before it draws,
 * so these methods only add.
 */
namespace Orbolo;

// Item balls and boosters: a picture with something that glows around it. In the launcher that also carries the guide line.
partial class BubbleHandler
{
    ZelqResult SetFire(bool isSuper)
    {
        sprite.Sprite = PictureOf(isSuper ? "booster_superbomb" : GetObjSpriteName(BubbleType.Fire, isShooter: false));
        // DoDataExchange left the sprite at half size; the super picture is shown at full size.
        if (isSuper)
            spriteTr!.LocalScale = Vector3.One;
        if (!TryTakeEtc(isSuper ? "ReadyBombReinforce" : "ReadyBomb", transform, 1, new(0, 0, -1), out var failed))
            return failed;
        // Only the plain bomb gets the guide line and a renderer controller here.
        if (!isSuper)
        {
            TrySetupShooterGuideEffect(true, etc);
            rendererController = ControllerOf(etc);
        }
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    ZelqResult SetBeam(bool isSuper)
    {
        var picture = SpriteCacheWrapper.Get(isSuper ? "icon_superbeam" : GetObjSpriteName(BubbleType.Beam, isShooter: false)!);
        // Returns before anything is changed, so a missing picture leaves the sprite as it was.
        if (picture.HasError())
            return picture;
        sprite.Sprite = picture.Data;
        if (!TryTakeAnimator(isSuper ? "BubbleBeamReinforce" : "BubbleBeam", transform, 1, InFront, out var failed))
            return failed;
        // The animator was filled by TryTakeAnimator just above; its object carries the guide
        // line.
        TrySetupShooterGuideEffect(true, animator!.gameObject);
        spriteGo!.SetActive(true);
        animator.Play(IdleState);
        return ZelqResult.Success;
    }

    ZelqResult SetLightning(bool isShooter)
    {
        var type = bubbleInfo.Kind;
        ShowPicture(GetObjSpriteName(type, isShooter));
        // On the board all kinds handled here share one glow; in the launcher the mini lightning
        // has its own.
        var glow = !isShooter ? "ReadyShockOnBoard" : type == BubbleType.MiniLightning ? "ReadyShockMini" : "ReadyShock";
        return ShowGlow(glow, transform, new(0, 0, -1), isShooter);
    }

    ZelqResult SetRainbow(bool isShooter)
    {
        // Moved forward, while its glow stays at the origin of the bubble.
        spriteTr!.LocalPosition = InFront;
        ShowPicture(GetObjSpriteName(BubbleType.Rainbow, isShooter));
        return ShowGlow(isShooter ? "ReadyRainbow" : "ReadyRainbowOnBoard", transform, Vector3.Zero, isShooter);
    }

    ZelqResult SetMagic()
    {
        ShowPicture(GetObjSpriteName(BubbleType.MagicBomb, isShooter: false));
        // Hangs on centerTf, not on the bubble's own transform, so it moves and scales with the
        // centre.
        return ShowGlow("MagicIdle", centerTf, new(0, 0, -1), isShooter: false);
    }

    ZelqResult SetMinibomb()
    {
        ShowPicture(GetObjSpriteName(BubbleType.MiniBomb, isShooter: false));
        return ShowGlow("MinibombIdle", centerTf, new(0, 0, -1), isShooter: false);
    }

    [NonTryCatchable]
    ZelqResult ShowGlow(string name, Transform parent, Vector3 position, bool isShooter)
    {
        if (!TryTakeEtc(name, parent, 1, position, out var failed))
            return failed;
        // Passes isShooter on, so a glow on the board is set up without being the launcher's.
        TrySetupShooterGuideEffect(isShooter, etc);
        rendererController = ControllerOf(etc);
        return ZelqResult.Success;
    }

    ZelqResult SetWaterBalloon()
    {
        // No picture is set here: the animator alone shows the balloon, at half size.
        if (!TryTakeAnimator("WaterBalloon", centerTf, 0.5f, new(0, 0, -0.01f), out var failed))
            return failed;
        rendererController = ControllerOf(animator!.gameObject);
        return ZelqResult.Success;
    }
}
