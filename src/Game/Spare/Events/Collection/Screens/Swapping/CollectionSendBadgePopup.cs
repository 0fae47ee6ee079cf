/*
 * Lists the open requests for the badge whose index it is opened with, one row each, or a note
 * when there are none. OnWillEnter builds the rows; a tap on one comes back through OnSend, which
 * sends nothing itself but opens the confirm popup.
 */
namespace Orbolo;

/// <summary>The teammates who wait for one badge.</summary>
public class CollectionSendBadgePopup : BasePopupHandler
{
    [Bound] internal RectTransform content = null!;
    [Bound] internal GameObject emptyText = null!;

    readonly List<CollectionSendBadgeItemView> items = [];
    int badgeIndex = -1;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but an int, null too, counts as -1.
        badgeIndex = param as int? ?? -1;
        foreach (var request in CollectionShare.FindOpenRequests(badgeIndex, TimeHelper.NowUtc))
        {
            items.Add(content.Part<CollectionSendBadgeItemView>());
            // A row knows only its request; the handler adds the badge index for the next popup.
            items[^1].OnSend += OnSend;
            items[^1].SetData(request);
        }
        emptyText.SetActive(items.Count == 0);
        return ZelqResult.Success;
    }

    void OnSend(ChatMessage request) =>
        Scene.ShowPopup(nameof(CollectionSendBadgeConfirmPopup), new CollectionSendTarget(request, badgeIndex));

    [Template(nameof(CollectionSendBadgePopup))]
    static GameObject Build() => PopupFrame.Build<CollectionSendBadgePopup>("Send Badge", new(640, 720), (popup, body) =>
    {
        var well = body.Well(580, 600).At(0, -20);
        popup.content = well.List(580, 588).Content!;
        var note = well.Label("No teammate is asking for this badge.", TextLook.Message, lines: 3).At(0, -90);
        note.Icon("icon_tent", 170).At(0, 160);
        popup.emptyText = note.gameObject;
    }, Tone.Blue);
}
