/*
 * Draws one request for a badge as a row and hands it on when Send is tapped. SetData has to come
 * first, since RaiseSend passes the request it stored.
 */
namespace Orbolo;

/// <summary>A teammate who asks for a badge.</summary>
public class CollectionSendBadgeItemView : Component
{
    [Bound] internal CollectionTeammateView requester = null!;
    [Bound] internal Button sendButton = null!;

    ChatMessage request;

    public event Action<ChatMessage>? OnSend;

    public void SetData(ChatMessage request)
    {
        this.request = request;
        requester.Draw(request.SenderId, request.Sender);
    }

    /// <summary>
    /// Reads the field at the tap, so after a second SetData the newer request is sent.
    /// </summary>
    void RaiseSend() => OnSend?.Invoke(request);

    [Template(nameof(CollectionSendBadgeItemView))]
    static GameObject Build()
    {
        var row = CollectionKit.Root<CollectionSendBadgeItemView>(556, 116);
        row.Card(556, 116);
        row.requester = CollectionTeammateView.Build(row, 360, 80).At(-82, 4);
        row.sendButton = row.Button("Send", Tone.Blue, 150, 72).At(186, 3).OnClick(row.RaiseSend);
        return row.gameObject;
    }
}
