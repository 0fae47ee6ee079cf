/*
 * Keeps the player's team data and offers hooks, texts and limits that a subclass can replace.
 * Level, rank, team and help count live in memory, while the user name is read from and written to
 * Preferences; the token and user id come from TrovaneHelper and the addresses from BandConfig.
 * GetUserData gathers these into a User. The defaults let requests and foundings pass, do nothing
 * afterwards, and keep teams closed through IsOpen.
 */
namespace ZelqPlatform.Band;

/// <summary>The player's standing in the team service, and all that the service leaves to the game to decide.</summary>
public class Band
{
    public const string BadgeIndexKey = "badgeIndex";
    public const string HelpCountKey = "helpCount";

    /// <summary>
    /// The stored name is found by this key alone, so a subclass that changes it reads and writes
    /// another entry.
    /// </summary>
    protected string UserNameKey = "ZelqBand_UserName_Key";

    public int Level { get; set; }
    public int Crown { get; set; }
    public int HelpCount { get; set; }

    /// <summary>Empty without a team.</summary>
    public string MyTeamId { get; set; } = "";

    public string MyTeamName { get; set; } = "";
    public MemberRank Rank { get; set; }

    /// <summary>
    /// The address is read from the config each time and is null while there is no config.
    /// </summary>
    public string? TeamServerURL => BandConfig.BandUrl;
    public string? ChatServerURL => BandConfig.ChatUrl;
    public bool IsReady => TrovaneHelper.IsReady;
    public string? AccessToken => TrovaneHelper.AccessToken;
    public string MyUserId => TrovaneHelper.UserId ?? "";

    public string MyUserName
    {
        get => Preferences.GetText(UserNameKey, "");
        // A null name is stored as an empty one, which is also what a player without a stored name
        // gets.
        set => Preferences.SetText(UserNameKey, value ?? "");
    }

    public virtual string? CurrentLocale => NativeInterface.GetCurrentLocaleID();

    /// <summary>Whether the player has come far enough for teams.</summary>
    public virtual bool IsOpen => false;

    public virtual bool EnableHeartSystem => true;
    public virtual TimeSpan TeamListCachingTimeSpan => TimeSpan.FromSeconds(5);
    public virtual TimeSpan TeamInfoCachingTimeSpan => TimeSpan.FromSeconds(1);

    /// <summary>
    /// Each call makes a new User from the values of the moment; later changes to the properties
    /// don't reach one handed out earlier.
    /// </summary>
    public User GetUserData() => new()
    {
        Name = MyUserName,
        UId = MyUserId,
        TeamId = MyTeamId,
        Rank = Rank,
        Level = Level,
        Crown = Crown,
        HelpCount = HelpCount,
        Locale = CurrentLocale,
    };

    /// <summary>
    /// An override that returns false should fill failMessage, since the empty text here only goes
    /// with success.
    /// </summary>
    public virtual bool BeforeRequestHeart(out string failMessage)
    {
        failMessage = "";
        return true;
    }

    public virtual void AfterRequestHeart() { }

    /// <summary>For the screen to ask; false stops the founding.</summary>
    public virtual bool BeforeCreateMyTeam(out string failMessage)
    {
        failMessage = "";
        return true;
    }

    public virtual void AfterCreateMyTeam(Team team) { }

    public virtual void AfterReceiveHeart(string senderName) { }

    public virtual void AfterReceiveHeart(Heart heart) { }

    public virtual void AfterSendHeart() { }

    /// <summary>
    /// The text carries rich-text tags, so it needs a label that reads them.
    /// </summary>
    public virtual string GetTeamCreatePriceText() => "Create <sprite=0>50";

    public virtual string GetUnlockText() => "Pass <color=yellow>Level 23</color> to unlock";

    /// <summary>
    /// The index counts from zero and the names from one, with at least two digits: 0 gives
    /// "img_teamBadge_01" and 9 gives "img_teamBadge_10".
    /// </summary>
    public virtual string GetTeamBadgeSpriteKey(int badgeIndex) => $"img_teamBadge_{badgeIndex + 1:00}";

    public virtual string GetMemberJoinedSystemMessage(string userName) => userName + " joined the team!";

    public virtual string GetMemberLeftSystemMessage(string userName) => userName + " has left the team!";

    public virtual string GetTeamLeaderLeftSystemMessage() => "Team leader left the team!";

    public virtual string GetUserBecomeNewLeaderSystemMessage(string newLeaderName) => newLeaderName + " became a team leader!";

    public virtual string GetJoinRequestSystemMessage(string userName) => userName + " wants to join the team!";

    public virtual string GetHeartRequestSystemMessage(string userName) => userName + " asking for lives!";

    /// <summary>
    /// The newcomer comes first and the one who let him in second, as in "Ann was accepted to the
    /// team by Bob!".
    /// </summary>
    public virtual string GetMemberAcceptedSystemMessage(string userName, string allowUserName) =>
        userName + " was accepted to the team by " + allowUserName + "!";

    public virtual string GetMemberKickedOutSystemMessage(string userName, string kickerUserName) =>
        userName + " has been kicked out by " + kickerUserName + "!";

    /// <summary>
    /// The count goes in as text under the shared key, so whoever reads it back must use
    /// HelpCountKey and parse it.
    /// </summary>
    public virtual Dictionary<string, string> GetTeamMemberMetaData(string helpCount) => new() { [HelpCountKey] = helpCount };

    public virtual Dictionary<string, string> GetTeamMetaData(string badgeIndex) => new() { [BadgeIndexKey] = badgeIndex };
}
