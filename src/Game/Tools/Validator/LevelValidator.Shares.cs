/*
 * Limits how large a part of a level's entries one kind or family of kinds may take. The short
 * methods bind kinds, a display name and a percentage to one of two counters:
 * ValidateBlockerPercentage counts in the bubbles, ValidateBlockerPercentageInCovers in the
 * covers. Both ask HasShareLimit first and leave the arithmetic and the message to CheckShare. Duo
 * and Spark do their own counting and then go the same way.
 */
namespace Orbolo;

// How much of a board one kind may take. Levels that introduce it, and those of one colour, are free.
partial class LevelValidator
{
    /// <summary>
    /// The kinds of the family are added up before the limit applies, so 3 of one and 2 of another
    /// among 100 entries make 5% and fail.
    /// </summary>
    static void ValidateBlockerMaxArrow(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, ArrowTypes, "화살표", 5);
    static void ValidateBlockerMaxBalloon(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Balloon], "풍선", 40);
    /// <summary>
    /// Wings are counted among the covers, but the share is still taken of bubbles and covers
    /// together.
    /// </summary>
    static void ValidateBlockerMaxBat(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, [BubbleType.Wing], "박쥐", 30);
    static void ValidateBlockerMaxBlackhole(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.BlackHole], "블랙홀", 20);
    static void ValidateBlockerMaxBonusMoves(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.BonusMove], "보너스무브", 5);
    static void ValidateBlockerMaxBulb(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Bulb], "전구", 40);
    static void ValidateBlockerMaxCloud(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Cloud], "구름", 10);
    static void ValidateBlockerMaxFireflies(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Orb], "반딧불", 5);
    /// <summary>
    /// Exactly half is already too much: 50 of 100 entries fail and 49 pass.
    /// </summary>
    static void ValidateBlockerMaxFog(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Fog], "연기", 50);
    static void ValidateBlockerMaxGhost(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, GhostTypes, "유령", 40);
    static void ValidateBlockerMaxIce(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Ice], "얼음", 30);
    static void ValidateBlockerMaxJar(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Jar], "항아리", 40);
    /// <summary>
    /// With 70 bubbles and 30 covers that are all leaves, the share is 30 of 100 entries, not 30 of
    /// 70. That is exactly 30% and fails.
    /// </summary>
    static void ValidateBlockerMaxLeaf(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, [BubbleType.Leaves], "나뭇잎", 30);
    static void ValidateBlockerMaxLightning(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Lightning], "라이트닝", 5);
    static void ValidateBlockerMaxMetal(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Metal], "강철", 30);
    static void ValidateBlockerMaxMinibomb(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.MiniBomb], "미니봄", 20);
    static void ValidateBlockerMaxMirror(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Mirror], "거울", 30);
    static void ValidateBlockerMaxMorph(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Morph], "변신", 30);
    static void ValidateBlockerMaxMud(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, [BubbleType.Mud], "진흙", 20);
    static void ValidateBlockerMaxPaint(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Paint], "물감", 10);
    static void ValidateBlockerMaxPinwheel(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.ColorPinWheel], "바람개비", 5);
    static void ValidateBlockerMaxPlusMinus(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, PlusMinusTypes, "플러스마이너스", 5);
    /// <summary>
    /// With 80 entries, 12 make 15% and fail, while 11 make 13.75% and pass.
    /// </summary>
    static void ValidateBlockerMaxRainbow(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Rainbow], "레인보우", 15);
    /// <summary>
    /// The whole family is counted in the covers under one limit, so a mix of shutter kinds can't
    /// stay below it by being split up.
    /// </summary>
    static void ValidateBlockerMaxShutter(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, ShutterTypes, "셔터", 40);
    static void ValidateBlockerMaxSpiderWeb(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, [BubbleType.SpiderWeb], "거미줄", 30);
    static void ValidateBlockerMaxSwitchBlackHole(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, SwitchBlackHoleTypes, "스위치블랙홀", 20);
    static void ValidateBlockerMaxWood(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Wood], "나무", 40);
    static void ValidateBlockerMaxLava(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Lava], "라바", 10);
    static void ValidateBlockerMaxLuckyPouch(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.LuckyPouch], "럭키파우치", 5);
    /// <summary>
    /// Locks and plates share one limit: 10 locks and 40 plates in 100 entries make 50% and fail.
    /// Keys stand among the bubbles, so they add to the total but not to the count.
    /// </summary>
    static void ValidateBlockerMaxKeyLock(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentageInCovers(level, errors, [BubbleType.Lock, BubbleType.LockPlate], "키앤락", 50);
    static void ValidateBlockerMaxCapsule(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.Capsule], "캡슐", 10);
    /// <summary>
    /// Spark balls are counted among the bubbles and don't add to the share of sparks, which
    /// ValidateBlockerMaxSpark takes from the covers.
    /// </summary>
    static void ValidateBlockerMaxSparkBall(Data.Level level, List<string> errors) =>
        ValidateBlockerPercentage(level, errors, [BubbleType.SparkBall], "스파크볼", 5);

    /// <summary>Plain bubbles of two colours count too.</summary>
    static void ValidateBlockerMaxDuo(Data.Level level, List<string> errors)
    {
        // The general counter looks at Kind alone and would miss bubbles that only have a duo
        // colour in c, so the count is made here. A Duo bubble with such a colour still counts
        // once, as both tests sit in one condition.
        if (HasShareLimit(level, [BubbleType.Duo]))
            CheckShare(level, errors,
                level.bubbles.Count(static bubble => bubble.Kind == BubbleType.Duo || IsDuoColor(bubble.c)), "듀오버블", 40);
    }

    /// <summary>Those that are strewn at the start of the level count too.</summary>
    static void ValidateBlockerMaxSpark(Data.Level level, List<string> errors)
    {
        if (!HasShareLimit(level, [BubbleType.Spark]))
            return;
        var count = level.covers.Count(static cover => cover.Kind == BubbleType.Spark);
        // Each full group of lines adds one batch. The line count comes from the last bubble in
        // the list, so that bubble has to be on the lowest line. With y 24, a group size of 10 and
        // 3 per group, 25 / 10 gives 2 in integer division, and 2 * 3 adds 6. The test for zero
        // also keeps the division valid.
        if (level.sparkLineGroupSize > 0 && level.sparksPerGroup > 0)
            count += (level.bubbles[^1].y + 1) / level.sparkLineGroupSize * level.sparksPerGroup;
        CheckShare(level, errors, count, "스파크", 10);
    }

    /// <summary>
    /// The set of kinds serves twice: it decides whether the level is exempt, and it picks the
    /// bubbles to count. Covers of these kinds don't enter the count.
    /// </summary>
    static void ValidateBlockerPercentage(Data.Level level, List<string> errors, HashSet<BubbleType> targetTypes,
        string blockerName, int maxPercentage)
    {
        if (HasShareLimit(level, targetTypes))
            CheckShare(level, errors, level.bubbles.Count(bubble => targetTypes.Contains(bubble.Kind)),
                blockerName, maxPercentage);
    }

    static void ValidateBlockerPercentageInCovers(Data.Level level, List<string> errors, HashSet<BubbleType> targetTypes,
        string blockerName, int maxPercentage)
    {
        // Null or empty covers end the check at once, as there is nothing to count.
        if (level.covers is { Count: > 0 } covers && HasShareLimit(level, targetTypes))
            CheckShare(level, errors, covers.Count(cover => targetTypes.Contains(cover.Kind)), blockerName, maxPercentage);
    }

    /// <summary>
    /// Either ground lifts the limit by itself: a level in the tutorial section of these kinds, or
    /// one that isn't multicoloured.
    /// </summary>
    static bool HasShareLimit(Data.Level level, HashSet<BubbleType> types) => !IsTutorialSection(level, types) && IsMultiColorLevel(level);

    static void CheckShare(Data.Level level, List<string> errors, int count, string name, int limit)
    {
        // A bubble with a cover on it adds two to the total, one from each list.
        var total = level.bubbles.Count + (level.covers?.Count ?? 0);
        // The cast is needed, because integer division would give 0 for a count below the total.
        var share = (double)count / total * 100;
        // A level without entries gives 0 / 0, which is NaN for doubles and throws nothing. The
        // test of count keeps it from being reported.
        if (count > 0 && share >= limit)
            errors.Add($"[레벨 {level.levelNumber}] {name} 비율 초과: 전체 버블 {total}개 중 {count}개({share:F1}%)로 {limit}% 이상 사용되었습니다.");
    }
}
