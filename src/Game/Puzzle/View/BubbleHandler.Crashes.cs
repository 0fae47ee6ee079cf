/*
 * Plays the effects of special bubbles as they burst or change state. The plain ones go through
 * CrashOf, which starts a named effect with Crash and answers Success; others add a sound, or
 * first set off a part that the bubble wears. The jar and the duck have handlers of their own, and
 * these take their look from bubbleInfo.c. AnimationRubberDuck is the one that also changes the
 * bubble's data.
 */
namespace Orbolo;

// The bursts of special bubbles, each with its sound.
partial class BubbleHandler
{
    [NonTryCatchable]
    ZelqResult CrashOf(string effectName, Transform effectContainer)
    {
        Crash(effectName, effectContainer);
        return ZelqResult.Success;
    }

    public ZelqResult AnimationIceCrash(Transform effectContainer)
    {
        Crash("IceCracker", effectContainer);
        // The answer is that of the sound, not of the effect.
        return SoundWrapper.Play("bubble_ice");
    }

    public ZelqResult AnimationCapsuleCrash(Transform effectContainer) => CrashOf("CapsuleCrash", effectContainer);

    public ZelqResult AnimationCapsuleToSpark(Transform effectContainer) => CrashOf("CapsuleToSpark", effectContainer);

    public ZelqResult AnimationWoodCrash(Transform effectContainer) => CrashOf("WoodCrash", effectContainer);

    public ZelqResult AnimationLuckyPouchCrash(Transform effectContainer)
    {
        SoundWrapper.Play("luckypouch2");
        return CrashOf("LuckyPouchCrash", effectContainer);
    }

    public ZelqResult AnimationBalloonCrash(Transform effectContainer) => CrashOf("BalloonCrash", effectContainer);

    /// <summary>
    /// Life 0 picks the first effect, any other value the second.
    /// </summary>
    public ZelqResult AnimationBulbCrash(Transform effectContainer, int life) =>
        CrashOf(life == 0 ? "BulbCrash01" : "BulbCrash02", effectContainer);

    public ZelqResult AnimationLavaCrash(Transform effectContainer) => CrashOf("LavaCrash", effectContainer);

    public ZelqResult AnimationIron(Transform effectContainer) => CrashOf("IronCrash", effectContainer);

    public ZelqResult AnimationJarCrash()
    {
        SoundWrapper.Play("bubble_mask");
        // Takes its container from Coordinate.PC, as this method is given none, and needs the
        // handler to be there.
        return CrashEffectManager.Instance.GetEffectHandler<JarCrashHandler>("JarCrash", Coordinate.PC.effectContainer)!.Play(
            bubbleInfo.c, transform.Position);
    }

    public ZelqResult AnimationRubberDuckCrash()
    {
        // Needs a duck handler on the bubble. The effect is made at the duck's own transform,
        // before the duck plays its crash.
        RubberDuckHandler.CreateCrashEffect(bubbleInfo.c, RubberDuckHandler!.transform);
        return RubberDuckHandler.PlayCrashAnimation(isOn: false, isPlayAnim: false);
    }

    /// <summary>The duck goes under, or comes up with its foam.</summary>
    public ZelqResult AnimationRubberDuck()
    {
        // Here the colour field is a switch, flipped before the animation reads it: 0 becomes 1
        // and plays with true, 1 becomes 0 and plays with false.
        bubbleInfo.c = bubbleInfo.c != 0 ? 0 : 1;
        return RubberDuckHandler!.PlayAnimation(bubbleInfo.c == 1);
    }

    public ZelqResult AnimationFireball(Transform effectContainer)
    {
        fairyHandler.Live()?.TriggerFairyAnim(MoveState);
        return CrashOf("FireballCrash", effectContainer);
    }

    public ZelqResult AnimationColorPinWheel(Transform effectContainer) => CrashOf("ColorBomb", effectContainer);

    public ZelqResult AnimationSparkball(Transform effectContainer)
    {
        // A ColorSparkBallHandler is left out: it gets no move trigger, but the crash below still
        // plays.
        if (fairyHandler != null && fairyHandler is not ColorSparkBallHandler)
            fairyHandler.TriggerFairyAnim(MoveState);
        Crash("SparkballCrash", effectContainer, nearer: 5);
        return ZelqResult.Success;
    }
}
