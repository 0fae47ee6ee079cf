namespace Orbolo;

/// <summary>Restyles its object for the difficulty of a level. What is neither hard nor super hard looks normal.</summary>
public abstract class StyleChanger : Component
{
    public abstract ZelqResult Change(Common.DifficultyType type, object? param);

    private protected static T Pick<T>(Common.DifficultyType type, T normal, T hard, T superHard) => type switch
    {
        Common.DifficultyType.Hard => hard,
        Common.DifficultyType.SuperHard => superHard,
        _ => normal,
    };
}

/// <summary>A page that restyles itself; popups can do so too.</summary>
public class BaseStyleHandler : Component
{
    [Bound(Optional = true)] internal StyleChanger?[]? styleChangers;

    public ZelqResult ChangeStyles(Common.DifficultyType type, object? param = null)
    {
        foreach (var changer in styleChangers ?? [])
            changer.Live()?.Change(type, param);
        return ZelqResult.Success;
    }
}
