namespace Orbolo;

/// <summary>Stands above the controller of a level: it explains the level, and keeps the player's stock.</summary>
public interface IPuzzleListener
{
    ZelqResult ShowTutorial(int step);

    /// <summary>One of these was shot and has to be paid.</summary>
    ZelqResult ConsumeItem(string itemId);
}
