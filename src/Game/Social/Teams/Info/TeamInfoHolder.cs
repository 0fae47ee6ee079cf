/*
 * Shows a team's data as a header in two layouts: BuildStrip makes a low one with member count and
 * info button, BuildCard a larger one with description, figures and activity. Setup serves both,
 * since parts that a layout lacks stay null and are skipped. A record without members hides the
 * whole header. The info button opens the player's own team as the service knows it, not the
 * record last given to Setup.
 */
namespace Orbolo;

/// <summary>The header of a team. Besides badge and name it fills what its template has.</summary>
public class TeamInfoHolder : Component
{
    /// <summary>
    /// Activity of 4 or more shows as high, 0 or less as low, anything between as medium. A team
    /// with fewer than 3 members, or still in the week of its GetSince, is medium whatever its
    /// activity.
    /// </summary>
    const int HighActivity = 4, FewMembers = 3;

    [Bound] internal Image badgeImage = null!;
    [Bound] internal Label teamNameText = null!;
    [Bound(Optional = true)] internal Label? memberCountText, descriptionText, teamScoreText, reqLevelText, teamTypeText;
    [Bound(Optional = true)] internal Button? infoButton;
    [Bound(Optional = true)] internal GameObject? activityLow, activityMedium, activityHigh;

    /// <summary>
    /// The card has no info button, so there may be nothing to wire.
    /// </summary>
    protected override void OnCreate() => infoButton.Live()?.OnClick(OnClickInfo);

    protected override void OnDestroy() => badgeImage.Sprite = null;

    public ZelqResult Setup(Team teamInfo)
    {
        // Set both ways, so a header hidden by a record without members comes back with the next
        // full one.
        gameObject.SetActive(teamInfo.Members is not null);
        if (teamInfo.Members is null)
            return ZelqResult.Success;

        badgeImage.ShowBadge(teamInfo.BadgeIndex);
        teamNameText.Text = teamInfo.Name;
        memberCountText.Live()?.SetText($"{teamInfo.CurrentMemberCount}/{teamInfo.MaxMemberCount}");
        descriptionText.Live()?.SetText(teamInfo.Description);
        // Two members with level 120 and 5 crowns, and level 80 and none, make 205.
        teamScoreText.Live()?.SetNumber(teamInfo.Members.Values.Sum(member => member.Level + member.Crown));
        reqLevelText.Live()?.SetNumber(teamInfo.MinLevel);
        teamTypeText.Live()?.ShowTeamType(teamInfo.IsClosed);
        // One indicator answers for all three: BuildCard sets them together and BuildStrip sets
        // none.
        if (activityHigh != null)
            ShowActivity(ActivityOf(teamInfo));
        return ZelqResult.Success;
    }

    public void OnClickInfo() => TeamInfoPopup.OpenPopup(TeamKit.Service.TeamData.UId, "ByTeams", null).Forget();

    /// <summary>
    /// Does nothing for null or for an object without a RowLayout.
    /// </summary>
    public static void SetActivityLayoutDirection(GameObject? activity, bool reverse)
    {
        if (activity != null && activity.TryGet<RowLayout>(out var row))
            row.IsReversed = reverse;
    }

    /// <summary>Of a new or a tiny team there is nothing to tell.</summary>
    GameObject? ActivityOf(Team team) =>
        TimeHelper.IsSameWeek(team.GetSince(), DateTimeWrapper.NowUtc) || team.CurrentMemberCount < FewMembers ? activityMedium
        : team.GetActivity() switch { >= HighActivity => activityHigh, <= 0 => activityLow, _ => activityMedium };

    void ShowActivity(GameObject? shown)
    {
        // Goes through all three, because the one shown for an earlier team must be switched off.
        foreach (var indicator in (GameObject?[])[activityLow, activityMedium, activityHigh])
        {
            indicator.Live()?.SetActive(indicator == shown);
            // Arabic runs from right to left, so dot and word change places. The language is asked
            // on each call, so a change shows at the next Setup.
            SetActivityLayoutDirection(indicator, LocalizationHelper.GetLanguage() == SystemLanguage.Arabic);
        }
    }

    /// <summary>Above the chat.</summary>
    internal static TeamInfoHolder BuildStrip(Component parent)
    {
        var header = parent.Rect("Team", TeamKit.PageWidth, 122).Pivot(.5f, 1).Add<TeamInfoHolder>();
        header.badgeImage = header.Icon("img_teamBadge_01", 104).FromLeft(26, 60);
        header.teamNameText = header.Label("", new(40, Pal.White, Outline: Tone.Blue), 470).AsTyped().FromLeft(146, 42);
        // This text stands only until Setup writes the real count.
        header.memberCountText = header.Pill("0/50");
        // Pill answers with its label; the parent is what has to be moved, so that the background
        // goes along.
        header.memberCountText.transform.Parent!.FromLeft(150, 90);
        header.infoButton = header.RoundButton("info").At(-56, 0, ChildAlign.MiddleRight).Named("Team info");
        return header;
    }

    /// <summary>At the top of the team's popup.</summary>
    internal static TeamInfoHolder BuildCard(Component parent, float width)
    {
        const float gap = 8;
        var header = parent.Rect("Team", width, 310).Pivot(.5f, 1).Add<TeamInfoHolder>();
        header.Halo(210, Pal.SandDeep).At(84, -104, ChildAlign.UpperLeft);
        header.badgeImage = header.Icon("img_teamBadge_01", 156).FromLeft(6, 104);
        header.teamNameText = header.Label("", TextLook.Number, width - 190).AsTyped().FromLeft(182, 40);
        header.descriptionText = header.Label("", TextLook.Body with { Size = 24 }, width - 190, lines: 4).AsTyped().FromLeft(182, 132);
        header.descriptionText.Aligned(TextAlign.TopLeft);

        // Each step is a box plus its gap. Adding one gap to the width makes the fifth box end at
        // the right edge: for 608 a step is 123.2 and a box 115.2, and 4 * 123.2 + 115.2 = 608.
        var step = (width + gap) / 5;
        header.memberCountText = Figure(0, "Members");
        header.teamScoreText = Figure(1, "Score");
        header.reqLevelText = Figure(2, "Level");
        header.teamTypeText = Figure(3, "Type");
        // This box gets no figure. Its three rows lie on the same spot and start switched off,
        // until ShowActivity picks one.
        var activity = Hollow(4, "Activity");
        header.activityLow = Activity("Low", "round_coral");
        header.activityMedium = Activity("Medium", "round_honey");
        header.activityHigh = Activity("High", "round_leaf");
        return header;

        Image Hollow(int place, string caption)
        {
            var hollow = header.Box("list_info_bg", step - gap, 104).FromLeft(place * step, 254);
            hollow.Label(caption, TextLook.Label with { Size = 19 }, step - gap - 8, lines: 2).At(0, 26);
            return hollow;
        }

        Label Figure(int place, string caption) => Hollow(place, caption).Label("", new(28, Pal.Ink), step - gap - 12).At(0, -24);

        GameObject Activity(string text, string dot)
        {
            var row = activity.Row(4, step - gap, 36).At(0, -24).Named(text).Off();
            row.Icon(dot, 20);
            // "Medium" is longer than 4 characters and gets smaller letters and a wider label than
            // "Low" and "High".
            row.Label(text, new(text.Length > 4 ? 22 : 26, Pal.Ink), text.Length > 4 ? 88 : 66);
            return row.gameObject;
        }
    }
}
