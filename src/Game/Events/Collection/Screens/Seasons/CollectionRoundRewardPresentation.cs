/*
 * Supplies the settings for the round's reward popup and plays the emblem's journey to the
 * player's picture. CreateParam hands over tryClaim as the payment step and ClaimEmblemAsync as
 * the animation of the frame reward. That method brings the emblem to the middle, waits for the
 * button if there is one, flies it to the banner, and only then grants and shows it through
 * ApplyEmblem. Focus and Land share Carry, which aims by the visible picture rather than by the
 * cell's pivot.
 */
using static Orbolo.RewardChestNewPopup;

namespace Orbolo;

/// <summary>The grand prize in the reward popup. Its last step carries the emblem to the player's picture.</summary>
public static class CollectionRoundRewardPresentation
{
    internal const float AfterLandingSeconds = .18f;
    const float FocusHeight = 310;

    static readonly Vector3 FocusOffset = new(0, 40, 0);
    static readonly Box placeWithoutCard = new(20, -80, 60, 60);

    public static Param CreateParam(int round, Func<bool> tryClaim) => new(
        CollectionRoundRewardFlow.DisplayRewards(round), TitleSpec.TextOnly(new(CollectionRoundRewardFlow.TitleKey)), Body.None,
        useConfetti: true,
        claim: new() { tryPayOnClaim = tryClaim, claimFrameAsync = ClaimEmblemAsync }, onConfetti: CollectionFeedback.CollectionComplete);

    /// <summary>For what an ended season has paid already.</summary>
    public static Param CreateLateParam(IReadOnlyList<RewardInfo> rewards) => new(
        CollectionRewardGate.Resolve(rewards), TitleSpec.TextOnly(new("Here are your unclaimed rewards!")), Body.None, useConfetti: false);

    [SkipExecTimeCheck]
    public static async Task ClaimEmblemAsync(FrameClaimContext context)
    {
        var emblem = context.drawer;
        var banner = context.profileBanner;
        var token = context.token;
        if (emblem == null || banner == null)
            return;
        // The banner may still be hidden. It is shown and redrawn now, since Land needs it as the
        // target.
        if (!banner.gameObject.ActiveSelf)
            banner.Shown(true).Redraw();
        CollectionFeedback.EmblemFocus();
        // Played yields false when the tween did not run to its end. The sequence then stops, and
        // ApplyEmblem is not reached.
        if (!await Focus(emblem, context.canvas).Played(token))
            return;
        if (context.waitButtonAsync is { } waitForButton)
            await waitForButton("Continue");

        if (!await Land(emblem, banner).Played(token))
            return;
        // The flying emblem goes as the profile card draws its own in the same place, so two are
        // not seen at once.
        emblem.Off();
        ApplyEmblem(banner);
        if (await Punch(banner).Played(token))
            await CollectionKit.Waited(AfterLandingSeconds, token);
    }

    /// <summary>The emblem comes to the middle and grows.</summary>
    internal static Tween Focus(RewardDrawer emblem, Canvas canvas) =>
        Carry(emblem, canvas.Root.transform, FocusOffset, FocusHeight, .55f, Ease.OutCubic);

    /// <summary>It flies to its place on the player's picture.</summary>
    internal static Tween Land(RewardDrawer emblem, ProfileBanner banner)
    {
        var card = banner.profileCard;
        // With a profile card and a sprite the card itself says where the emblem belongs;
        // otherwise a fixed box, measured from the picture's own space, is used.
        var place = card != null && emblem.VisualSprite is { } sprite
            ? card.EmblemPlacement(ProfileCard.EmblemAnchor.BottomRight, sprite)
            : placeWithoutCard;
        return Carry(emblem, PictureOf(banner), new(place.Centre, 0), place.Height, .65f, Ease.InCubic);
    }

    /// <summary>The picture feels it.</summary>
    internal static Tween Punch(ProfileBanner banner)
    {
        var picture = PictureOf(banner);
        // Read before the tween starts, so the punch returns to the size the picture had: a scale
        // of 1 goes to 1.13 and back to 1.
        var scale = picture.LocalScale;
        return Tween.Sequence().LinkTo(picture)
            .Append(Tween.Scale(picture, scale * 1.13f, .1f).Ease(Ease.OutQuad))
            .Append(Tween.Scale(picture, scale, .22f).Ease(Ease.OutSine));
    }

    static Transform PictureOf(ProfileBanner banner) => banner.profileCard != null ? banner.profileCard.transform : banner.transform;

    public static void ApplyEmblem(ProfileBanner banner)
    {
        var album = CollectionManager.Data;
        var profile = CollectionManager.Profile;
        // Granted and saved before the banner is redrawn and others are told of the change, so
        // that they work from the new profile.
        var emblemId = CollectionEmblem.GrantForRound(profile, album.seasonId, album.round);
        CollectionFeedback.EmblemEquip();
        profile.Save();
        banner.Redraw();
        banner.profileCard.Live()?.SetEmblem(emblemId, ProfileCard.EmblemAnchor.BottomRight);
        RewardLobby.ShowProfileChanged(banner);
        ProfileManager.NotifyMyProfileChanged();
    }

    /// <summary>Brings the cell's picture to a place and a height, both in another's space.</summary>
    static Tween Carry(RewardDrawer cell, Transform space, Vector3 place, float height, float seconds, Ease growing)
    {
        var scale = cell.ScaleForVisualHeight(height, space);
        // The gap between picture and pivot grows with the cell, so it is converted to the final
        // scale. If the picture is 10 above the pivot at scale 1 and the target scale is 2, the
        // gap becomes 20, and the pivot must end 20 below the place.
        var offset = (cell.VisualPosition - cell.transform.Position) * (scale.Y / cell.transform.LocalScale.Y);
        return Tween.Sequence().LinkTo(cell)
            .Append(Tween.Move(cell, space.ToWorld(place) - offset, seconds).Ease(Ease.InOutCubic))
            .Join(Tween.Scale(cell, scale, seconds).Ease(growing));
    }
}
