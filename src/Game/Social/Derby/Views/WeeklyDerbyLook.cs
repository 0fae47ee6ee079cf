/*
 * Holds the derby's shared look and the small helpers that its views call: the toast for a failed
 * request, the state of the countdown, the title of the chest popup and the help pages.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>How the derby looks, and what its tab and its banner do alike.</summary>
static class WeeklyDerbyLook
{
    public const string Token = "derby_horseshoe";

    public static readonly EventLook Look = new("Weekly Derby", KeyColour.Coral, "derby_scene", "derby_hero");

    public static void ShowNetworkToast() => ToastPopup2.Instance.Live()?.Show("Network is unstable. Please try after a while.");

    /// <summary>Counts down to the end of the week, or says that it is over.</summary>
    public static void ShowWeek(this TimerHolder timer, DateTime? endUtc, bool isEnded)
    {
        timer.SetShown(true);
        // An end equal to the present counts as over. A missing end compares as false, so without
        // isEnded neither branch runs and the timer is shown with whatever it had.
        if (isEnded || endUtc <= DateTimeWrapper.NowUtc)
        {
            timer.StopTimer();
            timer.SetTimerFinished();
        }
        else if (endUtc is { } end)
            timer.SetTimer(WeeklyDerbyConstants.TimerKey, DateTimeWrapper.ToLocal(end));
    }

    [Template(WeeklyDerbyRewardFx.TitleBannerName)]
    static GameObject BuildTitle() => ContestKit.ChestTitle(Look).transform.Parent!.gameObject;
}

public class WeeklyDerbyTutorialPopup : SequentialTutorialPopup
{
    /// <summary>
    /// Registered under the class name, by which the ribbon's info button opens it.
    /// </summary>
    [Template(nameof(WeeklyDerbyTutorialPopup))]
    static GameObject Build() => EventFrame.Help<WeeklyDerbyTutorialPopup>(WeeklyDerbyLook.Look,
    [
        new("icon_bubblecount_L", "Every level you win is one horseshoe!"),
        new(WeeklyDerbyLook.Look.Hero, "Collect more than your group until Monday!"),
        new("race_trophy_1", "Rank in the top 3 to win prizes!"),
    ]);
}
