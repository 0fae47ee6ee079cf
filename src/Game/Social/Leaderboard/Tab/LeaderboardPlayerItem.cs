/*
 * Shows one player entry in a pooled row, and builds the two templates for such rows. SetData
 * writes the parts afresh, because the row may still carry another entry's content, and skips
 * optional parts that a template lacks. The name's decoration is applied there, renewed by
 * SetNameColor and cleared when the row is disabled. A click goes through ReportClick to the list
 * above.
 */
using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>A player's row: picture, name, team, league medals and level.</summary>
public class LeaderboardPlayerItem : LeaderboardItem, IPointerClick
{
    public const string TemplateName = "LeaderboardPlayerItem", MyTemplateName = "LeaderboardPlayerItem_Me";

    [Bound] internal ProfileCard profileCard = null!;

    /// <summary>Never shown: it marks the place of the player's emblem.</summary>
    [Bound(Optional = true)] internal Image? teamBadge;

    [Bound(Optional = true)] internal Label? userName, userTeamName;
    [Bound(Optional = true)] internal GameObject? leagueMedalCountObj;
    [Bound(Optional = true)] internal Label? leagueMedalCountText, levelCount;

    PremiumTextHelper? premiumTextHelper;
    [NotCopied] MarquelPlayerItemData? _castedData;

    /// <summary>
    /// Finds or adds the helper on the name label's object, and looks again when the kept one is
    /// gone. It is null while no name label is bound.
    /// </summary>
    PremiumTextHelper? PremiumText =>
        premiumTextHelper = premiumTextHelper.Live() ?? userName.Live()?.gameObject.GetOrAdd<PremiumTextHelper>();

    protected override void OnCreate() => _ = PremiumText;

    /// <summary>
    /// Uses the field, not the property, so that disabling a row doesn't add a component.
    /// </summary>
    protected override void OnDisable() => premiumTextHelper.Live()?.ClearNameDeco();

    protected override void OnDestroy() => teamBadge.Live()?.Sprite = null;

    public override ZelqResult SetData(MarquelItemData? data)
    {
        // Null leaves the row as it was, with its former entry still in Data.
        if (!Validator.Validate(data is not null, "Marquel :: LeaderboardPlayerItem :: data is null", out var result))
            return result;
        base.SetData(data);
        // Only player entries fit: a friend or team entry makes this cast throw.
        var player = _castedData = (MarquelPlayerItemData)data!;
        // The false has no effect, as the handler doesn't read isMe; the look of the player's own
        // row comes from the template.
        commonHandler.SetData(false, player.Rank);
        profileCard.ShowListed(player.IsMe, player.Common);
        profileCard.ReplaceTeamIcon(teamBadge);
        profileCard.AlignName(userName, userTeamName);

        userTeamName.Live()?.gameObject.SetActive(player.HasTeam);
        if (player.HasTeam)
            userTeamName.Live()?.Text = player.TeamName!;
        userName.Live()?.Text = player.Name;
        PremiumText.Live()?.ApplyNameDeco(userName, player.GetNameDeco());
        levelCount.Live()?.SetNumber(player.Score1);
        if (leagueMedalCountObj != null && leagueMedalCountText != null)
        {
            leagueMedalCountText.SetNumber(player.Score2);
            leagueMedalCountObj.SetActive(player.Score2 >= 1);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Needs SetData to have run. The entry decides whose row it is, not the template, so the
    /// player's row inside the list counts as his own too.
    /// </summary>
    public virtual void OnPointerClick(PointerEvent e) => ReportClick(_castedData!.IsMe);

    /// <summary>For the templates of other lists too: all of a player's row but what stands at its right end.</summary>
    public static T BuildRow<T>(bool isMine) where T : LeaderboardPlayerItem, new()
    {
        var card = ListKit.RowCard(isMine);
        var row = card.Add<T>();
        row.commonHandler = LeaderboardItemBaseHandler.AddTo(card, isMine);
        row.profileCard = card.RowPicture();
        row.teamBadge = card.RowBadge(ListKit.NameX + 8).Sized(36, 36).Off();
        (row.userName, row.userTeamName) = card.RowNames(isMine, width: 240);
        return row;
    }

    protected void SetNameColor(Tint color)
    {
        if (userName == null)
            return;
        // The decoration comes off first, so that the colour is set on the bare label, and is then
        // applied again from the entry. Before the first SetData there is no entry, and only the
        // colour changes.
        PremiumText!.ClearNameDeco();
        userName.Color = color;
        if (_castedData is not null)
            PremiumText.ApplyNameDeco(userName, _castedData.GetNameDeco());
    }

    [Template(TemplateName)]
    static GameObject Build() => Build(isMine: false);

    [Template(MyTemplateName)]
    static GameObject BuildMine() => Build(isMine: true);

    static GameObject Build(bool isMine)
    {
        var row = BuildRow<LeaderboardPlayerItem>(isMine);
        (row.leagueMedalCountObj, row.leagueMedalCountText) = row.RowMedals();
        row.levelCount = row.RowFigure("Level", isMine).Value;
        return row.gameObject;
    }
}
