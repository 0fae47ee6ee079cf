/*
 * Draws a written message, in a green or blue look for the player and the others. SetDataImpl
 * fills in the name, title and time, then measures the text and makes the row as high as it needs.
 * The measuring relies on the margins that Build gives the text, so both use the same constants.
 */
namespace Orbolo;

/// <summary>What somebody has written. It is as high as its text.</summary>
public class TeamChatNormal : ChatMessageElement
{
    public const string Mine = "Band_ChatNormal_Me", Other = "Band_ChatNormal_Other";

    const float TitleGapX = 10;
    const float BubbleWidth = 540, Margin = 24, TextTop = 42, TextFoot = 14;

    [Bound] internal Label userName = null!, msg = null!, sendTime = null!;
    [Bound(Optional = true)] internal TeamBattleTitleView? teamBattleTitleView;
    [Bound(Optional = true)] internal RectTransform? titleRect;

    public Vector2 SetMessageTextAndCalculateSize(ChatMessage message)
    {
        // Has to be set before HeightAt, which measures the label's present text. The text wraps
        // at 540 - 48 = 492, and 60.2 of text gives a row of 61 + 42 + 14 + 14 = 131.
        msg.Text = message.Message;
        return new(TeamKit.PageWidth, MathF.Ceiling(msg.HeightAt(BubbleWidth - Margin * 2)) + TextTop + TextFoot + Gap * 2);
    }

    protected override float SetDataImpl(ChatMessage message)
    {
        DrawSenderName(userName);
        teamBattleTitleView.Live()?.Apply(message.TeamId, message.SenderId);
        // Comes after the name and the title are drawn, since it needs the name's width and
        // whether the title is showing.
        AlignTitleToNameEnd();
        sendTime.Text = GetSenderTime(message);
        RectTr.SetHeight(SetMessageTextAndCalculateSize(message).Y);
        return RectTr.Size.Y;
    }

    void AlignTitleToNameEnd()
    {
        if (titleRect == null || !titleRect.gameObject.ActiveSelf)
            return;
        // A name wider than its label counts only as wide as the label, so one of 300 in a label
        // of 220 puts the title after 220.
        var nameEnd = userName.Rect.AnchoredPosition.X + Math.Min(userName.PreferredWidth, userName.Rect.Size.X);
        titleRect.AnchoredPosition = titleRect.AnchoredPosition with { X = nameEnd + TitleGapX };
    }

    [Template(Mine)]
    static GameObject BuildMine() => Build(null, isMine: true).gameObject;

    [Template(Other)]
    static GameObject BuildOther() => Build(null, isMine: false).gameObject;

    internal static TeamChatNormal Build(Component? parent, bool isMine)
    {
        var element = Begin<TeamChatNormal>(112, parent);
        var bubble = element.BuildBubble(isMine ? "leaf" : "plain", isMine, BubbleWidth);
        element.userName = element.BuildName(bubble, isMine ? Tone.Green : Tone.Blue, Margin, 26, 220);
        element.teamBattleTitleView = TeamBattleTitleView.Build(bubble).FromLeft(200, 26).Off();
        element.titleRect = element.teamBattleTitleView.gameObject.rect;
        element.sendTime = bubble.Label("", TextLook.Label with { Size = 18 }, 130)
            .At(-85, -26, ChildAlign.UpperRight).Aligned(TextAlign.Right);

        var text = element.msg = bubble.Label("", TextLook.Body, BubbleWidth, lines: 2).AsTyped().Fill(Margin, TextFoot, Margin, TextTop);
        // The row grows to fit the text, so the text must neither shrink nor be cut off.
        text.AutoSizes = false;
        text.Overflow = TextOverflow.Show;
        text.LineSpacing = 0;
        return element;
    }
}
