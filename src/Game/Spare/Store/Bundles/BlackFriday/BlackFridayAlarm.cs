/*
 * Schedules two November notifications for 17:00, each under its own key. Register does the work
 * and needs an instance, while the static RegisterAlarm only reports success.
 */
namespace Orbolo;

/// <summary>Its two reminders.</summary>
public class BlackFridayAlarm
{
    const string TITLE = "Orbolo";
    const int November = 11, Hour = 17;

    /// <summary>Nothing, while the sale is off.</summary>
    public static ZelqResult RegisterAlarm() => ZelqResult.Success;

    public ZelqResult Register()
    {
        Remind("BLACK_FRIDAY_ALARM_1", day: 21, "Black Friday is coming! Come and get the special discount");
        Remind("BLACK_FRIDAY_ALARM_2", day: 30, "Hurry up! Black Friday sale event ends soon!");
        return ZelqResult.Success;
    }

    public ZelqResult Unregister() => ZelqResult.Success;

    /// <summary>
    /// The date is built in the current year, so in December nothing is registered.
    /// </summary>
    static void Remind(string key, int day, string message)
    {
        var now = DateTimeWrapper.Now;
        if (now.Month <= November && now.Day < day)
            Alarm.Register(key, TITLE, message, new DateTime(now.Year, November, day, Hour, 0, 0));
    }
}
