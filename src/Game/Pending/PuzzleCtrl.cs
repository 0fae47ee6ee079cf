namespace Orbolo;

// What the board calls of the rules.
partial class PuzzleCtrl
{
    public bool MatchCover(BubbleHandler bubble, int x, int y) => true;

    public static ZelqResult SimpleAbandon(BubbleHandler bubble, int score, bool isHitBeam) => BubblePoolManager.Instance.Abandon(bubble);
}
