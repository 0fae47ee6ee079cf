/*
 * Builds the pointer's object tree: a turning "angle" node that holds a hand and an arrow.
 */
namespace Orbolo;

public partial class UITutorialHand
{
    [Template(nameof(UITutorialHand))]
    static GameObject Build()
    {
        var root = GameObject.Rect("UITutorialHand");
        var pointing = root.Add<UITutorialHand>();
        // AngleTf finds this child by its name, so both places must use the same one.
        var angle = pointing.Rect("angle");
        pointing.hand = Tip(angle, "hand", tip => tip.Icon("icon_tap", 120).Pivot(.36f, .86f));
        pointing.arrow = Tip(angle, "arrow", tip => tip.Mark("up", Tone.Red, 100).Pivot(.5f, .8f));
        return root;
    }

    /// <summary>Something whose tip stands at its place, and that pokes at what it points at.</summary>
    static GameObject Tip(RectTransform angle, string name, Func<RectTransform, Component> build)
    {
        var tip = angle.Rect(name, 0, 0);
        // The animation sits on the inner graphic, leaving the outer position to SetTransform.
        build(tip).At(0, -14).With<FloatingAnimation>(poke => (poke.moveDistance, poke.duration) = (16, .45f));
        return tip.gameObject;
    }
}
