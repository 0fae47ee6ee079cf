/*
 * Decides how a frame is offered in the profile editor and reacts when its cell is tapped.
 * GetState turns ownership, reward visibility and the current season into a state, which the popup
 * passes to SetData for drawing. OnClick then records the frame in the popup, and the popup's
 * callback redraws the preview from that record.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>A frame among those that the player can choose for his picture.</summary>
public class ProfileEditFrame : ProfileEditBase
{
    /// <summary>A frame that the player doesn't own is only shown while it can be won.</summary>
    public static State GetState(string? curSeasonTableName, FrameType frameType)
    {
        // Frames up to MINT return before the item lookup, so they need neither an item id nor
        // ownership.
        if (frameType <= FrameType.MINT)
            return State.Open;
        var itemId = GetItemIdByFrameType(frameType);
        if (DebugWrapper.CheckAssert(itemId is not null, () => $"ProfileEditFrame.SetData::{frameType} has no itemId"))
            return State.Hide;

        var isOwned = IsOwned(itemId);
        if (AncientPulseProfileRewards.IsAncientPulseFrame(itemId))
            return ToState(AncientPulseProfileRewards.GetVisibility(itemId, isOwned));
        // Owning this frame isn't enough: without its resource it stays hidden.
        if (frameType == FrameType.GOOGLEPLAY)
            return isOwned && HasGooglePlayFrameResource ? State.Open : State.Hide;
        if (IsLimitFrame(frameType))
            return isOwned ? State.OpenLimited : IsLimitFrameDisplayable(frameType) ? State.LockLimited : State.Hide;
        if (isOwned)
            return State.Open;
        // An unowned season frame is locked only during its own season, and hidden in others;
        // MILESTONE10000 is locked whatever the season.
        return frameType == FrameType.MILESTONE10000 || GetSeasonTableNameByFrameType(frameType) == curSeasonTableName
            ? State.Lock
            : State.Hide;
    }

    public static State ToState(AncientPulseProfileRewards.Visibility visibility) => visibility switch
    {
        AncientPulseProfileRewards.Visibility.Locked => State.Lock,
        AncientPulseProfileRewards.Visibility.Owned => State.Open,
        _ => State.Hide,
    };

    public static bool IsLimitFrameDisplayable(FrameType frameType) => frameType switch
    {
        FrameType.CHAMPIONS =>
            VantrelLeagueHelper.CurState is VantrelLeagueHelper.State.CanJoin or VantrelLeagueHelper.State.InProgress
                or VantrelLeagueHelper.State.End,
        FrameType.GOLD => SeasonPassManager.Instance.UserData?.tableName == RegularSeasonTable,
        _ => false,
    };

    public override ZelqResult SetData(ProfileEditPopup editPopup, AvatarType avatarType, FrameType frameType, State state, Tier tier)
    {
        if (!CanShow(state, "ProfileEditFrame.SetData::invalid parameter"))
            return ZelqResult.Failure;
        var drawn = base.SetData(editPopup, avatarType, frameType, state, tier);
        // Frames up to MINT are drawn by the base call alone.
        if (frameType > FrameType.MINT)
            DrawAndSetData(state);
        return drawn;
    }

    public override void OnClick()
    {
        if (!isActivated)
            return;
        base.OnClick();
        if (Validator.Validate(editPopup != null, "ProfileEditFrame.OnClick :: editPopup is null"))
        {
            editPopup.currentFrameType = frameType;
            // Types are compared, so a second tap on the chosen cell doesn't reset its own icon.
            if (editPopup.selectFrame != null && editPopup.selectFrame.frameType != frameType)
                editPopup.selectFrame.ResetIcon();
            editPopup.selectFrame = this;
        }
        // Comes last, since the popup's handler draws from currentFrameType, set just above.
        onClickIconAction?.Invoke();
    }
}
