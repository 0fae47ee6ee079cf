/*
 * Sends the merge event's analytics under two log names: one with the details of the round and a
 * shorter one in a form shared by events. Callers report a moment in the game, and season, day and
 * progress are read from the user data at that time. Send and SendCommon put the columns in order,
 * with "-" for an empty one. Joins and the end go through MarkOnce with a flag in the user data,
 * and are sent only if it returns true.
 */
using System.Globalization;

namespace Orbolo.Merge;

/// <summary>The analytics of the merge game: its own log, and the one that all events share.</summary>
public static class MergeLogHelper
{
    public const string CustomLogName = "event_mergeminigame", CommonLogName = "Event", CommonEventKey = "mergeminigame";
    public const string RouteIcon = "icon", RoutePopup = "popup", RouteAuto = "auto";

    const string None = "-";

    /// <summary>The day of the round, from 1 to 7.</summary>
    public static int Day
    {
        get
        {
            if (!DateTime.TryParseExact(Record.seasonKey, MergeManager.RoundKeyFormat, CultureInfo.InvariantCulture, default, out var date))
                return 1;
            var now = TimeHelper.NowUtc;
            // The exact start counts only if it falls on the date in the key and the timer, if
            // set, ends no more than a second before the window does.
            var isInWindow = LiveOpsContentSchedule.TryGetRoundWindow(MergeManager.LiveOpsEventId, now, -1, out var start, out var end)
                && start.Date == date && (MergeManager.TimerEndUtc ?? end) >= end.AddSeconds(-1);
            // Within the window a day is 24 hours from the start: begun at 10:00, the round is
            // still on day 1 at 09:00 next morning. Otherwise calendar dates are compared, which
            // would already give day 2.
            var passed = isInWindow ? now - start : TimeHelper.Now.Date - date;
            return Math.Clamp(passed.Days + 1, 1, 7);
        }
    }

    static MergeManager Manager => MergeManager.Instance;

    static MergeUserData Record => Manager.UserData;

    static string Season => Record.HasData ? Record.seasonKey! : None;

    static string HighestObjects => $"{Highest(MergeKind.A)}/{Highest(MergeKind.B)}";

    static string Seeds => Record.seed.ToString();

    public static void SendJoin()
    {
        if (Manager.MarkOnce(ref Record.joinLogged))
            Send("Join");
    }

    public static void SendEntryJoin()
    {
        // Has to come before SendJoin, which hands the same flag to MarkOnce.
        if (Record.joinLogged)
            return;
        Record.openPending = true;
        SendJoin();
        SendCommonJoin(RouteAuto);
    }

    public static void SendCommonJoin(string route)
    {
        if (Manager.MarkOnce(ref Record.commonJoinLogged, dataSync: false))
            SendCommon("Join", route);
    }

    public static void SendFirstMerge() => Send("FirstMerge");

    public static void SendProgress(MergeObjectId id) => Send("Progress", id.ToString());

    public static void SendConsume(MergeObjectId id, RewardInfo? reward) => Send("Consume", id.ToString(), RewardText(reward));

    public static void SendClaim(int tier, bool paid, IEnumerable<RewardInfo> rewards)
    {
        // Rewards that resolve to nothing drop out, and if none is left a single "-" stands in. A
        // free claim without rewards is logged as "0/-".
        var texts = string.Join(',', rewards.Select(RewardText).Where(static text => text != None).DefaultIfEmpty(None));
        Send("Claim", MergeConfig.A(tier).ToString(), Joined(paid ? 1 : 0, texts));
        SendCommon("Claim");
    }

    public static void SendSubCollection(string target, RewardInfo? reward)
    {
        Send("SubCollection", target, RewardText(reward));
        SendCommon("Claim");
    }

    public static void SendEnd()
    {
        // The join is tested first, so the end isn't marked for a player whose join was never
        // logged.
        if (!Record.joinLogged || !Manager.MarkOnce(ref Record.endLogged, dataSync: false))
            return;
        Send("End", HighestObjects, Seeds);
        SendCommon("End");
    }

    public static void SendLastChance() => Send("LastChance", HighestObjects, Seeds);

    public static void SendQuit() => Send("Quit", HighestObjects, Seeds);

    public static void SendPurchase(string productId) => Send("Purchase", productId, Seeds);

    public static void SendOpen(string route) => SendCommon("Open", route);

    public static void SendExit() => SendCommon("Exit", RoutePopup);

    static string Joined(object first, object second) => string.Format("{0}/{1}", first, second);

    static string RewardText(RewardInfo? reward) =>
        CollectionRewardGate.ResolveOne(reward) is { } paid ? Joined(paid.ItemId, paid.Count) : None;

    static string Highest(MergeKind kind)
    {
        // Goes down from the top tier, so the first hit is the highest; with none discovered the
        // text is "-".
        for (var id = new MergeObjectId(kind, MergeConfig.GetMaxTier(kind)); id.tier > 0; id.tier--)
        {
            if (Record.IsDiscovered(id))
                return id.ToString();
        }
        return None;
    }

    static void Send(string status, string first = None, string second = None) =>
        LogHelper.AnalyticsLog(CustomLogName, Season, Day.ToString(), status, first, second, TillowStage.StageName);

    static void SendCommon(string status, string value = None) =>
        LogHelper.AnalyticsLog(CommonLogName, CommonEventKey, Joined(Season, Day), status, value, None, TillowStage.StageName);
}
