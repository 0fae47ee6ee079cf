namespace Orbolo;

// The level solver and the log of shots.
partial class PuzzleCtrl
{
    internal readonly List<List<Vector3>> solverDirections = [];
    internal readonly List<float> solverScores = [];
    internal readonly List<string> _shotLogEntries = [];
}
