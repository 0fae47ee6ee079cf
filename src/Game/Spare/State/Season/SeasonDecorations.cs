namespace Orbolo;

// Objects that are there only in one season.

/// <summary>Shows an object during the weeks of the Easter skin.</summary>
public class SeasonSkinOnOffChanger : Component
{
    [Bound(Optional = true)] internal GameObject? easter;

    protected override void OnCreate()
    {
        if (easter != null)
            easter.SetActive(SeasonHelper.IsInPeriod(SeasonHelper.EasterSkinStartEnd));
    }
}

/// <summary>Holds a decoration that stays as the template sets it.</summary>
public class ChristmasDecoration : Component
{
    [Bound(Optional = true)] internal GameObject? xmasDeco;
}

/// <summary>Shows its object during a season, or for a text that stands for it in tests of the screen.</summary>
public abstract class SeasonDecorationChanger(SeasonType season, string testText) : StyleChanger
{
    public override ZelqResult Change(Common.DifficultyType type, object? param)
    {
        gameObject.SetActive(param is string text ? text == testText : SeasonHelper.CurrentSeason.HasFlag(season));
        return ZelqResult.Success;
    }
}

public class ChristmasDecorationChanger() : SeasonDecorationChanger(SeasonType.Christmas, "christmas_test");

public class HalloweenDecorationChanger() : SeasonDecorationChanger(SeasonType.Halloween, "halloween_test");
