using System.Globalization;

namespace Orbolo;

/// <summary>
/// The parts of rank lists, made like those of <see cref="Kit"/>. A row is 665 x 101; what stands in it is placed from one of its ends:
/// <code>
/// var row = ListKit.RowCard(isMine);
/// item.rankHolder = row.RankSign(isMine);
/// item.profileCard = row.RowPicture();
/// (item.userName, item.teamName) = row.RowNames(isMine);
/// item.score = row.RowFigure("Level", isMine).Value;
/// </code>
/// </summary>
public static partial class ListKit
{
    /// <summary>The face of a row lies this far above its middle, because of its lip.</summary>
    public const float FaceY = 2.5f;

    /// <summary>From the left end of a row to the middle of its picture, and to the start of its names.</summary>
    public const float PictureX = 130, NameX = 182;

    const float RowHeight = 101;

    static readonly Tint MyRankColour = Tint.Hex(0x23823C);

    /// <summary>The root of a row's template. It takes the clicks.</summary>
    public static Image RowCard(bool isMine)
    {
        var card = GameObject.Rect("Row").Add<Image>().Sized(ListLayout.ItemWidth, RowHeight);
        card.Sprite = Sprites.Get(isMine ? "list_bg_me2" : "list_bg");
        card.Mode = ImageMode.Sliced;
        return card;
    }

    /// <summary>The rank, at the left end.</summary>
    public static RankHolder RankSign(this Component row, bool isMine = false)
    {
        var holder = row.Rect("Rank", 72, 76).At(46, FaceY, ChildAlign.MiddleLeft).Add<RankHolder>();
        holder.medalImage = holder.Picture("list_medal_01").Named("Medal").At(0, -3).Off();
        holder.medalRoot = holder.medalImage.gameObject;
        // Our medals carry their numbers themselves.
        holder.medalText = [.. Enumerable.Range(1, 3).Select(place => holder.medalImage.Rect($"Place {place}", 0, 0).gameObject)];
        holder.rankText = holder.Label("", new(32, isMine ? MyRankColour : Pal.InkSoft), 72);
        holder.rankTextRoot = holder.rankText.gameObject;
        return holder;
    }

    /// <summary>A player's picture, after the rank.</summary>
    public static ProfileCard RowPicture(this Component row) => row.PlayerPicture(76).At(PictureX, FaceY, ChildAlign.MiddleLeft);

    /// <summary>Shows a player of a list with his emblem: the player himself as he is now, another as his document says.</summary>
    public static void ShowListed(this ProfileCard card, bool isMe, CommonDBData? common)
    {
        if (isMe)
        {
            card.SetMyData();
            card.SetEmblem(CollectionManager.Profile.equippedEmblem, ProfileCard.EmblemAnchor.FrameRight);
        }
        else if (CommonDBPrefs.IsReady && common is not null)
        {
            var (avatar, frame) = ProfileManager.Instance.GetProfileIdxByCommonDB(common);
            card.SetData(avatar, frame);
            card.SetEmblem(common.GetString(CollectionProfileData.EquippedEmblemKey), ProfileCard.EmblemAnchor.FrameRight);
        }
        else
        {
            card.SetDefaultData();
            card.HideEmblem();
        }
    }

    /// <summary>Lets the rows in view of a list that stands at its top rise one after another.</summary>
    public static void RevealRows(this TableView table)
    {
        const float between = .04f;
        table.RiseInTurn(between);
        for (var i = 0; table.GetListItem(i).Live() is { } row; i++)
        {
            var group = row.gameObject.GetOrAdd<CanvasGroup>();
            Tweens.Kill(group);
            group.Alpha = 0;
            Tween.Alpha(group, 1, .16f).Delay(i * between);
        }
    }

    /// <summary>A team's badge, where a player's row has his picture.</summary>
    public static Image RowBadge(this Component row, float x = PictureX) =>
        row.Icon("img_teamBadge_empty", 80).At(x, FaceY, ChildAlign.MiddleLeft).Named("Badge");

    /// <summary>A name and, smaller, that of its team. Without the team the name moves to the middle. Neither reads tags.</summary>
    public static (Label Name, Label Team) RowNames(this Component row, bool isMine, float width = 230, float x = NameX)
    {
        var names = row.Rect("Names", width, 80).Pivot(0, .5f).At(x, FaceY, ChildAlign.MiddleLeft);
        var name = Line("Name", new(29, isMine ? ItemNameColor.MyNameColor : Pal.Ink), 0);
        var team = Line("Team", TextLook.Label with { Size = 20 }, -19);
        team.With<SecondLine>(line => line.first = name.Rect);
        return (name, team);

        Label Line(string objectName, TextLook look, float y)
        {
            var label = names.Label("", look, width).Named(objectName).Pivot(0, .5f)
                .At(0, y, ChildAlign.MiddleLeft).Aligned(TextAlign.Left);
            label.ReadsTags = false;
            return label;
        }
    }

    /// <summary>A number under its caption, in a hollow at the right end.</summary>
    public static (Image Ground, Label Value) RowFigure(this Component row, string caption, bool isMine, float width = 114)
    {
        var ground = row.Box(isMine ? "list_info_bg_me" : "list_info_bg", width, 72).Named("Figure");
        ground.At(-14 - width / 2, FaceY, ChildAlign.MiddleRight).IsRaycastTarget = false;
        ground.Label(caption, TextLook.Label with { Size = 18 }, width - 12).At(0, 18);
        return (ground, ground.Label("", TextLook.Heading, width - 12).At(0, -12));
    }

    /// <summary>The league's medal with a count, left of the figure.</summary>
    public static (GameObject Root, Label Count) RowMedals(this Component row)
    {
        var medals = row.Rect("Medals", 108, 48).At(-186, FaceY, ChildAlign.MiddleRight);
        medals.Icon("icon_sports_medal", 46).At(23, 0, ChildAlign.MiddleLeft);
        return (medals.gameObject, medals.Label("", new(26, Pal.Ink), 60).At(-30, 0, ChildAlign.MiddleRight).Aligned(TextAlign.Left));
    }

    /// <summary>Where a bubble points that opens above the row, and one that opens below it.</summary>
    public static (Transform Upper, Transform Lower) BubbleAnchors(this Component row) =>
        (row.Rect("Upper anchor", 0, 0).At(84, 34), row.Rect("Lower anchor", 0, 0).At(84, -30));

    /// <summary>Writes a number without making a text of it, so that scrolling needs no memory.</summary>
    public static void SetNumber(this Label label, int number)
    {
        Span<char> digits = stackalloc char[11];
        number.TryFormat(digits, out var length, default, CultureInfo.InvariantCulture);
        label.SetText(digits[..length]);
    }
}

/// <summary>The lower of two lines. While it is off, the first one stands in the middle.</summary>
sealed class SecondLine : Component
{
    const float FirstLineY = 14;

    [Bound] internal RectTransform first = null!;

    protected override void OnEnable() => first.AnchoredPosition = first.AnchoredPosition with { Y = FirstLineY };

    protected override void OnDisable() => first.AnchoredPosition = first.AnchoredPosition with { Y = 0 };
}
