/*
 * Gathers the race's names, colours and pictures in one Look, which the banner, start popup and
 * main page share, and registers templates for the title, collect popup and start popup.
 */
namespace Orbolo;

/// <summary>A television studio, with three glass tubes of star balls.</summary>
static class ShowdownLiveLook
{
    internal static readonly RivalRaceLook Look = new(
        new("Showdown Live", KeyColour.Grape, "img_bg_showdownlive", "bg_showdownlive_open", HasWordmark: true), "showdown_ball",
        Tone.Yellow,
        "chest_showdownlive_{0}", RewardChestBase.EventType.ShowdownLiveChest, RewardChestBase.EventType.ShowdownLiveSingle, SheetTop: 552);

    /// <summary>
    /// Reads its settings from Look.Event, so a change to the event's entry in Look reaches the
    /// title as well.
    /// </summary>
    [Template("ShowdownLiveTitle")]
    static GameObject Title() => EventTitles.Build("ShowdownLiveTitle", Look.Event);

    [Template("ShowdownLiveCollectPopup")]
    static GameObject Steps() => LocalDummyEventCollectPopup.Build("ShowdownLiveCollectPopup");
}

public class ShowdownLiveStartPopup() : RivalRaceStartPopup(ShowdownLiveManager.Instance)
{
    [Template(nameof(ShowdownLiveStartPopup))]
    static GameObject Build() => Build<ShowdownLiveStartPopup>(
        ShowdownLiveLook.Look, "bg_showdownlive_open", "Win levels in a row to multiply your Showdown Balls and top the show!");
}
