namespace Orbolo;

/// <summary>Lets a picture follow the theme of the pass.</summary>
public class SeasonPassSpriteChanger : Component
{
    [Bound] internal string spriteNameNormal = "";

    /// <summary>By theme: see <see cref="ThemeOf"/>. Where there is none, the normal one is shown.</summary>
    internal IReadOnlyDictionary<string, string> themedSpriteNames = new Dictionary<string, string>();

    [Bound(Optional = true)] internal Image? targetImage;
    internal bool setNativeSize;

    /// <summary>Follows the season before the running one.</summary>
    internal bool setPrevSeason;

    public ZelqResult Refresh()
    {
        var manager = SeasonPassManager.Instance;
        var name = SpriteNameFor(setPrevSeason ? manager.BeforePlayedSeasonTableName : manager.UserData.tableName);
        if ((targetImage = targetImage.Live() ?? Get<Image>()) == null || string.IsNullOrWhiteSpace(name))
            return ZelqResult.Success;
        targetImage.Sprite = Sprites.Find(name);
        if (setNativeSize)
            targetImage.SetNativeSize();
        return ZelqResult.Success;
    }

    /// <summary>The tables of a theme that came back differ in a last digit; those with a year are themes of their own.</summary>
    internal static string ThemeOf(string? tableName) => tableName?.Split('_', 2) switch
    {
        [_, var theme] => theme.Contains('_') ? theme : theme.TrimEnd('1', '2'),
        _ => "",
    };

    internal string SpriteNameFor(string? tableName) =>
        themedSpriteNames.GetValueOrDefault(ThemeOf(tableName)) is { } themed && !string.IsNullOrWhiteSpace(themed)
            ? themed
            : spriteNameNormal;

    protected override void OnEnable() => Refresh();
}
