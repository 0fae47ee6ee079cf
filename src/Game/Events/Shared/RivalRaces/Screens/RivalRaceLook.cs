namespace Orbolo;

/// <summary>What tells the screens of one race from those of the other.</summary>
/// <param name="Token">The picture of its points.</param>
/// <param name="ChestName">Begins the names of a chest's pictures; {0} is the rank.</param>
/// <param name="SheetTop">Where the list's sheet begins, from the top.</param>
public sealed record RivalRaceLook(
    EventLook Event, string Token, Tone Gauge, string ChestName, RewardChestBase.EventType ChestSkin, RewardChestBase.EventType SingleSkin,
    float SheetTop)
{
    public string Chest(int rank, string part) => $"{string.Format(ChestName, rank)}_{part}";

    /// <summary>The small picture of a rank's chest, in its row.</summary>
    public string ChestIcon(int rank) => $"{Token}_chest{rank}";
}

public static class EventTitles
{
    /// <summary>The banner of an event over its rewards in the chest popup. The screen ends 140 above its middle.</summary>
    public static GameObject Build(string name, EventLook look)
    {
        var root = GameObject.Rect(name).rect.Sized(600, 160);
        root.Icon(look.Hero, 128).At(-150, 68); // left of the coins, which are counted at the top
        root.Wordmark(look.Title, look.Key, width: 580).At(0, -20);
        return root.gameObject;
    }
}
