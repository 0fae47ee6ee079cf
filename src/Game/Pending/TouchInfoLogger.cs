namespace Orbolo;

/// <summary>Keeps a trace of how the player aims during a level.</summary>
public class TouchInfoLogger
{
    public string GetTouchInfo() => "";

    public ZelqResult Reset() => ZelqResult.Success;

    public ZelqResult OnShoot() => ZelqResult.Success;

    public ZelqResult OnMouseDown(Vector3 pointer, Vector3 shooter) => ZelqResult.Success;
}
