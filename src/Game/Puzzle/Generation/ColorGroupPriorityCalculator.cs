/*
 * Turns six properties of a level into three numbers for each of five bands: how many clusters,
 * how many steps they reach, and the chance in a thousand. OnCreate reads the table; SetData adds
 * what each property's option brings to the table's minimums, weighs the sums band by band and
 * keeps the results in a list. The getters only index that list, so SetData must have run first,
 * and the index goes from 0 to 4.
 */
namespace Orbolo;

/// <summary>Works out from what a level is like how its random colours gather in each band of the board.</summary>
public class ColorGroupPriorityCalculator : Component
{
    const int AreaCount = 5;

    /// <summary>For one band.</summary>
    public readonly record struct AreaDataWithColorPriority(int selectBubbleCount, int selectArrange, float changeRate);

    internal ColorGroupPriorityData? scriptableData;
    readonly List<AreaDataWithColorPriority> priorityValueList = [];

    /// <summary>For developers: takes the place of the table from the next <see cref="SetData"/> on.</summary>
    public static ColorGroupPriorityData? OverrideData { get; set; }

    protected override void OnCreate() =>
        scriptableData ??= Json.Fields.Read<ColorGroupPriorityData>(DataFile.Load(ColorGroupPriorityData.ResourceName) ?? "");

    public ZelqResult SetData(int bubbleColorCount, int difficultyType, int levelHeight, int totalBubbleCount, int levelNumber,
        int difficultyIndex)
    {
        // The override is stored in the field itself, so it stays in use when OverrideData goes
        // back to null. This comes first because the finders below read the field.
        scriptableData = OverrideData ?? scriptableData;
        priorityValueList.Clear();
        var data = scriptableData!;
        var count = data.minBubbleCount;
        var arrange = data.minArrange;
        var rate = data.minChangeRate;
        ReadOnlySpan<ColorGroupPriorityData.OptionData?> options =
        [
            FindDataWithColorTypeCount(bubbleColorCount), FindDataWithDifficulty(difficultyType), FindDataWithHeight(levelHeight),
            FindDataWithBubbleCount(totalBubbleCount), FindDataWithLevelNumber(levelNumber), FindDataWithDifficultyIndex(difficultyIndex),
        ];
        foreach (var option in options)
        {
            // A category that is missing or has no options adds nothing.
            if (option is null)
                continue;
            count += option.selectableBubbleCount;
            arrange += option.changeValue;
            rate += option.changeProbability;
        }

        for (var area = 0; area < AreaCount; area++)
        {
            var weight = data.areaPriorities[area].priorityValue;
            // The count rounds half to even and the steps are cut: with weight 0.5, a count of 5
            // gives 2.5 and so 2, while 3 steps give 1.5 and so 1. The rate is held only from
            // above, so 0.5 * 500 stays 250.
            priorityValueList.Add(new(
                Limit((int)Math.Round((double)(weight * count), MidpointRounding.ToEven), data.minBubbleCount, data.maxBubbleCount),
                Limit((int)(weight * arrange), data.minArrange, data.maxArrange),
                Math.Min(weight * rate, data.maxChangeRate)));
        }
        return ZelqResult.Success;
    }

    static int Limit(int value, int min, int max) => value < min ? min : Math.Min(value, max);

    [FailureValue(1)]
    public int GetCountDataWithAreaNumber(int index) => priorityValueList[index].selectBubbleCount;

    [FailureValue(1)]
    public int GetArrangeDataWithAreaNumber(int index) => priorityValueList[index].selectArrange;

    [FailureValue(500f)]
    public float GetRateDataWithAreaNumber(int index) => priorityValueList[index].changeRate;

    public ColorGroupPriorityData.DataCategory? GetCategory(ColorPriorityCategory category) =>
        scriptableData?.categories.Find(found => found.categoryName == category);

    /// <summary>
    /// The options start at two colours: 2 takes the first, 5 the fourth.
    /// </summary>
    public ColorGroupPriorityData.OptionData? FindDataWithColorTypeCount(int count) =>
        Find(ColorPriorityCategory.ColorTypeCount, count - 2);

    public ColorGroupPriorityData.OptionData? FindDataWithDifficulty(int type) => Find(ColorPriorityCategory.LevelDifficultyType, type);

    /// <summary>
    /// A bound belongs to the lower step: 40 takes option 0, 41 option 1, and 81 or more option 3.
    /// </summary>
    public ColorGroupPriorityData.OptionData? FindDataWithHeight(int height) =>
        Find(ColorPriorityCategory.LevelHeight, height switch { <= 40 => 0, <= 60 => 1, <= 80 => 2, _ => 3 });

    public ColorGroupPriorityData.OptionData? FindDataWithBubbleCount(int count) =>
        Find(ColorPriorityCategory.BubbleCount, count switch { <= 300 => 0, <= 500 => 1, <= 700 => 2, _ => 3 });

    public ColorGroupPriorityData.OptionData? FindDataWithLevelNumber(int level) =>
        Find(ColorPriorityCategory.LevelNumber, level <= 300 ? 0 : 1);

    public ColorGroupPriorityData.OptionData? FindDataWithDifficultyIndex(int index) =>
        Find(ColorPriorityCategory.DifficultyIndex, index - 1);

    /// <summary>
    /// The index is not checked against the list, so a category with options needs one for every
    /// index its finder can give.
    /// </summary>
    [NonTryCatchable]
    ColorGroupPriorityData.OptionData? Find(ColorPriorityCategory category, int index) =>
        GetCategory(category) is { options.Count: > 0 } found ? found.options[index] : null;
}
