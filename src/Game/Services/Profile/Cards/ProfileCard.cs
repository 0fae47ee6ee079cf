/*
 * Draws a player's avatar and frame, given by index, in one of two layouts. SetData is the way in:
 * it picks the layout by the frame's index, checks its references, shows it, empties the other
 * one, then sets the sprites and takes a decoration from the pool. It begins by hiding the emblem,
 * so an emblem has to be set after it, as SetMyData does. The decoration stays in frameDeco until
 * HideFrameDeco gives it back, at the next draw or on destruction. The emblem's placement measures
 * from currentFrame, which SetData sets.
 */
namespace Orbolo;

/// <summary>
/// A player's picture: the avatar in its frame, with the frame's decoration and an emblem. Templates make one with
/// <see cref="ProfileKit.PlayerPicture"/>.
/// </summary>
public partial class ProfileCard : CustomUIBehaviour
{
    /// <summary>Stands for no avatar, or no frame.</summary>
    public const int Nothing = -1;

    public const string NullAvatarSpriteName = "profile_avatar_null";

    /// <summary>The pictures of one of the two layouts.</summary>
    public sealed class ProfileViewSet : ICopiedWithObject
    {
        public GameObject? root;
        public Image? frame;
        public Image? avatar;
    }

    /// <summary>
    /// SetFrameDeco indexes this by a frame type's number. GetNames sorts by value, so that fits
    /// only while the values run from 0 without gaps. The names must equal those that
    /// ProfileKit.RegisterDecorations registers.
    /// </summary>
    static readonly string[] decoNames = [.. Enum.GetNames<ProfileManager.FrameType>().Select(static name => "FrameDeco" + name)];

    [Bound(Optional = true)] internal GameObject? legacyRoot;
    [Bound] internal Image frame = null!;
    [Bound] internal Image avatar = null!;
    [Bound] internal Transform frameDecoRoot = null!;

    /// <summary>What isn't set is looked for by name.</summary>
    internal ProfileViewSet newView = new();

    /// <summary>
    /// Only a holder: GetLegacyView fills it from the bound fields at each call, so those fields
    /// stay the source.
    /// </summary>
    [NotCopied] readonly ProfileViewSet legacyView = new();
    GameObject? frameDeco;

    /// <summary>That of the layout which was drawn last.</summary>
    Image? currentFrame;

    /// <summary>
    /// Fails only when the chosen layout lacks a reference. By then the emblem is hidden, but
    /// avatar, frame and decoration are still those of the last draw.
    /// </summary>
    public ZelqResult SetData(int avatarIdx, int frameIdx)
    {
        HideEmblem();
        var useNewLayout = ProfileManager.UseNewProfileFrameLayout(frameIdx);
        var (view, other) = useNewLayout ? (GetNewView(), GetLegacyView()) : (GetLegacyView(), GetNewView());
        if (!ValidateView(view))
            return ZelqResult.Failure;

        // Has to come before SetFrameDeco overwrites the field, or the former decoration would
        // stay on the card with nothing left to return it.
        HideFrameDeco();
        SetViewActive(view, true);
        SetViewActive(other, false);
        // Also lets go of the sprites that the unused layout held. Its images are switched off one
        // by one, and Show switches them on again when that layout is next drawn.
        ClearView(other);
        currentFrame = view.frame;
        SetAvatar(view, avatarIdx, useNewLayout);
        if (frameIdx == Nothing)
        {
            Show(view.frame, null);
            return ZelqResult.Success;
        }

        var found = ProfileManager.Instance.GetFrameSprite(frameIdx);
        Show(view.frame, found.Data);
        // A frame whose sprite wasn't found gets no decoration, yet the draw still counts as a
        // success.
        if (!found.HasError() && ProfileManager.HasFrameDeco(frameIdx))
            SetFrameDeco((ProfileManager.FrameType)frameIdx);
        return ZelqResult.Success;
    }

    public ZelqResult SetMyData()
    {
        var drawn = SetData(ProfileManager.Instance.MyAvaterIdx, ProfileManager.Instance.MyFrameIdx);
        // After a failed draw the emblem stays hidden, as SetData left it.
        if (!drawn.HasError())
            SetEmblem(CollectionManager.Profile.equippedEmblem, EmblemAnchor.BottomRight);
        return drawn;
    }

    public ZelqResult SetDefaultData() => SetData(ProfileManager.DefaultIdx, ProfileManager.DefaultIdx);

    public ZelqResult HideFrameDeco()
    {
        if (frameDeco != null)
            PoolWrapper.Abandon(frameDeco);
        // Forgetting it makes a second call do nothing, so the same object isn't handed to the
        // pool twice.
        frameDeco = null;
        return ZelqResult.Success;
    }

    /// <summary>How large a frame would be on this card, for one that flies into it.</summary>
    public bool TryGetFrameWorldSize(int frameIdx, out Vector2 worldSize)
    {
        worldSize = default;
        var image = (ProfileManager.UseNewProfileFrameLayout(frameIdx) ? GetNewView() : GetLegacyView()).frame;
        if (frameIdx == Nothing || image == null)
            return false;
        var found = ProfileManager.Instance.GetFrameSprite(frameIdx);
        if (found.HasError())
            return false;
        // Measured from the sprite and not from the image's present size, because the frame asked
        // for needn't be the one on show. A layout size of 200 by 200 at a world scale of .5 gives
        // 100 by 100.
        worldSize = found.Data.LayoutSize * image.transform.WorldScale.AsVector2();
        return true;
    }

    public bool TryGetAvatarWorldSize(out Vector2 worldSize)
    {
        // The new root being active tells that the new layout is the one on show; otherwise the
        // legacy avatar is measured.
        var image = GetNewView().root.Live()?.ActiveSelf == true ? newView.avatar : avatar;
        worldSize = image != null && image.gameObject.ActiveInHierarchy
            ? image.Rect.Size * image.transform.WorldScale.AsVector2()
            : default;
        // An avatar that is hidden, itself or through a parent, has left the size at zero and so
        // gives false.
        return worldSize.X > 0;
    }

    protected override void OnDestroy()
    {
        HideFrameDeco();
        ClearView(legacyView);
        ClearView(newView);
    }

    ProfileViewSet GetLegacyView()
    {
        // Without a root of its own, the legacy layout is switched on and off by the parent of the
        // decoration's root.
        legacyView.root = legacyRoot.Live() ?? frameDecoRoot.Live()?.Parent.Live()?.gameObject;
        legacyView.frame = frame;
        legacyView.avatar = avatar;
        return legacyView;
    }

    /// <summary>
    /// Looks up only what is still null, so references set beforehand win and later calls reuse
    /// what was found. The child names must match those that ProfileKit gives. What isn't found
    /// stays null, which ValidateView reports only when this layout is the one to be drawn.
    /// </summary>
    ProfileViewSet GetNewView()
    {
        if (newView.root == null)
            newView.root = transform.FindChild("NewRoot").Live()?.gameObject;
        if (newView.root != null && newView.avatar == null)
            newView.avatar = newView.root.transform.FindChild("bg_avatar").Live()?.Get<Image>();
        if (newView.root != null && newView.frame == null)
            newView.frame = newView.root.transform.FindChild("bg_frame").Live()?.Get<Image>();
        return newView;
    }

    /// <summary>
    /// CheckAssert answers true when the condition is broken, hence the negation. The decoration's
    /// root is required for both layouts, even if the frame has no decoration.
    /// </summary>
    bool ValidateView(ProfileViewSet view) => !DebugWrapper.CheckAssert(
        view.root != null && view.frame != null && view.avatar != null && frameDecoRoot != null,
        static () => "ProfileCard.ValidateView::Profile view references are not assigned.");

    static void SetViewActive(ProfileViewSet view, bool active) => view.root.Live()?.SetActive(active);

    static void ClearView(ProfileViewSet view)
    {
        Show(view.frame, null);
        Show(view.avatar, null);
    }

    /// <summary>
    /// With Nothing as the index, the new layout shows a placeholder picture while the legacy one
    /// hides its avatar image.
    /// </summary>
    static void SetAvatar(ProfileViewSet view, int avatarIdx, bool useNewLayout) => Show(view.avatar,
        avatarIdx != Nothing ? ProfileManager.Instance.GetAvatarSprite(avatarIdx) : useNewLayout
            ? Sprites.Find(NullAvatarSpriteName)
            : null);

    void SetFrameDeco(ProfileManager.FrameType frameType)
    {
        var taken = PoolWrapper.GetItem(decoNames[(int)frameType], frameDecoRoot);
        if (taken.HasError())
            return;
        frameDeco = taken.Data;
        // A pooled object may still carry the position and scale of its last use.
        frameDeco.rect.At(0, 0).Scaled(1);
    }

    /// <summary>In the picture's own size; without one the image is hidden.</summary>
    static void Show(Image? image, Sprite? sprite)
    {
        if (image == null)
            return;
        image.Sprite = sprite;
        image.gameObject.SetActive(sprite is not null);
        if (sprite is not null)
            image.SetNativeSize();
    }
}
