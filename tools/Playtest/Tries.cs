using System.Text.RegularExpressions;

namespace Orbolo.Playtest;

/// <summary>The moves that each try of a level needed, and what follows from them.</summary>
sealed class Tries(Data.Level level, IEnumerable<int> needed)
{
    const int MostMoves = 40;

    public Data.Level Level { get; } = level;

    public List<int> Needed { get; } = [.. needed.Order()];

    public int Median => Needed[Needed.Count / 2];

    int LeastMoves => Level.boardCondition.color.Length <= 2 || Level.levelNumber < Shelf.First ? 6 : 10;

    /// <summary>
    /// The share of tries that should clear the level, and its bounds. It falls slowly, and rises where something is new.
    /// </summary>
    (double Aim, double Least, double Most) Wish => Level switch
    {
        { difficultyType: Common.DifficultyType.Hard } => (.53, .45, .6),
        { difficultyType: Common.DifficultyType.SuperHard } => (.38, .3, .45),
        { levelNumber: <= 10 } => (.98, .95, 1),
        { levelNumber: 20 or 47 } => (.93, .88, 1), // the store asks for a rating after them
        { levelNumber: <= 20 } => (.9, .88, 1),
        { levelNumber: var number } when IsLesson(number) || number % Shelf.Episode == 0 => (.92, .88, 1),
        { levelNumber: <= 100 and var number } => (.85 - .05 * number / 100, .75, .9),
        { levelNumber: var number } => (.8 - .04 * (number - 100) / 900, .75, .9),
    };

    static bool IsLesson(int number) =>
        number == BubbleConstants.BubbleRecycler.DefaultUnlockLevel || TutorialLevelSettings.Instance!.TryGetBubbleType(number, out _);

    /// <summary>The moves with which the level is cleared most nearly as often as wished.</summary>
    public int Aim => Enumerable.Range(LeastMoves, MostMoves - LeastMoves + 1)
        .MinBy(moves => (MissWith(moves), Math.Abs(ClearedWith(moves) - Wish.Aim)));

    /// <summary>
    /// How far the best number of moves lies outside the bounds, and how often a try finds no end; 0 for a level that plays well.
    /// </summary>
    public double Miss => MissWith(Aim) + Needed.Count(moves => moves >= Game.MaxShots) / (double)Needed.Count;

    /// <summary>1 when the level takes too long for its grade, -1 when it is over too soon.</summary>
    public int LengthAgainstWish
    {
        get
        {
            var (least, most) = Level.difficultyType == Common.DifficultyType.Normal ? (LeastMoves - 2, 27) : (LeastMoves + 3, 34);
            return Needed.Average() > most ? 1 : Needed.Average() < least ? -1 : 0;
        }
    }

    public double ClearedWith(int moves) => Needed.Count(one => one <= moves) / (double)Needed.Count;

    double MissWith(int moves) => Math.Abs(ClearedWith(moves) - Math.Clamp(ClearedWith(moves), Wish.Least, Wish.Most));

    public static string WithMoves(string levelText, int moves) =>
        Regex.Replace(levelText, @"(?<=^moves )\d+", $"{moves}", RegexOptions.Multiline);
}
