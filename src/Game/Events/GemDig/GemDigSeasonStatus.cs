namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Gem Dig.</summary>
public sealed class GemDigSeasonStatus : TokenRoundSeasonStatus
{
    public static GemDigSeasonStatus Instance { get; } = new();

    protected override TokenRoundManager Game => GemDigManager.Instance;
}
