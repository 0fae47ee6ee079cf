/*
 * Checks the Gem Dig timer and its round, and tells the base whether another minigame holds the
 * slot. CheckTimer leads: it realigns an older installation's timer, logs a round that has ended,
 * then hands over to CheckRounds. Reading IsTimerRunning has a side effect, as it also preserves
 * the season for the logs.
 */
namespace Orbolo;

// What Gem Dig adds to the rounds of all token games.
public sealed partial class GemDigManager
{
    const string SawGemDigUpdateVerKey = "SAW_GEMDIG_UPDATE_VER", RealignedVersion = "2614.1.0";

    public static bool IsOtherMinigameActive => TidyMartManager.Instance.IsTimerRunning || TidyMartManager.Instance.IsEventAvailable
        || MergeManager.Instance.IsTimerRunning || MergeManager.Instance.BlocksOtherMinigames;

    public override bool IsTimerRunning
    {
        get
        {
            GemDigLogHelper.PreserveEventInfoSeasonFromTimer();
            return base.IsTimerRunning;
        }
    }

    public bool HasExpiredPickaxes => HasExpiredTokens;

    public string SawGemDigUpdateVersion
    {
        get => Preferences.GetText(SawGemDigUpdateVerKey);
        set => Preferences.SetText(SawGemDigUpdateVerKey, value);
    }

    protected override bool IsSlotTaken => IsOtherMinigameActive;

    public override ZelqResult CheckTimer()
    {
        if (!Settings.StateAllowsActive)
            return ZelqResult.Success;
        HandleUpdateUser(IsTimerRunning);
        // Read again, as HandleUpdateUser may just have moved the timer's end.
        var isRunning = IsTimerRunning;
        // Logged before CheckRounds, from the record as it stands. A player with no pickaxes and
        // no progress is left out.
        if (!isRunning && UserData.HasData)
            GemDigLogHelper.SendEndLog(UserData.currentStageCase, UserData.pickaxes);
        CheckRounds(isRunning);
        GemDigLogHelper.PreserveEventInfoSeasonFromTimer();
        return ZelqResult.Success;
    }

    /// <summary>Once, an older installation's timer is set to the end of the schedule's window.</summary>
    public void HandleUpdateUser(bool isRunning)
    {
        if (!Version.TryParse(Profile.InstallVersion, out var installed) || installed >= new Version(RealignedVersion)
            || SawGemDigUpdateVersion == RealignedVersion)
            return;
        // Marked before the timer is looked at, so an installation without a running timer uses up
        // its turn too.
        SawGemDigUpdateVersion = RealignedVersion;
        if (isRunning && WindowEnd(Settings.Schedule) is { } end)
            LocalTimerManager.SetTimer(TimerKeys.GemDig, end);
    }
}
