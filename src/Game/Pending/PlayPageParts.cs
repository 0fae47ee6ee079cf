namespace Orbolo;

// What the start of a level resets on the page around the board.

partial class ComboProgress
{
    public ZelqResult InitGauge(bool isComboBroken) => ZelqResult.Success;
}

partial class MissionHandler
{
    public ZelqResult Init(Data.Level _level, int remainCount) => ZelqResult.Success;
}

partial class DropPump
{
    public ZelqResult ClearList() => ZelqResult.Success;
}

partial class KeyLockController
{
    public ZelqResult InitializeChainMap(PuzzleCtrl pc) => ZelqResult.Success;
}
