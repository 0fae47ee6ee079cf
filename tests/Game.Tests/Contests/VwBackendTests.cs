/*
 * Feeds VwBackend.Read one group reply that mixes sound and damaged leaderboard entries. A bad
 * entry has to become null by itself, while the rest of the group is still read.
 */
using ZelqPlatform.VantrelWeekly;

namespace Orbolo.Tests;

public class VwBackendTests : GameTest
{
    [Fact]
    public void An_entry_that_cant_be_read_is_null_and_spoils_no_other()
    {
        // Shared by four entries, so that a damaged one fails for a single reason: a badge index
        // that is no number, or a missing score.
        const string Rest = """ "rank": 1, "scoreUpdatedAt": "2027-03-09T12:00:00Z", "commonInt": { "level": 7 }, "commonFloat": null""";
        var reply = VwBackend.Read<VwGetMyGroupResponse>($$"""
            {
                "result": "success",
                "group": {
                    "leaderboard": {
                        "broken": {
                            "name": "Ann", "metaData": { "teamInfo": { "metaData": { "badgeIndex": "none" } }, "x": [1] }, {{Rest}}
                        },
                        "scoreless": { "name": "Bob", {{Rest}} },
                        "nobody": null,
                        "whole": {
                            "name": "Cid", "score": 30, "new": { "any": [1, 2] },
                            "metaData": { "lane": 4, "deviceId": null, "teamInfo": { "teamId": "t", "metaData": { "badgeIndex": "5" } } },
                            {{Rest}}
                        },
                        "told": { "score": 1, "metaData": { "teamInfo": "{ \"teamName\": \"Owls\" }" }, {{Rest}} }
                    },
                    "size": 5
                }
            }
            """);

        ExpectFailure("'none'");
        var group = reply.data!.group!;
        Assert.Equal(5, group.size);
        // Nulls keep their keys in the leaderboard and are filtered out here; the two sound
        // entries follow in the reply's order.
        Assert.Equal(["whole", "told"], group.leaderboard!.Where(entry => entry.Value is not null).Select(entry => entry.Key));
        var whole = group.leaderboard!["whole"]!;
        Assert.Equal(("Cid", 30, 1, 7), (whole.name, whole.score, whole.rank, whole.commonInt["level"]));
        Assert.Equal(new DateTime(2027, 3, 9, 12, 0, 0, DateTimeKind.Utc), whole.scoreUpdatedAt);
        // The number 4 becomes text, the null deviceId is dropped, and teamInfo moves to its own
        // property.
        Assert.Equal([new("lane", "4")], whole.metaData);
        Assert.Equal(("t", 5), (whole.teamInfo.teamId, whole.teamInfo.teamBadge));
        // Here teamInfo came as a string that itself contains JSON, which must be read like the
        // plain object.
        Assert.Equal("Owls", group.leaderboard["told"]!.teamInfo.teamName);
    }
}
