/*
 * Builds a bubble whose sprites, particles and text hang on one centre object, with each part
 * stored in a field of the handler.
 */
namespace Orbolo;

/// <summary>A bubble without looks.</summary>
static class RizuziTemplate
{
    [Template("Rizuzi")]
    internal static GameObject Build()
    {
        var bubble = new GameObject("Rizuzi");
        var view = bubble.Add<BubbleHandler>();
        // Has to come first, since the parts below take it as their parent.
        view.centerTf = new GameObject("Centre", bubble.transform).transform;
        view.sprite = Part<SpriteView>(view.centerTf);
        view.sprite2 = Part<SpriteView>(view.centerTf);
        view.bubbleIn = Part<SpriteView>(view.centerTf);
        view.smokeParticle = Part<Particles>(view.centerTf);
        view.cloudDeathParticle = Part<Particles>(view.centerTf);
        view.effectTimeText = Part<Label>(view.centerTf);
        return bubble;
    }

    /// <summary>
    /// Parts are named after their type, so the three sprites share a name.
    /// </summary>
    static T Part<T>(Transform parent) where T : Component, new() => GameObject.Rect(typeof(T).Name, parent).Add<T>();
}
