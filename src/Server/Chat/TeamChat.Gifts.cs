namespace Orbolo.Server;

// Gifts to the whole team, and requests for badges. Games show the reason of a refusal to the player.
public sealed partial class TeamChat
{
    const string Premium = "premium";

    static readonly TimeSpan requestLasts = TimeSpan.FromHours(24);

    /// <summary>The first day of the season pass, by the players' own clocks. Its seasons last a fortnight.</summary>
    static readonly DateTime firstPassDay = new(2022, 3, 5);

    sealed record GiftOrder(string TeamId, string EventId, string SubType);
    sealed record Claim(string ChatId);
    sealed record Wish(string TeamId, RequestInfo RequestInfo, int GoalCount, string? UserId = null);
    sealed record Offer(string TeamId, string ChatId, int Count, string? UserId = null);

    internal void PostGift(Team team, Member giver, DateTime at) =>
        Post(team, new Message(team.Id, Message.Gift, giver.UserId, giver.Name, "", at)
        {
            SubType = Premium,
            Reward = new() { ["coin"] = Server.Tables.Get<TeamTable>(nameof(Teams)).GiftCoins },
        });

    /// <summary>It takes the place of his request before.</summary>
    public void PostRequest(Team team, Member asker, RequestInfo wanted, DateTime at)
    {
        Withdraw(team, asker.UserId, Message.Request);
        Post(team, new Message(team.Id, Message.Request, asker.UserId, asker.Name, "", at)
        {
            SubType = "request",
            Wanted = new ItemRequest(GoalCount: 1, CurrentCount: 0, wanted, []),
            ExpiresAt = at + requestLasts,
        });
    }

    /// <summary>Gives one item to a request.</summary>
    public Message Fill(Team team, Message request, Member giver)
    {
        Server.Get<BadgeTransfers>().Deliver(request, giver, 1);
        var wanted = request.Wanted!;
        var filled = wanted with { CurrentCount = wanted.CurrentCount + 1, Contributors = [.. wanted.Contributors, giver.UserId] };
        return Post(team, request with { Wanted = filled });
    }

    /// <summary>For those who were in the team when it came: nobody gains by going from team to team.</summary>
    bool CanClaim(Message gift, Member reader) =>
        gift.Type == Message.Gift && gift.UserId != reader.UserId && reader.Since <= gift.SentAt
        && !Db.Exists($"SELECT 1 FROM team_gift_claims WHERE message = {gift.Id} AND user = {reader.UserId}");

    /// <summary>Once for each sender and season. A game sends it again until it hears of success, so a repeat is one.</summary>
    void SendGift(SocketSession session, string json) => Answer(session, "sendGift", null, () =>
    {
        var order = Wire.Read<GiftOrder>(json);
        var (team, me) = Membership(session, order.TeamId);
        Refusal.Unless(order.SubType == Premium && RunningPasses().Contains(order.EventId), Call.InvalidInput);
        if (Db.Run($"INSERT OR IGNORE INTO team_gifts VALUES ({me.UserId}, {order.EventId})") == 1)
            PostGift(team, me, Now);
        return null;
    });

    /// <summary>Where it is earliest on Earth and where it is latest, two seasons can run at a time.</summary>
    public string[] RunningPasses() => [PassAt(Now.AddHours(-12)), PassAt(Now.AddHours(14))];

    static string PassAt(DateTime local) => $"seasonpass-{(local - firstPassDay).Days / 14 + 1}";

    void ReceiveGift(SocketSession session, string json)
    {
        var chatId = Wire.Read<Claim>(json).ChatId;
        Answer(session, "receiveGift", chatId, () =>
        {
            var (team, me) = Membership(session, null);
            Refusal.Unless(Find(team, chatId) is { } gift && CanClaim(gift, me), "This gift is no longer available.");
            Db.Run($"INSERT INTO team_gift_claims VALUES ({chatId}, {me.UserId})");
            return null;
        });
    }

    void RequestGift(SocketSession session, string json) => Answer(session, "requestGift", null, () =>
    {
        var wish = Wire.Read<Wish>(json);
        var (team, me) = Membership(session, wish.TeamId);
        Refusal.Unless(wish is { GoalCount: 1, RequestInfo: { Id.Length: > 0 and <= Limits.Key, Index: >= 0 } }, Call.InvalidInput);
        PostRequest(team, Speaker(team, me, wish.UserId), wish.RequestInfo, Now);
        return null;
    });

    void TransferGift(SocketSession session, string json) => Answer(session, "transferGift", null, () =>
    {
        var offer = Wire.Read<Offer>(json);
        var (team, me) = Membership(session, offer.TeamId);
        var request = Find(team, offer.ChatId);
        var giver = Speaker(team, me, offer.UserId);
        Refusal.Unless(offer.Count == 1 && request?.UserId != giver.UserId, Call.InvalidInput);
        Refusal.Unless(
            request?.Wanted is { } wanted && wanted.CurrentCount < wanted.GoalCount && Now < request.ExpiresAt, "This request is over.");
        return Show(Fill(team, request, giver), me);
    });

    /// <summary>
    /// Who is logged in. Only on the server of a developer's build, which nobody else reaches, may he name a teammate instead.
    /// </summary>
    Member Speaker(Team team, Member me, string? named) => (Server.Settings.ProjectFolder is null ? null : team.Find(named)) ?? me;

    /// <param name="work">Answers the message that it changed, if any.</param>
    void Answer(SocketSession session, string name, string? chatId, Func<object?> work)
    {
        try
        {
            Emit(session, name, new { success = true, chatId, message = "", chat = work() });
        }
        catch (Refusal refusal)
        {
            Emit(session, name, new { success = false, chatId, message = refusal.Reason });
        }
    }
}
