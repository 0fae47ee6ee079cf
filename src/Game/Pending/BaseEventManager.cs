namespace Orbolo;

/// <summary>An event that follows the levels that are played. Each hook may be left out.</summary>
public abstract class BaseEventManager
{
    public virtual void OnGameStart()
    {
    }

    public virtual void OnGameEnd()
    {
    }

    public virtual ZelqResult OnPopBubble(int bubbleType, int matchedColor) => ZelqResult.Success;

    /// <param name="isHighestLevel">The level counts: it wasn't cleared before, or belongs to the league.</param>
    public virtual void OnFirstShoot(bool isHighestLevel)
    {
    }

    public virtual ZelqResult OnMoveLeft(int count) => ZelqResult.Success;
}
