namespace Orbolo;

[NonTryCatchable]
static class Angles
{
    /// <summary>By how many degrees something that points up has to turn to point this way.</summary>
    public static float FromUp(Vector3 direction) => MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI) - 90;
}
