/*
 * Checks that OfferTables refuses an offer whose shop id, reward id or reward item is unknown, and
 * names the culprit. Each row writes three small JSON files into a temporary folder, with at most
 * one misspelt name among them.
 */
using Orbolo.Content;

namespace Orbolo.Tests;

public class OfferTablesTests
{
    [Theory]
    [InlineData("offer1", "gift", "coin", null)]
    [InlineData("offer9", "gift", "coin", "offer9")]
    [InlineData("offer1", "gfit", "coin", "gfit")]
    [InlineData("offer1", "gift", "coins", "coins")]
    public void An_offer_names_only_what_exists(string shopId, string rewardId, string itemId, string? unknown)
    {
        var folder = Directory.CreateTempSubdirectory("orbolo-offers-").FullName;
        var offers = Write("offers", $$"""{ "ShopId": "{{shopId}}", "RewardId": "{{rewardId}}" }""");
        var rewards = Write("rewards", $$"""{ "RewardId": "gift", "Items": [{ "ItemId": "{{itemId}}" }] }""");
        var catalogue = Write("catalogue", """[{ "id": "coin" }, { "id": "offer1" }]""");

        // Records the exception instead of asserting at once, so the folder is deleted even when
        // the check fails.
        var fault = Record.Exception(() => OfferTables.Check(offers, rewards, catalogue));
        Directory.Delete(folder, recursive: true);
        // Takes the first quoted word of the message. Without a fault, the whole chain gives null,
        // which is what the valid row expects.
        Assert.Equal(unknown, fault?.Message.Split('"')[1]);

        string Write(string name, string text)
        {
            var path = Path.Combine(folder, name);
            File.WriteAllText(path, text);
            return path;
        }
    }
}
