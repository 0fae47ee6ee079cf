namespace Orbolo;

/// <summary>Lets a gleam run over a text, letter by letter.</summary>
public class TextAnimation : Component
{
    const float Seconds = 1.6f, GleamWidth = 3;

    static readonly Tint gold = Tint.Hex(0xFFD75A);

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
        if (Target.Live() is not { } text)
            return;
        var count = text.LetterCount;
        // It starts before the first letter and leaves after the last.
        var gleam = (float)(Time.Unscaled % Seconds / Seconds) * (count + GleamWidth * 4) - GleamWidth * 2;
        for (var i = 0; i < count; i++)
        {
            var near = Math.Max(0, 1 - MathF.Abs(i - gleam) / GleamWidth);
            text.ColoursOf(i).Fill(Tint.Lerp(gold, Tint.White, near));
        }
    }

    protected override void OnDisable() => MarkDirty();
}
