/*
 * Shows a request for a badge in one of two layouts, which share this class. The player's own
 * request has a timer until it expires; a teammate's has a send button and the sends left today.
 * CollectionShare.GetSendBlock decides whether sending is possible, once when the row is drawn and
 * again at the tap, which then opens a popup to confirm or says why not.
 */
namespace Orbolo;

/// <summary>A request for a badge of the album: the player's own with its time, a teammate's with a button.</summary>
public class TeamChatCollectionBadgeRequest : ChatMessageElement
{
    public const string Mine = "Band_ChatCollectionBadge_Me", Other = "Band_ChatCollectionBadge_Other";

    const float RowHeight = 166;

    [Bound] internal Label senderNameText = null!, requestMessageText = null!, infoText = null!;
    [Bound] internal CollectionBadgeView badge = null!;
    [Bound(Optional = true)] internal Button? sendButton;
    [Bound(Optional = true)] internal TimerHolder? expireTimer;

    /// <summary>
    /// Stays -1 until a message is drawn, and OnClickSend ignores a tap while it is negative.
    /// </summary>
    int badgeIndex = -1;

    static int SendsLeft => CollectionSharing.RemainingSends(CollectionManager.Data, DateTimeWrapper.NowUtc);

    public void OnClickSend()
    {
        if (badgeIndex < 0)
            return;
        // Asked again because the answer may have changed since the row was drawn, for example
        // when the day's sends have run out.
        var block = CollectionShare.GetSendBlock(Message, badgeIndex);
        if (block == CollectionSendBlock.None)
        {
            Scene.ShowPopup(nameof(CollectionSendBadgeConfirmPopup), new CollectionSendTarget(Message, badgeIndex));
            return;
        }
        // The row isn't redrawn here, so the button is hidden by hand to stop further taps.
        sendButton.Live()?.gameObject.SetActive(false);
        TeamKit.Toast(block == CollectionSendBlock.CollectionCompleted ? "Collection Completed!" : "Try again later");
    }

    protected override float SetDataImpl(ChatMessage message)
    {
        var isMine = message.IsMine();
        badgeIndex = message.itemIndex;
        badge.SetData(badgeIndex);
        DrawSenderName(senderNameText);
        requestMessageText.Write("is asking for a badge!");
        // The player's own template has no send button and the other has no timer; Live lets the
        // same code serve both.
        sendButton.Live()?.gameObject.SetActive(!isMine && CollectionShare.GetSendBlock(message, badgeIndex) == CollectionSendBlock.None);
        expireTimer.Live()?.gameObject.SetActive(isMine);
        // The expiry is moved to the client's timeline before the timer gets it, and the message's
        // UId names the timer.
        if (isMine)
            expireTimer.Live()?.SetTimer(message.UId, CollectionShare.OnClientTimeline(message.expiredAt));
        // The limit is counted at this drawing, so the text shows the sends left at that moment.
        RtlTextHelper.SetText(infoText, isMine
            ? LocalizationHelper.GetString("This request is available for:")
            : LocalizedStringFormatter.Format("Daily Limit : {0}/{1}", SendsLeft, CollectionSharing.DailySendLimit));
        return RowHeight;
    }

    [Template(Mine)]
    static GameObject BuildMine() => Build(isMine: true);

    [Template(Other)]
    static GameObject BuildOther() => Build(isMine: false);

    static GameObject Build(bool isMine)
    {
        var element = Begin<TeamChatCollectionBadgeRequest>(RowHeight);
        var bubble = element.BuildBubble("grape", isMine);
        bubble.SeasonArt(CollectionSeasonArtKind.ChatBannerBackground, 124, 124).At(72, 3, ChildAlign.MiddleLeft);
        element.badge = CollectionBadgeView.Build(bubble, 112).At(72, 3, ChildAlign.MiddleLeft);
        element.senderNameText = element.BuildName(bubble, Tone.Purple, 148, 36, 270);
        element.requestMessageText = bubble.Label("", TextLook.Body, 280).FromLeft(148, 72).Aligned(TextAlign.Left);
        element.infoText = bubble.Label("", TextLook.Label with { Size = 20 }, 280).FromLeft(148, 110).Aligned(TextAlign.Left);
        if (isMine)
            element.expireTimer = bubble.TimerPill().At(-91, -34, ChildAlign.MiddleRight);
        else
            element.sendButton = bubble.Button("Send", Tone.Blue, 146, 68).At(-91, 2, ChildAlign.MiddleRight)
                .OnClick(element.OnClickSend);
        return element.gameObject;
    }
}
