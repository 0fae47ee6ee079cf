/*
 * Keeps the glass of a mirror in step with the bubble it copies. SetData compares the old bubble
 * with the new one, picks a state and hands it to DoDataExchange, which plays the animation and
 * the flash. Only coloured kinds have a picture; CoChange swaps it in a little later, while the
 * flash is over the glass.
 */
namespace Orbolo;

/// <summary>The face of a mirror: empty, or the colour of the bubble that it copies.</summary>
public class CrystalMirrorHandler : Component
{
    public enum MirrorState
    {
        Disappear = 0,
        Change = 1,
        EmptyAppear = 2,
        Empty = 3,
    }

    [Bound] internal SpriteView sprite = null!;
    [Bound] internal Animator animator = null!;

    /// <summary>A flash over the glass while it changes.</summary>
    [Bound] internal GameObject maskObject = null!;

    Data.Rizuzi? curBubble;

    /// <summary>The glass is empty when it is switched on again.</summary>
    protected override void OnDisable() => curBubble = null;

    /// <param name="newBubble">Null for none.</param>
    public ZelqResult SetData(Data.Rizuzi? newBubble)
    {
        maskObject.SetActive(false);
        var was = IsColored(curBubble);
        var isNow = IsColored(newBubble);
        // Null or a loss of colour empties the glass, colour to colour changes it, and none to
        // colour fills it. What is left, such as one colourless bubble after another, stays Empty.
        var state = newBubble is null || was && !isNow ? MirrorState.Disappear
            : was && isNow ? MirrorState.Change
            : isNow ? MirrorState.EmptyAppear
            : MirrorState.Empty;
        // Has to run before curBubble is replaced: the Change case there tests the old bubble,
        // while CoChange reads the field after its wait and so finds the new one.
        DoDataExchange(state);
        curBubble = newBubble;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static bool IsColored(Data.Rizuzi? bubble) => bubble is not null && IsColoredBubble(bubble.Kind);

    /// <summary>
    /// Spark balls count as coloured at each of their three charges.
    /// </summary>
    [NonTryCatchable]
    public static bool IsColoredBubble(BubbleType type) =>
        type is BubbleType.Normal or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3;

    public ZelqResult DoDataExchange(MirrorState state)
    {
        StopRoutine(nameof(CoChange));
        switch (state)
        {
            // SetData picks Change only when the old bubble had a colour, so this matters for
            // those who call the method directly.
            case MirrorState.Change when !IsColored(curBubble):
                break; // an empty glass has nothing to draw anew
            case MirrorState.Change or MirrorState.EmptyAppear:
                StartRoutine(CoChange(state));
                PlayMask().Forget();
                break;
            case MirrorState.Empty:
                animator.Play("emptyIdle");
                break;
            case MirrorState.Disappear:
                animator.Play("disappear");
                PlayMask().Forget();
                break;
        }
        return ZelqResult.Success;
    }

    async Task PlayMask()
    {
        maskObject.SetActive(true);
        await Wait.Seconds(0.5f, Alive);
        maskObject.SetActive(false);
    }

    IEnumerator CoChange(MirrorState state)
    {
        animator.Rebind();
        animator.Play(state == MirrorState.EmptyAppear ? "emptyAppear" : "change");
        // The flash lasts 0.5 seconds, so a swap at 0.2 happens beneath it.
        yield return Wait.Seconds(0.2f);
        // Asked again after the wait, since OnDisable or another SetData may have taken the colour
        // away meanwhile.
        if (IsColored(curBubble))
            sprite.Sprite = SpriteCacheWrapper.Get(BubbleHandler.bubbleName[DuoColor.First(curBubble!.c)]).Data;
    }
}
