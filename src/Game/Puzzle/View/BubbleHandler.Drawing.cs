/*
 * Turns a bubble's type into its look. DrawSprites sends each type to its painter, and types
 * without one go to SetByName, which needs no more than a picture's name. SetSpriteIfValid and
 * PictureOf both ask the sprite cache but differ on a missing picture: the first keeps the old
 * one, the second gives null. SetArrangePosition and PlayAnimation serve bubbles that are already
 * painted, by setting their depth and playing a clip on the part they wear.
 */
namespace Orbolo;

// From a type to its look, and the slots for what a type puts on.
partial class BubbleHandler
{
    /// <param name="isSuper">For bombs and beams: the stronger look.</param>
    /// <param name="isShooter">For lightnings and rainbows: the launcher's look.</param>
    [CalledPerFrame]
    public ZelqResult DrawSprites(bool isSuper, bool isShooter)
    {
        // The painter's own result is discarded, so the caller gets Success even when a painter
        // reports an error. A new type with more than a picture needs its own arm here, or it ends
        // in SetByName.
        _ = bubbleInfo.Kind switch
        {
            BubbleType.Normal => SetNormal(),
            BubbleType.Ice => SetIceShine(),
            BubbleType.BlackHole or BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable => SetSpike(),
            BubbleType.Morph => SetMorph(),
            BubbleType.Lightning or BubbleType.MiniLightning => SetLightning(isShooter),
            BubbleType.Fire => SetFire(isSuper),
            BubbleType.Rainbow => SetRainbow(isShooter),
            BubbleType.Cloud => SetCloud(),
            BubbleType.Wood => SetWood(),
            BubbleType.Duo => SetDuo(),
            BubbleType.Beam => SetBeam(isSuper),
            BubbleType.Chain => SetChain(),
            BubbleType.MiniBomb => SetMinibomb(),
            BubbleType.Balloon => SetBalloon(),
            BubbleType.Bulb => SetBulb(),
            BubbleType.ShutterOpen or BubbleType.ShutterClose => SetMetal(),
            BubbleType.GhostEnable or BubbleType.GhostDisable => SetGhost(),
            BubbleType.MagicBomb => SetMagic(),
            BubbleType.Wing => SetWing(),
            BubbleType.SpiderWeb => SetSpiderWeb(),
            BubbleType.LuckyPouch => SetLuckyPouch(),
            BubbleType.MysteryHat => SetMysteryHat(),
            BubbleType.RandomAssists => SetRandomAssists(),
            BubbleType.WaterBalloon => SetWaterBalloon(),
            BubbleType.Mud => SetMud(),
            BubbleType.Jar => SetJar(),
            BubbleType.ColorSplash => SetColorSplash(),
            BubbleType.Fog => SetFoggyBubble(),
            BubbleType.Spark => SetSpark(),
            BubbleType.Orb => SetOrb(),
            BubbleType.Fireball => SetFireball(),
            BubbleType.Mirror => SetMirror(),
            BubbleType.SparkBall => SetSparkBall(),
            BubbleType.Plus or BubbleType.Minus => SetPlusMinus(),
            BubbleType.Paint => SetPaint(),
            BubbleType.BonusMove => SetBonusMoveBubble(),
            BubbleType.ColorPinWheel => SetColorPinWheel(),
            BubbleType.RubberDuck => SetRubberDuck(),
            BubbleType.ColorSparkBall1 => SetColorSparkBall(1),
            BubbleType.ColorSparkBall2 => SetColorSparkBall(2),
            BubbleType.ColorSparkBall3 => SetColorSparkBall(3),
            BubbleType.Lava => SetLava(),
            BubbleType.ArrowLeftRight or BubbleType.ArrowLeftUp or BubbleType.ArrowRightUp => SetArrow(),
            BubbleType.Butterfly => SetButterfly(),
            BubbleType.Key => SetKey(),
            BubbleType.Lock => SetLock(),
            BubbleType.LockPlate => SetLockPlate(),
            BubbleType.Capsule => SetCapsule(),
            _ => SetByName(),
        };
        return ZelqResult.Success;
    }

    /// <summary>A type without more than a picture. One without a name keeps the picture that was there.</summary>
    [NonTryCatchable]
    ZelqResult SetByName()
    {
        // The name can be null, or unknown to the sprite cache. In both cases the old picture
        // stays, and the object is switched on all the same.
        if (GetObjSpriteName(bubbleInfo.Kind, isShooter: false) is { } name)
            SetSpriteIfValid(sprite, name);
        spriteGo!.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>Leaves the picture as it is when there is none of this name.</summary>
    ZelqResult SetSpriteIfValid(SpriteView renderer, string spriteName)
    {
        // Checked before the renderer is touched, so on an error neither its picture nor its
        // active state changes, and the caller gets the cache's error.
        var found = SpriteCacheWrapper.Get(spriteName);
        if (found.HasError())
            return found;
        renderer.Sprite = found.Data;
        renderer.gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    /// <summary>Null when there is none of this name.</summary>
    [NonTryCatchable]
    static Sprite? PictureOf(string? name) => SpriteCacheWrapper.Get(name!).Data;

    /// <summary>Covers are larger than their cells: neighbours always overlap in the same way.</summary>
    ZelqResult SetArrangePosition()
    {
        // The lowest bits of x and y give four different depths, repeated in blocks of two by two.
        // Cells that touch differ by one in x, in y or in both, so they don't share a depth. For
        // example, x = 3 and y = 2 give (1, 0) and so -0.02, while x = 4 and y = 2 give (0, 0) and
        // -0.03. Two neighbours at the same depth would have no fixed order.
        var depth = (bubbleInfo.x & 1, bubbleInfo.y & 1) switch
        {
            (0, 0) => -0.03f,
            (0, _) => -0.01f,
            (_, 0) => -0.02f,
            _ => 0,
        };
        spriteTr!.LocalPosition = new(0, 0, depth);
        return ZelqResult.Success;
    }

    public ZelqResult PlayAnimation(string clipName, bool isFairyAnim)
    {
        // Fairies take the clip as a hash, the animator takes it by name. Without a live part
        // nothing plays, and the answer is still Success.
        if (isFairyAnim)
            fairyHandler.Live()?.PlayFairyAnim(Animator.Hash(clipName));
        else
            animator.Live()?.Play(clipName);
        return ZelqResult.Success;
    }
}
