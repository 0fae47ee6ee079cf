namespace Orbolo;

/// <summary>The state of a level.</summary>
public enum GAMESTATE
{
    PENDING = 0,
    PLAY = 1,
    PAUSE = 2,
    FINAL = 3,
    OVER = 4,
}
