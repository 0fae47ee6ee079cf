/*
 * Runs one row of tabs on the team page; the two concrete rows only supply their parts and pass on
 * clicks. A click switches nothing by itself: it goes up to the ITeamTopNodeListener among the
 * parents, and TeamRoot answers by calling SetCurrentTab, for buttons and headers, and
 * ActiveClickTab, for sections, on both rows. Init hides sections and headers before the first tab
 * is chosen, and Leave ends the current section before it abandons them all.
 */
namespace Orbolo;

/// <summary>
/// The order matters: TeamRoot.ChangedTopNode takes the values below GroupChat for solo tabs, so a
/// new solo tab has to come before it. None is the highest and is tested apart.
/// </summary>
public enum TabIndex { SoloJoin = 0, SoloCreate = 1, SoloSearch = 2, GroupChat = 3, GroupSearch = 4, None = 5 }

public interface ITeamTopNodeListener
{
    void OnClickTab(TabIndex tabIndex);
}

/// <summary>A row of tabs with a section and a header for each.</summary>
public abstract class TeamTopNodeHandler : Component
{
    protected readonly record struct Node(ToggleGroupButton Button, TeamUIBase Section, GameObject TopView);

    /// <summary>Also a tab of the other node.</summary>
    public TabIndex CurrentTabIndex { get; private set; } = TabIndex.None;

    /// <summary>
    /// Both rows build it anew on each read, from the parts bound at that moment, so a change made
    /// to the returned dictionary isn't kept.
    /// </summary>
    protected abstract Dictionary<TabIndex, Node> NodeDict { get; }

    public ZelqResult SetCurrentTab(TabIndex tab)
    {
        foreach (var (each, (button, _, topView)) in NodeDict)
        {
            button.SetData(each == tab);
            topView.SetActive(each == tab);
        }
        return ZelqResult.Success;
    }

    public ZelqResult Abandon()
    {
        foreach (var node in NodeDict.Values)
            node.Section.Abandon();
        return ZelqResult.Success;
    }

    public ZelqResult Init()
    {
        if (!Validator.Validate(NodeDict is not null, "TeamTopNodeHandler.Init :: NodeDict is null", out var result))
            return result;
        foreach (var (_, section, topView) in NodeDict.Values)
        {
            section.gameObject.SetActive(false);
            topView.SetActive(false);
        }
        return ZelqResult.Success;
    }

    /// <summary>Null for a tab of the other node.</summary>
    public TeamUIBase? GetTeamUI(TabIndex tab) =>
        Validator.Validate(NodeDict is not null, "TeamTopNodeHandler.GetTeamUI :: NodeDict is null")
            ? NodeDict.GetValueOrDefault(tab).Section
            : null;

    public void OnClickTab(TabIndex tab) => transform.GetComponentInParentRecursive<ITeamTopNodeListener>()?.OnClickTab(tab);

    public ZelqResult ActiveClickTab(TabIndex tab)
    {
        // For a tab of the other row this is null, as a default Node has no Section; the steps
        // below then only deactivate the old section.
        var section = GetTeamUI(tab).Live();
        // Init hides the sections but leaves CurrentTabIndex as it was, so the same tab may be
        // inactive; it then takes the longer path and is activated again.
        if (tab == CurrentTabIndex && section != null && section.IsActive())
            return section.Redraw();

        GetTeamUI(CurrentTabIndex).Live()?.Deactivate();
        CurrentTabIndex = tab;
        section.Live()?.Activate();
        return ZelqResult.Success;
    }

    public ZelqResult Leave()
    {
        // The section stays current and isn't hidden here. When the root then moves to another
        // tab, the base Deactivate calls Leave a second time, so a section's Leave must bear
        // repetition.
        GetTeamUI(CurrentTabIndex).Live()?.Leave();
        return Abandon();
    }
}

/// <summary>The tabs of a player without a team.</summary>
public class SoloTeamTopNodeHandler : TeamTopNodeHandler
{
    [Bound] internal ToggleGroupButton joinButton = null!, searchButton = null!, createButton = null!;
    [Bound] internal TeamUIBase joinUI = null!, searchUI = null!, createUI = null!;
    [Bound] internal GameObject joinTopView = null!, searchTopView = null!, createTopView = null!;

    protected override Dictionary<TabIndex, Node> NodeDict => new()
    {
        [TabIndex.SoloJoin] = new(joinButton, joinUI, joinTopView),
        [TabIndex.SoloCreate] = new(createButton, createUI, createTopView),
        [TabIndex.SoloSearch] = new(searchButton, searchUI, searchTopView),
    };

    internal void OnClickJoinTab() => OnClickTab(TabIndex.SoloJoin);

    internal void OnClickCreateTab() => OnClickTab(TabIndex.SoloCreate);

    internal void OnClickSearchTab() => OnClickTab(TabIndex.SoloSearch);
}

/// <summary>The tabs of a player in a team.</summary>
public class GroupTeamTopNodeHandler : TeamTopNodeHandler
{
    [Bound] internal ToggleGroupButton chatButton = null!, searchButton = null!;
    [Bound] internal TeamUIBase chatUI = null!, searchUI = null!;
    [Bound] internal GameObject viewRoot = null!, chatTopView = null!, searchTopView = null!;

    protected override Dictionary<TabIndex, Node> NodeDict => new()
    {
        [TabIndex.GroupChat] = new(chatButton, chatUI, chatTopView),
        [TabIndex.GroupSearch] = new(searchButton, searchUI, searchTopView),
    };

    public ZelqResult SetActiveView(bool isActive)
    {
        viewRoot.SetActive(isActive);
        return ZelqResult.Success;
    }

    internal void OnClickChatTab() => OnClickTab(TabIndex.GroupChat);

    internal void OnClickSearchTab() => OnClickTab(TabIndex.GroupSearch);
}
