/*
 * Joins a ranked table, its state indicator and a profile bubble for the popup that holds them.
 * Data goes down from Refresh to the handler, and the handler's state comes back through
 * OnChangeRushState, which switches the indicator. A click on another player's row opens the
 * bubble, one on the player's own row scrolls the list to it. Init hides the bubble and the
 * indicator's objects.
 */
namespace ZelqPlatform.VantrelRush.Template;

public enum LeaguePopupState { None = 0, Loading = 1, Connected = 2, Disconnected = 3 }

public interface IVantrelRushStateListener
{
    void OnChangeRushState(LeaguePopupState state);
}

/// <summary>
/// A ranked table as a popup sees it: the list, what stands in its place without a connection, and the bubble of its rows.
/// </summary>
public class VantrelRushRoot : Component, IVantrelRushItemClickListener, IVantrelRushStateListener
{
    [Bound] internal VantrelRushHandler vantrelRush = null!;
    [Bound] internal VantrelRushStateIndicator stateIndicator = null!;
    [Bound] internal Orbolo.Rankings.HoverBubble viewProfileBubble = null!;

    public ZelqResult Init()
    {
        viewProfileBubble.SetShown(false);
        return stateIndicator.Init();
    }

    /// <summary>Without either, the table says that there is no connection.</summary>
    public ZelqResult Refresh(RankingDocument? rankingDocument, LeaderboardData? leaderboardData)
    {
        // Sets the state to None, so that each refresh passes through None and Loading, even if it
        // ends as the last one did.
        vantrelRush.Abandon();
        return vantrelRush.Redraw(rankingDocument, leaderboardData);
    }

    public ZelqResult CheckAndActiveMyItem()
    {
        // Not awaited: this returns before the pinned row is placed, a frame later.
        vantrelRush.CheckAndActiveMyItem().Forget();
        return ZelqResult.Success;
    }

    public ZelqResult Abandon() => vantrelRush.Abandon();

    public void OnClickVantrelRushItem(VantrelItemData data, Vector2 pos, Vector2 upPos)
    {
        viewProfileBubble.SetViewProfile(true);
        var inverseY = vantrelRush.RushTableView.IsInUpperHalf(new(pos, 0));
        // In the upper half the distance is mirrored to the other side of the row: with pos.Y 300
        // and upPos.Y 360 the bubble goes to 240.
        var place = inverseY ? pos with { Y = pos.Y - Math.Abs(upPos.Y - pos.Y) } : upPos;
        viewProfileBubble.ShowWithData(new(place, 0), inverseY, data);
    }

    /// <summary>
    /// Ranks count from 1 and rows from 0, so rank 5 scrolls to row 4.
    /// </summary>
    public void OnClickMyVantrelRushItem(VantrelItemData data) => vantrelRush.ScrollToItem(data.Rank - 1);

    public void OnChangeRushState(LeaguePopupState state) => stateIndicator.ChangeState(state);

    /// <summary>For templates. It fills its parent.</summary>
    internal static VantrelRushRoot Build<TTable>(Component parent) where TTable : VantrelRushTableView, new()
    {
        var root = parent.Rect("Ranked table").Fill().Add<VantrelRushRoot>();
        // The handler has to sit below the root, as it finds its listener by searching its
        // parents.
        root.vantrelRush = root.Rect("Group").Fill().Add<VantrelRushHandler>();
        root.vantrelRush.tableView = VantrelRushTableView.Build<TTable>(root.vantrelRush);

        var state = root.LoadingState();
        root.stateIndicator = state.Add<VantrelRushStateIndicator>();
        root.stateIndicator.loading = state.loading;
        root.stateIndicator.disconnected = state.disconnected;
        root.stateIndicator.disconnectedText = state.disconnected.GetInChildren<Label>(includeInactive: true);
        root.viewProfileBubble = root.Bubble<Orbolo.Rankings.HoverBubble>("View Profile");
        return root;
    }
}
