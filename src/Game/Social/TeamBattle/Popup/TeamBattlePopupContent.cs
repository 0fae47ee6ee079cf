/*
 * Builds the part of the popup that changes with the theme below the top scene, as one template
 * for each look. Both go through the same Build and differ in the look and in whether a milestone
 * bar is made. The component holds references only: TeamBattlePopup sets the timer, fills the
 * standings and switches the offline cover through them.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A theme's title, and the sheet with its milestones and standings.</summary>
public class TeamBattlePopupContent : Component
{
    const float SheetTop = 490;

    [Bound] internal Transform titleHolder = null!;
    [Bound] internal VantrelTimer timerHolder = null!;
    [Bound] internal TeamBattleLeaderboardHolder leaderboardHolder = null!;
    /// <summary>
    /// Stays null in the cookoff template, hence the optional binding.
    /// </summary>
    [Bound(Optional = true)] internal TeamBattleMilestoneProgressBar? milestoneProgressBar;
    [Bound] internal GameObject offlineRoot = null!, offlineLoadingRoot = null!, offlineDisconnectedRoot = null!;
    [Bound] internal Label offlineDisconnectedText = null!;

    [Template("Contents_teammatch")]
    static GameObject BuildMatch() => Build(TeamBattleKit.Match, hasMilestones: true);

    [Template("Contents_cookoff")]
    static GameObject BuildCookoff() => Build(TeamBattleKit.Cookoff, hasMilestones: false);

    static GameObject Build(TeamBattleKit.Look look, bool hasMilestones)
    {
        var content = TeamBattleKit.Part<TeamBattlePopupContent>();
        content.titleHolder = content.Rect("Title area", 0, 0).FromTop(0, 68);
        content.titleHolder.EventTitle(look.Event);
        content.timerHolder = content.titleHolder.Countdown().At(0, -78).AsContestTimer();

        var sheet = content.Box("event_sheet", 0, 0).Fill(top: SheetTop).Named("Sheet");
        var column = sheet.Rect("Column").Upright(EventPage.Width);
        if (hasMilestones)
            content.milestoneProgressBar = TeamBattleMilestoneProgressBar.Build(column, look).FromTop(0, 62);
        // The list starts 118 below the sheet's top to clear the bar placed at 62, or at 26 when
        // there is no bar.
        content.leaderboardHolder = TeamBattleLeaderboardHolder.Build(column.Rect("Room").Fill(top: hasMilestones ? 118 : 26));

        // A child of the sheet, so it covers the milestones and standings but leaves the title and
        // the timer in view.
        var offline = sheet.Box("event_sheet", 0, 0).Fill().Named("Offline").Off();
        content.offlineRoot = offline.gameObject;
        content.offlineLoadingRoot = offline.Buffering();
        (var notice, content.offlineDisconnectedText) = offline.OfflineNotice("");
        // The notice is built with an empty text, because SetOfflineOverlay writes the message
        // each time before it shows the cover.
        content.offlineDisconnectedRoot = notice.gameObject;
        return content.gameObject;
    }
}
