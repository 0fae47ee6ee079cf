/*
 * Shows a popup with two links and clears the community's red dot once it has been entered.
 * OnWillEnter settles isReady, and OnDidEnter relies on it before it marks the edition as seen
 * through SnsDataHelper. Build makes the frame and connects the buttons.
 */
using System.SnsOpen.Scripts;

namespace Orbolo;

/// <summary>
/// Takes its path from SnsDataHelper, so both speak of the same dot.
/// </summary>
public class SnsBadgeInitializer() : RedDotInitializer(SnsDataHelper.BadgePath);

/// <summary>Leads to the game's page of news, and to its players' forum.</summary>
public class CommunityPopupHandler : BasePopupHandler
{
    [Bound] internal CustomButton facebookButton = null!, redditButton = null!;
    bool isReady;

    public override ZelqResult OnWillEnter(object? param)
    {
        var hasButtons = Validator.Validate(facebookButton != null && redditButton != null,
            "CommunityPopup: Facebook or Reddit button reference is missing.");
        var result = hasButtons ? base.OnWillEnter(param) : ZelqResult.Failure;
        isReady = !result.HasError();
        // Closes only if this popup is the current one, so a failed entry doesn't close another.
        if (!isReady && PopupUtility.CurrentPopup == this)
            Scene.CloseImmediate();
        return result;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        if (!isReady)
            return ZelqResult.Failure;
        var result = base.OnDidEnter(param);
        // A failed entry leaves the dot in place for the next visit.
        if (!result.HasError())
            SnsDataHelper.MarkCurrentSnsAsSeen();
        return result;
    }

    void GoFacebook() => SNSOpenHelper.OpenCommunityUrl();

    /// <summary>
    /// The community page stands in when no ForumUrl is configured; the opening isn't awaited.
    /// </summary>
    void GoReddit() => Outside.OpenUrl(Configuration.Get("ForumUrl", Pages.AddressOf("community"))).Forget();

    [Template("CommunityPopup")]
    static GameObject Build() => NoticeFrame.Build<CommunityPopupHandler>("Community", "notice_friends", (popup, body) =>
    {
        body.NoticeText("Hear what is new, and meet other players.", lines: 2);
        popup.facebookButton = body.NoticeChoice("News", Tone.Blue, -1).OnClick(popup.GoFacebook);
        popup.redditButton = body.NoticeChoice("Forum", Tone.Yellow, 1).OnClick(popup.GoReddit);
    }, Tone.Blue, more: -70);
}
