/*
 * Checks the badge tree, in which a path such as "a/b/c" makes its parents count what waits below
 * them. The tests add and remove paths through the one BadgeManager, then look at the counts, at
 * what is left after a restart, and at the dot that a Badge component draws from them.
 */
namespace Orbolo.Tests;

public class BadgeTests : GameTest
{
    /// <summary>
    /// Looked up at each use, so that it doesn't hold on to an instance from before a restart.
    /// </summary>
    static BadgeManager badges => BadgeManager.Instance;

    int Count(string path, bool all = true) => badges.GetLastNodesCount(BadgeTypeImpl.RedDot, path, all);

    [Fact]
    public void A_path_counts_what_waits_below_it()
    {
        badges.AddBadge(BadgeTypeImpl.RedDot, "a/b/c");
        badges.AddBadge(BadgeTypeImpl.RedDot, "a/b/d");
        // An empty step makes the path invalid: it adds nothing, and "a" still counts 2.
        badges.AddBadge(BadgeTypeImpl.RedDot, "a//e");
        Assert.Equal((2, 1, 1, 0), (Count("a"), Count("a", all: false), Count("a/b/c"), Count("a/x")));

        badges.RemoveBadge(BadgeTypeImpl.RedDot, "a/b/d");
        badges.ClearAllBadge(BadgeTypeImpl.RedDot, "a/b/c");
        Assert.Equal(1, Count("a")); // what led to it counts now
        badges.RemoveBadge(BadgeTypeImpl.RedDot, "a/b");
        Assert.False(badges.HasBadge(BadgeTypeImpl.RedDot, "a"));
    }

    [Fact]
    public void Saved_badges_come_back_after_a_restart()
    {
        badges.AddBadge(BadgeTypeImpl.RedDot, "shop/new", saveBadge: true);
        badges.AddBadge(BadgeTypeImpl.RedDot, "shop/old");
        // The save asked for here has to cover "shop/new" as well, which was added without asking
        // for one.
        badges.AddBadge(7, "other", saveBadge: true, excuteSave: true);
        Restart();
        BadgeManager.Instance.Initialize();
        Assert.Equal(1, BadgeManager.Instance.GetLastNodesCount(BadgeTypeImpl.RedDot, "shop", true));

        BadgeManager.Instance.RemoveBadge(BadgeTypeImpl.RedDot, "shop/new", excuteSave: true);
        // A type whose last saved badge is gone leaves the list of saved types, and its own entry
        // is deleted.
        Assert.Equal(("7", false), (Preferences.GetText("badgeSavedKeys"), Preferences.Has("badgePath_1")));
    }

    [Fact]
    public void A_dot_shows_as_long_as_something_waits()
    {
        TestPictures.Add();
        var badge = GameObject.Rect("Tab").Add<Badge>();
        // One dot may watch several paths and shows their sum: 1 below "a" and 1 below "b" make
        // "2".
        badge.SetBadgePath(BadgeTypeImpl.RedDot, BadgeSizeImpl.Medium, isShownCount: true, ["a", "b"]);
        Assert.Equal(0, badge.transform.ChildCount);

        badges.AddBadge(BadgeTypeImpl.RedDot, "a/1");
        badges.AddBadge(BadgeTypeImpl.RedDot, "b/1");
        badges.UpdateAllBadges();
        Frame();
        Assert.Equal("2", badge.GetInChildren<Label>()!.Text);
        // Removing a parent takes "a/1" below it along.
        badges.RemoveBadge(BadgeTypeImpl.RedDot, "a");
        badges.RemoveBadge(BadgeTypeImpl.RedDot, "b");
        badges.UpdateAllBadges();
        Assert.False(badge.transform.GetChild(0).gameObject.ActiveSelf);
    }
}
