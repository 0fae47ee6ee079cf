/*
 * Accepts a level's scores and progress and reports success without drawing or keeping them.
 */
namespace Orbolo;

/// <summary>The score bar of a level.</summary>
public class BubbleProgress : Component
{
    public ZelqResult Init(int[] _scores) => ZelqResult.Success;

    public ZelqResult ApplyRestored(ScoreInfo scoreInfo) => ZelqResult.Success;

    public ZelqResult SetProgress(ScoreInfo scoreInfo) => ZelqResult.Success;
}
