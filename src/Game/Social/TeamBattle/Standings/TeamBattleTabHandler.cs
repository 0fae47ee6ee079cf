/*
 * Holds the tabs over the standings, the divider line between rows and the bubble that opens a
 * team or a profile. A tab press goes through OnClickButton, which marks the tab and then tells
 * OnClickTab; code that switches tabs itself calls SelectTabWithoutNotify and so sets off no
 * callback. The divider takes its text and colours from the ban flag its owner passes, and the
 * bubble picks its target from the type of the data it was shown with.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// The numbers index the tabs array, so a new type needs a button at the same place in it.
/// </summary>
public enum TeamBattleTabNodeType { Team = 0, Member = 1 }

/// <summary>The two tabs over the standings.</summary>
public class TeamBattleTabHandler : Component
{
    /// <summary>In the order of the types.</summary>
    [Bound] internal ToggleGroupButton[] tabs = null!;

    public TeamBattleTabNodeType currentTabNodeType;

    [NotCopied] public Action<TeamBattleTabNodeType>? OnClickTab;

    protected override void OnStart()
    {
        foreach (var type in Enum.GetValues<TeamBattleTabNodeType>())
            tabs[(int)type].Button.Clicked.Add(() => OnClickButton(type));
        // Draws the field as it stands, so a tab selected before the start is kept.
        SelectTabWithoutNotify(currentTabNodeType);
    }

    public void SelectTabWithoutNotify(TeamBattleTabNodeType tab)
    {
        currentTabNodeType = tab;
        foreach (var (i, node) in tabs.Index())
            node.SetData(i == (int)tab);
    }

    public void OnClickButton(TeamBattleTabNodeType tab)
    {
        SelectTabWithoutNotify(tab);
        OnClickTab?.Invoke(tab);
    }
}

/// <summary>The line that tells why those below it win nothing.</summary>
public class TeamBattleDivider : Component
{
    static readonly Tint ContributionDivideTextColor = Tint.Bytes(11, 66, 128), BannedDivideTextColor = Tint.Bytes(101, 32, 124);

    [Bound] internal Image image = null!;
    [Bound] internal Label text = null!;

    public void ApplyDivideSkin(bool banned)
    {
        if (banned)
            text.Write("Cannot participate in the current {0}!", LocalizationHelper.GetString(TeamBattleHelper.ThemeTitle));
        else
            text.Write("Not getting rewards without contribution!");
        text.Color = banned ? BannedDivideTextColor : ContributionDivideTextColor;
        image.Sprite = Sprites.Get(banned ? "teambattle_divider_pink" : "teambattle_divider_blue");
    }

    internal static TeamBattleDivider Build(Component parent)
    {
        // Built switched off; the owner shows it once the list has a place for it.
        var divider = parent.Rect("Divider", ListLayout.ItemWidth, ListLayout.DivideLineHeight).Off().Add<TeamBattleDivider>();
        divider.image = divider.Box("teambattle_divider_blue", ListLayout.ItemWidth, 44);
        divider.text = divider.Label("", new(24, ContributionDivideTextColor), ListLayout.ItemWidth - 40);
        return divider;
    }
}

/// <summary>Leads from a row to that team or that member.</summary>
public class TeamBattleHoverBubble : RowBubble
{
    protected override bool ClosesOnPressBeside => false;

    /// <param name="data">A team's id, or a member.</param>
    public void ShowButton(Vector3 position, bool inverseY, bool isProfile, object? data)
    {
        SetViewProfile(isProfile);
        // A position that counts as nowhere leaves the bubble where it is.
        ShowWithData(position.IsNowhere() ? transform.Position : position, inverseY, data);
    }

    protected override void OnChosen(object? data)
    {
        // The type of the data decides here, not isProfile, which ShowButton passes to
        // SetViewProfile alone.
        if (data is MemberInfo member)
            TeamBattleHelper.OpenUserProfilePopup(member);
        else if (data is string teamId && !Assertion.Fails(teamId != "", "TeamBattlePopup :: OnClickViewTeam :: Invalid teamId"))
            TeamBattleHelper.OpenTeamInfoPopup(teamId);
    }
}
