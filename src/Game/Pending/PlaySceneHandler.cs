namespace Orbolo;

/// <summary>The page around a level.</summary>
public class PlaySceneHandler : Component
{
    public bool GamepadUsesCursor => true;
    public bool GamepadReady => false;
    public bool GamepadHasItem => false;
}
