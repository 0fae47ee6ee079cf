namespace Orbolo;

// What the start of a level and the board call of the rules.
partial class PuzzleCtrl
{
    public static ZelqResult SimpleAbandon(BubbleHandler bubble, int score, bool isHitBeam) => BubblePoolManager.Instance.Abandon(bubble);

    public IEnumerator CoBoardPosition(bool isStart, Action<float>? returnTime, bool instant)
    {
        grid.SetCurHighY(null);
        IsStart = false;
        returnTime?.Invoke(0);
        yield break;
    }
}
