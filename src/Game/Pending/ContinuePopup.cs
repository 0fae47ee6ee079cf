namespace Orbolo;

/// <summary>Offers to go on with more moves. It has no look yet, so every offer counts as declined.</summary>
public static class ContinuePopupHandler
{
    public sealed record Parameter(
        Data.Level level, int tryCount, int originMissionBubble, int currentMissionBubble, string levelInfo, GameMode mode, bool isRestored, bool wasFreeContinue);

    public sealed record ContinuePopupResultParam(int AddMove, string Reason, int UsedCoin, string TXId);
}
