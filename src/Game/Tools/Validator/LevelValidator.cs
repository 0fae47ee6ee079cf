namespace Orbolo;

/// <summary>
/// Checks a level against the rules of level design. A finding is a text for the designer. A rule that fails is a finding
/// too, and the others still run.
/// </summary>
[NonTryCatchable]
public static partial class LevelValidator
{
    /// <summary>The most bubbles of a board.</summary>
    public const int MaxBubbleCount = 899;

    static readonly string[] groupPrefixes = ["CRIT_LEVEL_", "CAUTION_LEVEL_", "CAUTION_EPISODE_"];

    /// <summary>In the order of their numbers.</summary>
    /// <exception cref="ArgumentException">There is no such group.</exception>
    public static HashSet<ValidationType> GetValidationTypesByGroup(ValidationGroupType groupType)
    {
        if (!Enum.IsDefined(groupType))
            throw new ArgumentException($"Unknown group type: {(int)groupType}");
        var prefix = groupPrefixes[(int)groupType];
        return [.. Enum.GetValues<ValidationType>().Where(type => type.ToString().StartsWith(prefix, StringComparison.Ordinal))];
    }

    /// <summary>True when no rule found anything.</summary>
    public static bool Validate(Data.Level level, HashSet<ValidationType> validationTypes, out List<string> errorMessages)
    {
        errorMessages = [];
        foreach (var type in validationTypes)
        {
            if (!ValidationMethods.TryGetValue(type, out var rule))
            {
                errorMessages.Add($"[레벨 {level.levelNumber}] 구현되지 않은 검증 타입: {type}");
                EngineLog.Warning(errorMessages[^1]);
                continue;
            }
            var count = errorMessages.Count;
            try
            {
                rule(level, errorMessages);
                if (errorMessages.Count > count)
                    EngineLog.Warning($"[레벨 {level.levelNumber}] 검증 실패: {type}. 오류 메시지: {errorMessages[^1]}");
            }
            catch (Exception fault)
            {
                errorMessages.Add($"[레벨 {level.levelNumber}] 검증 오류: {type} 검사 중 예외 발생 - {fault.Message}");
                EngineLog.Error($"{errorMessages[^1]}\n{fault.StackTrace}");
            }
        }
        return errorMessages.Count == 0;
    }

    /// <summary>A code of two colours.</summary>
    public static bool IsDuoColor(int color) => color > 9 && color != BubbleHandler.RandomColor;

    /// <summary>The level introduces one of the kinds, or is among the ten after it.</summary>
    public static bool IsTutorialSection(Data.Level level, HashSet<BubbleType> targetTypes)
    {
        foreach (var type in targetTypes)
            if (TutorialLevelSettings.Instance!.TryGetLevelIndex(type, out var tutorial) && level.levelNumber >= tutorial
                && level.levelNumber <= tutorial + 10)
                return true;
        return false;
    }

    public static bool IsMultiColorLevel(Data.Level level) => level.boardCondition.color is { Length: > 1 };

    /// <summary>The name under which kinds that belong together count as one; null for plain bubbles.</summary>
    public static string? GetBlockerGroup(BubbleType bubbleType) => bubbleType switch
    {
        _ when ArrowTypes.Contains(bubbleType) => "Arrow",
        _ when GhostTypes.Contains(bubbleType) => "Ghost",
        _ when SwitchBlackHoleTypes.Contains(bubbleType) => "SwitchBlackHole",
        _ when PlusMinusTypes.Contains(bubbleType) => "PlusMinus",
        _ when ShutterTypes.Contains(bubbleType) => "Shutter",
        _ when KeyTypes.Contains(bubbleType) => "Key",
        BubbleType.Normal => null,
        _ => bubbleType.ToString(),
    };

    public static bool IsIndestructible(Data.Rizuzi? bubble) => (BubbleType?)bubble?.t is
        BubbleType.Metal or BubbleType.BlackHole or BubbleType.BlackHoleEnable or BubbleType.BlackHoleDisable;

    /// <summary>Fails when two entries share a cell.</summary>
    static Dictionary<Cell, Data.Rizuzi> ByCell(List<Data.Rizuzi> entries) => entries.ToDictionary(CellOf);

    static Cell CellOf(Data.Rizuzi entry) => new(entry.x, entry.y);

    static string Names(IEnumerable<int> colors) => string.Join(", ", colors.Select(static color => (BubbleColor)color));
}
