namespace Orbolo.Tests;

public class SaveTests : CoreTest
{
    readonly TestPlayer player;

    public SaveTests() => player = NewPlayer();

    JsonNode Replace(string device, params string[] keys) =>
        player.PostForm(
            "/saves/ReplaceDataIfNotEqual", [("deviceId", device), .. keys.Select(key => ($"clientData[{key}]", $"{key} + é"))]);

    JsonNode Update(string device, string key, string text) =>
        player.PostForm("/saves/UpdateData", ("deviceId", device), ($"maps[{key}]", text));

    JsonNode Load(string deviceId = "A", string? lastUpdatedAt = "NONE", int keyCounts = 0) =>
        player.Post("/saves/LoadDataIfNotEqual", new { deviceId, lastUpdatedAt, keyCounts });

    [Fact]
    public void A_copy_comes_back_in_the_order_of_its_upload()
    {
        AssertRefused(Replace("A"));
        Assert.Equal("firstSync", (string?)Load()["result"]);

        Replace("A", "old");
        Replace("A", "wallet", "level@10", "level@2");
        Update("A", "wallet", "rich");
        Update("A", "badges", "none");

        Assert.Equal(
            ["wallet=rich", "level@10=level@10 + é", "level@2=level@2 + é", "badges=none"],
            Load()["serverData"]!.AsObject().Select(record => $"{record.Key}={record.Value}"));
    }

    [Theory]
    [InlineData("A", "2026-03-01 12:00:00.000", 2, true)]
    [InlineData("B", "2026-03-01 12:00:00.000", 2, false)]
    [InlineData("A", "2026-03-01 12:00:00.001", 2, false)]
    [InlineData("A", "2026-03-01 12:00:00.000", 3, false)]
    public void Copies_are_equal_when_stamp_count_and_device_are(string device, string stamp, int count, bool isEqual)
    {
        Replace("A", "a", "b");
        Assert.Equal(isEqual, (bool)Load(device, stamp, count)["isEqual"]!);
    }

    [Fact]
    public void Only_the_device_that_claimed_the_copy_last_updates_it()
    {
        Replace("A", "a");
        player.Do("/saves/UpdateDeviceId", new { deviceId = "B" });
        AssertRefused(Update("A", "a", "lost"), "Unauthorized device");
        Update("B", "a", "kept");
        Assert.Equal("kept", (string?)Load()["serverData"]!["a"]);

        Replace("A", "a");
        AssertRefused(Update("B", "a", "lost"), "Unauthorized device");
    }

    [Fact]
    public void Stamps_rise_when_the_clock_is_set_back()
    {
        Replace("A", "a");
        Now = Now.AddDays(-1);
        Assert.Equal("2026-03-01 12:00:00.001", (string?)Update("A", "a", "1")["lastUpdatedAt"]);
        Assert.Equal("2026-03-01 12:00:00.002", (string?)Replace("B", "a")["lastUpdatedAt"]);
    }

    [Fact]
    public void A_copy_that_is_cut_off_or_grows_too_large_changes_nothing()
    {
        var half = new string('x', Limits.LargeBody / 2 + 1);
        Replace("A", "a");
        Update("A", "a", half);
        var before = Dump();

        AssertRefused(Update("A", "b", half), "too large");
        var packed = TestPlayer.Pack(Encoding.UTF8.GetBytes($"deviceId=A&clientData[a]={string.Join(',', Enumerable.Range(0, 300))}"));
        for (var length = 0; length < packed.Length; length++)
        {
            var request = player.Signed("POST", "/saves/ReplaceDataIfNotEqual", packed[..length]);
            request.Headers["Content-Encoding"] = "gzip";
            AssertRefused(player.Send(request));
        }
        Assert.Equal(before, Dump());
    }
}
