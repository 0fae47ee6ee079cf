namespace Orbolo;

/// <summary>Lays the dots of the guide line.</summary>
public partial class ShooterGuidelineCalculator(PuzzleCtrl puzzleCtrl)
{
    readonly PuzzleCtrl puzzleCtrl = puzzleCtrl;
    readonly BubbleGrid grid = puzzleCtrl.grid;
}
