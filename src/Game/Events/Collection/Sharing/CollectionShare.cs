/*
 * Runs badge requests and badge sends between teammates, from the local checks through the server
 * call to the change in the player's own album. RequestAsync and SendCoreAsync both go through
 * OneAtATime, which holds the shared isBusy flag while one of them runs. Inside, the rules are
 * checked first, then IsRequestAccepted or IsSendAccepted waits for the server's answer, and only
 * after a yes does ChargeRequest or ChargeSend alter the album and save it. The other checks here
 * judge a chat message, the season and the player's team, and decide whether a send or a banner is
 * possible.
 */
using ZelqPlatform.Band.Database.ZelquarServer;

namespace Orbolo;

/// <summary>
/// Blocked means that a rule refused, nearly always before anything was sent. ServerFailed also
/// covers an answer that didn't come in time, so it doesn't prove that nothing happened; the note
/// left on the device settles that later. SaveFailed comes after the server has accepted.
/// </summary>
public enum CollectionShareResult { Success = 0, Blocked = 1, ServerFailed = 2, SaveFailed = 3, Busy = 4 }

public readonly record struct CollectionSendTarget(ChatMessage Request, int BadgeIndex);

/// <summary>
/// Asks the team for a badge, and answers teammates, through the chat. The album changes only when the server has agreed.
/// </summary>
public static partial class CollectionShare
{
    /// <summary>
    /// With a goal of 1 the first gift ends a request: it is alive at 0 of 1 and over at 1 of 1.
    /// TransferCount must match CollectionSharing.TrySend, which takes exactly one badge off the
    /// album for a send.
    /// </summary>
    public const int RequestGoalCount = 1, TransferCount = 1;

    /// <summary>
    /// SettleUnanswered also returns while this is set, so a note whose request or send is still
    /// running isn't charged a second time from the chat log.
    /// </summary>
    static bool isBusy;

    /// <summary>
    /// Raised by SendAsync for every result it gets back, Blocked and Busy included, so listeners
    /// must look at the result. A direct call to SendCoreAsync doesn't raise it.
    /// </summary>
    public static event Action<CollectionShareResult, int>? OnSendCompleted;

    public static bool IsBusy => isBusy;

    static TeamDBController Teams => TeamDBController.Instance;
    static CollectionUserData Album => CollectionManager.Data;

    /// <summary>The game's clock follows the server's already.</summary>
    public static DateTime OnClientTimeline(DateTime serverStamp) => serverStamp;

    /// <summary>Before the members are known, everybody is one.</summary>
    public static bool IsTeamMember(string? userId) =>
        !string.IsNullOrEmpty(userId) && Teams.TeamData.Members?.ContainsKey(userId) != false;

    /// <summary>
    /// The id is compared again after the lookup, so an open season other than the album's own
    /// counts as not current.
    /// </summary>
    public static bool IsCurrentSeason(CollectionUserData? data) =>
        CollectionRewardGate.IsPackUsable() && data is not null
        && CollectionSeason.TryGetOpenSeason(CollectionLiveOps.Seasons, TimeHelper.NowUtc, data.seasonId, out var open)
        && open.SeasonId == data.seasonId;

    public static bool TryGetMe(out User me)
    {
        // The out value is set even when the answer is false, and may then lack an id, a team or a
        // name. Callers may use it only after a true.
        me = Teams.MyData;
        return me is { UId.Length: > 0, TeamId.Length: > 0, Name.Length: > 0 };
    }

    public static RequestGiftRequestInfo BuildRequestInfo(CollectionUserData? data, int badgeIndex) =>
        new(data?.seasonId ?? "", badgeIndex);

    /// <summary>Teammates' requests for this badge that still wait.</summary>
    [FailureValue(Neutral.Empty)]
    public static List<ChatMessage> FindOpenRequests(int badgeIndex, DateTime nowUtc) => Teams.Chats?.FindAll(chat =>
        IsForAlbum(chat, Album) && chat.itemIndex == badgeIndex && chat.SenderId != Teams.MyData.UId && IsTeamMember(chat.SenderId)
        && IsAlive(chat, nowUtc)) ?? [];

    /// <summary>
    /// Takes the player, team, album and clock from the live game and adds the season check, which
    /// the overload below leaves to its caller.
    /// </summary>
    public static bool ShouldShowRequestBanner(ChatMessage chat) =>
        IsCurrentSeason(Album)
        && ShouldShowRequestBanner(chat, Teams.MyData.UId, IsTeamMember(chat.SenderId), Album, CollectionManager.Table, TimeHelper.NowUtc);

    /// <summary>
    /// Works on its arguments for the player, team and album. A completed album hides the banner
    /// even for the player's own request, because that check stands before the rule that lets
    /// requesters see theirs.
    /// </summary>
    public static bool ShouldShowRequestBanner(
        ChatMessage chat, string? myId, bool requesterInTeam, CollectionUserData? data, CollectionTable? table, DateTime nowUtc) =>
        requesterInTeam && IsForAlbum(chat, data) && !CollectionSeason.IsCompleted(data)
        && CollectionSharing.ShouldShowRequestBanner(
            data, table, chat.itemIndex, chat.SenderId == myId, chat.currentCount, chat.goalCount, OnClientTimeline(chat.expiredAt),
            nowUtc);

    /// <summary>
    /// The order decides which reason the player gets: a completed album is reported as completed
    /// even if its season has closed as well. The request itself is judged last, once the player's
    /// id is known to be filled.
    /// </summary>
    [FailureValue(CollectionSendBlock.RequestUnavailable)]
    public static CollectionSendBlock GetSendBlock(ChatMessage request, int badgeIndex) =>
        CollectionSeason.IsCompleted(Album) ? CollectionSendBlock.CollectionCompleted
        : !IsCurrentSeason(Album) ? CollectionSendBlock.SeasonUnavailable
        : !TryGetMe(out var me) ? CollectionSendBlock.TeamUnavailable
        : GetSendBlock(request, badgeIndex, me.UId, IsTeamMember(request.SenderId), Album, CollectionManager.Table, TimeHelper.NowUtc);

    [NonTryCatchable]
    public static CollectionSendBlock GetSendBlock(
        ChatMessage request, int badgeIndex, string? myId, bool requesterInTeam, CollectionUserData? data, CollectionTable? table,
        DateTime nowUtc)
    {
        // Repeated here because CanSendToRequest comes straight to this overload, without the live
        // checks above.
        if (CollectionSeason.IsCompleted(data))
            return CollectionSendBlock.CollectionCompleted;
        // A player can't answer their own request, and a message or player without an id is no
        // valid pair.
        var isFromTeammate = request is { UId.Length: > 0, SenderId.Length: > 0 } && !string.IsNullOrEmpty(myId) && request.SenderId != myId
            && requesterInTeam;
        // The badge must be the one the request asks for: a request for badge 12 with badgeIndex
        // 13 gives RequestUnavailable. Only a fitting, living request goes on to the check for
        // spares and the daily limit.
        return isFromTeammate && IsForAlbum(request, data) && request.itemIndex == badgeIndex && IsAlive(request, nowUtc)
            ? CollectionSharing.CanSend(data, table, badgeIndex, nowUtc)
            : CollectionSendBlock.RequestUnavailable;
    }

    public static bool CanSendToRequest(
        ChatMessage request, int badgeIndex, string? myId, bool requesterInTeam,
        CollectionUserData? data, CollectionTable? table, DateTime nowUtc) =>
        GetSendBlock(request, badgeIndex, myId, requesterInTeam, data, table, nowUtc) == CollectionSendBlock.None;

    public static Task<CollectionShareResult> RequestAsync(int badgeIndex) => OneAtATime(async () =>
    {
        if (TrovaneHelper.IsServiceUnavailable)
            return CollectionShareResult.ServerFailed;
        // CanRequest is used and not TryRequest, since TryRequest would start the cooldown before
        // the server has agreed.
        if (CollectionSharing.CanRequest(Album, CollectionManager.Table, badgeIndex, TimeHelper.NowUtc) != CollectionRequestBlock.None
            || !IsCurrentSeason(Album) || !TryGetMe(out var me))
            return CollectionShareResult.Blocked;
        var wanted = BuildRequestInfo(Album, badgeIndex);
        // The cooldown counts from the moment the answer is in. A request settled later from the
        // chat log counts from its send time instead.
        return await IsRequestAccepted(() =>
            Teams.RequestGiftRequestAsync(me.UId, me.TeamId, me.Name, wanted, RequestGoalCount, Album.seasonId, ""))
            ? ChargeRequest(TimeHelper.NowUtc)
            : CollectionShareResult.ServerFailed;
    });

    [SkipExecTimeCheck, FailureValue(CollectionShareResult.ServerFailed)]
    public static async Task<CollectionShareResult> SendAsync(ChatMessage request, int badgeIndex)
    {
        var result = await SendCoreAsync(request, badgeIndex);
        RaiseSendCompleted(result, badgeIndex);
        return result;
    }

    public static Task<CollectionShareResult> SendCoreAsync(ChatMessage request, int badgeIndex) => OneAtATime(async () =>
    {
        // The pattern both tests for a refusal and keeps its reason for the log; the caller only
        // learns Blocked.
        if (GetSendBlock(request, badgeIndex) is not CollectionSendBlock.None and var block)
        {
            DebugWrapper.LogWarning($"CollectionShare.Send blocked: {block}, badge={badgeIndex}");
            return CollectionShareResult.Blocked;
        }
        // No further check is needed, as GetSendBlock has just passed TryGetMe.
        var me = Teams.MyData;
        return await IsSendAccepted(request, () => Teams.TransferGiftRequestAsync(me.UId, me.TeamId, request.UId, me.Name, TransferCount))
            ? ChargeSend(request)
            : CollectionShareResult.ServerFailed;
    });

    [SkipExecTimeCheck, FailureValue(CollectionShareResult.ServerFailed)]
    static async Task<CollectionShareResult> OneAtATime(Func<Task<CollectionShareResult>> work)
    {
        // A second call is turned away with Busy and isn't queued. No await stands between this
        // test and setting the flag, so two calls on one thread can't both get through.
        if (isBusy)
            return CollectionShareResult.Busy;
        isBusy = true;
        try
        {
            return await work();
        }
        finally
        {
            // Runs also when the work throws. Otherwise every later request and send would end as
            // Busy.
            isBusy = false;
        }
    }

    static void RaiseSendCompleted(CollectionShareResult result, int badgeIndex) => OnSendCompleted?.Invoke(result, badgeIndex);

    [NonTryCatchable]
    static CollectionShareResult Save() =>
        CollectionManager.SaveOrReload() ? CollectionShareResult.Success : CollectionShareResult.SaveFailed;

    /// <summary>It asks for a badge of this album's season.</summary>
    static bool IsForAlbum(ChatMessage chat, CollectionUserData? data) =>
        chat.Type == ChatType.ItemRequest && data is { seasonId.Length: > 0 } && chat.itemId == data.seasonId
            && CollectionUserData.IsBadge(chat.itemIndex);

    static bool IsAlive(ChatMessage chat, DateTime nowUtc) =>
        CollectionSharing.IsRequestAlive(chat.currentCount, chat.goalCount, OnClientTimeline(chat.expiredAt), nowUtc);
}
