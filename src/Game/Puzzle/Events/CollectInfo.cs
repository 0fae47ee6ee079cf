namespace Orbolo;

partial class PuzzleCtrl
{
    public enum CollectType
    {
        Orange = 0,
        Quest = 1,
        Seasonal = 2,
    }

    /// <summary>Tokens of an event that were collected at one place.</summary>
    /// <param name="SetupAction">Dresses the object that shows them, and starts it.</param>
    public readonly record struct CollectInfo(Vector3 Position, int Count, Action<CollectEventObject, int> SetupAction, CollectType Type);
}
