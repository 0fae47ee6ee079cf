/*
 * Prints the object tree of one ColorSparkBall3 bubble to the console at 0.25 seconds, shortly
 * before the screen's 0.3 are over, with two more spaces of indent for each level down.
 */
namespace Orbolo.Screens;
static class Dbg
{
    [Screen("dbg", Seconds = 0.3f)]
    internal static void All()
    {
        Puzzle.Begin();
        var b = Puzzle.Bubble(BubbleType.ColorSparkBall3, 2, default);
        Tween.Call(0.25f, () => Dump(b.transform, 0));
    }
    static void Dump(Transform t, int d)
    {
        Console.WriteLine($"DD {new string(' ', d * 2)}{t.Name} on={t.gameObject.ActiveInHierarchy} p={t.LocalPosition} s={t.LocalScale} w={t.WorldScale} {(t.Get<SpriteView>() is { } v ? $"{v.Sprite} {v.Color.A} o={v.Order} e={v.Enabled}" : "")}");
        foreach (var c in t.Children) Dump(c, d + 1);
    }
}
