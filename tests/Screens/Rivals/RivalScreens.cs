/*
 * Shows thirty made-up rivals and starts the player's row moving from one rank to another.
 * PlainList supplies the entries and builds the rows, and each PlainRow redraws itself through the
 * delegate its list gave it. The screens' short times end while the row is still on its way.
 */
namespace Orbolo.Screens;

/// <summary>A plain list of rivals, caught while the player's row travels.</summary>
static class RivalScreens
{
    [Screen("rivals-rank-up", Seconds = 1.1f)]
    internal static void Up() => Show(from: 14, to: 7);

    [Screen("rivals-rank-down", Seconds = .75f)]
    internal static void Down() => Show(from: 28, to: 30);

    static void Show(int from, int to)
    {
        var sheet = UiScreens.Begin().Rect("Sheet", 720, 900);
        // Switched off while the list is added, so that it starts only once it is complete.
        sheet.gameObject.SetActive(false);
        var list = sheet.RivalList<PlainList>();
        sheet.gameObject.SetActive(true);
        // Has to be set before Refresh: it starts at 0, which matches no rank from 1 to 30, and no
        // entry would be the player's.
        list.PlayerRank = to;
        list.Refresh(true);
        // Not awaited, because the frames that move the row run only after this method has
        // returned.
        _ = list.PlayRankChangeAsync(from, to);
    }

    sealed class PlainRow : LocalDummyLeaderboardItem
    {
        public Action<int> Draw = null!;

        protected override ZelqResult OnSetData() => OnDisplayRankChanged(Entry.Rank);

        protected override ZelqResult OnDisplayRankChanged(int rank)
        {
            Draw(rank);
            return ZelqResult.Success;
        }
    }

    sealed class PlainList : LocalDummyLeaderboardView
    {
        public int PlayerRank;

        protected override LocalDummyLeaderboardItem CreateItem(RectTransform parent)
        {
            var row = parent.Rect("Row", 665, 101).Add<PlainRow>();
            row.Box("card", 665, 101);
            var mine = row.Box("card_mine", 665, 101);
            var label = row.Label("", new(32, Pal.Ink), 600).Aligned(TextAlign.Left);
            // Reads row.Entry at each call, so the row follows its entry; only the rank comes from
            // outside and may be one passed on the way.
            row.Draw = rank =>
            {
                mine.gameObject.SetActive(row.Entry.IsUser);
                label.Text = $"{rank}    {(row.Entry.IsUser ? "Me" : row.Entry.Nickname)}    {row.Entry.Score}";
            };
            return row;
        }

        protected override void ReleaseItem(GameObject item) => Destroy(item);

        /// <summary>
        /// Scores fall by 19 a rank, from 601 at rank 1 to 50 at rank 30, so order and score agree.
        /// </summary>
        protected override IReadOnlyList<LeaderboardEntry> LoadEntries() =>
        [
            .. Enumerable.Range(1, 30).Select(rank =>
                new LeaderboardEntry(rank, rank == PlayerRank, rank, 620 - 19 * rank, 0, 0, LocalDummyNicknamePool.Get(rank * 31))),
        ];
    }
}
