/*
 * Builds a CSV table with one row for each level visited and writes it to disk; the conditions
 * panel starts it through its OnMakeLevelInfo event. LineOf puts a level's basic figures first and
 * GetBubbleInfo's counts after them. Those counts sit in an ordered dictionary, so the order in
 * which keys go in is the order of the columns. The header, countedKinds and the steps of
 * GetBubbleInfo must therefore change together.
 */
using System.Text;
using LevelEditor;
using static Orbolo.BubbleType;

namespace Orbolo;

// The table of what each level holds, for the designers.
partial class EditSceneHandler
{
    /// <summary>
    /// The last column, after the five level types, takes a kind that countedKinds lacks.
    /// </summary>
    const string LevelInfoHeader =
        "Episode Num,Level Num, difficultyType, star1, star2, star3, star4, move,color,R,G,B,O,PI,S,Y,PU,bubble,bubble row,"
        + "기본버블,나비총합,나비생성,스파크,스파크생성,박쥐,미니봄,얼음,강철,라이트닝,나무,구름,화살표,블랙홀,듀오,변신,유령,스위치블랙홀,플러스마이너스,물감,"
        + "보너스,풍선,전구,나뭇잎,오브,셔터,항아리,거미줄,거울,안개,파이어볼,머드,바람개비,레인보우,용암,럭키파우치,키&락,캡슐,스파크볼,컬러스플래쉬,"
        + "컬러스플래시생성,러버덕,미스테리햇,랜덤어시스트,R,G,B,O,PI,S,Y,PU,fixed,발굴형,저격형,퍼즐형,폭발형,노동형,기타버블\n";

    // A column's key is a type of bubble, or one of these.
    const int FirstColorKey = 9000, FixedKey = 10000, SparkSpawnKey = 11000, SplashSpawnKey = 12000, FirstTypeKey = 13000,
        ButterflySpawnKey = 14000;
    /// <summary>
    /// Matches the five type columns of the header, whose keys run from 13000 to 13004.
    /// </summary>
    const int LevelTypeBits = 5;

    /// <summary>
    /// One entry for each header column from the plain bubble to the random assists, in the same
    /// order. An entry added here without its heading shifts the columns after it.
    /// </summary>
    static readonly BubbleType[] countedKinds =
    [
        Normal, Butterfly, (BubbleType)ButterflySpawnKey, Spark, (BubbleType)SparkSpawnKey, Wing, MiniBomb, Ice, Metal,
        Lightning, Wood, BubbleType.Cloud,
        ArrowLeftRight, BlackHole, Duo, Morph, GhostEnable, BlackHoleEnable, Plus, Paint, BonusMove, Balloon, Bulb, Leaves,
        Orb, ShutterOpen, Jar,
        SpiderWeb, Mirror, Fog, Fireball, Mud, ColorPinWheel, Rainbow, Lava, LuckyPouch, Key, Capsule, SparkBall, ColorSplash,
        (BubbleType)SplashSpawnKey, RubberDuck, MysteryHat, RandomAssists,
    ];

    [SkipExecTimeCheck]
    void OnMakeLevelInfo()
    {
        var table = new StringBuilder(LevelInfoHeader);
        // The lambda gets the level first and then the episode, which counts from 0.
        LevelTraveler.TraverseReadOnly(PlayerInfo.Prefix, maxLevel: -1,
            (level, episode) => table.Append(LineOf(level, episode)).Append('\n'));
        // A relative folder, so it lies under the working directory. The prefix gives each data
        // set its own table.
        var path = Path.GetFullPath(Path.Combine("LevelInfo", "LevelInfo" + PlayerInfo.Prefix + ".csv"));
        ToolFiles.Write(path, table.ToString());
        EngineLog.Info("outPath : " + path);
    }

    /// <summary>
    /// The row count comes from the last bubble, so the list must not be empty and must end in the
    /// highest row: a last y of 11 gives 12. The colour and bubble texts already hold commas and
    /// fill many columns each.
    /// </summary>
    [NonTryCatchable]
    static string LineOf(Data.Level level, int episode) => string.Join(
        ",",
        episode + 1, level.levelNumber, (int)level.difficultyType,
        GetStarScore(level, 0), GetStarScore(level, 1), GetStarScore(level, 2), GetStarScore(level, 3),
        level.boardCondition.moveCount, level.boardCondition.color.Length, GetColorCount(level.boardCondition.color),
        level.bubbles.Count + (level.covers?.Count ?? 0), level.bubbles[^1].y + 1, GetBubbleInfo(level));

    /// <summary>-1 for a star that the level lacks.</summary>
    public static int GetStarScore(Data.Level lv, int index) => index < lv.boardCondition.starScore.Length
        ? lv.boardCondition.starScore[index]
        : -1;

    /// <summary>1 or 0 for each of the eight colours.</summary>
    public static string GetColorCount(IReadOnlyList<int> colors) =>
        string.Join(",", Enumerable.Range(0, (int)BubbleColor.Count).Select(color => colors.Contains(color) ? 1 : 0));

    /// <summary>The counting columns. A kind that has none gets one at the end.</summary>
    public static string? GetBubbleInfo(Data.Level level)
    {
        // Begins anew for each level. Zeroes go in first, so a kind the level lacks still prints
        // its column.
        var counts = new OrderedDictionary<int, int>();
        foreach (var key in countedKinds.Select(static kind => (int)kind).Concat(Enumerable.Range(FirstColorKey, (int)BubbleColor.Count)))
            counts[key] = 0;
        // No start colours give 1, exactly 0 then 1 gives 2, and other lists give 0.
        counts[FixedKey] = level.boardCondition.startColor switch { [] => 1, [0, 1] => 2, _ => 0 };
        // Must follow the fixed column and precede the counting, which may append a column.
        AddLevelType(level, counts);
        AddBubbleData(level.bubbles, counts, FirstColorKey);
        // Locks and their plates are left out, and closed shutters share the column of open ones.
        foreach (var type in (level.covers ?? []).Select(static cover => cover.Kind)
            .Where(static type => type is not (BubbleType.Lock or LockPlate)))
            Count(counts, type == ShutterClose ? ShutterOpen : type);

        // These four columns print the level's own settings in place of what was counted.
        return string.Join(",", counts.Select(column => column.Key switch
        {
            (int)Butterfly => $"{level.butterflyCount}",
            ButterflySpawnKey => Spawn(level.butterfliesPerGroup, level.butterflyLineGroupSize),
            SparkSpawnKey => Spawn(level.sparksPerGroup, level.sparkLineGroupSize),
            SplashSpawnKey => Spawn(level.colorSplashesPerGroup, level.colorSplashLineGroupSize),
            _ => $"{column.Value}",
        }));

        // 2 in each of 3 lines prints as 2/3; if either is below 1, it prints 0.
        static string Spawn(int each, int lines) => each >= 1 && lines >= 1 ? $"{each}/{lines}" : "0";
    }

    /// <summary>
    /// A level type of 5, binary 101, gives 1, 0, 1, 0, 0. Add throws on a key that exists, so call
    /// this once for a dictionary.
    /// </summary>
    public static ZelqResult AddLevelType(Data.Level level, OrderedDictionary<int, int> counts)
    {
        for (var bit = 0; bit < LevelTypeBits; bit++)
            counts.Add(FirstTypeKey + bit, level.levelType >> bit & 1);
        return ZelqResult.Success;
    }

    /// <param name="colorOffset">The key of the first colour's column.</param>
    public static ZelqResult AddBubbleData(List<Data.Rizuzi> levelBubbles, OrderedDictionary<int, int> counts, int colorOffset)
    {
        foreach (var bubble in levelBubbles)
        {
            var type = bubble.Kind;
            if (type is Chain or BubbleType.Lock)
                continue;
            // A plain bubble of colour 10 or more counts as a duo, unless its colour is the random
            // one.
            Count(counts, type == Normal && bubble.c is >= 10 and not BubbleHandler.RandomColor ? Duo : EditCtrl.FamilyOf(type));
            // Counted a second time, by colour. The increment reads the entry first, so the colour
            // columns must exist before this runs.
            if (type == Normal && bubble.c < 10)
                counts[colorOffset + bubble.c]++;
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// An unlisted kind is appended with a warning, once for each level, and then reaches 1. Later
    /// bubbles of that kind only raise the number.
    /// </summary>
    static void Count(OrderedDictionary<int, int> counts, BubbleType type)
    {
        if (counts.TryAdd((int)type, 0))
            EngineLog.Warning("추가하세요 : " + type);
        counts[(int)type]++;
    }
}
