/*
 * Shows and hides the markers for cells that a shot would reach. The base switches its object on
 * and off; the empty and normal kinds first tint their sprite through GuideAreaColors, and the
 * bomb stops its particles before it goes dark. Callers can treat all kinds alike through
 * ShowGuideArea and TurnOff.
 */
namespace Orbolo;

/// <summary>Marks a cell that the aimed shot would reach.</summary>
public class GuideArea : Component
{
    /// <param name="bubbleColor">The shot's colour on the cell where it lands; 99 for none.</param>
    public virtual ZelqResult ShowGuideArea(int bubbleColor)
    {
        // The colour is ignored here, so the lightning and bomb markers, which inherit this, look
        // the same for every shot.
        gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public virtual ZelqResult TurnOff()
    {
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }
}

/// <summary>Where a lightning lands.</summary>
public class GuideAreaShock : GuideArea;

/// <summary>Where a bomb lands.</summary>
public class GuideAreaBomb : GuideArea
{
    [Bound] internal Particles bombParticleMain = null!;
    [Bound] internal Particles bombParticleSub = null!;

    public override ZelqResult TurnOff()
    {
        // Both systems are stopped while their marker is still active, before the object is
        // switched off.
        bombParticleMain.Stop();
        bombParticleSub.Stop();
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }
}

/// <summary>An empty cell.</summary>
public class GuideAreaEmpty : GuideArea
{
    [Bound] internal SpriteView emptyGuideSpriteRenderer = null!;

    public override ZelqResult ShowGuideArea(int bubbleColor)
    {
        // Tinted before it is switched on, so the marker doesn't appear in the colour of the
        // previous shot.
        SetGuideColorByBubbleColor(bubbleColor);
        gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetGuideColorByBubbleColor(int bubbleColor)
    {
        // Colour 0 gives the first tint at 151/255, about 0.59 opaque; 99 gives white at 79/255,
        // about 0.31, so a cell without a colour stays fainter.
        emptyGuideSpriteRenderer.Color = GuideAreaColors.Get(bubbleColor, alpha: 151, plainAlpha: 79);
        return ZelqResult.Success;
    }
}

/// <summary>A cell with a bubble.</summary>
public class GuideAreaNormal : GuideArea
{
    [Bound(Optional = true)] internal SpriteView? guideSpriteRenderer;

    public override ZelqResult ShowGuideArea(int bubbleColor)
    {
        SetGuideColorByBubbleColor(bubbleColor);
        gameObject.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult SetGuideColorByBubbleColor(int bubbleColor)
    {
        // Without a sprite the marker is still shown, just not tinted. Both opacities are equal
        // here, so white is as strong as a colour.
        if (guideSpriteRenderer != null)
            guideSpriteRenderer.Color = GuideAreaColors.Get(bubbleColor, alpha: 200, plainAlpha: 200);
        return ZelqResult.Success;
    }
}

[NonTryCatchable]
static class GuideAreaColors
{
    /// <summary>
    /// The index is the bubble's colour number, so the order matters. Numbers 0 to 7 find a tint,
    /// and a longer table moves the point where white begins; a negative number is out of range.
    /// </summary>
    static readonly Tint[] colors =
    [
        Tint.Bytes(237, 13, 9), Tint.Bytes(85, 223, 2), Tint.Bytes(2, 106, 223), Tint.Bytes(253, 151, 0),
        Tint.Bytes(248, 5, 176), Tint.Bytes(0, 169, 219), Tint.Bytes(250, 192, 1), Tint.Bytes(195, 27, 251),
    ];

    /// <summary>White from the eighth colour on.</summary>
    public static Tint Get(int bubbleColor, int alpha, int plainAlpha) =>
        bubbleColor >= colors.Length ? Tint.White with { A = plainAlpha / 255f } : colors[bubbleColor] with { A = alpha / 255f };
}
