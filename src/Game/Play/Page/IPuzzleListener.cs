namespace Orbolo;

/// <summary>Stands above the controller of a level and keeps the player's stock.</summary>
public interface IPuzzleListener
{
    /// <summary>One of these was shot and has to be paid.</summary>
    ZelqResult ConsumeItem(string itemId);
}
