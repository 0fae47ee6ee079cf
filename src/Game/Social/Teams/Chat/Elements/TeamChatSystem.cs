namespace Orbolo;

/// <summary>Who has come or gone, in one line. A name in brackets is kept; the rest is translated.</summary>
public class TeamChatSystem : ChatMessageElement
{
    public const string TemplateName = "Band_ChatSystem";
    public const float RowHeight = 48;

    [Bound] internal Label title = null!;

    /// <summary>How long ago.</summary>
    [Bound] internal Label msg = null!;

    internal static string Translate(string text)
    {
        // The last bracket closes the name, which may hold one itself.
        var open = text.IndexOf('[');
        var close = text.LastIndexOf(']');
        return open < 0 || close < open
            ? text
            : LocalizedStringFormatter.Format($"{text[..open]}{{0}}{text[(close + 1)..]}", text[(open + 1)..close]);
    }

    protected override float SetDataImpl(ChatMessage message)
    {
        var isLeaderNews = message.SubType == ChatSubType.Promote;
        title.Text = isLeaderNews ? Bidi.RightMark + message.Message : Translate(message.Message ?? "");
        msg.Text = GetSenderTime(message);
        return RowHeight;
    }

    [Template(TemplateName)]
    static GameObject Build()
    {
        var element = Begin<TeamChatSystem>(RowHeight);
        var row = element.Row(12, 680, RowHeight);
        row.SetsWidths = true;
        element.title = row.Label("", TextLook.Label with { IsHeavy = true }, 520).AsTyped();
        element.msg = row.Label("", TextLook.Label with { Size = 18, Colour = Pal.InkSoft with { A = .75f } }, 130);
        element.title.AutoSizes = element.msg.AutoSizes = false;
        return element.gameObject;
    }
}
