namespace Orbolo;

/// <summary>Measures and times of a pack and of the cards that come out of it.</summary>
public static class CollectionPackLayout
{
    public const float PresentationScale = 1.15f;

    /// <summary>For each step away from the middle card: to the side, down, and in degrees.</summary>
    public const float ContentSpread = 8, ContentSag = 3, ContentTilt = 3;

    public const float RiseDuration = .28f, FlyDuration = .35f, ArcLift = 80, Stagger = .12f, FlipDuration = .3f, VanishDuration = .2f;
    public const Ease FlipInEase = Ease.InQuad, FlipOutEase = Ease.OutQuad, VanishEase = Ease.InBack;

    public static readonly Vector2 ContentBase = new(-14, 20), ContentSize = new(254, 252), ExitPoint = new(0, 250);

    public static Vector2 ContentOffset(int index, int count) =>
        ContentBase + new Vector2(Step(index, count) * ContentSpread, -Math.Abs(Step(index, count)) * ContentSag);

    public static float ContentAngle(int index, int count) => -Step(index, count) * ContentTilt;

    static float Step(int index, int count) => index - (count - 1) / 2f;
}

/// <summary>What stands over a pack, by where it came from. All are keys of the texts.</summary>
public static class CollectionPackCopy
{
    public static bool IsStartPack(string? place) => place == CollectionStartPack.Place;

    public static string TitleKey(string? place) => IsStartPack(place) ? "New Collection Started!" : "Your Badges";

    public static string SubtitleKey(string? place) => IsStartPack(place) ? "Get your first badge pack!" : "";
}

public static class CollectionPackHeader
{
    public static void Apply(Label? title, Label? subtitle, string? place)
    {
        title.Live()?.Write(CollectionPackCopy.TitleKey(place));
        var key = CollectionPackCopy.SubtitleKey(place);
        subtitle.Live()?.Shown(key.Length > 0);
        if (key.Length > 0)
            subtitle.Live()?.Write(key);
    }
}
