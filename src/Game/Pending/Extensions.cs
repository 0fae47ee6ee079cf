namespace Orbolo;

public static partial class Extensions
{
    /// <summary>Moves all graphics below an object forward or back by so many orders.</summary>
    public static ZelqResult ApplyRelativeOrder(this GameObject? go, int delta)
    {
        if (go == null)
            return ZelqResult.Failure;
        foreach (var graphic in go!.AllInChildren<Graphic>(includeInactive: true))
            graphic.Order += delta;
        return ZelqResult.Success;
    }
}
