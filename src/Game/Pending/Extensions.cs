namespace Orbolo;

public static class Extensions
{
    public static void ApplyRelativeOrder(GameObject target, int delta)
    {
        foreach (var graphic in target.AllInChildren<Graphic>(includeInactive: true))
            graphic.Order += delta;
    }
}
