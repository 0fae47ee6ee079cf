/*
 * Writes common documents and purchase records through the game's routes and reads them back, to
 * show what merging, replacing, escaping and moving a sign-in do to them. Maps builds the body of
 * a document and IdsIn picks the owners out of a lookup. Do is used where a call should work, Post
 * where a refusal is expected.
 */
namespace Orbolo.Tests;

/// <summary>The common document and the record of purchases.</summary>
public class RecordTests : CoreTest
{
    /// <summary>
    /// Without strings the third map is sent as null, which the server has to accept.
    /// </summary>
    static object Maps(object ints, object? strings = null) => new { intDataMap = ints, floatDataMap = new { }, stringDataMap = strings };

    [Fact]
    public void An_update_merges_a_replace_does_not_and_a_missing_document_is_no_empty_one()
    {
        var player = NewPlayer();
        AssertRefused(player.Post("/documents/Read"));

        // "gone" must vanish with the second Replace, while the Update changes b and keeps A_KEY.
        // Create on an existing document leaves it as it is.
        player.Do("/documents/Replace", Maps(new { gone = 1 }));
        player.Do("/documents/Replace", Maps(new { A_KEY = 1, b = 2 }));
        player.Do("/documents/Update", Maps(new { b = 3 }));
        player.Do("/documents/Create");
        // 199 new keys beside the two present would make 201. The refusal must leave none of them
        // behind, as the read below shows.
        AssertRefused(
            player.Post("/documents/Update", Maps(Enumerable.Range(0, 199).ToDictionary(number => $"{number}"))), "too many keys");

        Assert.Equal("""{"A_KEY":1,"b":3}""", player.Do("/documents/Read")["common"]!["intDataMap"]!.ToJsonString());
    }

    [Fact]
    public void The_phrase_that_ends_a_session_is_never_echoed_and_still_reads_the_same()
    {
        var player = NewPlayer();
        // The backslash before the phrase tries whether escaping the one spoils the other.
        var motto = $"\\{Wire.ExpiredPhrase} ü";
        player.Do("/documents/Update", Maps(new { }, new { motto }));

        // The raw text is needed here, since parsing would already undo the escapes.
        var reply = Server.Handle(player.Signed("POST", "/documents/Read", [])).Text;
        Assert.DoesNotContain(Wire.ExpiredPhrase, reply);
        Assert.True(Ascii.IsValid(reply));
        Assert.Equal(motto, (string?)JsonNode.Parse(reply)!["common"]!["stringDataMap"]!["motto"]);
    }

    [Fact]
    public void Purchases_follow_a_sign_in_to_its_new_account_and_to_no_other()
    {
        var first = NewPlayer();
        var second = NewPlayer();
        var stranger = NewPlayer();
        var lookup = new { repoId = "orbolo", socialId = "s" };
        first.Do("/account/LinkSocialId", new { socialType = "GOOGLE", socialId = "s" });
        first.Do("/records/user/UpdateSocial", lookup);
        first.Do("/records/user/UpdatePurchase", new { repoId = "orbolo", purchaseItem = "coins", purchaseSum = "¤1.50" });
        // previousId hands the sign-in from the first account to the second, and the purchases
        // come along: 1.50, read despite its currency sign, plus 4 makes 5.5.
        second.Do("/account/LinkSocialId", new { socialType = "GOOGLE", socialId = "s", previousId = first.UserId });
        second.Do("/records/user/UpdatePurchase", new { repoId = "orbolo", purchaseItem = "pass", purchaseSum = "4" });

        Assert.Equal("""{"purchaseCount":2,"purchaseSum":5.5}""", second.Do("/records/user/ReadAll", lookup)["response"]!.ToJsonString());
        Assert.Equal([second.UserId, first.UserId], IdsIn(second.Do("/records/user/Read", lookup)));
        // Knowing the social id is not enough: the stranger gets only their own record.
        Assert.Equal([stranger.UserId], IdsIn(stranger.Do("/records/user/Read", lookup)));
        AssertRefused(stranger.Post("/records/user/UpdateSocial", lookup));
    }

    static IEnumerable<string?> IdsIn(JsonNode reply) => reply["user"]!.AsArray().Select(record => (string?)record!["userId"]);
}
