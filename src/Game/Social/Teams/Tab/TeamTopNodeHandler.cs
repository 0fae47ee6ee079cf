namespace Orbolo;

public enum TabIndex { SoloJoin = 0, SoloCreate = 1, SoloSearch = 2, GroupChat = 3, GroupSearch = 4, None = 5 }

public interface ITeamTopNodeListener
{
    void OnClickTab(TabIndex tabIndex);
}

/// <summary>A row of tabs with a section and a header for each.</summary>
public abstract class TeamTopNodeHandler : Component
{
    /// <summary>Also a tab of the other node.</summary>
    public TabIndex CurrentTabIndex { get; private set; } = TabIndex.None;

    protected abstract IReadOnlyDictionary<TabIndex, (TeamUIBase Section, GameObject TopView)> NodeDict { get; }

    public virtual ZelqResult SetCurrentTab(TabIndex tab) => ZelqResult.Success;

    public virtual ZelqResult Abandon() => ZelqResult.Success;

    public ZelqResult Init()
    {
        if (!Validator.Validate(NodeDict is not null, "TeamTopNodeHandler.Init :: NodeDict is null", out var result))
            return result;
        foreach (var (section, topView) in NodeDict!.Values)
        {
            section.gameObject.SetActive(false);
            topView.SetActive(false);
        }
        return ZelqResult.Success;
    }

    /// <summary>Null for a tab of the other node.</summary>
    public TeamUIBase? GetTeamUI(TabIndex tab) =>
        Validator.Validate(NodeDict is not null, "TeamTopNodeHandler.GetTeamUI :: NodeDict is null")
            ? NodeDict!.GetValueOrDefault(tab).Section
            : null;

    public void OnClickTab(TabIndex tab) => transform.GetComponentInParentRecursive<ITeamTopNodeListener>()?.OnClickTab(tab);

    public ZelqResult ActiveClickTab(TabIndex tab)
    {
        var section = GetTeamUI(tab).Live();
        if (tab == CurrentTabIndex && section != null && section.IsActive())
            return section.Redraw();

        GetTeamUI(CurrentTabIndex).Live()?.Deactivate();
        CurrentTabIndex = tab;
        section.Live()?.Activate();
        return ZelqResult.Success;
    }

    public ZelqResult Leave()
    {
        GetTeamUI(CurrentTabIndex).Live()?.Leave();
        return Abandon();
    }

    protected static void Mark(ToggleGroupButton button, GameObject topView, bool isOn)
    {
        button.SetData(isOn);
        topView.SetActive(isOn);
    }
}

/// <summary>The tabs of a player without a team.</summary>
public class SoloTeamTopNodeHandler : TeamTopNodeHandler
{
    [Bound] internal ToggleGroupButton joinButton = null!, searchButton = null!, createButton = null!;
    [Bound] internal TeamUIBase joinUI = null!, searchUI = null!, createUI = null!;
    [Bound] internal GameObject joinTopView = null!, searchTopView = null!, createTopView = null!;

    [NotCopied] Dictionary<TabIndex, (TeamUIBase, GameObject)>? nodes;

    protected override IReadOnlyDictionary<TabIndex, (TeamUIBase Section, GameObject TopView)> NodeDict => nodes ??= new()
    {
        [TabIndex.SoloJoin] = (joinUI, joinTopView),
        [TabIndex.SoloCreate] = (createUI, createTopView),
        [TabIndex.SoloSearch] = (searchUI, searchTopView),
    };

    public override ZelqResult SetCurrentTab(TabIndex tab)
    {
        Mark(joinButton, joinTopView, tab == TabIndex.SoloJoin);
        Mark(searchButton, searchTopView, tab == TabIndex.SoloSearch);
        Mark(createButton, createTopView, tab == TabIndex.SoloCreate);
        return ZelqResult.Success;
    }

    public override ZelqResult Abandon()
    {
        joinUI.Abandon();
        searchUI.Abandon();
        createUI.Abandon();
        return ZelqResult.Success;
    }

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

    [NotCopied] Dictionary<TabIndex, (TeamUIBase, GameObject)>? nodes;

    protected override IReadOnlyDictionary<TabIndex, (TeamUIBase Section, GameObject TopView)> NodeDict => nodes ??= new()
    {
        [TabIndex.GroupChat] = (chatUI, chatTopView),
        [TabIndex.GroupSearch] = (searchUI, searchTopView),
    };

    public override ZelqResult SetCurrentTab(TabIndex tab)
    {
        Mark(chatButton, chatTopView, tab == TabIndex.GroupChat);
        Mark(searchButton, searchTopView, tab == TabIndex.GroupSearch);
        return ZelqResult.Success;
    }

    public override ZelqResult Abandon()
    {
        chatUI.Abandon();
        searchUI.Abandon();
        return ZelqResult.Success;
    }

    public ZelqResult SetActiveView(bool isActive)
    {
        viewRoot.SetActive(isActive);
        return ZelqResult.Success;
    }

    internal void OnClickChatTab() => OnClickTab(TabIndex.GroupChat);

    internal void OnClickSearchTab() => OnClickTab(TabIndex.GroupSearch);
}
