namespace Orbolo;

// What the start of a level resets on the page around the board.

partial class KeyLockController
{
    public ZelqResult InitializeChainMap(PuzzleCtrl pc) => ZelqResult.Success;
}
