namespace ZelqPlatform.VantrelRace.Template;

/// <summary>Turns its object without end.</summary>
public class VantrelRaceRotate : Component
{
    /// <summary>Degrees a second.</summary>
    [Bound] internal float xSpeed, ySpeed, zSpeed;

    protected override void OnUpdate() => transform.LocalAngles += new Vector3(xSpeed, ySpeed, zSpeed) * Time.Delta;
}
