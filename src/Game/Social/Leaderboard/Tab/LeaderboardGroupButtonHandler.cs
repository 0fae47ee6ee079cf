namespace Orbolo.Leaderboard;

public interface ILeaderboardGroupButtonListener
{
    void OnClickGroupButton(Group group);

    void OnClickSubGroupButton(SubGroup subGroup);
}

/// <summary>The tabs of the leaderboard. It marks the chosen ones, and tells the listener above it of clicks.</summary>
public class LeaderboardGroupButtonHandler : Component
{
    [Bound] internal ToggleGroupButton btnPlayers = null!, btnTeams = null!, btnGlobal = null!, btnLocal = null!;
    [Bound(Optional = true)] internal ToggleGroupButton? btnWeekly;

    Group _group;
    SubGroup _subGroup;

    ILeaderboardGroupButtonListener? Listener => transform.GetComponentInParentRecursive<ILeaderboardGroupButtonListener>();

    /// <param name="supportGroupTypes">Changes nothing: the template says which tabs there are.</param>
    public ZelqResult Init(Group groupType, SubGroup subGroupType, List<Group> supportGroupTypes)
    {
        _group = groupType;
        _subGroup = subGroupType;
        return Redraw();
    }

    public ZelqResult Redraw()
    {
        btnPlayers.SetData(_group == Group.Players);
        btnTeams.SetData(_group == Group.Team);
        btnWeekly.Live()?.SetData(_group == Group.Weekly);
        btnGlobal.SetData(_subGroup == SubGroup.Global);
        return btnLocal.SetData(_subGroup == SubGroup.Local);
    }

    public void OnClickPlayers() => Choose(Group.Players);

    public void OnClickTeams() => Choose(Group.Team);

    public void OnClickWeekly() => Choose(Group.Weekly);

    public void OnClickGlobal() => Choose(SubGroup.Global);

    public void OnClickLocal() => Choose(SubGroup.Local);

    void Choose(Group group)
    {
        Listener?.OnClickGroupButton(group);
        // The group that is chosen already keeps its list, so it keeps its mark too.
        if (group != _group)
            _subGroup = SubGroup.Global;
        _group = group;
        Redraw();
    }

    void Choose(SubGroup subGroup)
    {
        Listener?.OnClickSubGroupButton(subGroup);
        _subGroup = subGroup;
        Redraw();
    }
}

/// <summary>A button with two pictures that stands for a scope.</summary>
public class SubGroupButton : CustomButtonNoTransition
{
    [Bound] internal GameObject activatedImage = null!, deactivatedImage = null!;

    SubGroup subGroupType;

    public SubGroup SubGroupType { get => subGroupType; set => subGroupType = value; }

    public ZelqResult Init() => SetToggle(false);

    public ZelqResult SetToggle(bool isOn)
    {
        activatedImage.SetActive(isOn);
        deactivatedImage.SetActive(!isOn);
        return ZelqResult.Success;
    }
}
