/*
 * Picks the one message to show about the player's place: the welcome first, then the first that
 * fits and hasn't been shown. FirstShownEventKey is kept in the preferences, so a restart doesn't
 * repeat the welcome, while shownMessageFlag lasts only for the run.
 */
namespace ZelqPlatform.VantrelRush.Template;

// What the tag on the ready popup says about the player's place.
partial class VantrelRushHelper
{
    /// <summary>
    /// Each value is a bit of its own, so one field can remember several: EndSoon and TopRank
    /// together are 10.
    /// </summary>
    [Flags]
    public enum MsgType { None = 0, FirstShow = 1, EndSoon = 2, LowRank = 4, TopRank = 8, Chaser = 16 }

    static readonly Dictionary<MsgType, string> messageDic = new()
    {
        [MsgType.None] = "",
        [MsgType.FirstShow] = "Welcome to\nthe Tournament!",
        [MsgType.EndSoon] = "Hurry! Tournament\nends soon!",
        [MsgType.LowRank] = "Collect {0}\nto rank up!",
        [MsgType.TopRank] = "You're on top!\nKeep it up!",
        [MsgType.Chaser] = "A few more {0}\nto climb higher!",
    };

    static MsgType shownMessageFlag;

    /// <summary>
    /// Takes a single type, as a combination has no entry and would throw. A {0} in the text is
    /// left for the caller to fill.
    /// </summary>
    public static string GetMsgText(MsgType type) => messageDic[type];

    /// <summary>Each message comes once in a run, the welcome once for each join.</summary>
    [FailureValue(MsgType.None)]
    public static MsgType GetMessageTypeByMyState()
    {
        if (FirstShownEventKey == 0)
        {
            FirstShownEventKey = 1;
            shownMessageFlag |= MsgType.FirstShow;
            return MsgType.FirstShow;
        }
        if (GetMyData() is not { } mine)
            return MsgType.None;

        var hoursLeft = (DateTimeWrapper.ToUtc(mine.localEndTime, latest: false) - DateTimeWrapper.NowUtc).TotalHours;
        // The order is the priority. Rank 5 in the last hour gets EndSoon, then LowRank at the
        // next call, then None. Rank 1 without points falls under LowRank.
        ReadOnlySpan<(MsgType Type, bool Fits)> messages =
        [
            (MsgType.EndSoon, hoursLeft is > 0 and <= 1),
            (MsgType.LowRank, mine.rank > 4 || mine.score <= 0),
            (MsgType.TopRank, mine is { rank: 1, score: >= 1 }),
            (MsgType.Chaser, mine is { rank: 2 or 4, score: >= 1 }),
        ];
        foreach (var (type, fits) in messages)
        {
            if (!fits || shownMessageFlag.HasFlag(type))
                continue;
            shownMessageFlag |= type;
            return type;
        }
        return MsgType.None;
    }
}
