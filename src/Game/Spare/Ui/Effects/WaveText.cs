/*
 * Starts a short hop for one letter after the other and lifts the letters' corners accordingly.
 * BounceAnimation walks through the text and starts a BounceChar routine for each visible letter
 * in range. These routines only write to heights, and OnLateUpdate adds the heights to the freshly
 * rebuilt text.
 */
namespace ZelqModule.Utility;

/// <summary>Lets one letter after the other hop, and begins anew after a while.</summary>
public class WaveText : Component
{
    [Bound] internal Label targetText = null!;
    [Bound] internal int startIndex, endIndex = int.MaxValue;
    [Bound] internal float bounceHeight = 10, bounceSpeed = 10, startDelay = .2f, bounceInterval = 1, charInterval = .05f;

    /// <summary>How high each letter stands above its place.</summary>
    [NotCopied] readonly Dictionary<int, float> heights = [];

    protected override void OnEnable()
    {
        // Heights left from hops that were cut short would otherwise keep letters in the air.
        heights.Clear();
        StartRoutine(BounceAnimation());
    }

    public IEnumerator BounceAnimation()
    {
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            for (var i = 0; i < targetText.LetterCount; i++)
            {
                if (i < startIndex || i > endIndex || !targetText.LetterAt(i).IsVisible)
                    continue;
                yield return Wait.Seconds(charInterval);
                // Not waited for, so hops overlap. At speed 10 a hop lasts about .31 seconds, and
                // with .05 between starts some six letters move at once.
                StartRoutine(BounceChar(i, bounceHeight, bounceSpeed));
            }
            yield return Wait.Seconds(bounceInterval);
        }
    }

    public IEnumerator BounceChar(int charIndex, float height, float speed)
    {
        // From 0 to pi the sine rises to 1 and falls back without going below 0, which makes one
        // hop.
        for (var time = Time.Delta * speed; time < MathF.PI; time += Time.Delta * speed)
        {
            heights[charIndex] = height * MathF.Sin(time);
            yield return null;
        }
        // The loop stops short of pi, so the letter is set down exactly.
        heights[charIndex] = 0;
    }

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (heights.Count == 0)
            return;
        // Every letter starts from its own place, also when the text has changed meanwhile.
        targetText.Rebuild();
        // A height may belong to a letter that a now shorter text no longer has.
        foreach (var (letter, height) in heights)
            if (letter < targetText.LetterCount)
                foreach (ref var corner in targetText.CornersOf(letter))
                    corner.Y += height;
    }
}
