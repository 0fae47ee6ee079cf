/*
 * Answers each request to mark or clear a colour cluster with success, without drawing or keeping
 * anything, and offers a fixed lookup from colour id to tint that depends on no state.
 */
namespace Orbolo;

/// <summary>For developers: shows the colour clusters. The game draws nothing.</summary>
public class ColorGroupGizmoLogger : Component
{
    internal float gizmoOpacity = 0.3f;

    public ZelqResult LogSphere(Vector3 position, float radius, int colorId) => ZelqResult.Success;

    public ZelqResult LogWireSphere(Vector3 position, float radius, int colorId) => ZelqResult.Success;

    public ZelqResult ClearGizmos() => ZelqResult.Success;

    /// <summary>
    /// An id that matches no named colour gets mid grey, so no input makes the switch throw.
    /// </summary>
    public static Tint GetColorFromId(int id) => (BubbleColor)id switch
    {
        BubbleColor.Red => new(1, 0, 0),
        BubbleColor.Green => new(0, 1, 0),
        BubbleColor.Blue => new(0, 0, 1),
        BubbleColor.Orange => new(1, 0.5f, 0),
        BubbleColor.Pink => new(1, 0, 1),
        BubbleColor.Sky => new(0, 1, 1),
        BubbleColor.Yellow => new(1, 0.9216f, 0.0157f),
        BubbleColor.Purple => new(0.5f, 0, 0.5f),
        _ => new(0.5f, 0.5f, 0.5f),
    };
}
