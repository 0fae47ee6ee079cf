/*
 * Plays the teammate's side of badge requests and gifts, so that one player can go through both
 * ends. TryPickTeammate supplies the other member and PickSendableBadge a badge that can be given
 * away. A request and a transfer each exist as a server call and as a local imitation, and when
 * the server refuses, the warning points to the local one. Received badges are presented by
 * ReceiveNow, which needs the lobby.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

// Swapping badges without a second device. Only the server of the developer's build lets a player speak for a teammate.
partial class CollectionCheatElement
{
    static TeamDBController Teams => TeamDBController.Instance;

    /// <summary>The badges that can be swapped at all.</summary>
    static IEnumerable<int> PlainBadges => Enumerable.Range(0, CollectionManager.Table.BadgeCount).Where(static badge =>
        CollectionManager.Table.GradeOf(badge) is not (CollectionBadgeGrade.Star4Gold or CollectionBadgeGrade.Star5Gold));

    /// <summary>
    /// UserId is not null and UserName is not empty, because TryPickTeammate refuses the first case
    /// and fills in a name for the second.
    /// </summary>
    sealed record Teammate(string UserId, string UserName);

    public static async Task RequestAsTeammateAsync()
    {
        // The teammate is checked first, since PickSendableBadge may grant and save a badge, which
        // should not happen when there is nobody to ask for it.
        if (!TryPickTeammate(out var mate, out var me) || PickSendableBadge(Album) is not (>= 0 and var badge))
            return;
        var wanted = CollectionShare.BuildRequestInfo(Album, badge);
        var result = await Teams.RequestGiftRequestAsync(mate.UserId, me.TeamId, mate.UserName, wanted, goalCount: 1,
            Album.seasonId, subType: "");
        if (result.error != DBErrorCode.None)
            Warn($"팀원 명의 요청을 서버가 거부했다: {result.error} — 「가짜 요청 배너(로컬)」로 화면만 본다");
        else
            Log($"{mate.UserName} 명의로 배지 {badge} 요청을 올렸다. 팀 채팅에서 전송 버튼이 보여야 한다");
    }

    public static void FakeTeammateRequestLocal()
    {
        if (!TryPickTeammate(out var mate, out var me) || PickSendableBadge(Album) is not (>= 0 and var badge))
            return;
        var now = ServerTime.Instance.GetServerTime(withoutJump: true);
        // This entry exists only in the local chat list. The season goes into itemId and the badge
        // into itemIndex, the same fields that SendToMyRequestAsTeammateAsync reads. The new Guid
        // keeps its id distinct from the other entries.
        Teams.Chats.Add(new()
        {
            SendTime = now,
            UId = $"cheat-{Guid.NewGuid():N}",
            SenderId = mate.UserId,
            Sender = mate.UserName,
            TeamId = me.TeamId,
            Message = "",
            Type = ChatType.ItemRequest,
            goalCount = 1,
            itemId = Album.seasonId,
            itemIndex = badge,
            expiredAt = now.AddHours(24),
            contributors = [],
        });
        // The entry did not arrive through the server, so the chat's listeners are notified by
        // hand.
        TeamDBController.OnMyChatValueChanged.ThrottleInvoke(Teams.Chats);
        Log($"{mate.UserName} 의 가짜 요청 배너(배지 {badge})를 로컬에 넣었다");
    }

    public static async Task SendToMyRequestAsTeammateAsync()
    {
        if (!TryPickTeammate(out var mate, out var me))
            return;
        // Looks for the player's own request of the current season that is still alive. Its expiry
        // is moved to the client's timeline first, because it is compared with the client's clock.
        var request = Teams.Chats.Find(chat => chat.Type == ChatType.ItemRequest && chat.SenderId == me.UId && chat.itemId == Album.seasonId
            && CollectionSharing.IsRequestAlive(chat.currentCount, chat.goalCount, CollectionShare.OnClientTimeline(chat.expiredAt),
                TimeHelper.NowUtc));
        // Without a match, Find returns a default entry, which is recognised by its missing id.
        if (string.IsNullOrEmpty(request.UId))
        {
            Warn("내 살아 있는 요청이 없다 — 배지 상세에서 먼저 요청한다");
            return;
        }
        var result = await Teams.TransferGiftRequestAsync(mate.UserId, me.TeamId, request.UId, mate.UserName, count: 1);
        if (result.error != DBErrorCode.None)
            Warn($"팀원 명의 전송을 서버가 거부했다: {result.error} — 「가짜 수신(로컬)」로 지급 화면만 본다");
        else
            Log($"{mate.UserName} 명의로 내 요청(배지 {request.itemIndex})에 보냈다. 「받은 배지 지금 받기」를 누른다");
    }

    public static void ReceiveNow()
    {
        if (Cheats.Lobby.Live() is { } lobby)
            lobby.ShowCollectionReceivePopup(isFirst: false).Forget();
        else
            Warn("로비에서만 받을 수 있다");
    }

    public static void FakeReceiveLocal()
    {
        if (PlainBadges.FirstOrDefault(-1) is not (>= 0 and var badge))
            return;
        // A teammate is optional here: without one, TryPickTeammate logs its warning and the gift
        // is stored with an empty sender. It is saved before the receiving flow starts.
        Album.pendingReceives.Add(new() { badgeIndex = badge, senderId = TryPickTeammate(out var mate, out _) ? mate.UserId : "" });
        CollectionManager.Save();
        ReceiveNow();
    }

    /// <summary>
    /// On false, mate is null, but me is still set to the player's own data. Warn returns false, so
    /// each refusal logs and leaves in one statement.
    /// </summary>
    static bool TryPickTeammate([NotNullWhen(true)] out Teammate? mate, out User me)
    {
        mate = null;
        me = Teams.MyData;
        if (!Teams.HasTeam() || Teams.TeamData.Members is not { } members)
            return Warn("팀이 없다 — 팀에 들어간 뒤 쓴다");
        // Takes the first member other than the player. The pattern rejects both a team without
        // others and a member without an id.
        if (members.Values.FirstOrDefault(static member => member.UserId != Teams.MyData.UId) is not { UserId: not null } other)
            return Warn("나 말고 팀원이 없다 — 한 명 더 있어야 받는 쪽 배너를 볼 수 있다");
        mate = new(other.UserId, string.IsNullOrEmpty(other.UserName) ? "Teammate" : other.UserName);
        return true;
    }

    /// <summary>A badge that the player could give away; where he has none, he gets one. -1 without a season or such badges.</summary>
    static int PickSendableBadge(CollectionUserData data)
    {
        if (string.IsNullOrEmpty(data.seasonId))
        {
            Warn("저장된 시즌이 없다 — 요청은 시즌 식별자가 있어야 성립한다(로비 판정을 지난 뒤 쓴다)");
            return -1;
        }
        // Prefers a badge with a spare copy, so that the album is changed only when needed. If
        // badge 0 is owned once and badge 7 three times, 7 is chosen; if none is owned more than
        // once, the first plain badge is raised to 2 copies, one to send and one to keep.
        var badge = PlainBadges.FirstOrDefault(spare => data.GetOwned(spare) > 1, PlainBadges.FirstOrDefault(-1));
        if (badge >= 0 && data.GetOwned(badge) < 2)
        {
            data.SetOwned(badge, 2);
            CollectionManager.Save();
        }
        return badge;
    }
}
