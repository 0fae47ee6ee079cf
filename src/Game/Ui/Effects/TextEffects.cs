/*
 * Changes how the letters of a label stand, in three separate ways. ArchText rebuilds the label
 * and bends it; WaveText keeps a height for each letter, which the hopping routines write and
 * OnLateUpdate adds to freshly built corners; TextSplitter puts one object for each character in
 * the label's place.
 */
namespace ZelqModule.Utility;

/// <summary>Bends a line of text into an arch.</summary>
public class ArchText : Component
{
    [Bound] internal bool refreshOnUpdate;

    /// <summary>How far the outermost letters turn, in degrees.</summary>
    [Bound] internal float maxAngle = 20;

    [Bound(Optional = true)] internal Label? textComponent;

    protected override void OnStart()
    {
        textComponent = textComponent.Live() ?? Get<Label>();
        if (textComponent != null)
            ArrangeText();
    }

    protected override void OnUpdate()
    {
        if (refreshOnUpdate)
            ArrangeText();
    }

    public int ArrangeText()
    {
        // Lays the letters flat first, so that repeated calls, as with refreshOnUpdate, don't bend
        // a line that is already bent.
        textComponent!.Rebuild();
        Orbolo.ArchText.Bend(textComponent, maxAngle);
        return ZelqConstants.Success;
    }
}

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
        // A hop that was cut off never wrote its closing 0, and its letter would stay lifted.
        heights.Clear();
        StartRoutine(BounceAnimation());
    }

    public IEnumerator BounceAnimation()
    {
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            // Count and visibility are asked for at each step, since the text may change during
            // the waits. Both startIndex and endIndex take part; letters left out cost no wait.
            for (var i = 0; i < targetText.LetterCount; i++)
            {
                if (i < startIndex || i > endIndex || !targetText.LetterAt(i).IsVisible)
                    continue;
                yield return Wait.Seconds(charInterval);
                // Not waited for, so hops overlap: one lasts pi / bounceSpeed, about .31 seconds
                // by default, and the next letter starts after .05.
                StartRoutine(BounceChar(i, bounceHeight, bounceSpeed));
            }
            // Also keeps the endless loop from spinning within one frame when no letter takes
            // part.
            yield return Wait.Seconds(bounceInterval);
        }
    }

    public IEnumerator BounceChar(int charIndex, float height, float speed)
    {
        // Runs through half a sine wave: the letter is at its full height at pi / 2 and comes down
        // towards pi.
        for (var time = Time.Delta * speed; time < MathF.PI; time += Time.Delta * speed)
        {
            heights[charIndex] = height * MathF.Sin(time);
            yield return null;
        }
        // The loop ends before a step at or past pi is written, so the last height is still a
        // little above 0.
        heights[charIndex] = 0;
    }

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (heights.Count == 0)
            return;
        // Every letter starts from its own place, also when the text has changed meanwhile.
        targetText.Rebuild();
        // Heights may remain from a longer text; letters past the present end are passed over.
        foreach (var (letter, height) in heights)
            if (letter < targetText.LetterCount)
                foreach (ref var corner in targetText.CornersOf(letter))
                    corner.Y += height;
    }
}

/// <summary>Makes each letter of a text an object of its own, side by side in the text's place.</summary>
public class TextSplitter : Component
{
    [Bound(Optional = true)] internal Label? originalText;

    public int Split()
    {
        if (originalText == null)
        {
            EngineLog.Error("OriginalText reference not set.");
            return ZelqConstants.Success;
        }
        var root = GameObject.Rect("SplitRoot", originalText.transform.Parent);
        root.transform.Position = originalText.transform.Position;
        // Gives the new root the label's place among its siblings, and with it the label's order.
        root.transform.SiblingIndex = originalText.transform.SiblingIndex;
        root.Add<RowLayout>().Align = ChildAlign.Middle;
        foreach (var c in originalText.Text)
        {
            var letter = GameObject.Rect($"Char_{c}", root.transform).Add<Label>();
            (letter.Text, letter.Font, letter.FontSize, letter.Color, letter.Align) =
                ($"{c}", originalText.Font, originalText.ShownFontSize, originalText.Color, TextAlign.Centre);
            letter.Add<SizeFitter>().Width = Fit.Preferred;
        }
        // The label is kept, just switched off, and each call builds a root of its own.
        originalText.gameObject.SetActive(false);
        return ZelqConstants.Success;
    }
}
