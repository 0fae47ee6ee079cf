/*
 * Shows a gift with a claim button, or a seal once there is nothing to claim. SetDataImpl works
 * out claimed from the message and sets the button, seal and animation by it; a tap sets claimed
 * and passes the message to the list's listener, which handles the claim. Who sent the gift
 * decides whether the reward or the note for the giver is seen.
 */
namespace Orbolo;

/// <summary>A gift to the team, which wiggles until it is claimed.</summary>
public class TeamChatReceiveGift : ChatMessageElement
{
    public const float RowHeight = 132;

    const string RewardFormat = "Your gift <sprite=0> <material=MikadoBold_Normal_Yellow_Outline_Shadow_Thick>{0}</material>";

    [Bound] internal Label senderNameText = null!, rewardText = null!;
    [Bound] internal Button claimButton = null!;
    [Bound] internal GameObject claimedObject = null!;

    /// <summary>Stands in the place of the reward for who gave it.</summary>
    [Bound] internal GameObject ownNote = null!;

    [Bound] internal Animator wiggle = null!;

    bool claimed;

    public void OnClickReceiveButton()
    {
        if (claimed)
            return;
        // Set before the listener is told, so a second tap can't send the claim again; the next
        // SetData works it out afresh.
        claimed = true;
        var position = claimButton.transform.Position;
        Listener?.OnClickGiftRequest(Message, new(position.X, position.Y));
    }

    protected override float SetDataImpl(ChatMessage message)
    {
        // Only the first entry of the reward is shown.
        if (message.Reward is { Count: > 0 } reward)
            rewardText.Write(RewardFormat, reward.First().Value);
        senderNameText.Text = GetSenderName(message);
        // The player's own gift counts as claimed, so he gets the seal instead of a button.
        claimed = !message.CanReceiveReward || message.IsMine();
        claimButton.gameObject.SetActive(!claimed);
        claimedObject.SetActive(claimed);
        // The reward and the note lie at the same spot, so exactly one of them may be active.
        rewardText.gameObject.SetActive(!message.IsMine());
        ownNote.SetActive(message.IsMine());
        wiggle.Play(claimed ? "still" : "waiting");
        return RowHeight;
    }

    [Template("Band_ChatGift")]
    static GameObject Build()
    {
        var element = Begin<TeamChatReceiveGift>(RowHeight);
        var bubble = element.BuildBubble("honey");
        element.wiggle = bubble.Icon("icon_gift", 92).At(70, 3, ChildAlign.MiddleLeft).Add<Animator>()
            .State("still", new Clip(.1f).Angle((0, 0)))
            .State("waiting", Clip.Loop(1.8f).Angle((0, 0), (.12f, 9), (.3f, -9), (.46f, 5), (.6f, 0)));
        element.senderNameText = element.BuildName(bubble, Tone.Yellow, 136, 36, 280);
        element.rewardText = bubble.Label("", new(28, Pal.Ink), 280).FromLeft(136, 74).Aligned(TextAlign.Left);
        element.ownNote = bubble.Label("You sent a gift to your team!", TextLook.Body, 340).FromLeft(136, 74)
            .Aligned(TextAlign.Left).Off().gameObject;
        element.claimButton = bubble.Button("Claim", Tone.Yellow, 146, 68).At(-91, 2, ChildAlign.MiddleRight)
            .OnClick(element.OnClickReceiveButton);
        element.claimButton.RedDot().At(-6, -6, ChildAlign.UpperRight);
        element.claimedObject = bubble.Icon("seal_chosen", 56).At(-62, 2, ChildAlign.MiddleRight).Off().gameObject;
        return element.gameObject;
    }
}
