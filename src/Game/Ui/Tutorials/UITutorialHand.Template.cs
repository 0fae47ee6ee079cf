namespace Orbolo;

public partial class UITutorialHand
{
    [Template("UITutorialHand")]
    static GameObject Build()
    {
        var root = GameObject.Rect("UITutorialHand");
        var pointing = root.Add<UITutorialHand>();
        var angle = pointing.Rect("angle");
        pointing.hand = angle.Icon("icon_tap", 110).Named("hand").gameObject;
        pointing.arrow = angle.Icon("mark_up", 90).Tinted(Pal.White).Named("arrow").gameObject;
        return root;
    }
}
