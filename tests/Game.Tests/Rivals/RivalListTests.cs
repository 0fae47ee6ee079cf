/*
 * Checks a leaderboard list's pinned player row and its rank-change animation on a sheet 500 high
 * with 30 rows of 100. The constructor builds the nested List, whose overrides make the rows,
 * supply the entries and record the animation's callbacks in Steps and ArrivedUp. A test sets
 * PlayerRank and calls Refresh(true) before it scrolls or animates, then runs frames and reads
 * those records.
 */
namespace Orbolo.Tests.Rivals;

public class RivalListTests : GameTest
{
    readonly List list;

    public RivalListTests()
    {
        // The window stays inactive while the list is put together, so the list first becomes
        // active with all its parts in place.
        var window = GameObject.Rect("Window");
        window.SetActive(false);
        list = window.transform.Rect("Sheet", 600, 500).RivalList<List>(spacing: 0);
        window.SetActive(true);
        Frame();
    }

    Row Pinned => list.Made[0];

    /// <summary>
    /// Rank 20 fills 1900 to 2000 of the content: below the first 500 at scroll 0, but inside 1700
    /// to 2200, where the pinned row hides and the edge is null.
    /// </summary>
    [Theory]
    [InlineData(1, 0, null)]
    [InlineData(20, 0, "Lower edge")]
    [InlineData(1, 300, "Upper edge")]
    [InlineData(20, 1700, null)]
    public void The_players_row_sticks_to_the_edge_at_which_it_has_left(int rank, float scrolled, string? edge)
    {
        list.PlayerRank = rank;
        list.Refresh(true);
        list.tableView.Content!.AnchoredPosition = new(0, scrolled);
        Frame(2);
        Assert.Equal(edge, Pinned.transform.LocalScale.X > 0 ? Pinned.transform.Parent!.gameObject.Name : null);
    }

    /// <summary>
    /// Steps leave out the starting rank and include the last one. An unchanged rank takes no step,
    /// yet still arrives, and counts as up.
    /// </summary>
    [Theory]
    [InlineData(12, 8, new[] { 11, 10, 9, 8 }, true)]
    [InlineData(28, 30, new[] { 29, 30 }, false)]
    [InlineData(5, 5, new int[0], true)]
    public void A_change_of_rank_passes_every_row_between_and_ends_on_the_real_board(int from, int to, int[] steps, bool isUp)
    {
        list.PlayerRank = to;
        list.Refresh(true);
        var change = list.PlayRankChangeAsync(from, to);
        Frame(200);
        Assert.True(change.IsCompletedSuccessfully);
        Assert.Equal(steps, list.Steps);
        Assert.Equal(isUp, list.ArrivedUp);
        Assert.Equal((to, 30), (list.MyRank, list.Entries.Count));
        Assert.Equal(0, Pinned.transform.LocalScale.X);
    }

    /// <summary>
    /// Cancelling ends the task successfully, without an arrival, and gives the table its former
    /// Movement back.
    /// </summary>
    [Fact]
    public void A_change_that_is_cancelled_leaves_the_list_as_it_should_be()
    {
        var movement = list.tableView.Movement;
        using var skip = new CancellationTokenSource();
        list.PlayerRank = 2;
        list.Refresh(true);
        var change = list.PlayRankChangeAsync(25, 2, skip.Token);
        Frame(45);
        skip.Cancel();
        Frame(2);
        Assert.True(change.IsCompletedSuccessfully);
        Assert.Null(list.ArrivedUp);
        Assert.Equal((2, movement), (list.MyRank, list.tableView.Movement));
        Assert.Same(list.myItemTopRoot, Pinned.transform.Parent);
    }

    sealed class Row : LocalDummyLeaderboardItem
    {
        protected override ZelqResult OnSetData() => ZelqResult.Success;
    }

    sealed class List : LocalDummyLeaderboardView
    {
        public readonly List<Row> Made = [];
        public readonly List<int> Steps = [];
        public int PlayerRank;
        public bool? ArrivedUp;

        protected override LocalDummyLeaderboardItem CreateItem(RectTransform parent)
        {
            Made.Add(parent.Rect("Row", 600, 100).Add<Row>());
            return Made[^1];
        }

        protected override void ReleaseItem(GameObject item) => Destroy(item);

        /// <summary>
        /// PlayerRank starts at 0, which matches no entry until a test sets it.
        /// </summary>
        protected override IReadOnlyList<LeaderboardEntry> LoadEntries() =>
            [.. Enumerable.Range(1, 30).Select(rank => new LeaderboardEntry(rank, rank == PlayerRank, rank, 100 - rank, 0, 0, null))];

        protected override void OnRankChangeStepped(int displayRank) => Steps.Add(displayRank);

        protected override void OnRankChangeArrived(Vector3 worldPosition, Vector2 cellSize, bool isRankUp) => ArrivedUp = isRankUp;
    }
}
