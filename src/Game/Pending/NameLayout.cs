/*
 * Accepts a base width and ignores it, so nothing is resized.
 */
namespace Orbolo;

public class NameLayout : Component
{
    public void SetBaseWidth(float width)
    {
    }
}
