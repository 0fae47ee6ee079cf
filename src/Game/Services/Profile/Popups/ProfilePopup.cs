/*
 * Fills the profile popup for the player himself or for someone else. OnWillEnter keeps the
 * parameter, then SetData and SetLeagueData write the figures, picture, name and team, and the
 * layout is rebuilt last. For the player's own profile several values come from the live managers
 * instead of the ProfileInfo, and editing is open. OnDidEnter may start the tutorial, closing the
 * editor redraws picture and name, and OnWillLeave gives back the badge and the name's decoration.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>A player's picture, name, team and figures. From his own profile the player can change how he looks.</summary>
public partial class ProfilePopup : BasePopupHandler
{
    public sealed record Param(ProfileInfo profileInfo, bool isMe);

    internal const string FirstProfileKey = "SHOW_FIRST_PROFILE";
    const float ExtraBottomPadding = 30;

    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Label userName = null!;

    /// <summary>Where the name stands when there is no team below it.</summary>
    [Bound] internal Transform userNamePos = null!;

    [Bound] internal CustomButton btnEdit = null!;
    [Bound] internal Image editBG = null!;
    [Bound] internal GameObject teamInfoGo = null!;
    [Bound] internal Label teamName = null!;
    [Bound] internal Image teamBadge = null!;
    [Bound] internal Label firstTryCnt = null!, starCnt = null!;
    [Bound(Optional = true)] internal Label? collectionsCnt, setsCnt, bestStreakCnt, levelCount, teamIdText;
    [Bound] internal GameObject leagueInfoRoot = null!;
    [Bound] internal Label leagueMedal = null!, leagueWon = null!;
    [Bound] internal ProfileHoverBubble showTeamBubble = null!;
    [Bound] internal RectTransform popupWindow = null!;
    [Bound(Optional = true)] internal PremiumTextHelper? premiumTextHelper;

    Vector3 defaultUserNamePosition;
    Param? param;
    ProfileInfo userProfileInfo = null!;
    /// <summary>
    /// Below zero means that the padding hasn't been read yet.
    /// </summary>
    float originalBottomPadding = -1;

    internal static bool WasOwnProfileShown => Preferences.GetInt(FirstProfileKey) == 1;

    /// <summary>
    /// Looks for the helper again if the kept one is gone, and adds one to the name's label if it
    /// has none.
    /// </summary>
    PremiumTextHelper PremiumText => premiumTextHelper = premiumTextHelper.Live() ?? userName.gameObject.GetOrAdd<PremiumTextHelper>();

    protected override void OnCreate()
    {
        base.OnCreate();
        // Read before ShowTeam can move the name, so that SetData has a place to return it to.
        defaultUserNamePosition = userName.transform.LocalPosition;
    }

    protected override void OnStart()
    {
        base.OnStart();
        btnEdit.Clicked.Add(OnClickEdit);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // With a wrong parameter nothing is written, and the popup still reports success.
        if (!Validator.Validate(param is Param, $"Invalid parameter :: param : {param}"))
            return ZelqResult.Success;
        this.param = (Param)param;
        userProfileInfo = this.param.profileInfo;
        SetData(this.param.isMe);
        SetLeagueData(this.param.isMe);

        if (popupWindow.gameObject.TryGet<ColumnLayout>(out var column))
        {
            // Read once, so that reopening the same popup gives 6 + 30 = 36 again and not 66.
            if (originalBottomPadding < 0)
                originalBottomPadding = column.Padding.Bottom;
            column.Padding = column.Padding with { Bottom = originalBottomPadding + ExtraBottomPadding };
            // Comes after the data, since the league box and the team id have just been shown or
            // hidden and change the height.
            Layout.Rebuild(popupWindow);
        }
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param) => ShowProfileTutorialPopup();

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        teamBadge.Sprite = null;
        teamBadge.Enabled = false;
        // Returns the name's styler to its pool, where other names can use it.
        return PremiumText.ClearNameDeco();
    }

    public ZelqResult SetData(bool isMe)
    {
        ZelqLogger.Log("Called ProfilePopup.SetData Start");
        // The single & runs all three checks even after one has failed, so each missing label is
        // reported.
        var isBound = Validator.Validate(userName != null, "UserName text is not assigned.")
            & Validator.Validate(firstTryCnt != null, "FirstTryCnt text is not assigned.")
            & Validator.Validate(starCnt != null, "StarCnt text is not assigned.");
        if (!isBound)
            return ZelqResult.Failure;

        var info = userProfileInfo;
        // A player without a team moves the name down; without this the next one with a team would
        // find it there.
        userName.transform.LocalPosition = defaultUserNamePosition;
        userName.Text = info.name ?? "";
        ShowFigures(info);
        btnEdit.Enabled = isMe;
        editBG.gameObject.SetActive(isMe);
        // The player's own choice is read from the manager; for others the index in the profile is
        // taken as the decoration.
        PremiumText.ApplyNameDeco(
            userName, isMe ? ProfileManager.Instance.MyVisibleNameDeco : (ProfileManager.NameDecoType)info.nameDecoIdx);
        if (isMe)
        {
            ZelqLogger.Log("Called SetData() 'isMe'");
            ShowOwnPicture();
        }
        else
        {
            ZelqLogger.Log("Called SetData() Setting data for other user's profile.");
            profileCard.SetData(info.avatarIdx, info.frameIdx);
            profileCard.SetEmblem(info.equippedEmblem, ProfileCard.EmblemAnchor.BottomRight);
        }
        // For the player himself the team controller decides whether there is a team, though its
        // name and badge still come from info. For others a team name that isn't empty is the
        // sign.
        ShowTeam(info, isMe ? TeamDBController.Instance.HasTeam() : !string.IsNullOrEmpty(info.teamName));
        return ZelqResult.Success;
    }

    public ZelqResult SetLeagueData(bool isMe)
    {
        ZelqLogger.Log("ProfilePopup.SetLeagueData");
        var medals = isMe ? PlayerInfo.LeagueTotalMedalCount : userProfileInfo.leagueTotalMedalCount;
        var wins = isMe ? PlayerInfo.LeagueWonCount : userProfileInfo.leagueWonCount;
        // One count above zero is enough to show both: no medals and 2 wins still shows the box.
        leagueInfoRoot.SetActive(medals > 0 || wins > 0);
        Write(leagueMedal, medals);
        Write(leagueWon, wins);
        return ZelqResult.Success;
    }

    /// <summary>Points at the edit button, the first time that the player sees his own profile.</summary>
    public ZelqResult ShowProfileTutorialPopup()
    {
        if (param is not { isMe: true } || WasOwnProfileShown)
            return ZelqResult.Success;
        // Stored before the tutorial opens, so leaving halfway doesn't bring it back.
        Preferences.SetInt(FirstProfileKey, 1);
        Preferences.Save();
        BadgeWrapper.TryRemoveAndUpdate(ProfileManager.OpenBadgePath);
        ZelqLogger.Log("Called ShowProfileTutorialPopup method invoked.");
        return Scene.ShowPopup(nameof(ProfileTutorialPopup), btnEdit);
    }

    public void OnClickEdit()
    {
        ZelqLogger.Log("Called OnClickEdit()");
        // Runs when the editor closes, by which time this popup may be gone; then nothing is
        // redrawn.
        Scene.ShowPopup(nameof(ProfileEditPopup), null, _ => this.Live()?.RedrawAfterEditing());
    }

    public void OnClickShowBubble()
    {
        ZelqLogger.Log("Called OnClickShowBubble()");
        // Without an id, here or in the other player's profile, the click does nothing.
        var teamId = param is { isMe: true } ? TeamDBController.Instance.TeamData.UId : userProfileInfo.teamId;
        if (!string.IsNullOrEmpty(teamId))
            showTeamBubble.ShowWithData(teamBadge.transform.Position, inverseY: true, text: null, needLocalizing: false, teamId);
    }

    void RedrawAfterEditing()
    {
        ShowOwnPicture();
        userName.Text = ProfileManager.Instance.CachedName;
        PremiumText.ApplyNameDeco(userName, ProfileManager.Instance.MyVisibleNameDeco);
        // ApplyNameDeco returns at once if decoration and label are the same as before, so a new
        // name alone would not reach the styler.
        PremiumText.Refresh();
    }

    /// <summary>The edit button stands where the emblem would.</summary>
    void ShowOwnPicture()
    {
        profileCard.SetMyData();
        profileCard.HideEmblem();
    }

    void ShowFigures(ProfileInfo info)
    {
        Write(firstTryCnt, info.firstTryClearCount);
        Write(starCnt, info.collectStarCnt);
        Write(collectionsCnt, info.collectionsCompleted);
        Write(setsCnt, info.setsCompleted);
        Write(bestStreakCnt, info.bestStreak);
        Write(levelCount, info.highestLevel);
        // The caption is a sibling of the count, found by the name that Count gives it. A missing
        // link anywhere on the way gives null, and the caption is left alone.
        var caption = levelCount.Live()?.transform.Parent.Live()?.FindChild("Label").Live()?.Get<Label>();
        if (caption != null)
            caption.Write("Level");
        if (teamIdText == null)
            return;
        teamIdText.gameObject.SetActive(!string.IsNullOrEmpty(info.teamId));
        RtlTextHelper.SetText(teamIdText, $"{LocalizationHelper.GetString("Team ID :")} <u>{info.teamId}</u>");
    }

    void ShowTeam(ProfileInfo info, bool hasTeam)
    {
        if (Validator.Validate(teamInfoGo != null, "TeamInfoGo is not assigned."))
            teamInfoGo.SetActive(hasTeam);
        if (!hasTeam)
        {
            ZelqLogger.Log("Called SetData() User does not have a team.");
            // Uses the lower place, in the space that the hidden team leaves.
            userName.transform.LocalPosition = userNamePos.LocalPosition;
            return;
        }
        teamName.Text = info.teamName ?? "";
        teamBadge.Sprite = SpriteCacheWrapper.Get(TeamDBController.GetTeamBadgeSpriteKey(info.teamBadgeIdx)).Data;
        // Undoes the switching off in OnWillLeave.
        teamBadge.Enabled = true;
    }

    /// <summary>
    /// Labels that are optional and not bound are passed over. The invariant culture keeps the
    /// number's form the same under any device language.
    /// </summary>
    static void Write(Label? label, int number) => label.Live()?.Text = number.ToString(CultureInfo.InvariantCulture);
}
