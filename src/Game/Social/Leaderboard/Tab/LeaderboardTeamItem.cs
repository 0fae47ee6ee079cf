/*
 * Draws one team in the ranking and reports clicks on it. The table rents the row by one of two
 * template names, one for the player's own team and one for the others, and the same Build makes
 * both. SetData must run before a click can be answered, as OnPointerClick reads the team it
 * stored.
 */
using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>A team's row: badge, name, members and score.</summary>
public class LeaderboardTeamItem : LeaderboardItem, IPointerClick
{
    public const string TemplateName = "LeaderboardTeamItem", MyTemplateName = "LeaderboardTeamItem_Me";

    [Bound(Optional = true)] internal Image? teamBadge;
    [Bound] internal Label teamName = null!, capacityText = null!, scoreText = null!;

    [NotCopied] MarquelTeamItemData? castedData;

    public override ZelqResult SetData(MarquelItemData? data)
    {
        if (!Validator.Validate(data is not null, "Marquel :: LeaderboardTeamItem :: data is null", out var result))
            return result;
        base.SetData(data);
        // The cast throws for anything but a team, so the rented template and the item's kind must
        // agree, as GetPoolName sees to.
        var team = castedData = (MarquelTeamItemData)data;
        commonHandler.SetData(false, team.Rank);
        teamName.Text = team.Name ?? "";
        ShowMembers(team.MemberCount);
        scoreText.SetNumber(team.Score);
        // Without a live badge the sprite is not even looked up.
        teamBadge.Live()?.Sprite = ExternalFunctionsDelegate.GetTeamBadgeSprite(team.TeamBadgeIndex);
        return ZelqResult.Success;
    }

    public virtual void OnPointerClick(PointerEvent e) => ReportClick(castedData!.IsMyTeam);

    /// <summary>Makes no text of it, so that scrolling needs no memory.</summary>
    void ShowMembers(int count)
    {
        // An int takes at most 11 characters with its sign, so 11, 1 for the slash and another 11
        // make 23. For 27 of 30 members, length goes from 2 to 3 with the slash, more is 2, and
        // the slice of 5 reads 27/30.
        Span<char> letters = stackalloc char[23];
        count.TryFormat(letters, out var length);
        letters[length++] = '/';
        MarquelHelper.TeamCapacity.TryFormat(letters[length..], out var more);
        capacityText.SetText(letters[..(length + more)]);
    }

    [Template(TemplateName)]
    static GameObject Build() => Build(isMine: false);

    [Template(MyTemplateName)]
    static GameObject BuildMine() => Build(isMine: true);

    static GameObject Build(bool isMine)
    {
        const float membersX = -200;
        var card = ListKit.RowCard(isMine);
        var row = card.Add<LeaderboardTeamItem>();
        row.commonHandler = LeaderboardItemBaseHandler.AddTo(card, isMine);
        row.teamBadge = card.RowBadge();
        (row.teamName, var secondLine) = card.RowNames(isMine);
        // A team has nothing to put on the line under its name.
        secondLine.Off();
        card.Label("Members", TextLook.Label with { Size = 18 }, 100).At(membersX, ListKit.FaceY + 18, ChildAlign.MiddleRight);
        row.capacityText = card.Label("", new(27, Pal.Ink), 100).At(membersX, ListKit.FaceY - 12, ChildAlign.MiddleRight);
        row.scoreText = card.RowFigure("Score", isMine, width: 128).Value;
        return row.gameObject;
    }
}
