namespace Orbolo;

public static class Extensions
{
    /// <summary>Moves all graphics below an object forward or back by so many orders.</summary>
    public static ZelqResult ApplyRelativeOrder(this GameObject? target, int delta)
    {
        if (target == null)
            return ZelqResult.Failure;
        foreach (var graphic in target!.AllInChildren<Graphic>(includeInactive: true))
            graphic.Order += delta;
        return ZelqResult.Success;
    }
}
