/*
 * Builds a rival list view under a parent component: a new filling rect carries the view, and the
 * view's table, the two pinned edge roots and the shade are created and stored in its fields
 * before the caller gets it.
 */
namespace Orbolo;

public static class RivalListKit
{
    /// <summary>
    /// A list of rivals that fills its parent: <c>popup.list = page.Sheet(484).RivalList&lt;HarvestList>().Fill(top: 16)</c>.
    /// </summary>
    public static T RivalList<T>(this Component parent, float spacing = 8) where T : LocalDummyLeaderboardView, new()
    {
        var view = parent.Rect("Rivals").Fill().Add<T>();
        view.tableView = view.Table(0, 0, spacing).Fill();
        view.myItemTopRoot = view.Rect("Upper edge", 0, 0).At(0, 0, ChildAlign.UpperCentre);
        view.myItemBottomRoot = view.Rect("Lower edge", 0, 0).At(0, ListKit.PinnedFoot, ChildAlign.LowerCentre);
        view.shade = view.myItemBottomRoot.PinnedShade();
        return view;
    }
}
