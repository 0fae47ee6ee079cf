namespace Orbolo.Tests;

/// <summary>
/// A level whose board is written as text, see <see cref="BoardText"/>. Colours
/// that the board lacks are no colours of the level.
/// </summary>
sealed class TestLevel : IDisposable
{
    TestLevel(PuzzleCtrl puzzle) => Puzzle = puzzle;

    public PuzzleCtrl Puzzle { get; }

    public BubbleGrid Grid => Puzzle.grid;

    /// <summary>What is left on the board, line by line.</summary>
    public List<BubbleHandler> Bubbles => Grid.GetRemainBubbles(false);

    public BubbleHandler? this[int x, int y] => Grid.Get(x, y);

    /// <param name="shots">The colours of the first bubbles in the launcher, as letters.</param>
    public static TestLevel Of(string board, string shots = "", int number = 1, int moves = 20) => Of(Record(board, shots, number, moves));

    /// <param name="kept">What the level is to go on from.</param>
    public static TestLevel Of(Data.Level record, PlaySessionSnapshot? kept = null)
    {
        BubbleStrikeInfo.Initialize();
        var puzzle = TestBoard.Create();
        puzzle.RestoreContext = kept;
        Assert.True(puzzle.LoadLevel(record, isFreeBooster: false, isTripleSwap: false,
            GameMode.Normal, instant: true, isRetry: false, curRewardMultiplier: 1));
        return new(puzzle);
    }

    public static Data.Level Record(string board, string shots = "", int number = 1, int moves = 20)
    {
        var (bubbles, covers) = BoardText.Read(board);
        int[] start = [.. shots.Select(letter => BoardText.Read(letter.ToString()).Bubbles[0].c)];
        int[] colors = [.. bubbles.Where(bubble => PuzzleCtrl.IsColorType(bubble.t, true) && bubble.c is >= 0 and < 99)
            .SelectMany(bubble => bubble.c < 10 ? [bubble.c] : new[] { bubble.c % 10, bubble.c / 10 }).Concat(start).Distinct().Order()];
        return new()
        {
            author = "test",
            levelNumber = number,
            bubbles = bubbles,
            covers = covers,
            boardCondition = new()
            {
                color = colors is [] ? [0, 1] : colors,
                startColor = start,
                starScore = [100, 200, 300],
                moveCount = moves,
            },
            randomAssistsInfo = [],
        };
    }

    public override string ToString() => BoardText.Write(Grid);

    public void Dispose()
    {
        BubblePoolManager.Instance.ClearBubblePool();
        EngineObject.DestroyNow(Puzzle.gameObject);
    }
}
