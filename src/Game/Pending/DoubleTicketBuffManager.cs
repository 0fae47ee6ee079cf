/*
 * Takes the calls around a level, from entering it to clearing or failing, and reports success
 * without charging a ticket or doubling anything. IsBuffActive is false throughout, also after
 * ApplyRestored.
 */
namespace Orbolo;

/// <summary>Tickets that double what a level earns; the player has none.</summary>
public class DoubleTicketBuffManager : BaseEventManager
{
    public override int UnlockLevel => int.MaxValue;
    public static DoubleTicketBuffManager Instance { get; } = new();

    public bool hasDeductedToken;

    public bool IsBuffActive => false;

    public ZelqResult OnLevelEnter(string levelPath, int levelNumber, GameMode gameMode) => ZelqResult.Success;
    public ZelqResult ApplyRestored(bool active, bool deducted) => ZelqResult.Success;
    public ZelqResult OnClearStage(int rewardFinal) => ZelqResult.Success;
    public ZelqResult OnFailOrExit() => ZelqResult.Success;
}
