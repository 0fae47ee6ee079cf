/*
 * Shows one join request as a chat row with a Decline and an Accept button. SetDataImpl writes in
 * the sender and arms both buttons for the message at hand; a click then goes through Answer,
 * which passes the message and 1 or 0 to the Listener.
 */
namespace Orbolo;

/// <summary>Somebody at the door of a closed team. Each button acts once.</summary>
public class TeamChatRequestJoin : ChatMessageElement
{
    public const float RowHeight = 106;

    [Bound] internal Label userName = null!;
    [Bound] internal Button declineButton = null!, acceptButton = null!;

    bool declined, accepted;

    public void OnClickAccept() => Answer(ref accepted, acceptButton, 1);

    public void OnClickDecline() => Answer(ref declined, declineButton, 0);

    protected override float SetDataImpl(ChatMessage message)
    {
        userName.Text = message.Sender;
        // The element comes from a pool and still has the flags of its last message. Left set,
        // they would make Answer ignore the clicks for the new one.
        declined = accepted = false;
        declineButton.Interactable = acceptButton.Interactable = true;
        return RowHeight;
    }

    /// <summary>
    /// The flag comes by reference, so both handlers share one guard while each button blocks only
    /// its own second click.
    /// </summary>
    void Answer(ref bool isGiven, Button button, int buttonIndex)
    {
        if (isGiven)
            return;
        isGiven = true;
        button.Interactable = false;
        Listener?.OnClickAnswerRequestJoin(Message, buttonIndex);
    }

    [Template("Band_ChatJoinRequest")]
    static GameObject Build()
    {
        var element = Begin<TeamChatRequestJoin>(RowHeight);
        var bubble = element.BuildBubble("plain");
        element.userName = element.BuildName(bubble, Tone.Blue, 24, 27, 250);
        bubble.Label("requesting to join!", TextLook.Body with { Size = 24 }, 250).FromLeft(24, 58).Aligned(TextAlign.Left);
        element.declineButton = bubble.Button("Decline", Tone.Plain, 134, 62)
            .At(-242, 2, ChildAlign.MiddleRight).OnClick(element.OnClickDecline);
        element.acceptButton = bubble.Button("Accept", Tone.Blue, 146, 62).At(-91, 2, ChildAlign.MiddleRight)
            .OnClick(element.OnClickAccept);
        return element.gameObject;
    }
}
