/*
 * Holds three drawn boards and serves them in turn for any positive level number. Get picks one,
 * lets BoardText read bubbles and covers from the drawing, and adds the moves, stars and
 * butterflies beside it.
 */
namespace Orbolo;

/// <summary>Three levels to play until the real ones are there.</summary>
static class FirstLevels
{
    /// <summary>
    /// The closing quotes set the left margin, so the single space that begins each second row
    /// stays in the text; keep it when editing.
    /// </summary>
    static readonly (string Board, int[] Start, int Moves, int[] Stars, int Butterflies)[] levels =
    [
        ("""
        R R R B B B B B R R R
         R R Y B B B B Y R R
        . . Y Y B B B Y Y . .
         . . Y Y B B Y Y . .
        . . . Y Y R Y Y . . .
         . . . . R R . . . .
        """, [0, 2], 20, [1000, 3000, 6000], 0),
        ("""
        G G B B Y Y Y B B G G
         G B B Y R R Y B B G
        G G B Y R R R Y B G G
         R R B Y R R Y B R R
        R R R B Y Y Y B R R R
         Y Y R B B B B R Y Y
        Y Y . . G G G . . Y Y
         . . . . G G . . . .
        """, [0, 1], 24, [2000, 5000, 9000], 0),
        ("""
        S S P P bf P bf P P S S
         S S P V V V V P S S
        bf S S V Y Y Y V S S bf
         P P S V Y Y V S P P
        P P V V S S S V V P P
         Y Y V S S S S V Y Y
        Y Y Y V V P V V Y Y Y
         . Y Y . P P . Y Y .
        """, [5, 4], 26, [2000, 6000, 10000], 4),
    ];

    /// <summary>
    /// The number of drawings, no upper limit for Get.
    /// </summary>
    public static int Count => levels.Length;

    public static Data.Level Get(int number)
    {
        // Goes round after the last: 4 gives 3 % 3 = 0, the first board again. Numbers start at 1,
        // as 0 would give the index -1 and throw.
        var (board, start, moves, stars, butterflies) = levels[(number - 1) % levels.Length];
        var (bubbles, covers) = BoardText.Read(board);
        // Keeps the number asked for, so level 4 is called 4 on the first board. The colours come
        // from the drawing itself: values below 10, each once, in rising order.
        return new()
        {
            author = "first",
            levelNumber = number,
            bubbles = bubbles,
            covers = covers,
            boardCondition = new() { color = [.. bubbles.Select(bubble => bubble.c).Where(color => color < 10).Distinct().Order()], startColor = start, starScore = stars, moveCount = moves },
            randomAssistsInfo = [],
            butterflyCount = butterflies,
        };
    }
}
