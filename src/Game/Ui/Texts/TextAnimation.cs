namespace Orbolo;

/// <summary>Lets a gleam run over a text, letter by letter.</summary>
public class TextAnimation : Component
{
    const float Seconds = 1.6f, GleamWidth = 3, Strength = .55f;

    Label? target;

    public Label? Target
    {
        get => target.Live();
        set
        {
            MarkDirty();
            target = value;
        }
    }

    /// <summary>The text has changed: its letters are as they were until the next frame.</summary>
    public void MarkDirty() => Target.Live()?.Rebuild();

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (Target is not { } text)
            return;
        var count = text.LetterCount;
        // It starts before the first letter and leaves after the last.
        var gleam = (float)(Time.Unscaled % Seconds / Seconds) * (count + GleamWidth * 4) - GleamWidth * 2;
        for (var i = 0; i < count; i++)
        {
            var near = Math.Max(0, 1 - MathF.Abs(i - gleam) / GleamWidth);
            var shade = 1 - Strength * .5f + Strength * .5f * near;
            text.ColoursOf(i).Fill(new Tint(1, shade + (1 - shade) * .6f, shade));
        }
    }

    protected override void OnDisable() => MarkDirty();
}
