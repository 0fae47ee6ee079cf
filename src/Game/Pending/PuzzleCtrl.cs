namespace Orbolo;

// What the start of a level and the board call of the rules.
partial class PuzzleCtrl
{
    public ZelqResult ResetRecyclerForLevel() => ZelqResult.Success;

    public bool CreateBubblesFromSnapshot(PlaySessionSnapshot snapshot) => false;
}
