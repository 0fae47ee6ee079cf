/*
 * Watches how blockers, colours, colour counts and hard levels are spread over a run of levels.
 * Each rule is called once per level, in ascending order, and remembers earlier levels in the
 * queues of ConsecutiveValidationState, which must be Reset before a new run. Run follows an
 * unbroken streak and empties its queue when the streak breaks; Push keeps a sliding window of the
 * last levels, whatever they hold. Sizes count checked levels, not level numbers, so skipping or
 * repeating a level shifts the results.
 */
namespace Orbolo;

// Rules over a run of levels, which are to be checked one after another.
partial class LevelValidator
{
    /// <summary>
    /// Several of these types can share a group, and the rules work on groups. Callers therefore
    /// map them with GetBlockerGroup and drop the repeats.
    /// </summary>
    static readonly BubbleType[] requiredBlockers =
    [
        BubbleType.Metal, BubbleType.Ice, BubbleType.BlackHole, BubbleType.Morph, BubbleType.Lightning, BubbleType.Fire,
        BubbleType.Rainbow, BubbleType.Cloud,
        BubbleType.Wood, BubbleType.Duo, BubbleType.Beam, BubbleType.Chain, BubbleType.MiniBomb, BubbleType.Balloon, BubbleType.Bulb,
        BubbleType.ShutterOpen,
        BubbleType.ShutterClose, BubbleType.Leaves, BubbleType.GhostEnable,
        BubbleType.GhostDisable, BubbleType.MagicBomb, BubbleType.Wing, BubbleType.SpiderWeb,
        BubbleType.BlackHoleEnable, BubbleType.BlackHoleDisable, BubbleType.WaterBalloon, BubbleType.Mud, BubbleType.Jar,
        BubbleType.Fog, BubbleType.Orb,
        BubbleType.Fireball, BubbleType.Mirror, BubbleType.Plus, BubbleType.Minus, BubbleType.Paint, BubbleType.BonusMove,
        BubbleType.ColorPinWheel,
        BubbleType.ArrowLeftRight, BubbleType.ArrowLeftUp, BubbleType.ArrowRightUp, BubbleType.Butterfly, BubbleType.Lava,
        BubbleType.SparkBall,
        BubbleType.LockPlate, BubbleType.LuckyPouch, BubbleType.Capsule, BubbleType.Lock, BubbleType.Key,
    ];

    static HashSet<BubbleType> GetRequiredBlockerTypesIn60Levels() => [.. requiredBlockers];

    /// <summary>
    /// Count is left out because it isn't treated as a colour.
    /// </summary>
    static HashSet<BubbleColor> GetRequiredColorsIn20Levels() =>
        [.. Enum.GetValues<BubbleColor>().Where(static color => color != BubbleColor.Count)];

    /// <summary>Orange may come in any number of levels running.</summary>
    static HashSet<BubbleColor> GetColorsForConsecutiveCheck() =>
        [.. GetRequiredColorsIn20Levels().Where(static color => color != BubbleColor.Orange)];

    /// <summary>
    /// Types without a group give null, which OfType drops.
    /// </summary>
    static HashSet<string> GetUsedBlockerTypes(Data.Level level) => [.. GetUsedBubbleTypes(level).Select(GetBlockerGroup).OfType<string>()];

    static HashSet<BubbleColor> GetUsedColors(Data.Level level) =>
        [.. level.boardCondition.color.Select(static color => (BubbleColor)color)];

    /// <summary>A kind counts from the level that introduces it.</summary>
    static void ValidateConsecutiveUnusedBlocker60(Data.Level level, List<string> errors)
    {
        var used = GetUsedBlockerTypes(level);
        // A group is followed as soon as one of its types has been introduced. With a tutorial at
        // level 31 and no use at all, the streak starts at 31 and the first message comes at level
        // 90, for 31~90.
        var known = GetRequiredBlockerTypesIn60Levels()
            .Where(type => TutorialLevelSettings.Instance!.TryGetLevelIndex(type, out var tutorial) && level.levelNumber >= tutorial);
        // Distinct matters beyond speed: a group visited twice would put the same level into its
        // queue twice and fill it too early. A streak that goes on is reported at each further
        // level, next as 32~91.
        foreach (var group in known.Select(GetBlockerGroup).OfType<string>().Distinct())
            if (Run(ConsecutiveValidationState.UnusedBlockerWindows, group, goesOn: !used.Contains(group), level, 60) is { } first)
                errors.Add($"[레벨 {first}~{level.levelNumber}] 장치 미사용 연속: {group}이 60레벨 연속 미사용");
    }

    /// <summary>After a tutorial the new kind may come as often as it likes for a while.</summary>
    static void ValidateConsecutiveSameBlocker5(Data.Level level, List<string> errors)
    {
        var used = GetUsedBlockerTypes(level);
        // A tutorial level wipes all streaks, not just the new kind's. A tutorial at level 40
        // keeps the rule silent up to and including level 60.
        if (TutorialLevelSettings.Instance!.TryGetBubbleType(level.levelNumber, out _))
        {
            ConsecutiveValidationState.SameBlockerWindows.Clear();
            ConsecutiveValidationState.GracePeriodEndLevel = level.levelNumber + 20;
        }
        // Run has to come first in the condition, because it also records the level. Streaks
        // therefore grow during the quiet time, and level 61 can already report 57~61.
        foreach (var group in GetRequiredBlockerTypesIn60Levels().Select(GetBlockerGroup).OfType<string>().Distinct())
            if (Run(ConsecutiveValidationState.SameBlockerWindows, group, goesOn: used.Contains(group), level, 5) is { } first
                && ConsecutiveValidationState.GracePeriodEndLevel < level.levelNumber)
                errors.Add($"[레벨 {first}~{level.levelNumber}] 장치 연속 사용: {group}이 5레벨 연속 사용");
    }

    static void ValidateConsecutiveUnusedColor20(Data.Level level, List<string> errors)
    {
        var used = GetUsedColors(level);
        // The colours are those the level declares. Declaring one once in 20 levels is enough to
        // start its count afresh.
        foreach (var color in GetRequiredColorsIn20Levels())
            if (Run(ConsecutiveValidationState.UnusedColorWindows, color, goesOn: !used.Contains(color), level, 20) is { } first)
                errors.Add($"[레벨 {first}~{level.levelNumber}] 색상 미사용 연속: {color} 색상이 20레벨 연속 미사용");
    }

    static void ValidateConsecutiveSameColor5(Data.Level level, List<string> errors)
    {
        var used = GetUsedColors(level);
        // Four levels running with the same colour pass; the fifth is reported.
        foreach (var color in GetColorsForConsecutiveCheck())
            if (Run(ConsecutiveValidationState.SameColorWindows, color, goesOn: used.Contains(color), level, 5) is { } first)
                errors.Add($"[레벨 {first}~{level.levelNumber}] 색상 연속 사용: {color} 색상이 5레벨 연속 사용 (Orange 제외 규칙)");
    }

    static void ValidateConsecutiveHard3(Data.Level level, List<string> errors)
    {
        // Hard levels 7, 8 and 9 give 7~9 at level 9. A level that isn't hard empties the queue.
        if (Run(ConsecutiveValidationState.HardLevelWindow, IsHard(level), level, 3) is { } first)
            errors.Add($"[레벨 {first}~{level.levelNumber}] 하드 레벨 연속: 3레벨 연속 하드 레벨");
    }

    static bool IsHard(Data.Level level) => level.difficultyType == Common.DifficultyType.Hard;

    /// <summary>
    /// Gives each key a queue of its own, made when the key is first met, and leaves the counting
    /// to the other overload.
    /// </summary>
    static int? Run<TKey>(Dictionary<TKey, Queue<int>> windows, TKey key, bool goesOn, Data.Level level, int size) where TKey : notnull
    {
        if (!windows.TryGetValue(key, out var window))
            windows[key] = window = [];
        return Run(window, goesOn, level, size);
    }

    /// <summary>Answers with the first level of a run that is long enough.</summary>
    static int? Run(Queue<int> window, bool goesOn, Data.Level level, int size)
    {
        // The queue holds only the current streak, so its oldest entry is where the reported range
        // begins. Null means that the streak is still too short.
        if (goesOn)
            return Push(window, level.levelNumber, size) ? window.Peek() : null;
        // One level that breaks the streak discards it whole, so the next one starts from nothing.
        window.Clear();
        return null;
    }

    /// <summary>True when the window is full.</summary>
    static bool Push<T>(Queue<T> window, T entry, int size)
    {
        // Adding before dropping the oldest keeps the queue at size entries or fewer. With size 3,
        // levels 1 and 2 answer false, level 3 true with 1 to 3, and level 4 true with 2 to 4. A
        // queue must be used with one size throughout.
        window.Enqueue(entry);
        if (window.Count > size)
            window.Dequeue();
        return window.Count == size;
    }

    /// <summary>
    /// With int.MaxValue as its limit this rule can only report that one-colour levels are lacking,
    /// never that there are too many.
    /// </summary>
    static void ValidateOneColorIn40Levels(Data.Level level, List<string> errors) =>
        ValidateColorCountInWindow(level, errors, ConsecutiveValidationState.OneColorIn40Window, 1, 40, int.MaxValue, "1색");
    /// <summary>
    /// Each count of colours has its own queue, window and limit. Here 1 to 4 two-colour levels in
    /// any 20 pass, while none or 5 are reported.
    /// </summary>
    static void ValidateTwoColorIn20Levels(Data.Level level, List<string> errors) =>
        ValidateColorCountInWindow(level, errors, ConsecutiveValidationState.TwoColorIn20Window, 2, 20, 4, "2색");
    static void ValidateThreeColorIn20Levels(Data.Level level, List<string> errors) =>
        ValidateColorCountInWindow(level, errors, ConsecutiveValidationState.ThreeColorIn20Window, 3, 20, 11, "3색");
    static void ValidateFourColorIn20Levels(Data.Level level, List<string> errors) =>
        ValidateColorCountInWindow(level, errors, ConsecutiveValidationState.FourColorIn20Window, 4, 20, 9, "4색");
    static void ValidateFiveColorIn20Levels(Data.Level level, List<string> errors) =>
        ValidateColorCountInWindow(level, errors, ConsecutiveValidationState.FiveColorIn20Window, 5, 20, 3, "5색");

    static void ValidateColorCountInWindow(Data.Level level, List<string> errors,
        Queue<(int Level, bool IsMet)> window, int colorCount, int windowSize, int maxCount, string colorTypeName)
    {
        // The level is recorded even when the method returns here; there is no verdict until the
        // window is full. A level without a boardCondition or colour list is recorded as not being
        // of the kind.
        if (!Push(window, (level.levelNumber, level.boardCondition?.color?.Length == colorCount), windowSize))
            return;
        // Both limits are judged on the window as it now stands, so a lack or an excess is
        // reported again at each level until the window has moved past it.
        var met = MetIn(window);
        var range = $"[레벨 {window.Peek().Level}~{level.levelNumber}]";
        if (met.Count == 0)
            errors.Add($"{range} {colorTypeName} 레벨 부족: {windowSize}레벨 내에 {colorTypeName} 레벨이 없습니다");
        else if (met.Count > maxCount)
            errors.Add($"{range} {colorTypeName} 레벨 과다: {windowSize}레벨 내에 {colorTypeName} 레벨이 {met.Count}개 ({colorTypeName} 레벨: "
                + $"{string.Join(", ", met)})");
    }

    static void ValidateHardIn3Levels(Data.Level level, List<string> errors)
    {
        var window = ConsecutiveValidationState.HardIn3Window;
        // Push comes first so that the level is recorded in any case. Hard levels 10 and 12 are
        // reported as 10~12, although level 11 breaks the streak that ValidateConsecutiveHard3
        // follows. Three hard levels running are reported by both rules.
        if (Push(window, (level.levelNumber, IsHard(level)), 3) && MetIn(window) is { Count: >= 2 } hard)
            errors.Add(
                $"[레벨 {window.Peek().Level}~{level.levelNumber}] 하드 레벨 과다: 3레벨 내에 하드 레벨이 {hard.Count}개 (하드 레벨: {string.Join(", ", hard)})");
    }

    /// <summary>
    /// Keeps the order of the queue, so the message lists the levels in the order they were
    /// checked.
    /// </summary>
    static List<int> MetIn(Queue<(int Level, bool IsMet)> window) =>
        [.. window.Where(static entry => entry.IsMet).Select(static entry => entry.Level)];
}
