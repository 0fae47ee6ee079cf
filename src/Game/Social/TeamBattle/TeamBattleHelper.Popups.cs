/*
 * Remembers which popups and standings the player has been shown, builds themed titles and
 * children, and opens other screens. For the start popup, CanForceShowStartPopup asks whether it
 * is due, BeginForceStartPopup reserves it, and EndForceStartPopup releases it and, if the popup
 * was closed, stores the event id. The marks for start popup and leaderboard live in Preferences,
 * while the one for the forced result is a static field. A mark holds one event id, so a new event
 * is due again without a reset.
 */
using TitleSpec = Orbolo.RewardChestNewPopup.TitleSpec;

namespace ZelqPlatform.ZoziDedude.Template;

// Which popups have been shown, the themed parts of screens, and the ways to other screens.
partial class TeamBattleHelper
{
    public const string MilestoneListResourceName = "MilestoneList";

    const string StartPopupShownKey = "TEAM_BATTLE_START_POPUP_SHOWN", LeaderboardSeenKey = "TEAM_BATTLE_LEADERBOARD_SEEN";

    /// <summary>Of this run only: after a restart a result is forced again.</summary>
    static string? forcedResultEventId;

    static string? pendingStartPopupEventId;

    public static string TutorialPopupName => "TeamBattleTutorialPopup_" + ThemeResourceSuffix;
    public static bool HasSeenLeaderboardThisSeason =>
        EventData.EventId != "" && Preferences.GetText(LeaderboardSeenKey) == EventData.EventId;

    /// <summary>
    /// The pending id stops a second request while the first is still on its way, and the stored id
    /// stops one after the popup was shown. A null or empty id is never due.
    /// </summary>
    public static bool CanForceShowStartPopup(string? eventId) =>
        !string.IsNullOrEmpty(eventId) && pendingStartPopupEventId != eventId && Preferences.GetText(StartPopupShownKey) != eventId;

    public static void BeginForceStartPopup(string? eventId) => pendingStartPopupEventId = eventId;

    /// <param name="isClosed">A popup that never came stays due.</param>
    public static void EndForceStartPopup(string? eventId, bool isClosed)
    {
        // An end that comes late for an old event must not release the reservation of a newer one.
        if (pendingStartPopupEventId == eventId)
            pendingStartPopupEventId = null;
        if (isClosed)
            MarkForceStartPopupShown(eventId);
    }

    public static void MarkForceStartPopupShown(string? eventId)
    {
        Preferences.SetText(StartPopupShownKey, eventId);
        Preferences.Save();
    }

    public static void ResetForceStartPopupShown() => Preferences.Delete(StartPopupShownKey);

    /// <summary>Nobody sees the standings of a battle before its start.</summary>
    public static async Task EnsureStartPopupShownAsync(CancellationToken cancellation = default)
    {
        if (cancellation.IsCancellationRequested || !CanForceShowStartPopup(EventData.EventId) || TeamBattleFsm.IsEnded(State))
            return;
        // Marked before the wait, so a second call while the popup is queued finds it shown and
        // returns.
        MarkForceStartPopupShown(EventData.EventId);
        await Scene.QueueAsync(
            nameof(TeamBattleInfoPopup), new TeamBattleInfoPopupParam(TeamBattleInfoPopupType.EventStart, null, IsGate: true));
    }

    public static bool CanForceShowResultPopup(string? eventId) => !string.IsNullOrEmpty(eventId) && eventId != forcedResultEventId;

    public static void MarkForceResultPopupShown(string? eventId) => forcedResultEventId = eventId;

    public static void MarkLeaderboardSeen()
    {
        if (EventData.EventId != "")
            Preferences.SetText(LeaderboardSeenKey, EventData.EventId);
    }

    public static void ResetLeaderboardSeen() => Preferences.Delete(LeaderboardSeenKey);

    public static Sprite? GetTeamBadgeSprite(int badgeIndex)
    {
        var key = TeamDBController.GetTeamBadgeSpriteKey(badgeIndex);
        Assertion.Check(!string.IsNullOrEmpty(key), Log + "GetTeamBadgeSprite : the key is empty");
        return SpriteCacheHelper.Get(key);
    }

    /// <summary>Makes the template of this name and a theme's suffix, in place of the one before.</summary>
    /// <param name="theme">The current one unless given.</param>
    public static GameObject? InstantiateThemedChild(
        string? baseName, Transform? parent, GameObject? previous, TeamBattleTheme? theme = null)
    {
        // Destroyed before the checks, so the old child is gone even when null comes back, and the
        // caller must replace its reference with the result.
        EngineObject.Destroy(previous);
        if (parent == null || string.IsNullOrEmpty(baseName))
            return null;
        // MilestoneList, for example, becomes MilestoneList_ followed by the theme's suffix.
        var name = $"{baseName}_{ResourceSuffixOf(theme ?? CurrentTheme)}";
        if (Templates.Get(name) is { } template)
            return template.Create(parent);
        ZelqLogger.LogWarning($"{Log}InstantiateThemedChild : there is no template {name}");
        return null;
    }

    /// <summary>
    /// The theme is read from the chat extra, not from CurrentTheme, so a banner keeps its look
    /// after the current theme changes.
    /// </summary>
    public static string ChatBannerTemplateName(string baseName, string? chatExtra) =>
        $"{baseName}_{ResourceSuffixOf(TeamBattleThemeExtension.ParseExtra(chatExtra))}";

    public static TitleSpec RewardPopupTitle(TeamBattleTheme theme, string mainKey) =>
        RewardPopupTitle(theme, new StringWrapper(mainKey), null);

    /// <summary>
    /// The other title methods end here, so the banner's description label is hidden for them too.
    /// </summary>
    public static TitleSpec RewardPopupTitle(TeamBattleTheme theme, StringWrapper main, StringWrapper? sub) => TitleSpec.WithBanner(
        "reward_title_" + ResourceSuffixOf(theme), main, sub,
        configureBanner: static banner => banner.Get<TeamBattleRewardTitle>().Live()?.RewardDescText.SetShown(false));

    public static TitleSpec MilestoneRewardTitle(TeamBattleTheme theme, int stageCount) =>
        RewardPopupTitle(theme, stageCount > 1 ? "You've reached\nnew milestones!" : "You've reached\na new milestone!");

    public static TitleSpec TeamRankRewardTitle(TeamBattleTheme theme, int rank)
    {
        // The sentence is already formatted in the player's language, so it is passed on as
        // localized; the second line is still a key.
        var place = LocalizedStringFormatter.Format("Your team finished in {0} place!", LocalizationUtility.GetOrdinalText(rank));
        return RewardPopupTitle(theme, new(place, isLocalized: true), new("Claim your team rewards!"));
    }

    public static TitleSpec ContributionRewardTitle(TeamBattleTheme theme, int rank) =>
        RewardPopupTitle(theme, new(ContributionRewardMainKey(theme, rank)), new("Claim your contribution rewards!"));

    /// <summary>
    /// For TeamCookoff the rank is ignored and the general line is the answer. In other themes,
    /// ranks without the Mvp or Ace title get that line too.
    /// </summary>
    public static string ContributionRewardMainKey(TeamBattleTheme theme, int rank) =>
        (theme == TeamBattleTheme.TeamCookoff ? TeamBattleTitle.None : TeamBattleTitleExtension.FromRank(rank)) switch
        {
            TeamBattleTitle.Mvp => "You're the Team MVP!",
            TeamBattleTitle.Ace => "You're the Team Ace!",
            _ => "You helped your team score!",
        };

    public static void OpenTeamInfoPopup(string teamId, Action<object?>? onClose = null) =>
        TeamInfoPopup.OpenPopup(teamId, "ByZoziDedude", onClose).Forget();

    public static void OpenUserProfilePopup(MemberInfo? member)
    {
        // Without a player from the adapter, or without a profile below, nothing opens.
        if (TeamBattleItemAdapter.ToMarquel(member) is not { } player)
            return;
        var profile = ProfileManager.Instance.GetUserProfileInfo(
            player.Common, player.Name, player.TeamId, player.TeamName, player.TeamBadgeIndex, -1);
        if (profile is not null)
            Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(profile, isMe: false));
    }

    public static void GoToJoinTeam()
    {
        // The team menu is reached through the lobby's handler, so from another page this just
        // logs a warning.
        if (Scene.CurrentScene() is LevelSceneHandler lobby)
            lobby.OnClickMenuItem(LevelSceneMenu.TYPE.TEAM);
        else
            ZelqLogger.LogWarning(Log + "GoToJoinTeam : the lobby isn't the current page");
    }
}
