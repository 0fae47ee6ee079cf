namespace Orbolo;

/// <summary>A bubble without looks.</summary>
static class RizuziTemplate
{
    [Template("Rizuzi")]
    internal static GameObject Build()
    {
        var bubble = new GameObject("Rizuzi");
        bubble.Add<BubbleHandler>();
        return bubble;
    }
}
