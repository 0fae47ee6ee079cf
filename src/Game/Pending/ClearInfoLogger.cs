namespace Orbolo;

public enum WinInfo { CANCEL = -1, FAIL = 0, WIN = 1 }

/// <summary>What was to do in a level, or is left.</summary>
public sealed record ClearMissionInfo(string Name, int Count);

/// <summary>The record of one try at a level; nothing is sent.</summary>
public class ClearInfoLogger
{
    /// <summary>When the try began, in the game's time.</summary>
    public float PlayStart { get; set; }

    public void StartProcessWith(int previousStar, bool isFirstTryLevel, int givenMove, ClearMissionInfo[]? startMissionInfos) => PlayStart = (float)Time.Now;

    public void SetIsRetry(bool isRetry)
    {
    }

    public void OnEarnMoveCount(int count)
    {
    }

    public void OnContinue()
    {
    }

    public void SetDynamicDifficulty(string label)
    {
    }

    public void SetFailReason(string reason)
    {
    }

    public void SetPaidItemUsed(bool isUsed)
    {
    }

    public void AddInventoryItem(string itemId)
    {
    }

    public void PauseProcessWith(int currentStar, int leftMove, ClearMissionInfo[]? currentMissionInfos, int endScore)
    {
    }

    public void SendNarrowness(WinInfo result, float narrowness)
    {
    }

    public void FinishProcessWith(WinInfo result, int currentStar, int leftMove, ClearMissionInfo[]? finishMissionInfos, int endScore)
    {
    }
}
