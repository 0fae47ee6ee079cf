namespace Orbolo;

<<<<<<< HEAD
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
=======
public static class Extensions
{
    public static void ApplyRelativeOrder(GameObject target, int delta)
    {
        foreach (var graphic in target.AllInChildren<Graphic>(includeInactive: true))
            graphic.Order += delta;
>>>>>>> main
    }
}
