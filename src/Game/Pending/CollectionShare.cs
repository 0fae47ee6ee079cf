/*
 * Keeps the request banner out of the chat and blocks a badge gift with SeasonUnavailable,
 * whatever the message or badge. The number of remaining sends does not say whether sending is
 * allowed; GetSendBlock does.
 */
namespace Orbolo;

// What the team chat shows of the album; no season runs.

public enum CollectionSendBlock
{
    None, GoldBadge, NotDuplicate, DailyLimitReached, CollectionCompleted, SeasonUnavailable, TeamUnavailable, RequestUnavailable,
}

public readonly record struct CollectionSendTarget(ChatMessage Request, int BadgeIndex);

public static class CollectionShare
{
    public static bool ShouldShowRequestBanner(ChatMessage chat) => false;
    public static CollectionSendBlock GetSendBlock(ChatMessage request, int badgeIndex) => CollectionSendBlock.SeasonUnavailable;
    /// <summary>
    /// Gives the server's time back as it is, without correcting for the client's clock.
    /// </summary>
    public static DateTime OnClientTimeline(DateTime serverStamp) => serverStamp;
}

public static class CollectionSharing
{
    /// <summary>
    /// Stays 3 for any data and day, as nothing is counted down.
    /// </summary>
    public static int RemainingSends(CollectionUserData data, DateTime nowUtc) => 3;
}

public class CollectionBadgeView : Component
{
    public void SetData(int badgeIndex) { }

    /// <summary>
    /// Puts the view on an album icon. SetData leaves that icon alone, so badges look alike.
    /// </summary>
    public static CollectionBadgeView Build(Component parent, float size) => parent.Icon("icon_album", size).Add<CollectionBadgeView>();
}

public partial class LevelSceneHandler
{
    public Task ShowCollectionReceivesOnTeamTab() => Task.CompletedTask;
}
