/*
 * Multiplies a label's letters with a repeating palette and pulls those near a moving light
 * towards white. A rebuild of the label raises Label.Rebuilt, where OnRebuilt saves the fresh
 * colours and ApplyVertexColors paints from them; OnUpdate moves the light and paints again
 * without a rebuild. Attach and Detach both force a rebuild, the one to start the colouring, the
 * other to undo it.
 */
namespace Orbolo;

/// <summary>Writes a text in many colours, one letter after the other, with a band of light that runs along it.</summary>
public class TextVertexColorChanger : Component
{
    [Bound(Optional = true)] internal Label? target;
    [Bound] internal Tint[] colors = [new(0, 1, 0), new(1, 0, 0), new(0, 1, 0), new(1, 0, 0)];
    [Bound] internal bool enableLightFlow = true, autoScroll = true;

    const int LongName = 32;

    /// <summary>Of 255.</summary>
    [Bound] internal float lightBrightness = 150;

    /// <summary>Letters to each side of its middle.</summary>
    [Bound] internal float lightWidth = 1.3f;

    [Bound] internal float sweepDuration = .9f, scrollDelay = 3.1f, startDelay = 1.15f;

    [NotCopied] Label? resolvedText;
    [NotCopied] float currentScrollOffset, elapsedTime;

    /// <summary>As the text was laid out, four for each letter.</summary>
    [NotCopied] readonly List<Tint> originalVertexColors = new(LongName * 4);

    /// <summary>
    /// Lets go of the old label before target changes. While switched off it just stores the new
    /// one, and OnEnable attaches it later.
    /// </summary>
    public void SetTarget(Label? label)
    {
        Detach();
        target = label;
        if (IsActiveAndEnabled)
            Attach();
    }

    public void RefreshColors() => ApplyVertexColors();

    /// <summary>
    /// Null or an empty array leaves the palette as it is. The array itself is kept, so later
    /// changes to it show at the next painting.
    /// </summary>
    public void SetColors(Tint[]? colours)
    {
        if (colours is not { Length: > 0 })
            return;
        colors = colours;
        ApplyVertexColors();
    }

    public void SetLightFlowEnabled(bool isEnabled)
    {
        enableLightFlow = isEnabled;
        if (!isEnabled)
            ApplyVertexColors();
    }

    /// <summary>
    /// Starts the clock at startDelay, so the light sets off at once; Attach starts it at 0 and so
    /// waits first.
    /// </summary>
    public void RestartLightAnimation() => (currentScrollOffset, elapsedTime) = (-lightWidth, startDelay);

    /// <summary>
    /// Width and duration stay above 0 because the light's strength and its sweep are divided by
    /// them.
    /// </summary>
    public void SetLightSettings(float brightness, float width, float duration) =>
        (lightBrightness, lightWidth, sweepDuration) = (Math.Clamp(brightness, 0, 255), Math.Clamp(width, .5f, 5), Math.Max(duration, .1f));

    /// <summary>
    /// Follows a quarter of a cosine from 1 at the light's middle to 0 at lightWidth: at a width of
    /// 1.3, a letter .65 away gets about .71.
    /// </summary>
    public float CalculateLightIntensity(int characterIndex, float lightPosition)
    {
        var distance = MathF.Abs(characterIndex - lightPosition);
        return distance > lightWidth ? 0 : Math.Clamp(MathF.Cos(distance / lightWidth * MathF.PI / 2), 0, 1);
    }

    /// <summary>It listens for good: a list that scrolls switches it on and off all the time.</summary>
    protected override void OnCreate() => Label.Rebuilt += OnRebuilt;

    protected override void OnDestroy() => Label.Rebuilt -= OnRebuilt;

    protected override void OnEnable() => Attach();

    protected override void OnDisable() => Detach();

    void Attach()
    {
        resolvedText = target.Live() ?? Get<Label>();
        if (resolvedText == null)
            return;
        elapsedTime = 0;
        currentScrollOffset = -lightWidth;
        // Needs resolvedText to be set already, as OnRebuilt passes over other labels; this
        // rebuild brings the first painting.
        resolvedText.Rebuild();
    }

    void Detach()
    {
        // Gives the letters their own colours back.
        var text = resolvedText;
        // Cleared before the rebuild, so that OnRebuilt ignores it and the letters stay unpainted.
        resolvedText = null;
        if (text != null && text.IsActiveAndEnabled)
            text.Rebuild();
    }

    void OnRebuilt(Label label)
    {
        // The event is shared by all labels.
        if (!ReferenceEquals(label, resolvedText))
            return;
        // Saved before painting overwrites the corners; otherwise each pass would multiply on top
        // of the last. Invisible letters are saved too, so that i * 4 + corner finds the right
        // entry.
        originalVertexColors.Clear();
        for (var i = 0; i < label.LetterCount; i++)
            originalVertexColors.AddRange(label.ColoursOf(i));
        ApplyVertexColors();
    }

    void ApplyVertexColors()
    {
        if (resolvedText == null || colors.Length == 0)
            return;
        for (var i = 0; i < resolvedText.LetterCount; i++)
        {
            var letter = resolvedText.LetterAt(i);
            if (!letter.IsVisible || letter.Character == TagPicture)
                continue;
            var light = enableLightFlow ? CalculateLightIntensity(i, currentScrollOffset) * lightBrightness / 255 : 0;
            // The letters multiply with the text's own colour, towards white too.
            var own = resolvedText.Color;
            var corners = resolvedText.ColoursOf(i);
            for (var corner = 0; corner < corners.Length; corner++)
            {
                var plain = own * originalVertexColors[i * 4 + corner] * colors[i % colors.Length];
                // Goes at most lightBrightness / 255 of the way to white, about .59 by default,
                // and leaves the alpha alone.
                var shown = Tint.Lerp(plain, Tint.White with { A = plain.A }, light);
                corners[corner] = new(Part(shown.R, own.R), Part(shown.G, own.G), Part(shown.B, own.B), Part(shown.A, own.A));
            }
        }

        // Takes out the text's colour, which drawing multiplies in again: shown .75 with own .5 is
        // stored as 1.5. Where own is 0 the channel stays dark anyway, and 0 avoids the division.
        static float Part(float shown, float own) => own <= 0 ? 0 : shown / own;
    }

    /// <summary>Stands in a text for a picture.</summary>
    const char TagPicture = '\uFFFC';

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (resolvedText == null || !enableLightFlow || !autoScroll)
            return;
        elapsedTime += Time.Delta;
        var time = elapsedTime - startDelay;
        if (time < 0)
            return;
        // The remainder is taken first, then divided: by default a round lasts 4 seconds, part
        // climbs to 1 in the first .9 and is held there for the other 3.1.
        var part = Math.Clamp(time % (sweepDuration + scrollDelay) / sweepDuration, 0, 1);
        // Begins and ends a full lightWidth outside the text, so the light slides in and out: 10
        // letters at 1.3 give -1.3 to 11.3.
        var place = (2 * lightWidth + resolvedText.LetterCount) * part - lightWidth;
        // During the pause between sweeps the place doesn't change, and painting is spared.
        if (place == currentScrollOffset)
            return;
        currentScrollOffset = place;
        ApplyVertexColors();
    }
}
