namespace Orbolo.Journeys;

static class SeenRivalRaces
{
    /// <summary>He knows both pages, and has let the round of his day go by: no race joins him by itself.</summary>
    [SeenBefore]
    internal static void Lessons(MadePlayer player)
    {
        var now = DateTime.Parse(player.Date, System.Globalization.CultureInfo.InvariantCulture).AddHours(-player.Zone);
        var day = now.AddHours(-8).Date;
        Seen("ShowdownLive", day);
        Seen("MoonlitHarvest", day.AddDays(-(((int)day.DayOfWeek + 2) % 7)));

        static void Seen(string race, DateTime roundStart)
        {
            Preferences.SetText($"{race}.userdata", """{"hasSeenMainTutorial":true}""");
            Preferences.SetText($"{race}.startPopupShown", $"{race}_{RivalRaceSchedule.DateText(roundStart)}");
        }
    }
}
