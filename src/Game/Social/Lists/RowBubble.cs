namespace Orbolo;

/// <summary>
/// The bubble beside the row of a list that was clicked. A list's own class says what its button does; a menu chooses its buttons
/// in <see cref="Init"/>. <see cref="ListKit.Bubble"/> makes one.
/// </summary>
public abstract class RowBubble : ProfileHoverBubble
{
    /// <summary>On the one button; a menu has several.</summary>
    [Bound(Optional = true)] internal Label? btn_Text;

    public ZelqResult SetViewProfile(bool isProfile)
    {
        btn_Text.Write(isProfile ? "View Profile" : "View Team");
        return ZelqResult.Success;
    }

    /// <param name="inverseY">Below the place instead of above it.</param>
    /// <param name="data">What the row shows that it was opened for.</param>
    public ZelqResult ShowWithData(Vector3 pos, bool inverseY, object? data) =>
        ShowWithData(pos, inverseY, text: null, needLocalizing: false, data);

    /// <summary>Opens towards the middle of the list, at the row's upper or lower anchor.</summary>
    public ZelqResult ShowBeside(TableView table, Transform row, Transform upper, Transform lower, object? data)
    {
        var inverseY = table.IsInUpperHalf(row.Position);
        return ShowWithData((inverseY ? lower : upper).Position, inverseY, data);
    }

    public override ZelqResult Init(Vector3 position, bool inverseY, string? text, bool needLocalizing)
    {
        base.Init(position, inverseY, text, needLocalizing);
        anchorRoot.LocalPosition = Vector3.Zero;
        return ZelqResult.Success;
    }

    /// <summary>The button was clicked, and the bubble is leaving.</summary>
    protected virtual void OnChosen(object? data) { }

    protected override void OnClickBubble()
    {
        Hide();
        OnChosen(Data);
        Data = null;
    }

    /// <summary>Opens the profile of another player.</summary>
    /// <param name="level">-1 for the one that his document names.</param>
    protected static void ShowProfile(
        CommonDBData? common, string? name, string? teamId, string? teamName, int teamBadgeIndex, int level = -1)
    {
        if (ProfileManager.Instance.GetUserProfileInfo(common, name, teamId, teamName, teamBadgeIndex, level) is { } profile)
            Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(profile, isMe: false));
    }
}
