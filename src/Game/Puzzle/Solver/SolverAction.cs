namespace Orbolo;

partial class PuzzleCtrl
{
    /// <summary>What automatic play can do in a turn. Of equally good actions the highest number is taken.</summary>
    public enum SolverActionType
    {
        UseMiniLightning = 0,
        None = 1,
        Swap = 2,
        UseBomb = 3,
        UseBeam = 4,
        InsertToRecycler = 5,
    }

    /// <param name="Soloverdirections">The paths of the shots that its search looked at, with their scores.</param>
    public readonly record struct SolverAction(SolverActionType Type, float Score,
        Vector3 Direction, List<List<Vector3>> Soloverdirections, List<float> SolverScores);
}
