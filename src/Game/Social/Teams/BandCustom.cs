/*
 * Sets when teams open and what creating one costs, words the system messages, and adds this
 * game's values to the metadata of teams and members. Attendance is kept in Preferences, one text
 * of seven marks for each week, under a key made from the week's first day. CheckAttendance sets
 * today's mark, and GetTeamMemberMetaData later sends the marks of this week and the last, so a
 * visit must be marked before the metadata is built to be counted in it.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>This game's rules for teams, and the record of the days on which the player came.</summary>
public class BandCustom : Band
{
    public const int UnlockLevel = 20;
    public const int TeamCreatePrice = 50;

    public const string SinceKey = "since";
    public const string LastLevelClearKey = "last_level_clear_time";
    public const string LastWeekKey = "last_weekly_visit";
    public const string ThisWeekKey = "this_weekly_visit";
    public const string WeekFormat = "yyMMdd";

    /// <summary>
    /// One mark for each day. CheckAttendance indexes into this text, so its length has to stay
    /// seven.
    /// </summary>
    const string NoVisits = "0000000";

    public static string ThisWeekString => WeekOf(DateTimeWrapper.NowUtc);
    public static string LastWeekString => WeekOf(DateTimeWrapper.NowUtc.AddDays(-7));

    public override bool IsOpen => PlayerInfo.HighestClearedLevelNumber >= UnlockLevel;
    public override bool EnableHeartSystem => false;

    /// <summary>
    /// Only checks the balance; the coins are taken in AfterCreateMyTeam. Exactly 50 coins are
    /// enough, 49 are not. The message spells the price out, so it has to change along with
    /// TeamCreatePrice.
    /// </summary>
    public override bool BeforeCreateMyTeam(out string failMessage)
    {
        failMessage = RewardManager.GetItemCount("coin") < TeamCreatePrice ? "You need 50 coins to create a team." : "";
        return failMessage.Length == 0;
    }

    public override void AfterCreateMyTeam(Team team)
    {
        RewardManager.UseCoin(TeamCreatePrice, "teamscene_create");
        CoinStatusBarHandler.UpdateAll();
    }

    public override string GetTeamCreatePriceText() => $"{TeamCreatePrice}";

    public override string GetUnlockText() =>
        LocalizedStringFormatter.Format("Pass <color=yellow>Level {0}</color> to unlock", UnlockLevel);

    // The chat finds the name between the brackets, and translates the rest.
    public override string GetMemberJoinedSystemMessage(string userName) => $"[{userName}] joined the team!";

    public override string GetMemberLeftSystemMessage(string userName) => $"[{userName}] left the team!";

    public override string GetJoinRequestSystemMessage(string userName) => $"[{userName}] requesting to join!";

    public override string GetMemberAcceptedSystemMessage(string userName, string allowUserName) =>
        $"[{userName}] was accepted to the team!";

    public override string GetMemberKickedOutSystemMessage(string userName, string kickerUserName) => $"[{userName}] was kicked out!";

    /// <summary>
    /// Works on a copy of the base's entries; the indexer replaces an entry of the same key where
    /// Add would throw.
    /// </summary>
    public override Dictionary<string, string> GetTeamMetaData(string badgeIndex) =>
        new(base.GetTeamMetaData(badgeIndex)) { [SinceKey] = EpochMilliseconds(DateTimeWrapper.NowUtc) };

    /// <summary>
    /// Each visit entry is the week's first day, a space and the seven marks, which read 1010000
    /// after visits on Monday and Wednesday.
    /// </summary>
    public override Dictionary<string, string> GetTeamMemberMetaData(string helpCount) => new(base.GetTeamMemberMetaData(helpCount))
    {
        [LastLevelClearKey] = EpochMilliseconds(PlayerInfo.LastLevelClearDateTime),
        [LastWeekKey] = $"{LastWeekString} {GetLastWeekVisitState()}",
        [ThisWeekKey] = $"{ThisWeekString} {GetThisWeekVisitState()}",
    };

    /// <summary>Marks today, in UTC.</summary>
    public static ZelqResult CheckAttendance()
    {
        try
        {
            var week = ThisWeekString;
            // DayOfWeek starts with Sunday as 0, so the shift puts Monday first: Monday gives 0,
            // Wednesday 2, and Sunday 0 - 1 + 7 = 6.
            var day = (DateTimeWrapper.NowUtc.DayOfWeek - DayOfWeek.Monday + 7) % 7;
            var marks = GetWeeklyVisitState(week).ToCharArray();
            // Later calls on the same day find the mark set and write nothing.
            if (marks[day] != '1')
            {
                marks[day] = '1';
                Preferences.SetText(GetWeeklyVisitDataKey(week), new string(marks));
            }
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            DebugWrapper.CheckAssert(false, () => "BandCustom.CheckAttendance :: Exception : " + exception.Message);
            return new(ZelqResultType.Fail, exception.Message);
        }
    }

    public static string GetWeeklyVisitDataKey(string weekString) => "WeeklyVisitCountPlayerPrefsKey_" + weekString;

    /// <summary>Seven marks, Monday first: '1' for a day on which the game was opened.</summary>
    public static string GetWeeklyVisitState(string weekString) => Preferences.GetText(GetWeeklyVisitDataKey(weekString), NoVisits);

    public static string GetThisWeekVisitState() => GetWeeklyVisitState(ThisWeekString);

    public static string GetLastWeekVisitState() => GetWeeklyVisitState(LastWeekString);

    /// <summary>
    /// The invariant culture keeps the player's own calendar out of the text, which would otherwise
    /// change the storage key.
    /// </summary>
    static string WeekOf(DateTime moment) => TimeHelper.FirstDayOfWeek(moment).ToString(WeekFormat, CultureInfo.InvariantCulture);

    /// <summary>
    /// The subtraction ignores DateTime.Kind, so the moment has to be in UTC already. Fractions of
    /// a millisecond are cut off.
    /// </summary>
    static string EpochMilliseconds(DateTime moment) => $"{(long)(moment - DateTime.UnixEpoch).TotalMilliseconds}";
}
