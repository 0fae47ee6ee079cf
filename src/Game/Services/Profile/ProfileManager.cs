namespace Orbolo;

/// <summary>
/// The player's public face: name, avatar, frame and name decoration. His choices lie in the preferences, and are published in
/// the common document once that is ready.
/// </summary>
public sealed partial class ProfileManager : BaseEventManager
{
    // Fields of the common document.
    public const string AvatarKey = "PROFILE_AVATAR_KEY";
    public const string FrameKey = "PROFILE_FRAME_KEY";
    public const string GoldenNameKey = "PROFILE_GOLDEN_NAME_KEY";
    public const string NameDecoKey = "PROFILE_NAME_DECO_KEY";
    public const string LevelKey = "PROFILE_LEVEL_KEY";
    public const string CollectStarKey = "PROFILE_COLLECTSTAR_KEY";
    public const string LeagueTotalMedalKey = "PROFILE_LEAGUE_TOTAL_MEDAL_KEY";
    public const string LeagueWonKey = "PROFILE_LEAGUE_WON_KEY";
    public const string FirstTryKey = "PROFILE_FIRST_TRY_KEY";

    /// <summary>The avatar and the frame of who has chosen none.</summary>
    public const int DefaultIdx = 1;

    public const string RootBadgePath = "Profile";
    public const string OpenBadgePath = RootBadgePath + "/tutorial";
    public const string FrameTabBadgePath = RootBadgePath + "/frameTab";

    const string MyAvatarPrefsKey = "MY_PROFILE_AVATAR_KEY";
    const string MyFramePrefsKey = "MY_PROFILE_FRAME_KEY";

    public static ProfileManager Instance { get; } = new();

    public static event Action? OnMyProfileChanged;

    public override int UnlockLevel => 1;

    public int MyAvaterIdx
    {
        get => Preferences.GetInt(MyAvatarPrefsKey, DefaultIdx);
        set => Preferences.SetInt(MyAvatarPrefsKey, value);
    }

    public int MyFrameIdx
    {
        get => Preferences.GetInt(MyFramePrefsKey, DefaultIdx);
        set => Preferences.SetInt(MyFramePrefsKey, value);
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave() => ReplacedSave.Forgetting += ForgetSharedFacts;

    /// <summary>They come back with the common document of the account.</summary>
    static void ForgetSharedFacts()
    {
        string[] keys = [LeagueTotalMedalKey, LeagueWonKey, ProfileStreak.CurrentKey, ProfileStreak.BestKey];
        Array.ForEach(keys, Preferences.Delete);
    }

    public static void NotifyMyProfileChanged() => OnMyProfileChanged?.Invoke();

    /// <summary>Leads the player to a frame that he has won.</summary>
    public static ZelqResult SetRedDotForGetFrame()
    {
        BadgeWrapper.TryAddAndUpdate(OpenBadgePath);
        return BadgeWrapper.TryAddAndUpdate(FrameTabBadgePath);
    }

    public ZelqResult SetMyAvatar(AvatarType avatarType)
    {
        MyAvaterIdx = (int)avatarType;
        return SaveChoice();
    }

    public ZelqResult SetMyFrame(FrameType frameType)
    {
        MyFrameIdx = (int)frameType;
        return SaveChoice();
    }

    /// <summary>For a new player.</summary>
    public ZelqResult SetRandomProfile()
    {
        MyAvaterIdx = Rng.Range((int)AvatarType.AQUA, (int)AvatarType.TWINS + 1);
        MyFrameIdx = Rng.Range((int)FrameType.DEFAULT, (int)FrameType.MINT);
        return SaveData();
    }

    /// <summary>Publishes the profile, where that can be done, and tells those who draw it.</summary>
    public ZelqResult SaveData()
    {
        if (CommonDBPrefs.IsReady)
        {
            CommonDBPrefs.SetInt(AvatarKey, MyAvaterIdx);
            CommonDBPrefs.SetInt(FrameKey, MyFrameIdx);
            CommonDBPrefs.SetInt(CollectStarKey, PlayerInfo.TotalStarCount);
            CommonDBPrefs.SetInt(ProfileStreak.BestKey, ProfileStreak.Best);
            SetNameDecoKeys();
            CommonDBPrefs.Save();
        }
        else
            Preferences.Save();
        NotifyMyProfileChanged();
        return ZelqResult.Success;
    }

    /// <summary>Saves what the player has chosen, also for his other computers.</summary>
    public ZelqResult SaveChoice()
    {
        SaveData();
        return SorvanicWrapper.UploadClientData(SorvanicWrapper.UserDataKey);
    }

    /// <summary>Takes avatar and frame back from the common document.</summary>
    public ZelqResult LoadData()
    {
        if (!CommonDBPrefs.IsReady)
            return ZelqResult.Success;
        MyAvaterIdx = CommonDBPrefs.GetInt(AvatarKey, DefaultIdx);
        MyFrameIdx = CommonDBPrefs.GetInt(FrameKey, DefaultIdx);
        return ZelqResult.Success;
    }

    /// <summary>Takes off a frame or avatar that the player no longer owns.</summary>
    public ZelqResult CheckLimitItem()
    {
        if (!Wallet.IsValid())
            return ZelqResult.Success;
        if (IsLost(GetItemIdByFrameType((FrameType)MyFrameIdx)))
        {
            MyFrameIdx = DefaultIdx;
            Publish(FrameKey, DefaultIdx);
        }
        if (IsLost(GetItemIdByAvatarType((AvatarType)MyAvaterIdx)))
        {
            MyAvaterIdx = DefaultIdx;
            Publish(AvatarKey, DefaultIdx);
        }
        return ZelqResult.Success;
    }

    public ProfileInfo? GetMyProfileInfo()
    {
        var teams = TeamDBController.Instance;
        var collection = CollectionManager.Profile;
        return new(
            CachedName, teams.MyData.TeamId, teams.TeamData.Name, teams.TeamData.BadgeIndex, MyAvaterIdx, MyFrameIdx,
            PlayerInfo.HighestClearedLevelNumber + 1, PlayerInfo.TotalStarCount, (int)MyVisibleNameDeco,
            PlayerInfo.LeagueTotalMedalCount, PlayerInfo.LeagueWonCount, UserLevelData.CountClearedOnFirstTry(),
            collection.completedRounds, collection.completedSets, collection.equippedEmblem, ProfileStreak.Best);
    }

    /// <summary>Another player, from his common document.</summary>
    /// <param name="userLevel">-1 for the level that the document names.</param>
    public ProfileInfo? GetUserProfileInfo(
        CommonDBData? common, string? name, string? teamId, string? teamName, int teamBadgeIdx, int userLevel = -1)
    {
        var (avatar, frame) = GetProfileIdxByCommonDB(common);
        return new(
            name, teamId, teamName, teamBadgeIdx, avatar, frame,
            highestLevel: userLevel == -1 ? Read(LevelKey, 1) : userLevel,
            collectStarCnt: common?.GetInt(CollectStarKey, 1) ?? 0,
            nameDecoIdx: (int)ReadNameDeco(common),
            Read(LeagueTotalMedalKey), Read(LeagueWonKey), Read(FirstTryKey), Read("CollectionRounds"), Read("CollectionSets"),
            common?.GetString("CollectionEmblem"), Read(ProfileStreak.BestKey));

        int Read(string key, int fallback = 0) => common?.GetInt(key, fallback) ?? fallback;
    }

    public (int avatarIdx, int frameIdx) GetProfileIdxByCommonDB(CommonDBData? common) =>
        (common?.GetInt(AvatarKey, DefaultIdx) ?? DefaultIdx, common?.GetInt(FrameKey, DefaultIdx) ?? DefaultIdx);

    static bool IsLost(string? itemId) => itemId is not null && Wallet.GetItemCount(itemId) < 1;

    static void Publish(string key, int value)
    {
        if (CommonDBPrefs.IsReady)
            CommonDBPrefs.SetInt(key, value);
    }
}
