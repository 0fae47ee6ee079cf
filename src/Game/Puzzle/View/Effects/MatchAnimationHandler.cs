namespace Orbolo;

/// <summary>The burst of a popped bubble in its colour.</summary>
public class MatchAnimationHandler : CrashEffectHandler
{
    static readonly Tint[] matchColors =
    [
        Tint.Bytes(228, 0, 12), Tint.Bytes(85, 229, 55), Tint.Bytes(20, 55, 227), Tint.Bytes(254, 150, 34),
        Tint.Bytes(250, 0, 172), Tint.Bytes(0, 185, 207), Tint.Bytes(250, 192, 0), Tint.Bytes(194, 19, 251),
    ];

    /// <summary>The light that shines through each colour's glass.</summary>
    static readonly Tint[] shineColors =
    [
        Tint.Hex(0xFF9478), Tint.Hex(0xC2F56E), Tint.Hex(0x7FB2FF), Tint.Hex(0xFFC95C),
        Tint.Hex(0xFFC2D8), Tint.Hex(0xA6FFF2), Tint.Hex(0xFFF59A), Tint.Hex(0xE58CFF),
    ];

    [Bound] internal Particles matchEffect = null!;

    /// <summary>Glints in the colour's light.</summary>
    [Bound] internal Particles effByMaterial = null!;
    [Bound(Optional = true)] internal Particles? eff2Color;

    /// <summary>For the bursts to come; what flies already keeps its colour.</summary>
    /// <param name="color">Red from 8 on.</param>
    public ZelqResult StartAnimation(int color)
    {
        var index = color < matchColors.Length ? color : 0;
        matchEffect.StartColor = matchColors[index];
        effByMaterial.StartColor = shineColors[index];
        if (eff2Color != null)
            eff2Color.StartColor = matchColors[index];
        return ZelqResult.Success;
    }
}
