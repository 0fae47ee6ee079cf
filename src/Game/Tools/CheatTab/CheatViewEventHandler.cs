/*
 * Carries out the presses of the first cheat tab, whose buttons CheatViewTemplate binds to these
 * methods. Many handlers pass a fixed amount to a helper; the toggles keep their state in a field
 * here or, for "welcome back", in the preferences. The template also fills in the labels and the
 * dash handler after adding this component, and OnEnable writes to one of those labels, so they
 * must be assigned before it runs.
 */
namespace Orbolo;

/// <summary>The game's own cheats in the first "Cheat" tab: items, videos, time, notifications, the board and the application.</summary>
public partial class CheatViewEventHandler : Component
{
    const string IgnoreWelcomeBackKey = "IGNOREWELCOMEBACKCHEAT";
    /// <summary>
    /// The calling thread sleeps this long, so for 30 s it handles neither input nor drawing.
    /// </summary>
    const int NotRespondingMilliseconds = 30_000;

    static CheatViewEventHandler? instance;
    /// <summary>
    /// Static, so a tab that is built anew still finds the reporter that an earlier one made.
    /// </summary>
    static GameObject? textReporter;

    [Bound] internal Label videoStateText = null!, dummyVideoTodayCountText = null!;
    [Bound] internal SeasonalDashCheatHandler seasonalDashCheatHandler = null!;

    /// <summary>
    /// Each is false in a new component, so the first press switches the matching option on.
    /// </summary>
    bool isDebugTextEnabled, isChangeRandBubble, isActiveColorGruop, isActiveColorGruopGizmo;

    /// <summary>The one that was made last.</summary>
    public static CheatViewEventHandler? Instance => instance;

    protected override void OnCreate() => instance = this;

    protected override void OnEnable() => ShowDummyVideoCounts();

    public void OnClickGetCoinTest() => Cheats.Gain(Common.ITEM_COIN, 5000);

    public void OnClickGetItem(string id) => Cheats.Gain(id, 5);

    /// <summary>
    /// The template calls this with the infinite prefix already in front of the id. The 60 is in
    /// minutes, the "1 hour" of the button.
    /// </summary>
    public void OnClickGetInfItem(string id) => LocalTimerManager.SetInfiniteItemTimerMin(id, 60);

    public void OnClickResetChangingNameChance() => Wallet.Gain("change_name", 3);

    public void SetSuperBoosterKeyCount(int cnt) => SuperBoosterManager.Instance.KeyCount = cnt;

    public void OnClickResetDummyVideoWatchCount()
    {
        // Both counts go to zero before the label is redrawn, which otherwise happens only when
        // the tab is enabled.
        RewardVideoAd.TodayDummyVideoWatchCount = RewardVideoAd.TodayDummyContinueVideoWatchCount = 0;
        ShowDummyVideoCounts();
    }

    public void VideoFailRewardPopupTest() =>
        Scene.ShowPopup("AlertPopup", AlertPopupHandler.ALERT_TYPE.VIDEO_FAIL_REWARD, static _ => { });

    /// <summary>
    /// The tab's slider runs from 0.1 to 10, so it can slow the game but not stop it.
    /// </summary>
    public void OnTimeScaleSliderValueChanged(float value) => Time.Scale = value;

    public void Quick() => HotKeyHelper.FastenTimeScale();

    public void Slow() => HotKeyHelper.SlowDownTimeScale();

    public void OnClickNotificationTest() => Alarm.Register(
        "testnotification", "Orbolo", "Quick! Spring bundle is nearly over! Don’t Miss it!☀️", DateTimeWrapper.Now.AddSeconds(5),
        isSoundEnabled: false, bigText: true);

    public void OnClickPushRegisterAll() => PushHelper.RegisterPushesForCheat();

    public void OnClickPushUnregisterAll() => PushHelper.UnRegisterPushesForCheat();

    /// <summary>Holds the main thread up, for the watchdog to notice.</summary>
    public void ANRTest() => Thread.Sleep(NotRespondingMilliseconds);

    public void 비정상종료Test()
    {
        // Logged first, because the next statement throws a NullReferenceException that nothing
        // here catches.
        Crashlytics.Log("Starting 비정상종료 test");
        _ = ((object?)null)!.ToString();
    }

    public void OnClickIgnoreWelcomeBack()
    {
        // Holds the state before the press: non-zero means ignored. The new value, the branch and
        // the message below all follow from it, so it must be read before SetInt.
        var wasIgnored = Preferences.GetInt(IgnoreWelcomeBackKey) != 0;
        Preferences.SetInt(IgnoreWelcomeBackKey, wasIgnored ? 0 : 1);
        // Switching back on sets the helper up again. Switching off clears the days away that it
        // has counted.
        if (wasIgnored)
            WelcomeBackHelper.Initialize();
        else
            WelcomeBackHelper.NotConnectedDay = 0;
        EngineLog.Error(wasIgnored ? "Cheat: WelcomeBack 활성" : "Cheat: WelcomeBack 비활성");
        // Redraws the lobby with the new state and does nothing on other pages.
        Cheats.RefreshLobby();
    }

    public void OnClickLocalizationTextReportMode()
    {
        // While a reporter exists, further presses do nothing, so they don't pile up.
        if (textReporter == null)
            textReporter = Templates.Create("Localization/TextReporter");
    }

    public void OnClickSetLowQuality() => QualitySettingHandler.SetLowSetting();

    public void OnClickSetDefaultQuality() => QualitySettingHandler.SetDefaultSetting();

    public void OnClickDeleteAccount() => Cheats.DeleteAccountAndQuit().Forget();

    public void OnClickLevelEditor()
    {
        CheatPadManager.Instance.CloseCheatPad();
        Scene.ChangeTo(Scene.EditSceneName);
    }

    public void OnClickActiveDebugText()
    {
        // The flag flips and is logged even where there is no board. Only the call on the board is
        // skipped then.
        var isOn = Flip(ref isDebugTextEnabled, "Cheat: Debug Fairy Text 활성", "Cheat: Debug Fairy Text 비활성");
        PuzzleCtrl.Instance.Live()?.CheatSetActiveDebugTexts(isOn);
    }

    /// <summary>
    /// Flip runs first and returns the new state, which is then stored for the board's code.
    /// </summary>
    public void OnClickToggleRandBubble() => BubbleConstants.IsApplyCreateRandBubble =
        Flip(ref isChangeRandBubble, "Cheat: Create RandBubble 적용", "Cheat: Create RandBubble 적용해제");

    public void OnClickToggleColorGroup() => BubbleConstants.IsApplyColorGroupBubble =
        Flip(ref isActiveColorGruop, "Cheat: Rizuzi Color Group 적용", "Cheat: CBubble Color Group 적용해제");

    public void OnClickToggleColorGroupGizmo() => BubbleConstants.IsApplyColorGroupBubbleWithGizmo =
        Flip(ref isActiveColorGruopGizmo, "Cheat: Rizuzi Color Group Gizmo 적용", "Cheat: CBubble Color Group Gizmo 적용해제");

    /// <summary>The new state goes to the log as an error, where it stands out.</summary>
    static bool Flip(ref bool isOn, string onMessage, string offMessage)
    {
        // Works on the caller's own field through the ref: false becomes true, onMessage is logged
        // and true is returned.
        isOn = !isOn;
        EngineLog.Error(isOn ? onMessage : offMessage);
        return isOn;
    }

    void ShowDummyVideoCounts() =>
        dummyVideoTodayCountText.Text =
            $"TodayCount : {RewardVideoAd.TodayDummyVideoWatchCount}, {RewardVideoAd.TodayDummyContinueVideoWatchCount}";
}
