/*
 * Decides whether an avatar is open, locked or hidden in the profile's editor, and makes its cell
 * selectable. GetState works out the state from ownership and season, and SetData takes such a
 * state and draws the cell. A tap on an open cell records the choice in the popup and moves the
 * selection marks from the former cell to this one.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>A picture among those that the player can choose for himself.</summary>
public class ProfileEditAvatar : ProfileEditBase
{
    /// <summary>A season's avatar that the player doesn't own is only shown in its season.</summary>
    public static State GetState(SeasonType seasonType, AvatarType avatarType)
    {
        if (avatarType <= AvatarType.TWINS)
            return State.Hide;
        var itemId = GetItemIdByAvatarType(avatarType);
        if (DebugWrapper.CheckAssert(itemId is not null, () => $"ProfileEditAvatar.SetData::{(int)avatarType} has no itemId"))
            return State.Hide;
        // This one is never shown as locked: it is open when it is owned and its resource is
        // there, and hidden otherwise.
        if (avatarType == AvatarType.GOOGLEPLAY)
            return IsOwned(itemId) && HasGooglePlayAvatarResource ? State.Open : State.Hide;
        return IsOwned(itemId) ? State.Open : GetSeasonTypeByAvatarType(avatarType) == seasonType ? State.Lock : State.Hide;
    }

    public override ZelqResult SetData(ProfileEditPopup editPopup, AvatarType avatarType, FrameType frameType, State state, Tier tier)
    {
        // Returns before the base stores anything, so a hidden cell keeps the data of its former
        // avatar.
        if (!CanShow(state, "ProfileEditAvatar.SetData::invalid parameter"))
            return ZelqResult.Failure;
        var drawn = base.SetData(editPopup, avatarType, frameType, state, tier);
        if (avatarType > AvatarType.TWINS)
            DrawAndSetData(state);
        return drawn;
    }

    public override void OnClick()
    {
        if (!isActivated)
            return;
        base.OnClick();
        editPopup!.currentAvatarType = avatarType;
        // Compared by type, so tapping the chosen avatar again doesn't clear the marks that
        // base.OnClick has just set.
        if (editPopup.selectAvatar != null && editPopup.selectAvatar.avatarType != avatarType)
            editPopup.selectAvatar.ResetIcon();
        editPopup.selectAvatar = this;
        // Comes last, so that the listener finds the popup's choice already updated.
        onClickIconAction?.Invoke();
    }
}
