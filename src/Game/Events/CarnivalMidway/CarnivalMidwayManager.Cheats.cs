namespace Orbolo.CarnivalMidway;

// For the developer's panel.
public sealed partial class CarnivalMidwayManager
{
    /// <summary>Counts a win as if it had been played.</summary>
    public void CheatAdvanceStep() => OnFirstAttemptClear();

    public ZelqResult CheatReset() => (userData = CarnivalMidwayUserData.CreateDefault()).Save(dataSync: true);

    public ZelqResult CheatAddUsedCoin(int amount)
    {
        UserData.usedCoin = Math.Clamp(UserData.usedCoin + amount, 0, TierCoinThresholds.Max());
        return Save();
    }
}
