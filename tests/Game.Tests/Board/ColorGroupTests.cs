/*
 * Checks the count, arrangement and rate that the calculator gives to the areas 0 to 4. With
 * attaches one weight per area to a new calculator; SetData then has to be called with the level's
 * figures before the values are asked for.
 */
namespace Orbolo.Tests;

public class ColorGroupTests : GameTest
{
    /// <summary>
    /// Overwrites the areaPriorities of the data passed in; its other settings, such as limits and
    /// categories, stay as the test made them.
    /// </summary>
    static ColorGroupPriorityCalculator With(ColorGroupPriorityData data, params float[] weights)
    {
        data.areaPriorities = [.. weights.Select(weight => new ColorGroupPriorityData.ColorPriorityValue { priorityValue = weight })];
        var calculator = new GameObject("Calculator").Add<ColorGroupPriorityCalculator>();
        calculator.scriptableData = data;
        return calculator;
    }

    [Fact]
    public void Each_band_has_its_share_within_the_limits()
    {
        var calculator = With(new() { minBubbleCount = 3 }, 1, 2.5f, -1, 0.5f, 1.5f);
        calculator.SetData(4, 0, 20, 200, 50, 3);
        Assert.Equal([3, 6, 3, 3, 4], Enumerable.Range(0, 5).Select(calculator.GetCountDataWithAreaNumber));
        Assert.Equal([1, 2, 1, 1, 1], Enumerable.Range(0, 5).Select(calculator.GetArrangeDataWithAreaNumber));
        // The rate is 500 times the weight and stops at 1000, so 2.5 doesn't reach 1250. A weight
        // of -1 keeps its negative rate, while its count above is lifted to the minimum of 3.
        Assert.Equal([500, 1000, -500, 250, 750], Enumerable.Range(0, 5).Select(calculator.GetRateDataWithAreaNumber));
    }

    /// <summary>
    /// A height of 40 still takes the first option, 41 the second and 81 the last.
    /// </summary>
    [Theory]
    [InlineData(40, 0)]
    [InlineData(41, 1)]
    [InlineData(81, 3)]
    public void What_a_level_is_like_adds_to_it(int height, int option)
    {
        var calculator = With(new()
        {
            categories =
            [
                new()
                {
                    categoryName = ColorPriorityCategory.LevelHeight,
                    options =
                    [
                        .. Enumerable.Range(0, 4)
                            .Select(i => new ColorGroupPriorityData.OptionData { selectableBubbleCount = i, changeProbability = i * 10 }),
                    ],
                },
            ],
        }, 1, 1, 1, 1, 1);
        calculator.SetData(4, 0, height, 200, 50, 3);
        // Weight 1 alone gives a count of 1 and a rate of 500. Option 3 adds 3 and 30, which makes
        // 4 and 530.
        Assert.Equal((1 + option, 500 + 10 * option), (calculator.GetCountDataWithAreaNumber(4), calculator.GetRateDataWithAreaNumber(4)));
    }
}
