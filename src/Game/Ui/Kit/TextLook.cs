namespace Orbolo;

/// <summary>A style of texts: <c>TextLook.Body with { Colour = Pal.Mint }</c>.</summary>
/// <param name="IsHeavy">Takes the heavier of the two weights.</param>
/// <param name="Outline">White letters with a thick outline in this colour.</param>
public sealed record TextLook(float Size, Tint Colour, bool IsHeavy = true, Tone? Outline = null)
{
    /// <summary>Nothing is written smaller than this.</summary>
    public const float Smallest = 18;

    public static readonly TextLook
        Hero = new(76, Pal.White, Outline: Tone.Red),
        Title = new(46, Pal.White, Outline: Tone.Red),
        Number = new(40, Pal.Ink),
        Heading = new(34, Pal.Ink),
        Message = new(31, Pal.Ink, IsHeavy: false),
        Body = new(26, Pal.Ink, IsHeavy: false),
        Label = new(22, Pal.InkSoft, IsHeavy: false),
        Small = new(20, Pal.Ink, IsHeavy: false);

    /// <summary>What helps it out in other scripts follows the language.</summary>
    const string HeavyFont = "Localization/MikadoBold_Normal";

    internal void ApplyTo(Label label)
    {
        label.FontSize = Size;
        label.FontSizeMax = Size;
        label.FontSizeMin = Math.Min(Size, Smallest);
        label.AutoSizes = true;
        label.Color = Colour;
        // A face of its own only where the letters are heavier: the usual one follows the language.
        label.Font = IsHeavy ? Assets.Load<FontAsset>(HeavyFont) : null;
        if (Outline is { } tone)
            label.Material = tone.Letters();
    }
}
