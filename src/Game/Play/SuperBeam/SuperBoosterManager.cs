/*
 * Keeps the state of the super booster and the rules by which it is charged, lost and won back. A
 * win goes through OnClearStage or RestoreSuperBeamActive into Charge, which fills the gauge and
 * switches the booster on when it is full; OnFailStage empties it and may ask for the restore
 * offer. Once HasGetRestoreChance is set, the first shot on the highest level marks that level as
 * the attempt. Values with a key are stored as preferences, while the plain fields and KeyCount
 * live in memory. For a resumed level, OnGameStart must run before ApplyRestored, whose flag it
 * would otherwise clear.
 */
using System.Globalization;

namespace Orbolo.SuperBooster;

/// <summary>
/// The reward of a winning streak. Ten first clears charge it; then every beam is a super beam, until a level that counts is
/// lost. Once in a run the player may win it back with a single clear.
/// </summary>
public class SuperBoosterManager : BaseEventManager
{
    public enum SuperBoosterType { None = 0, SuperBomb = 1, SuperBeam = 2 }

    public const int MaxGauge = 10, FirstShowBannerLevel = 20;
    const int RestoreRefill = 10;
    const string CloudKey = "superboost";

    const string
        TypeKey = "SuperBoosterTypeKey",
        ActiveKey = "SuperBoosterActiveKey",
        GaugeKey = "SuperBoosterGaugeKey",
        LastShownKey = "LastShownSuperBoosterGaugeKey",
        NeedToUpdateKey = "SuperBooster_IsNeedToUpdate",
        FirstShowKey = "SuperBoosterFirstShowKey",
        FirstActivateKey = "SUPERBOOSTER_FIRST_ACTIVATE_KEY",
        firstShowSuperBeamLockInReadyPopup = "FIRST_SHOW_SUPERBEAM_LOCK",
        IsShownRestorePopupKey = "SHOWN_RESTORE_POPUP",
        HasGetRestoreChancePopupKey = "GET_RESTORE_CHANCE";

    /// <summary>
    /// Held in memory, so a new run starts with false. SetShownSuperBoosterRestore sets it when the
    /// offer is answered, and OnFailStage then asks for no other offer until ForgetRestoreOffer
    /// clears it.
    /// </summary>
    public bool HasShownRestorePopupThisSession;

    /// <summary>The level being played is the attempt to win it back.</summary>
    public bool HasProcessRestoreChance;

    /// <summary>A level that is taken up again knows already whether it is the attempt.</summary>
    bool restoredFirstShoot;

    public static SuperBoosterManager Instance { get; } = new();

    public override int UnlockLevel => 35;
    /// <summary>
    /// The comparison is strict: with UnlockLevel 35, a highest cleared level of 35 gives false and
    /// 36 gives true, so Charge refuses points while 35 is the highest.
    /// </summary>
    public bool HasReachedPointLevel => PlayerInfo.HighestClearedLevelNumber > UnlockLevel;

    public SuperBoosterType SuperBooster
    {
        get => (SuperBoosterType)Preferences.GetInt(TypeKey, (int)SuperBoosterType.SuperBeam);
        set
        {
            Preferences.SetInt(TypeKey, (int)value);
            Preferences.Save();
        }
    }

    /// <summary>What a win adds to the gauge.</summary>
    public int KeyCount { get; set; } = 1;

    public bool SuperBoosterActive { get => PlayerPrefsHelper.GetBool(ActiveKey); set => PlayerPrefsHelper.SetBool(ActiveKey, value); }
    public int SuperBoosterGauge { get => Preferences.GetInt(GaugeKey, 0); set => Preferences.SetInt(GaugeKey, value); }

    /// <summary>What the lobby presented last; -1 for never.</summary>
    public int LastShownSuperBoosterGauge { get => Preferences.GetInt(LastShownKey, -1); set => Preferences.SetInt(LastShownKey, value); }

    /// <summary>The gauge has changed, and the lobby hasn't shown it yet.</summary>
    public bool IsNeedToUpdate
    {
        get => PlayerPrefsHelper.GetBool(NeedToUpdateKey);
        set => PlayerPrefsHelper.SetBool(NeedToUpdateKey, value);
    }

    public bool NeedFirstShow
    {
        get => PlayerPrefsHelper.GetBool(FirstShowKey, true);
        set => PlayerPrefsHelper.SetBool(FirstShowKey, value);
    }

    /// <summary>1 once a level has begun with it.</summary>
    public int FirstActivate { get => Preferences.GetInt(FirstActivateKey, 0); set => Preferences.SetInt(FirstActivateKey, value); }

    public int FirstShowSuperBeamLockInReadyPopup
    {
        get => Preferences.GetInt(firstShowSuperBeamLockInReadyPopup, 0);
        set => Preferences.SetInt(firstShowSuperBeamLockInReadyPopup, value);
    }

    public bool NeedShowRestorePopup
    {
        get => PlayerPrefsHelper.GetBool(IsShownRestorePopupKey);
        set => PlayerPrefsHelper.SetBool(IsShownRestorePopupKey, value);
    }

    /// <summary>The player took the offer and hasn't tried yet.</summary>
    public bool HasGetRestoreChance
    {
        get => PlayerPrefsHelper.GetBool(HasGetRestoreChancePopupKey);
        set => PlayerPrefsHelper.SetBool(HasGetRestoreChancePopupKey, value);
    }

    string LogName => SuperBooster.ToString().ToLowerInvariant();

    /// <summary>
    /// Equality is enough because Charge caps the gauge at MaxGauge.
    /// </summary>
    public bool IsBoosterFull() => SuperBoosterGauge == MaxGauge;

    /// <summary>
    /// True for level 20 while 19 is the highest cleared level and the introduction hasn't run.
    /// SuperBoosterPopupBanner sets the flag to 1 as it starts that animation, which makes this
    /// false from then on.
    /// </summary>
    public bool CanFirstShowInReadyPopup(int levelNum) =>
        levelNum == FirstShowBannerLevel && PlayerInfo.HighestClearedLevelNumber == levelNum - 1 && FirstShowSuperBeamLockInReadyPopup == 0;

    /// <summary>The first time that the charged beam is at stake, going on costs nothing.</summary>
    public bool IsFreeInContinuePopup() => SuperBoosterActive && Root.Data.userdata.record.isFirstShowSuperBeamActiveContinuePopup;

    public bool NeedToShowSuperBoosterInFailInfo(int levelNumber, GameMode mode) =>
        IsAvailableLevel && SuperBoosterActive && Common.IsUnclearedOrLeague(levelNumber, mode);

    /// <summary>
    /// Pairs with the method above: SuperBoosterActive must be false here and true there, so at
    /// most one of them holds for a level.
    /// </summary>
    public bool NeedToShowSuperBoosterRestoreInFailInfo(int levelNumber, GameMode mode) =>
        IsAvailableLevel && !SuperBoosterActive && Common.IsUnclearedOrLeague(levelNumber, mode) && HasProcessRestoreChance;

    public override ZelqResult Initialize()
    {
        if (SuperBooster == SuperBoosterType.SuperBomb)
            SuperBooster = SuperBoosterType.SuperBeam;
        // -1 means that nothing has been stored yet. Taking over the present gauge makes the two
        // values start out equal, for example both 4 when the gauge holds 4.
        if (LastShownSuperBoosterGauge == -1)
            LastShownSuperBoosterGauge = SuperBoosterGauge;
        return ZelqResult.Success;
    }

    public override ZelqResult OnGameStart()
    {
        restoredFirstShoot = false;
        return ZelqResult.Success;
    }

    public override void OnFirstShoot(bool isHighestLevel)
    {
        // The first shot of a resumed level is skipped once, so that the value from ApplyRestored
        // stands. Otherwise it is the shot that starts the attempt; a level left before shooting
        // doesn't count as one.
        if (restoredFirstShoot)
            restoredFirstShoot = false;
        else if (IsAvailableLevel && isHighestLevel && HasGetRestoreChance)
            HasProcessRestoreChance = true;
    }

    public ZelqResult ApplyRestored(bool hasProcessRestoreChance)
    {
        HasProcessRestoreChance = hasProcessRestoreChance;
        restoredFirstShoot = true;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Charge runs first and does its work whatever the second condition says. An ordinary win that
    /// adds points drops the restore chance; during the attempt the flags stay set, and so they do
    /// when Charge refuses.
    /// </summary>
    public ZelqResult OnClearStage(string levelInfo) =>
        Charge(KeyCount, logged: 1, levelInfo) && !HasProcessRestoreChance ? ResetSuperBoosterRestoreChance() : ZelqResult.Success;

    /// <summary>The attempt is won.</summary>
    public ZelqResult RestoreSuperBeamActive(string levelInfo) =>
        Charge(RestoreRefill, logged: RestoreRefill, levelInfo) ? ResetSuperBoosterRestoreChance() : ZelqResult.Success;

    bool Charge(int points, int logged, string levelInfo)
    {
        // Returns false before anything is changed, uploaded or logged, so callers can tell
        // whether points were added.
        if (!HasReachedPointLevel || SuperBoosterGauge >= MaxGauge)
            return false;
        IsNeedToUpdate = true;
        // A win at 9 with one point gives 10 and activates the booster. A restore at 3 gives 13,
        // cut to 10, so it fills the gauge from any value.
        SuperBoosterGauge = Math.Min(SuperBoosterGauge + points, MaxGauge);
        if (IsBoosterFull())
            SuperBoosterActive = true;
        SorvanicWrapper.UploadClientData(CloudKey);
        SendCustomLog(logged, levelInfo);
        return true;
    }

    /// <param name="result">For the log: 0 after the last move, -1 for leaving.</param>
    public ZelqResult OnFailStage(int result, string level)
    {
        // A loss has an effect only while the booster is active: a gauge at 6 that hasn't become
        // full stays at 6.
        if (!IsAvailableLevel || !SuperBoosterActive)
            return ZelqResult.Success;
        // Both gauges go to 0 together and IsNeedToUpdate is cleared, so no change is left waiting
        // for the lobby. The log below therefore reports a gauge of 0.
        SuperBoosterGauge = LastShownSuperBoosterGauge = 0;
        SuperBoosterActive = IsNeedToUpdate = false;
        if (!HasShownRestorePopupThisSession)
            NeedShowRestorePopup = true;
        SorvanicWrapper.UploadClientData(CloudKey);
        return SendCustomLog(result, level);
    }

    public ZelqResult OnFirstActivate()
    {
        // FirstActivate makes this a one-time step: later calls neither write nor upload until
        // ForgetFirstActivate or ResetData puts it back to 0.
        if (!IsAvailableLevel || !SuperBoosterActive || FirstActivate == 1)
            return ZelqResult.Success;
        FirstActivate = 1;
        return SorvanicWrapper.UploadClientData(CloudKey);
    }

    /// <summary>Nothing came of that level.</summary>
    public ZelqResult ForgetFirstActivate()
    {
        FirstActivate = 0;
        return SorvanicWrapper.UploadClientData(CloudKey);
    }

    public ZelqResult ResetSuperBoosterRestoreChance()
    {
        HasGetRestoreChance = HasProcessRestoreChance = false;
        return ZelqResult.Success;
    }

    public ZelqResult SetShownSuperBoosterRestore()
    {
        if (!HasShownRestorePopupThisSession)
        {
            HasShownRestorePopupThisSession = true;
            NeedShowRestorePopup = false;
        }
        return ZelqResult.Success;
    }

    public ZelqResult ResetRestoreChanceAtLeagueEnd() => HasGetRestoreChance ? ForgetRestoreOffer() : ZelqResult.Success;

    /// <summary>Back to a new player's state.</summary>
    public ZelqResult ResetData()
    {
        NeedFirstShow = true;
        SuperBoosterActive = false;
        SuperBoosterGauge = LastShownSuperBoosterGauge = FirstActivate = 0;
        return ForgetRestoreOffer();
    }

    ZelqResult ForgetRestoreOffer()
    {
        NeedShowRestorePopup = HasShownRestorePopupThisSession = false;
        return ResetSuperBoosterRestoreChance();
    }

    public ZelqResult SendCustomLog(int result, string level)
    {
        // The invariant culture keeps the logged number in the same form whatever the device's
        // language.
        LogHelper.AnalyticsLog("superbooster_gauge", result, LogName, level, SuperBoosterGauge.ToString(CultureInfo.InvariantCulture));
        return ZelqResult.Success;
    }

    /// <param name="type">1 when the offer was taken.</param>
    public ZelqResult SendRestoreCustomLog(int type)
    {
        LogHelper.AnalyticsLog("superbooster_restore", type, LogName, TillowStage.StageName ?? "");
        return ZelqResult.Success;
    }
}
