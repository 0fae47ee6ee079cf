namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Gem Dig.</summary>
public sealed class GemDigSeasonStatus : TokenRoundSeasonStatus
{
    public static GemDigSeasonStatus Instance { get; } = new();

    public override bool HasUnseenPreviousResult =>
        Manager.UserData.tutorialCompleted && IsLeftover(Manager.IsAvailableLevel, IsBoardRoundRunning, Manager.UserData.pickaxes);

    protected override TokenRoundManager Game => Manager;

    static GemDigManager Manager => GemDigManager.Instance;

    public static bool IsLeftover(bool isAvailableLevel, bool isBoardRoundRunning, int pickaxes) =>
        isAvailableLevel && pickaxes > 0 && !isBoardRoundRunning;
}
