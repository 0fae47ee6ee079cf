namespace Orbolo;

/// <summary>Where the shot will land.</summary>
public class ParkingStateInfo
{
    /// <summary>The end of its flight: half a line beyond the cell's centre.</summary>
    public Vector3 destPosition;
    public Cell destPoint;
}
