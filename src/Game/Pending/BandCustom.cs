namespace Orbolo;

/// <summary>The rules of teams; the player has none.</summary>
public class BandCustom
{
    public static ZelqResult CheckAttendance() => ZelqResult.Success;
}
