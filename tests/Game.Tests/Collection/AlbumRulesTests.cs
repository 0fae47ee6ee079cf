/*
 * Checks the rules of the badge album through its static rule classes: opening packs, applying
 * badges, claiming sets, buying star boxes, sending spares, and loading a save. The tests share
 * one table built from the catalog, and make their own album or array of owned counts. Random
 * draws are seeded, so a failure repeats exactly. The last test compares the catalog with the
 * server's data file, which has to be changed along with it.
 */
using static Orbolo.CollectionPackGrade;

namespace Orbolo.Tests;

public class AlbumRulesTests : GameTest
{
    const int Total = CollectionUserData.TotalBadges, Socks = 0, PearlChest = 62;

    static readonly CollectionTable table = CollectionTable.Of(CollectionBadgeCatalog.CreateS1());
    static readonly DateTime noon = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The percentages stand in grade order, because their index is matched with the grade's
    /// number. Each row adds up to 100.
    /// </summary>
    [Theory]
    [InlineData(Standard, 2, new[] { 34, 26, 22, 10, 5, 2, 1d })]
    [InlineData(Special, 3, new[] { 30, 24, 21, 12, 7, 4, 2d })]
    [InlineData(Premium, 4, new[] { 28, 23, 19.5, 14, 8, 5, 2.5 })]
    [InlineData(Deluxe, 6, new[] { 24, 22, 19, 16, 10, 6, 3d })]
    [InlineData(Ultimate, 6, new[] { 20, 19, 18, 16, 12, 10, 5d })]
    public void The_first_badge_that_is_drawn_meets_the_published_odds(CollectionPackGrade grade, int size, double[] percents)
    {
        const int packs = 100_000;
        var random = new CollectionRandom(7);
        var owned = new int[Total];
        var firsts = new int[CollectionTable.GradeCount];
        var drawn = new bool[Total];
        var available = new int[CollectionTable.GradeCount];
        var weights = new double[CollectionTable.GradeCount];
        // The test marks nothing as owned or drawn between the rounds, so each one counts as the
        // first draw from a fresh pack.
        for (var i = 0; i < packs; i++)
            firsts[(int)table.GradeOf(
                CollectionPackOpener.PickOne(table, table.PackOf(grade), owned, drawn, available, weights, random))]++;
        // A badge that came twice in one pack would make the distinct count fall short of the
        // size.
        for (var i = 0; i < 500; i++)
            Assert.Equal(size, CollectionPackOpener.Open(table, grade, owned, 0, random).Badges.Distinct().Count());
        // The tolerance is one percentage point: for 34 percent, 33,000 to 35,000 of the 100,000
        // draws pass.
        Assert.All(
            percents.Index(), expected => Assert.InRange(firsts[expected.Index] * 100d / packs, expected.Item - 1, expected.Item + 1));
    }

    [Theory]
    [InlineData(Ultimate, 0)]
    [InlineData(Deluxe, 4)]
    public void A_guarantee_finds_the_one_missing_badge(CollectionPackGrade grade, int misses)
    {
        int[] owned = [.. Enumerable.Range(0, Total).Select(static badge => badge == PearlChest ? 0 : 1)];
        // Two hundred seeds rule out luck: a pack of six would often miss one particular badge.
        for (var seed = 0; seed < 200; seed++)
            Assert.Contains(PearlChest, CollectionPackOpener.Open(table, grade, owned, misses, new CollectionRandom(seed)).Badges);
    }

    [Fact]
    public void No_badge_comes_beyond_its_ceiling()
    {
        // Every badge is at the ceiling of its grade, then Socks is lowered by one. A Premium pack
        // otherwise holds four badges, but here a single copy fits, so the pack comes out short
        // instead of going over a ceiling.
        int[] owned = [.. Enumerable.Range(0, Total).Select(static badge => table.CeilingOf(table.GradeOf(badge)))];
        owned[Socks]--;
        Assert.Equal([Socks], CollectionPackOpener.Open(table, Premium, owned, 0, new CollectionRandom(1)).Badges);
    }

    [Fact]
    public void Duplicates_pay_stars_and_a_full_set_is_paid_once()
    {
        var album = new CollectionUserData();
        CollectionProgress.Apply(album, table, [0, 1, 2, 3, 4, 5, 6, 7, PearlChest]);
        // Badge 8 is new and completes set 0; Socks and PearlChest are duplicates and together pay
        // the 9 stars. As the album's total is also 9, the first call paid none.
        var gain = CollectionProgress.Apply(album, table, [8, Socks, PearlChest]);

        Assert.Equal((9, 9), (gain.TotalStars, album.starCount));
        Assert.Equal([0], gain.CompletedSets);
        Assert.True(CollectionRewardClaim.TryClaimSetReward(album, 0));
        Assert.False(CollectionRewardClaim.TryClaimSetReward(album, 0));
        // Set 6 is refused although nobody has claimed it: the gain above reports set 0 alone as
        // completed.
        Assert.False(CollectionRewardClaim.TryClaimSetReward(album, 6));
    }

    [Theory]
    [InlineData(99, CollectionStarBoxPurchase.NotEnoughStars, 99)]
    [InlineData(100, CollectionStarBoxPurchase.Success, 0)]
    public void A_box_costs_exactly_its_price(int stars, CollectionStarBoxPurchase result, int left)
    {
        var album = new CollectionUserData { starCount = stars };
        // A refused purchase must leave the stars alone: 99 stay 99, while 100 become 0.
        Assert.Equal((result, left), (CollectionStarBox.TryPurchase(album, CollectionStarBoxTier.Tier100), album.starCount));
    }

    [Fact]
    public void Three_spare_badges_a_day_can_be_sent_and_no_gold_one()
    {
        var album = new CollectionUserData();
        album.SetOwned(Socks, 5);
        album.SetOwned(PearlChest, 2);
        bool Send(int badge, int day) => CollectionSharing.TrySend(album, table, badge, noon.AddDays(day)) == CollectionSendBlock.None;

        // The sends run from left to right. The gold badge is refused despite its spare copy.
        // Socks goes from 5 to 2 on the first day, and the fourth try meets the daily limit. The
        // next day one more goes out, and the last copy can't be sent.
        Assert.Equal(
            [false, true, true, true, false, true, false],
            [Send(PearlChest, 0), Send(Socks, 0), Send(Socks, 0), Send(Socks, 0), Send(Socks, 0), Send(Socks, 1), Send(Socks, 1)]);
        Assert.Equal(1, album.GetOwned(Socks));
    }

    [Theory]
    [InlineData("{ not json")]
    [InlineData("""{"bo":"12x","src":null,"rnd":-3,"star":-5,"pkq":[null,{"g":77}],"rcv":null}""")]
    public void A_damaged_save_gives_an_empty_album(string saved)
    {
        Preferences.SetText(CollectionUserData.SaveKey, saved);
        var album = CollectionUserData.Load();
        // The text that can't be parsed has to report a failure. The other one is valid JSON with
        // unusable values, which are replaced without a report.
        if (!saved.EndsWith('}'))
            ExpectFailure("CollectionRecords::Read");
        Assert.Equal((0, 1, 0, 0), (album.CollectedKinds, album.round, album.starCount, CollectionPackInbox.PendingCount(album)));
    }

    [Fact]
    public void The_server_knows_the_same_gold_badges()
    {
        var server =
            System.Text.Json.Nodes.JsonNode.Parse(File.ReadAllText(Path.Combine(ContentSources.Folder, "data/Server/Album.json")))!;
        // The comparison includes the order, so the server's list has to be ascending.
        Assert.Equal(
            Enumerable.Range(0, Total).Where(static badge => table.GradeOf(badge).IsGold()),
            server["goldBadges"]!.AsArray().Select(static badge => (int)badge!));
    }
}
