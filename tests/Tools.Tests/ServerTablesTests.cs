/*
 * Checks that ServerTables finds item names wherever a table has them, and quotes the one that the
 * catalogue lacks.
 */
using Orbolo.Content;

namespace Orbolo.Tests;

public class ServerTablesTests
{
    /// <summary>
    /// Items come in two forms: packed into a string, as in "coin:50|fire:1", or as an itemId
    /// property. The first row mixes both, and its "opens" time must not be taken for an item.
    /// </summary>
    [Theory]
    [InlineData("""["coin:50|fire:1", { "itemId": "fire", "opens": "08:00" }]""", null)]
    [InlineData("""["coin:50|fier:1"]""", "fier")]
    [InlineData("""{ "itemId": "coins" }""", "coins")]
    public void A_reward_names_items_of_the_catalogue(string table, string? unknown)
    {
        var folder = Directory.CreateTempSubdirectory("orbolo-tables-").FullName;
        File.WriteAllText(Path.Combine(folder, "table"), table);
        File.WriteAllText(Path.Combine(folder, "catalogue"), """{ "inventoryItems": [{ "id": "coin" }, { "id": "fire" }] }""");

        var fault = Record.Exception(() => ServerTables.Check(Path.Combine(folder, "table"), Path.Combine(folder, "catalogue")));
        Directory.Delete(folder, recursive: true);
        Assert.Equal(unknown, fault?.Message.Split('"')[1]);
    }
}
