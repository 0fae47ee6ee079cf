/*
 * Reports kinds that appear in a level with a lower number than their tutorial level. The short
 * methods bind a set of kinds and a display name to ValidateBlockerTutoGeneric, which searches the
 * bubbles, or to ValidateBlockerTutoGenericInCovers, which searches the covers. A hit leads to
 * CheckTutorial, which asks IsBeforeTutorial about each kind in the set and writes the errors. Duo
 * also looks at colours, and Spark and ColorSplash also look at the settings for dynamic creation.
 */
namespace Orbolo;

// No kind comes up before the level that introduces it.
partial class LevelValidator
{
    /// <summary>
    /// The family is passed whole, so one arrow among the bubbles has every kind in ArrowTypes
    /// compared with its own tutorial level.
    /// </summary>
    static void ValidateBlockerTutoArrow(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, ArrowTypes, "화살표");
    static void ValidateBlockerTutoBalloon(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Balloon], "풍선");
    /// <summary>
    /// The choice of helper matters: a kind that is placed as a cover would not be found by a
    /// search of the bubbles, and its early use would go unreported.
    /// </summary>
    static void ValidateBlockerTutoBat(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.Wing], "박쥐");
    static void ValidateBlockerTutoBlackHole(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.BlackHole], "블랙홀");
    static void ValidateBlockerTutoBonusMove(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.BonusMove], "보너스무브");
    static void ValidateBlockerTutoBulb(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Bulb], "전구");
    static void ValidateBlockerTutoCloud(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Cloud], "구름");
    static void ValidateBlockerTutoFireflies(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Orb], "반딧불");
    static void ValidateBlockerTutoFog(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Fog], "연기");
    static void ValidateBlockerTutoGhost(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, GhostTypes, "유령");
    static void ValidateBlockerTutoIce(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Ice], "얼음");
    static void ValidateBlockerTutoJar(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Jar], "항아리");
    static void ValidateBlockerTutoLeaves(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.Leaves], "나뭇잎");
    static void ValidateBlockerTutoLightning(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Lightning], "라이트닝");
    static void ValidateBlockerTutoMetal(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Metal], "강철");
    static void ValidateBlockerTutoMinibomb(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.MiniBomb], "미니봄");
    static void ValidateBlockerTutoMirror(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Mirror], "거울");
    static void ValidateBlockerTutoMorph(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Morph], "변신");
    static void ValidateBlockerTutoMud(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.Mud], "진흙");
    static void ValidateBlockerTutoPaint(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Paint], "물감");
    static void ValidateBlockerTutoColorPinWheel(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.ColorPinWheel], "바람개비");
    static void ValidateBlockerTutoPlusMinus(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, PlusMinusTypes, "플러스마이너스");
    static void ValidateBlockerTutoRainbow(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Rainbow], "레인보우");
    /// <summary>
    /// A family among the covers: a single shutter of one kind starts the check for all kinds in
    /// ShutterTypes.
    /// </summary>
    static void ValidateBlockerTutoShutter(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, ShutterTypes, "셔터");
    static void ValidateBlockerTutoSpiderWeb(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.SpiderWeb], "거미줄");
    static void ValidateBlockerTutoSwitchBlackHole(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, SwitchBlackHoleTypes, "스위치블랙홀");
    static void ValidateBlockerTutoWood(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Wood], "나무");
    /// <summary>
    /// This is separate from ValidateBlockerTutoSpark: spark balls are sought among the bubbles and
    /// looked up under their own type, sparks among the covers.
    /// </summary>
    static void ValidateBlockerTutoSparkBall(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.SparkBall], "스파크볼");
    static void ValidateBlockerTutoLuckyPouch(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.LuckyPouch], "럭키파우치");
    static void ValidateBlockerTutoCapsule(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Capsule], "캡슐");
    /// <summary>
    /// A key among the bubbles is enough to start the check. Both kinds are then compared with
    /// their own tutorial levels, so one key can give two errors.
    /// </summary>
    static void ValidateBlockerTutoKeyAndLock(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Key, BubbleType.Lock], "키앤락");
    /// <summary>
    /// The tutorial level itself passes here, and ValidateBottomRowLava leaves that level alone
    /// too.
    /// </summary>
    static void ValidateBlockerTutoLava(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.Lava], "라바");
    /// <summary>
    /// Only the kind counts here. The duck's state in c, by which ValidateRubberDuckOverlap groups,
    /// plays no part.
    /// </summary>
    static void ValidateBlockerTutoRubberDuck(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGeneric(level, errors, [BubbleType.RubberDuck], "러버덕");
    /// <summary>
    /// Only the hat is looked for. Whether the bubble under it is allowed is up to
    /// ValidateMysteryHatInvalidPair.
    /// </summary>
    static void ValidateBlockerTutoMysteryHat(Data.Level level, List<string> errors) =>
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.MysteryHat], "미스터리모자");

    /// <summary>Plain bubbles of two colours count too.</summary>
    static void ValidateBlockerTutoDuo(Data.Level level, List<string> errors)
    {
        // The generic helper searches by Kind and would miss a bubble that only has a duo colour
        // in c, so the search is made here. In both cases the tutorial level of Duo decides.
        if (level.bubbles.Exists(static bubble => bubble.Kind == BubbleType.Duo || IsDuoColor(bubble.c)))
            CheckTutorial(level, errors, [BubbleType.Duo], "듀오버블");
    }

    static void ValidateBlockerTutoSpark(Data.Level level, List<string> errors)
    {
        // Placed sparks and the settings are checked one after the other, so a level can get an
        // error for each.
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.Spark], "스파크");
        // One of the two settings is enough here, even if the other is 0, whereas
        // ValidateBlockerMaxSpark adds generated sparks only when both are above zero.
        // IsBeforeTutorial also fills in the tutorial number for the message.
        if ((level.sparkLineGroupSize >= 1 || level.sparksPerGroup >= 1) && IsBeforeTutorial(level, BubbleType.Spark, out var tutorial))
            errors.Add($"[레벨 {level.levelNumber}] 튜토리얼 스파크 조기 설정: 스파크 동적 생성(sparkLineGroupSize, sparksPerGroup)이 튜토리얼 레벨({tutorial}) "
                + "이전에 설정되었습니다.");
    }

    static void ValidateBlockerTutoColorSplash(Data.Level level, List<string> errors)
    {
        ValidateBlockerTutoGenericInCovers(level, errors, [BubbleType.ColorSplash], "컬러스플래쉬");
        // The settings count even when no splash is placed: with the tutorial at level 15, level
        // 12 with colorSplashesPerGroup at 1 gets this error.
        if ((level.colorSplashLineGroupSize >= 1 || level.colorSplashesPerGroup >= 1)
            && IsBeforeTutorial(level, BubbleType.ColorSplash, out var tutorial))
            errors.Add(
                $"[레벨 {level.levelNumber}] 튜토리얼 컬러스플래쉬 조기 설정: 컬러스플래쉬 동적 생성(colorSplashLineGroupSize, colorSplashesPerGroup)이 튜토리얼 "
                    + $"레벨({tutorial}) 이전에 설정되었습니다.");
    }

    static void ValidateBlockerTutoGeneric(Data.Level level, List<string> errors, HashSet<BubbleType> targetTypes, string blockerName)
    {
        // The search has to come before CheckTutorial, which compares level numbers alone and
        // would report kinds that aren't on the board.
        if (level.bubbles.Exists(bubble => targetTypes.Contains(bubble.Kind)))
            CheckTutorial(level, errors, targetTypes, blockerName);
    }

    static void ValidateBlockerTutoGenericInCovers(Data.Level level, List<string> errors,
        HashSet<BubbleType> targetTypes, string blockerName)
    {
        // With null covers the call yields null instead of false. The comparison with true turns
        // that into a pass.
        if (level.covers?.Exists(cover => targetTypes.Contains(cover.Kind)) == true)
            CheckTutorial(level, errors, targetTypes, blockerName);
    }

    /// <summary>One kind of a family on the board is enough to name each that has its level later.</summary>
    static void CheckTutorial(Data.Level level, List<string> errors, HashSet<BubbleType> types, string name)
    {
        // Each type is judged by its own level. With tutorials at 20 and 50, a member of the
        // family in level 30 gives one error, for the second type, and in level 10 it gives two.
        foreach (var type in types)
            if (IsBeforeTutorial(level, type, out var tutorial))
                errors.Add($"[레벨 {level.levelNumber}] 튜토리얼 {name} 조기 등장: {type}이 튜토리얼 레벨({tutorial}) 이전에 등장했습니다.");
    }

    /// <summary>
    /// A kind without a tutorial level is never early, as the lookup returns false. The comparison
    /// is strict: with the tutorial at 20, level 19 is early, while 20 and later levels pass. The
    /// settings instance has to exist before this is called.
    /// </summary>
    static bool IsBeforeTutorial(Data.Level level, BubbleType type, out int tutorial) =>
        TutorialLevelSettings.Instance!.TryGetLevelIndex(type, out tutorial) && level.levelNumber < tutorial;
}
