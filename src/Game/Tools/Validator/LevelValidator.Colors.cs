/*
 * Checks which colours a level declares, which ones its bubbles and launcher use, and which
 * devices are barred when it has too few colours. The ValidateColor1 rules mostly hand one bubble
 * type, its Korean name and a limit to ValidateColor1BubbleType; the colour splash has a rule of
 * its own because settings of the level can bring it too. The other rules compare against
 * boardCondition.color, the level's own list of colours. Each adds messages to the shared list and
 * changes nothing in the level.
 */
namespace Orbolo;

// The colours of a level, and what a level of one colour can't have.
partial class LevelValidator
{
    /// <summary>
    /// Like its siblings below, this only picks the type, the name for the message and the limit. A
    /// limit of 1 bars the type from levels with one colour or none.
    /// </summary>
    static void ValidateColor1Fireflies(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Orb, "반딧불", 1);
    static void ValidateColor1Jar(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Jar, "항아리", 1);
    static void ValidateColor1Mirror(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Mirror, "거울", 1);
    static void ValidateColor1Morph(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Morph, "변신", 1);
    static void ValidateColor1Paint(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Paint, "물감", 1);
    static void ValidateColor1Rainbow(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Rainbow, "레인보우", 1);
    static void ValidateColor1ColorSpinWheel(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.ColorPinWheel, "바람개비", 1);
    /// <summary>
    /// For this type the shared check also looks at the colour numbers of the bubbles.
    /// </summary>
    static void ValidateColor1Duo(Data.Level level, List<string> errors) =>
        ValidateColor1BubbleType(level, errors, BubbleType.Duo, "듀오버블", 1);

    /// <param name="maxColorCount">Levels with more colours may have it.</param>
    static void ValidateColor1BubbleType(Data.Level level, List<string> errors, BubbleType targetType,
        string bubbleTypeName, int maxColorCount)
    {
        var count = level.boardCondition.color.Length;
        // A duo can show in two ways, by its type or by a colour number that stands for a pair, so
        // the type alone would miss some. For other types only t counts.
        if (count <= maxColorCount
            && level.bubbles.Exists(bubble => bubble.t == (int)targetType || targetType == BubbleType.Duo && IsDuoColor(bubble.c)))
            errors.Add($"[레벨 {level.levelNumber}] 1색 레벨 {bubbleTypeName} 오류: {NameFewColors(count)} 레벨에서 {bubbleTypeName}을 사용할 수 없습니다.");
    }

    static void ValidateColor1ColorSplash(Data.Level level, List<string> errors)
    {
        var count = level.boardCondition.color.Length;
        // Besides covers on the board, two settings of the level count as use. A level without a
        // single splash cover is still reported when colorSplashesPerGroup is 1.
        if (count <= 1 && (CoversOf(level, BubbleType.ColorSplash).Count > 0 || level.colorSplashLineGroupSize >= 1
            || level.colorSplashesPerGroup > 0))
            errors.Add($"[레벨 {level.levelNumber}] 1색 레벨 컬러스플래시 오류: {NameFewColors(count)} 레벨에서 컬러스플래시을 사용할 수 없습니다.");
    }

    /// <summary>
    /// Only a count of exactly 1 gets the short wording.
    /// </summary>
    static string NameFewColors(int count) => count == 1 ? "1색" : "1색 이나 2색";

    /// <summary>Fixed colours are colours of the level.</summary>
    static void ValidateColorBoard(Data.Level level, List<string> errors)
    {
        var allowed = level.boardCondition.color.Distinct().ToList();
        // Random colours and morphs are left out, since they aren't held to a fixed colour here. A
        // number below 10 is one colour; a larger one is split into its two, so that each half is
        // checked. Except also drops repeats: with 1 and 2 allowed, bubbles of 2, 4 and 4 give
        // just [4].
        var wrong = level.bubbles
            .Where(static bubble =>
                PuzzleCtrl.IsColorType(bubble.t, ignoreMirror: true) && bubble.c != BubbleHandler.RandomColor
                && bubble.Kind != BubbleType.Morph)
            .SelectMany(static bubble => bubble.c < 10 ? [bubble.c] : new[] { DuoColor.Second(bubble.c), DuoColor.First(bubble.c) })
            .Where(static color => color is >= 0 and <= 9)
            .Except(allowed).ToList();
        if (wrong.Count > 0)
            errors.Add(
                $"[레벨 {level.levelNumber}] 색상 설정 오류: 보드에 설정되지 않은 색상이 사용되었습니다. 허용된 색상: [{Names(allowed)}], 사용된 잘못된 색상: [{Names(wrong)}]");
    }

    /// <summary>
    /// Orange with yellow and pink with purple are the pairs that are barred; either colour of a
    /// pair may be used without the other.
    /// </summary>
    static void ValidateColorBoardOrangeYellow(Data.Level level, List<string> errors) =>
        ValidateColorCombination(level, errors, BubbleColor.Orange, BubbleColor.Yellow);
    static void ValidateColorBoardPinkPurple(Data.Level level, List<string> errors) =>
        ValidateColorCombination(level, errors, BubbleColor.Pink, BubbleColor.Purple);

    /// <summary>Two colours that look too much alike.</summary>
    static void ValidateColorCombination(Data.Level level, List<string> errors, BubbleColor color1, BubbleColor color2)
    {
        var colors = level.boardCondition.color;
        // Looks at the declared colours, not at the bubbles, so a pair is reported even if the
        // board uses neither.
        if (colors.Contains((int)color1) && colors.Contains((int)color2))
            errors.Add($"[레벨 {level.levelNumber}] 색상 조합 오류: {color1}와 {color2}를 동시에 사용할 수 없습니다.");
    }

    /// <summary>
    /// From 1 to 5 entries pass. The length of the list is taken as it is, so a repeated colour
    /// counts twice here; ValidateDuplicateColor reports the repeat.
    /// </summary>
    static void ValidateColorSetting(Data.Level level, List<string> errors)
    {
        var count = level.boardCondition.color.Length;
        if (count == 0)
            errors.Add($"[레벨 {level.levelNumber}] 색상 설정 오류: 사용된 색상이 0개입니다.");
        else if (count >= 6)
            errors.Add($"[레벨 {level.levelNumber}] 색상 설정 오류: 사용된 색상이 {count}개로 6개 이상입니다.");
    }

    /// <summary>The launcher starts with colours of the level.</summary>
    static void ValidateFixedSetting(Data.Level level, List<string> errors)
    {
        var allowed = level.boardCondition.color.Distinct().ToList();
        // With colours 1, 2 and 3 allowed, a startColor of [1, 5, 5] gives [5]. An empty
        // startColor passes here and is left to ValidateEmptyFixedBoard.
        var wrong = level.boardCondition.startColor.Except(allowed).ToList();
        if (wrong.Count > 0)
            errors.Add($"[레벨 {level.levelNumber}] 고정버블 색상 오류: startColor에 허용되지 않은 색상 [{Names(wrong)}] 사용. 허용 색상: [{Names(allowed)}]");
    }
}
