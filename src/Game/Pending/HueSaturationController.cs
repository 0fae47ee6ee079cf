/*
 * Accepts hue, saturation and lightness and leaves the picture as it is.
 */
namespace Orbolo;

/// <summary>Recolours a picture.</summary>
public class HueSaturationController : Component
{
    public void SetValues(float hue, float saturation, float lightness)
    {
    }
}
