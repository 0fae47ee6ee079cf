/*
 * Shows a badge that a teammate sent and plays its ending when the player claims it. OnWillEnter
 * stores the badge and draws it at scale zero; OnDidEnter grows it and only then enables the
 * button. Claiming pays nothing here: ClaimAsync merely animates, turning a duplicate with stars
 * into a flight to the star box and letting other badges fade. The popup closes after that task.
 */
namespace Orbolo;

/// <summary>A badge from a teammate. It is in the album already; a duplicate turns into its stars here.</summary>
public class CollectionReceivePopup : CollectionShowPopup
{
    const string FromKey = "from";

    static readonly Vector2 bannerAnchor = new(-110, -150);

    [Bound] internal CollectionTeammateView sender = null!;
    [Bound] internal Label messageText = null!;
    [Bound] internal CollectionRevealBadgeItemView badge = null!;
    [Bound] internal Transform badgeMount = null!;
    [Bound] internal GameObject starBoxHitFx = null!;
    [Bound] internal CustomButton sendButton = null!;

    CollectionReceivedBadge received;
    bool claiming;

    public override float CurtainAlpha => .88f;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Without an argument of the right type the badge received before is kept.
        received = param as CollectionReceivedBadge? ?? received;
        // Renewed before OnDidEnter, because the appearing and the claiming both run on this
        // Token.
        CollectionKit.Renew(ref cts);
        Draw();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        AppearAsync(Token).Forget();
        return base.OnDidEnter(param);
    }

    public void OnClickClaim()
    {
        // The button is checked as well as the flag, so a call made before the badge has fully
        // grown does nothing.
        if (claiming || !sendButton.Interactable)
            return;
        claiming = true;
        sendButton.Off().Interactable = false;
        CloseAfter(ClaimAsync(Token), Token).Forget();
    }

    void Draw()
    {
        // An index that is no badge leaves the popup undrawn, as there is no card to show.
        if (!CollectionUserData.IsBadge(received.BadgeIndex))
            return;
        badge.SetData(received.BadgeIndex, received.IsNew);
        badge.HoldFront();
        badgeMount.Scaled(0);
        sender.Draw(received.SenderId);
        // Who has left the team since has no name any more.
        var isKnown = sender.nameText.Text is { Length: > 0 };
        messageText.Shown(isKnown);
        // The parent is the card around the sender, so the whole panel goes, not just an empty
        // name.
        sender.transform.Parent!.Shown(isKnown);
        sendButton.Interactable = false;
    }

    async Task AppearAsync(CancellationToken ct)
    {
        if (await Tween.Scale(badgeMount, 1.6f, .42f).Ease(Ease.OutBack, 1.2f).Played(ct))
            sendButton.Interactable = true;
    }

    [NonTryCatchable]
    async Task ClaimAsync(CancellationToken ct)
    {
        CollectionFeedback.BadgeDisappear();
        // Both conditions matter: a new badge, or a duplicate worth 0 stars, takes the plain
        // vanishing below. Otherwise the badge is converted first and the box is on screen before
        // the stars fly to it.
        if (received is { IsNew: false, Stars: > 0 })
        {
            await badge.ConvertToStarsAsync(received.Stars, ct);
            await starBox.ShowAsync(AnimationRoot, bannerAnchor, ct, fromDuplicates: true);
            await starBox.CollectAsync([badge], starBoxHitFx, .6f, 0, ct);
            return;
        }
        await badge.VanishAsync(ct, .65f);
        await badge.FadeVanishAsync(.15f, ct);
    }

    [Template(nameof(CollectionReceivePopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionReceivePopup>((popup, root) =>
    {
        root.RewardLight(200);
        popup.badgeMount = root.Rect("Mount").At(0, 200);
        popup.badge = popup.badgeMount.Part<CollectionRevealBadgeItemView>();
        popup.messageText = root.Words(FromKey, 40, KeyColour.Navy).At(0, -70);
        popup.sender = CollectionTeammateView.Build(root.Card(480, 140).At(0, -190), 430, 100).At(0, 4);
        popup.sendButton = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.starBoxHitFx = root.StarSparks();
    });
}
