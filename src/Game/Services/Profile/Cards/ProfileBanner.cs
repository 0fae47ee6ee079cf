/*
 * Shows the player's card, opens the profile from it and is the target for won items that fly in.
 * Redraw brings the red dot and the card up to date. A click removes the dot and queues
 * ProfilePopup, whose callback redraws the card, the level navigator and, in the lobby, the
 * banner. That path is static and takes the card as an argument, so it needs no banner.
 */
namespace Orbolo;

public class ProfileBadgeInitializer() : RedDotInitializer(ProfileManager.RootBadgePath);

/// <summary>The player's own picture in the lobby. A tap opens his profile; avatars and frames that he wins fly into it.</summary>
public class ProfileBanner : CustomUIBehaviour
{
    const float FlightSeconds = .6f, FlightDelay = .1f, LandedScale = .53f;

    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal CustomButton btn = null!;

    protected override void OnStart() => btn.Clicked.Add(OnClickBanner);

    public void OnClickBanner() => OnClickBannerAsync(profileCard).Forget();

    /// <param name="card">Drawn anew when the profile is closed.</param>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> OnClickBannerAsync(ProfileCard card)
    {
        ZelqLogger.Log("Called OnClickBannerAsync()");
        ProfileManager.Instance.GetOrCreateName();
        BadgeWrapper.TryRemoveAndUpdate(ProfileManager.OpenBadgePath);
        var param = new ProfilePopup.Param(ProfileManager.Instance.GetMyProfileInfo()!, isMe: true);
        await Scene.QueueAsync(nameof(ProfilePopup), param, _ => RedrawAfterProfile(card));
        return ZelqResult.Success;
    }

    public ZelqResult Redraw()
    {
        // Both checks run before SetMyData, so the card is drawn from what they leave behind.
        ProfileManager.Instance.CheckLimitItem();
        ProfileManager.Instance.CheckGoldenName();
        gameObject.SetActive(true);
        SetRedDot();
        profileCard.SetMyData();
        return ZelqResult.Success;
    }

    /// <summary>Until the player has opened his profile once.</summary>
    public ZelqResult SetRedDot() =>
        ProfilePopup.WasOwnProfileShown ? ZelqResult.Success : BadgeWrapper.TryAddAndUpdate(ProfileManager.OpenBadgePath);

    public bool TryGetFrameWorldSize(int frameIdx, out Vector2 worldSize)
    {
        // The out parameter must be set even when profileCard is null and the call is skipped; the
        // caller then gets false and a zero size.
        worldSize = default;
        return profileCard != null && profileCard.TryGetFrameWorldSize(frameIdx, out worldSize);
    }

    /// <summary>Flies something into the picture and hides it there. Cancelled, it stays where it is.</summary>
    /// <param name="afterDelay">Milliseconds between its arrival and its end.</param>
    public async Task<ZelqResult> AnimateGain(
        Transform startTf, CancellationToken cancellationToken = default, int afterDelay = 0, Vector3? endScale = null)
    {
        var start = startTf.Position;
        var end = transform.Position;
        // The path bows to the left: from (0, 0) to (4, 2) it passes (1, 1), one unit beside the
        // midpoint. Both ends are read once, so a banner that moves during the flight is not
        // followed.
        var bend = new Vector3((start.X + end.X) / 2 - 1, (start.Y + end.Y) / 2, 0);
        var flight = Tween.Sequence()
            .Insert(FlightDelay, Tween.Path(startTf, [start, bend, end], FlightSeconds))
            .Insert(FlightDelay, Tween.Scale(startTf, endScale ?? new(LandedScale), FlightSeconds));

        // Joins the caller's token with the banner's own, so that either one ends the wait.
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, Alive);
        try
        {
            await flight.WaitForCompletionAsync(either.Token, killWithCallback: false);
            // Begins after the flight, which takes .1 + .6 = .7 seconds, so the picture stays
            // visible for this long after landing.
            await TaskSelector.Delay(afterDelay, either.Token);
        }
        catch (OperationCanceledException)
        {
            ZelqLogger.Log("AnimateGain() Canceled");
            // Cancelling answers Success as well, so the result does not tell whether the picture
            // landed.
            return ZelqResult.Success;
        }
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // The flying object may have been destroyed during the waits.
        startTf.Live()?.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    static void RedrawAfterProfile(ProfileCard card)
    {
        ProfileManager.Instance.CheckLimitItem();
        // The card may have gone while the profile was open; the navigator and the lobby are still
        // brought up to date.
        card.Live()?.SetMyData();
        LevelNavigatorController.Instance.UpdateAvatarOnMyNavigator();
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.overlayHandler.RedrawProfileBanner();
    }
}
