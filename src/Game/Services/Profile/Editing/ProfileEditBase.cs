/*
 * Holds what avatar and frame cells of the profile's editor share: their data, the marks for
 * chosen, new, locked and limited, and the bubbles that explain a lock or a limit. A subclass's
 * SetData is expected to ask CanShow first, then call the base to store and draw, then
 * DrawAndSetData to set the marks from the state. The "new" marks live in the player's
 * preferences, under a key for each avatar or frame, and so outlast the cell. The popup given to
 * SetData is needed before any bubble can be shown.
 */
using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>A cell of the profile's editor that shows an avatar or a frame. A locked one tells how it is won.</summary>
public abstract class ProfileEditBase : Component
{
    public enum State
    {
        NotInitialize = -1,
        Hide = 0,
        Open = 1,

        /// <summary>Owned until a season ends.</summary>
        OpenLimited = 2,
        Lock = 3,

        /// <summary>Can be won only for a season.</summary>
        LockLimited = 4,
    }

    public enum Tier
    {
        Free = 0,
        Premium = 1,
    }

    /// <summary>
    /// These texts are themselves handed to the localization helpers for look-up, so a changed word
    /// or line break is a changed key. The {0} is filled with a bundle's title.
    /// </summary>
    const string lockMessage_goldFrame = "Activate Premium Pass to unlock this frame during the season!";
    const string limitMessage_goldFrame = "This frame is available until the activate Premium Pass ends";
    const string lockMessage_championsFrame = "Clear stages in Crown League to unlock this frame!";
    const string limitMessage_championsFrame = "Champion Frame is only available until the end of this season.";
    const string lockMessage_milestone10000Frame = "Reach Lv.10000 to\nunlock this special frame!";
    const string lockMessage_UnLimitedAvatar = "Buy {0} to unlock this avatar forever";

    /// <summary>The one that the cell doesn't show is -1.</summary>
    public AvatarType avatarType;

    public FrameType frameType;

    [Bound] internal GameObject checkBorder = null!, checkIcon = null!, newBadge = null!;
    [Bound] internal Button btn = null!, lockIconBtn = null!, limitBadgeBtn = null!;
    [Bound] internal ProfileCard profileCard = null!;

    /// <summary>World units below what was tapped.</summary>
    internal float bubblePositionOffset = .2f;

    internal Action? onClickIconAction;
    /// <summary>
    /// Null until SetData. The bubbles use it without a check, so data has to be set before a tap.
    /// </summary>
    protected ProfileEditPopup? editPopup;

    /// <summary>A tap chooses it.</summary>
    protected bool isActivated = true;

    public State CurState { get; private set; } = State.NotInitialize;
    public Tier CurTier { get; private set; }
    /// <summary>
    /// Zero counts as no avatar, just like -1. With avatar 5 and frame -1, this is true and
    /// IsFrameItem is false.
    /// </summary>
    public bool IsAvatarItem => avatarType > 0;
    public bool IsFrameItem => frameType > 0;

    /// <summary>The player has not tapped it since he won it.</summary>
    public bool NewAvatar
    {
        // Without a stored value it counts as new.
        get => IsAvatarItem && PlayerPrefsHelper.GetBool(NewAvatarKey, true);
        set => Remember(IsAvatarItem, NewAvatarKey, value);
    }

    /// <inheritdoc cref="NewAvatar"/>
    public bool NewFrame
    {
        get => IsFrameItem && PlayerPrefsHelper.GetBool(NewFrameKey, true);
        set => Remember(IsFrameItem, NewFrameKey, value);
    }

    /// <summary>
    /// The enum's number is part of the saved key, so renumbering the avatars or frames would give
    /// their marks to others.
    /// </summary>
    string NewAvatarKey => $"PROFILE_AVATAR_NEW{(int)avatarType}";
    string NewFrameKey => $"PROFILE_FRAME_NEW{(int)frameType}";

    protected override void OnCreate()
    {
        btn.Clicked.Add(OnClick);
        lockIconBtn.Clicked.Add(OnClickLockIcon);
        limitBadgeBtn.Clicked.Add(OnClickLimitBadge);
    }

    public virtual ZelqResult SetData(ProfileEditPopup editPopup, AvatarType avatarType, FrameType frameType, State state, Tier tier)
    {
        this.editPopup = editPopup;
        this.avatarType = avatarType;
        this.frameType = frameType;
        CurState = state;
        CurTier = tier;
        // The type that is -1 equals ProfileCard.Nothing, so the card draws only the other one.
        profileCard.SetData((int)avatarType, (int)frameType);
        return ZelqResult.Success;
    }

    public virtual void OnClick()
    {
        // Both are set without asking which one the cell shows, because Remember skips the one
        // that doesn't apply.
        NewFrame = NewAvatar = false;
        newBadge.SetActive(false);
        CheckIcon();
    }

    public void CheckIcon() => ShowMarks(true);

    public void ResetIcon() => ShowMarks(false);

    public void OnClickLockIcon()
    {
        var isLocked = CurState is State.Lock or State.LockLimited;
        if (DebugWrapper.CheckAssert(isLocked, () => $"ProfileEditBase.OnClickLockIcon::Called on invalid state {CurState}"))
            return;
        // The limited state is checked first and knows only two frames. A plain lock then goes by
        // kind: a frame names the source that unlocks it, an avatar names the bundle to buy.
        Tell(lockIconBtn, CurState == State.LockLimited ? OfLimitedFrame(lockMessage_championsFrame, lockMessage_goldFrame)
            : IsFrameItem ? FrameLockMessage()
            : LocalizedStringFormatter.Format(lockMessage_UnLimitedAvatar, BundleTitle()));
    }

    public void OnClickLimitBadge()
    {
        if (!DebugWrapper.CheckAssert(
            CurState == State.OpenLimited, () => $"ProfileEditBase.OnClickLimitBadge::Called on invalid state {CurState}"))
            Tell(limitBadgeBtn, OfLimitedFrame(limitMessage_championsFrame, limitMessage_goldFrame));
    }

    /// <summary>False, and the cell is hidden, for a state that can't be shown.</summary>
    protected bool CanShow(State state, string complaint)
    {
        // CheckAssert answers true for a broken condition, so isShown is its opposite. SetActive
        // runs both ways, which brings back a cell that was hidden in an earlier use.
        var isShown = !DebugWrapper.CheckAssert(state is not (State.NotInitialize or State.Hide), () => $"{complaint} {state}");
        gameObject.SetActive(isShown);
        return isShown;
    }

    /// <summary>For what has to be won. It may have shown something else before.</summary>
    protected void DrawAndSetData(State state)
    {
        isActivated = state is State.Open or State.OpenLimited;
        lockIconBtn.gameObject.SetActive(!isActivated);
        limitBadgeBtn.gameObject.SetActive(state == State.OpenLimited);
        newBadge.SetActive(isActivated && (NewFrame || NewAvatar));
        // While something is locked its mark is set to new again, so the badge appears once it is
        // won, even if it was owned and tapped before. This follows the badge's line, which
        // isActivated keeps off for a locked cell.
        if (state is State.Lock or State.LockLimited)
            NewFrame = NewAvatar = true;
        else if (!isActivated)
            ZelqLogger.LogError($"ProfileEditBase.DrawAndSetData::Called on invalid state {state}");
    }

    protected static bool IsOwned(string itemId) => Wallet.GetItemCount(itemId) > 0;

    static void Remember(bool isShown, string key, bool isNew)
    {
        if (isShown)
            PlayerPrefsHelper.SetBool(key, isNew);
    }

    void ShowMarks(bool isChosen)
    {
        checkBorder.SetActive(isChosen);
        checkIcon.SetActive(isChosen);
    }

    /// <summary>
    /// Needs the popup. The bubble is placed straight below the tapped button, at its world
    /// position less the offset in Y.
    /// </summary>
    void Tell(Component at, string? message) =>
        editPopup!.OnClickShowBubble(at.transform.Position - new Vector3(0, bubblePositionOffset, 0), message);

    /// <summary>
    /// Any other frame, or an avatar cell with its -1, gives an empty message.
    /// </summary>
    string? OfLimitedFrame(string champions, string gold) => frameType switch
    {
        FrameType.CHAMPIONS => LocalizationHelper.GetString(champions),
        FrameType.GOLD => LocalizationHelper.GetString(gold),
        _ => "",
    };

    string? FrameLockMessage()
    {
        // The milestone is asked for first, since its message names a level and no pass. Of the
        // rest, Ancient Pulse frames name that event and the others the pass of their season.
        if (frameType == FrameType.MILESTONE10000)
            return LocalizationHelper.GetString(lockMessage_milestone10000Frame);
        var source = AncientPulseProfileRewards.IsAncientPulseFrame(GetItemIdByFrameType(frameType))
            ? ProfileLockMessage.AncientPulseName
            : ProfileLockMessage.PassName(GetSeasonTableNameByFrameType(frameType));
        return LocalizedStringFormatter.Format(ProfileLockMessage.FrameForever, source);
    }

    static string? BundleTitle()
    {
        // The seasonal bundle's title is used as it stands, but only with the polished popup and
        // when it isn't empty. Otherwise the holiday bundle's title serves as a key to look up,
        // with "bundle" as the last resort.
        if (SeasonHelper.IsSeasonBundlePolishedPopup && SeasonHelper.GetCurrentSeasonalBundleData()?.BundleTitle is { Length: > 0 } title)
            return title;
        return LocalizationHelper.GetString(StoreInfo.HolidayBundleInfo.Title is { Length: > 0 } key ? key : "bundle");
    }
}
