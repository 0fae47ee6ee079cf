/*
 * Notes in each frame of a page change how the page being left looks, and checks that it never
 * showed bright or emptied. RunFrame fills the list while the test's steps play frames; the test
 * clears it before each change it wants to judge.
 */
using ZelqModule.Gondrel;

namespace Orbolo.Tests;

/// <summary>Looks at what goes dark, in every frame until another page takes its place.</summary>
public class PageChangeJourney : Journey
{
    readonly List<string> seen = [];
    IPageHandler? leaving;

    static bool IsInShade =>
        Active<UIBlocker>().Exists(static curtain => curtain.image.Alpha > 0)
        || Active<ClearingCurtain>().Exists(static curtain => curtain.image.Alpha > .3f);

    protected override void RunFrame()
    {
        base.RunFrame();
        if (!PageManager.IsChanging)
        {
            leaving = null;
            return;
        }
        // Remembers the page that was current when the change began. Frames stop counting once
        // another page is current or this one is inactive.
        leaving ??= PageManager.CurrentPage;
        if (!ReferenceEquals(PageManager.CurrentPage, leaving) || !((Component)leaving!).gameObject.ActiveInHierarchy)
            return;
        if (leaving is LevelSceneHandler)
            seen.Add(IsInShade ? "a map in the shade" : "a bright map");
        else if (leaving is PlaySceneHandler)
            seen.Add(Active<BubbleHandler>().Count > 20 ? "a full board" : "an empty board");
    }

    [Fact]
    public void What_a_popup_stood_over_stays_as_it_was_until_all_is_dark()
    {
        Begin(new() { Level = 30, Coins = 500, Date = "2027-03-10 12:00" });
        seen.Clear();
        StartLevel();
        // A single bright frame would add a second distinct entry, and a change without any noted
        // frame would leave none; both fail.
        Assert.Equal(["a map in the shade"], seen.Distinct());
        seen.Clear();
        LoseLevel();
        Assert.Equal(["a full board"], seen.Distinct());
    }
}
