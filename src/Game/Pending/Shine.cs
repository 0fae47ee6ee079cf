/*
 * Registers a template that builds a bare object with a Shine on it. Play reports success at once,
 * without waiting for growTime or holdTime.
 */
namespace Orbolo;

/// <summary>Rays behind something new.</summary>
public class Shine : Component
{
    public ZelqResult Play(Vector3 position, float scale, float growTime, float holdTime, bool withEffect) => ZelqResult.Success;

    [Template("Shine")]
    static GameObject Build()
    {
        var shine = new GameObject("Shine");
        shine.Add<Shine>();
        return shine;
    }
}
