/*
 * Reads the range and number of directions from "Solver/angle" and hands them to SolverPlay.Aim,
 * which sets shared values. StartSolver in CustomSolverHandler sets the same ones, so the later
 * call wins.
 */
namespace Orbolo;

/// <summary>Sets the directions that the solver tries from a table.</summary>
public sealed class SolverShootAngleController : Component
{
    public sealed class SolverAngleDataClass
    {
        public float StartAngle;
        public float EndAngle;
        public int DirectionCount;
    }

    SolverAngleDataClass? angleData;

    protected override void OnStart()
    {
        Init();
        UpdateChanges();
    }

    /// <summary>
    /// Only reads the table; the aim changes when UpdateChanges follows.
    /// </summary>
    public ZelqResult Init()
    {
        angleData = Json.Fields.Read<SolverAngleDataClass>(DataFile.Load("Solver/angle")!);
        return ZelqResult.Success;
    }

    public ZelqResult UpdateChanges()
    {
        if (angleData is null)
            Init();
        SolverPlay.Aim(angleData!.StartAngle, angleData.EndAngle, angleData.DirectionCount);
        return ZelqResult.Success;
    }
}
