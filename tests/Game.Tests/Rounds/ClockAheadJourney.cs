using Orbolo.AncientPulse;
using Orbolo.CarnivalMidway;
using Orbolo.PopupExposure;
using ZelqModule.DynamicMonetization;

namespace Orbolo.Tests.Rounds;

/// <summary>A clock that was wrong for a while.</summary>
public class ClockAheadJourney : Journey
{
    static readonly IEventSeasonStatus[] entered =
    [
        ToTheMoonSeasonStatus.Instance, CarnivalMidwaySeasonStatus.Instance, ShowdownLiveSeasonStatus.Instance,
        MoonlitHarvestSeasonStatus.Instance, BlastMineSeasonStatus.Instance,
    ];

    [Theory]
    [InlineData("2027-03-09 12:00")]
    [InlineData("2027-03-13 12:00")]
    [InlineData("2027-03-16 12:00")]
    [InlineData("2027-03-19 12:00")]
    public void What_was_played_a_year_ahead_keeps_no_round_and_no_offer_from_its_calendar(string date)
    {
        var player = new MadePlayer { Level = 152, Date = date };
        Begin(player);
        ComeBackTomorrow();
        var expected = Calendar();

        Begin(player);
        var now = Clock.UtcNow;
        StartAt(now.AddDays(364)); // the calendars repeat every two weeks
        EnterAll();
        WinLevel();
        Dismiss();
        StartAt(now);
        ComeBackTomorrow();

        var found = Calendar();
        Assert.Empty(expected.Except(found));
        Assert.Empty(found.Except(expected));
    }

    static void EnterAll()
    {
        ToTheMoonManager.Instance.CheckTimer();
        ToTheMoonManager.Instance.UpdateToTheMoonDataClear();
        ToTheMoonManager.Instance.UpdateToTheMoonDataFail(isForceFail: true, null).Forget();
        CarnivalMidwayManager.Instance.OnBannerTapped();
        CarnivalMidwayManager.Instance.StartEvent();
        ShowdownLiveManager.Instance.ResolveEntry();
        MoonlitHarvestManager.Instance.ResolveEntry();
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
        AncientPulseManager.Instance.AcceptInvite(7, 0);
        WipeUpManager.Instance.ConfirmJoin(fromForcedPopup: false);
    }

    /// <summary>What runs, and until when.</summary>
    static string[] Calendar() =>
    [
        .. from constant in typeof(TimerKeys).GetFields()
           let key = constant.GetValue(null) as string
           where key is not null && LocalTimerManager.IsRunning(key)
           select $"{key} {LocalTimerManager.GetEndTime(key)}",
        .. from status in entered
           select $"{status.GetType().Name} {status.CanJoinNow} {new DateTime(status.CurrentPeriodEndUtcTicks)}",
        .. from method in Enum.GetValues<DisplayMethodType>()
           from offer in OfferService.Instance.GetOffers(method)!
           select $"{method} {offer.Template.ProductId} {offer.ExpirationDate:d}",
    ];

    void ComeBackTomorrow()
    {
        Dismiss();
        Pass(days: 1);
        for (var visit = 0; visit < 5; visit++)
        {
            Restart();
            Dismiss();
        }
    }

    void StartAt(DateTime utc)
    {
        Quit();
        Clock.UtcNow = utc;
        Start();
    }
}
