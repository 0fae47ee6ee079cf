/*
 * Shows a teammate's picture, emblem, name and name decoration, found in the team list by user id.
 * Build lays out the parts and sets the bound fields, Draw then fills them for one user and can be
 * called again for another, and disabling the view clears the decoration. An id without a member
 * gets the default picture, no emblem and the caller's fallback name.
 */
namespace Orbolo;

/// <summary>The picture and the name of who gives a badge, or asks for one.</summary>
public class CollectionTeammateView : Component
{
    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label nameText = null!;
    [Bound] internal PremiumTextHelper premiumTextHelper = null!;

    /// <param name="otherwise">For one who isn't in the team, or has no name there.</param>
    public static string ResolveName(string? userId, string? otherwise) =>
        TeamDBController.Instance.FindMember(userId) is { } member && !string.IsNullOrWhiteSpace(member.UserName)
            ? member.UserName
            : otherwise ?? "";

    public void Draw(string? userId, string? otherwise = null)
    {
        var member = TeamDBController.Instance.FindMember(userId);
        RtlTextHelper.SetText(nameText, ResolveName(userId, otherwise));
        DrawProfile(member?.Common);
        DrawNameDeco(member);
    }

    protected override void OnDisable() => premiumTextHelper.ClearNameDeco();

    void DrawProfile(CommonDBData? common)
    {
        if (common is null)
        {
            profile.SetDefaultData();
            profile.HideEmblem();
            return;
        }
        profile.SetData(common.GetInt(ProfileManager.AvatarKey, 1), common.GetInt(ProfileManager.FrameKey, 1));
        profile.SetEmblem(common.GetString(CollectionProfileData.EquippedEmblemKey), ProfileCard.EmblemAnchor.BottomRight);
    }

    /// <summary>
    /// A null member passes the default decoration, so a redraw for someone outside the team still
    /// reaches the helper instead of being skipped.
    /// </summary>
    void DrawNameDeco(TeamMember? member) => premiumTextHelper.ApplyNameDeco(nameText, member?.GetNameDeco() ?? default);

    /// <summary>The picture, with the name to its right.</summary>
    internal static CollectionTeammateView Build(Component parent, float width, float size)
    {
        var view = parent.Rect("Teammate", width, size).Add<CollectionTeammateView>();
        view.profile = view.PlayerPicture(size).At(size / 2, 0, ChildAlign.MiddleLeft);
        // The name gets the width that the picture and a gap of 20 leave. With width 400 and size
        // 100 it is 280 wide, and its shift is 60.
        var name = view.PlayerName(TextLook.Heading, width - size - 20).At(size / 2 + 10, 0);
        view.nameText = name.nameText.Aligned(TextAlign.Left);
        view.premiumTextHelper = name.decoHelper;
        return view;
    }
}
