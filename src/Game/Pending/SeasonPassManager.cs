namespace Orbolo;

/// <summary>No season pass runs.</summary>
public sealed class SeasonPassManager
{
    public static SeasonPassManager? Instance => null;

    public SeasonPassTable? Table => null;
}

public sealed class SeasonPassTable
{
    public string titleFontColor = "Blue";
}
