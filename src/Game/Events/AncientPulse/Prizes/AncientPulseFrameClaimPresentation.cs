/*
 * Shows the gain of a profile frame or name decoration and puts it on. PlayAsync brings the cell
 * to the centre, has the reward granted, flies the cell to the banner and only then calls Equip,
 * so the picture changes as the cell arrives. Equip can also be used alone, without the show.
 * ShowMyAvatarInFrame, BringToFront and ArrivalScale prepare the cell and work without PlayAsync
 * as well.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

/// <summary>The season's frame or name decoration grows in the middle of the screen, flies to the player's picture and is put on.</summary>
public static class AncientPulseFrameClaimPresentation
{
    public const int FrameEquipHoldMs = 1000;
    const int FrontSortingOffset = 2;

    static ProfileManager Profile => ProfileManager.Instance;

    /// <param name="grant">Called when it sets off.</param>
    [NonTryCatchable]
    public static async Task PlayAsync(
        RewardDrawer frameDrawer, RewardInfo frameReward, ProfileBanner? profileBanner, Canvas? popupCanvas, Vector3 centerPosition,
        float centerScale, Label? descText, Action? grant, CancellationToken cancellation)
    {
        // Input stays locked until the method ends, also when it is cancelled or throws.
        using var _ = LockInput();
        descText.Live()?.Write(frameReward.IsProfileNameDeco
            ? "You've earned\nAncient Pulse Style!"
            : "You've earned\nAncient Pulse Frame!");
        descText.Live()?.gameObject.SetActive(true);
        await MoveToCentre(frameDrawer, centerPosition, centerScale).Await(cancellation);
        await Pause(GrandFrameAutoClaimDelay, cancellation);

        descText.Live()?.Off();
        // Granted before the flight, so a cancellation on the way doesn't cost the player the
        // reward.
        grant?.Invoke();
        if (profileBanner != null && !profileBanner.gameObject.ActiveSelf)
        {
            profileBanner.gameObject.SetActive(true);
            profileBanner.Redraw();
        }
        // Ends what still moves the cell, as the flight is about to take over its transform.
        Tweens.Kill(frameDrawer.transform);
        BringToFront(frameDrawer, popupCanvas);
        // Without a banner there is no flight and no sound, but the reward is still put on below.
        if (profileBanner != null)
        {
            SoundWrapper.Play(Sound.FrameFly);
            await profileBanner.AnimateGain(
                frameDrawer.transform, cancellation, endScale: ArrivalScale(frameDrawer, frameReward, profileBanner));
            // The flight may come back after a cancellation; throwing here keeps the arrival sound
            // and Equip from following.
            cancellation.ThrowIfCancellationRequested();
            SoundWrapper.Play(Sound.FrameArrive);
        }
        Equip(frameReward, profileBanner);
        await Wait.Seconds(FrameEquipHoldMs / 1000f, cancellation);
    }

    /// <summary>
    /// A reward that is neither a name decoration nor a frame, or null, changes nothing and redraws
    /// nothing.
    /// </summary>
    public static void Equip(RewardInfo? frameReward, ProfileBanner? profileBanner)
    {
        if (frameReward is { IsProfileNameDeco: true })
            Profile.EquipNameDecoOnGain(frameReward.ItemId);
        else if (frameReward is { IsProfileFrame: true })
            Profile.SetMyFrame(ProfileManager.GetFrameTypeByItemId(frameReward.ItemId));
        else
            return;

        // The given banner is redrawn and the lobby is told of it; without one the lobby's own
        // banner is redrawn, if its page is alive.
        if (profileBanner != null)
        {
            profileBanner.Redraw();
            RewardLobby.ShowProfileChanged(profileBanner);
        }
        else
        {
            RewardLobby.Page.Live()?.OverlayHandler.RedrawProfileBanner();
        }
    }

    /// <summary>Does nothing to a cell that shows anything but this frame.</summary>
    public static void ShowMyAvatarInFrame(RewardDrawer drawer, RewardInfo? reward)
    {
        if (reward is { IsProfileFrame: true } && drawer.ItemId == reward.ItemId)
            CardOf(drawer).Live()?.SetData(Profile.MyAvaterIdx, FrameOf(reward));
    }

    public static void BringToFront(RewardDrawer frameDrawer, Canvas? popupCanvas)
    {
        if (popupCanvas != null)
            Lift(frameDrawer.gameObject, popupCanvas, FrontSortingOffset);
    }

    /// <summary>At this scale the cell is as wide as the frame of the banner; null when they can't be measured.</summary>
    public static Vector3? ArrivalScale(RewardDrawer frameDrawer, RewardInfo frameReward, ProfileBanner profileBanner)
    {
        // A name decoration is no frame itself, so it is measured against the frame the player
        // wears now.
        var frame = frameReward.IsProfileNameDeco ? Profile.MyFrameIdx : FrameOf(frameReward);
        // Both widths are in world units. The decoration's width is multiplied by its world scale,
        // made positive in case the cell is mirrored. A cell without a measurable card gives 0,
        // which leads to null below.
        var width = frameReward.IsProfileNameDeco ? frameDrawer.GetNameDecoWidth() * Math.Abs(frameDrawer.transform.WorldScale.X)
            : CardOf(frameDrawer).Live() is { } card && card.TryGetFrameWorldSize(frame, out var size) ? size.X
            : 0;
        // With a cell 2 wide, a target 1 wide and a local scale of 1.5, the result is 0.75. The
        // checks for more than 0 rule out a division by zero and a cell shrunk to nothing.
        return width > 0 && profileBanner.TryGetFrameWorldSize(frame, out var target) && target.X > 0
            ? frameDrawer.transform.LocalScale * (target.X / width)
            : null;
    }

    static int FrameOf(RewardInfo reward) => (int)ProfileManager.GetFrameTypeByItemId(reward.ItemId);

    static ProfileCard? CardOf(RewardDrawer drawer) => drawer.GetInChildren<ProfileCard>(includeInactive: true);

    static Tween MoveToCentre(RewardDrawer cell, Vector3 position, float scale)
    {
        Tweens.Kill(cell.transform);
        var motion = Tween.Sequence().LinkTo(cell)
            .Append(Tween.Move(cell.transform, position, GrandFrameCenterDuration).Ease(TransitionEase))
            .Join(Tween.Scale(cell.transform, scale, GrandFrameCenterDuration).Ease(RewardPopEase));
        // The decoration's name has a scale of its own and grows to full size in step with the
        // cell.
        if (cell.NameDecoTransform.Live() is { } name)
        {
            Tweens.Kill(name);
            motion.Join(Tween.Scale(name, cell.NameDecoFullScale, GrandFrameCenterDuration).Ease(RewardPopEase));
        }
        return motion;
    }
}
