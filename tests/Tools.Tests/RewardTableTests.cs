/*
 * Writes a table with one chest for each row of data and checks that RewardTables accepts it or
 * complains with the expected words.
 */
using Orbolo.Content;

namespace Orbolo.Tests;

public sealed class RewardTableTests : IDisposable
{
    /// <summary>
    /// GetTempFileName also creates the file, so there is always one for Dispose to delete.
    /// </summary>
    readonly string table = Path.GetTempFileName();

    public void Dispose() => File.Delete(table);

    /// <summary>
    /// The first row sits right at the limit of 9 rewards and passes, while 10 are refused. "Coin"
    /// fails only for its capital letter, so item names are matched by case.
    /// </summary>
    [Theory]
    [InlineData("coin", 1, 9, 1, null)]
    [InlineData("Coin", 1, 1, 1, "no item")]
    [InlineData("coin", 0, 1, 1, "above 0")]
    [InlineData("coin", 1, 10, 1, "at most 9")]
    [InlineData("coin", 1, 1, 0, "repeatInterval")]
    public void A_table_is_refused_for_what_no_chest_can_pay(string item, int count, int rewards, int interval, string? complaint)
    {
        var list = string.Join(',', Enumerable.Repeat($$"""{ "ItemId": "{{item}}", "Count": {{count}} }""", rewards));
        File.WriteAllText(table, $$"""{ "repeatInterval": {{interval}}, "chests": [{ "rewards": [{{list}}] }] }""");
        if (complaint is null)
            RewardTables.Check(table);
        else
            Assert.Contains(complaint, Assert.Throws<ContentException>(() => RewardTables.Check(table)).Message);
    }
}
