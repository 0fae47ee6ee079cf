/*
 * Runs the terms flow from the screen lock to the callback. Begin and BeginWithSystemAlert lock
 * the screen, store the callback, and then either finish at once, when the terms are already
 * agreed to, or ask in a window or an alert. The answer leads to FinishConsent, which unlocks the
 * screen, destroys the windows and this object, and runs the callback. Instance makes a new object
 * when none is live, so go through it and don't keep a reference past FinishConsent. The callback
 * and the GDPR rejection are static and outlast the object.
 */
namespace ZelqModule.QNConsent;

/// <summary>
/// ATT has no window here: ShowWindow sends it to the tracking prompt, and Show throws for it.
/// </summary>
public enum WindowType { ConsentKR = 0, ConsentEU = 1, ConsentWorld = 2, TargetingAds = 3, ATT = 4 }

/// <summary>Asks once for consent to the terms, in an alert or in the window of the player's region. It lives until that is done.</summary>
public sealed partial class QNConsentBehaviour : Component
{
    const string IS_GDPR_REJECTED_KEY = "QNCONSENT_IS_GDPR_REJECTED";

    /// <summary>One slot for all flows: a new flow replaces the callback of the last.</summary>
    static Action? _callback;
    static QNConsentBehaviour? _instance;

    internal IScreenOrientationProvider screenOrientationProvider = new ScreenOrientationProvider();
    readonly Dictionary<WindowType, BaseConsent> windows = [];
    /// <summary>
    /// Holds the alert's answer until OnUpdate, which takes one action per update.
    /// </summary>
    readonly Queue<Action> mainThreadQueue = [];

    public static ICheatPadHandler? CheatPadHandler { get; set; }

    public QNConsentSetting Setting { get; private set; } = null!;

    /// <summary>
    /// False until a rejection is recorded. Setting it saves at once, and CanShowATT reads it.
    /// </summary>
    public static bool IsGdprRejected
    {
        get => PlayerPrefsHelper.GetBool(IS_GDPR_REJECTED_KEY, false);
        set
        {
            PlayerPrefsHelper.SetBool(IS_GDPR_REJECTED_KEY, value);
            Preferences.Save();
        }
    }

    public static QNConsentBehaviour Instance
    {
        get
        {
            if (_instance.Live() is { } live)
                return live;
            _instance = Dialogs.Create<QNConsentBehaviour>("QNConsent", null, "QNConsentBehaviour.Instance");
            _instance.LoadSetting();
            return _instance;
        }
    }

    int LoadSetting()
    {
        // A setting already loaded is kept. With no file, or one that reads as null, the fields
        // stay empty, so DidFillEverything is false and the check below reports it.
        Setting ??= (DataFile.Load(QNConsentSetting.AssetName) is { } text ? Json.Default.Read<QNConsentSetting>(text) : null) ?? new();
        Assertion.Check(Setting.DidFillEverything(), "QNConsent : Fill everything!");
        return ZelqConstants.Success;
    }

    protected override void OnEnable()
    {
        Dialogs.UpdateUIWithOrientation(this, Screen.Orientation == ScreenOrientation.LandscapeLeft);
        CheatPadHandler?.AddCheatPadView();
    }

    protected override void OnDisable() => CheatPadHandler?.RemoveCheatPadView();

    protected override void OnUpdate()
    {
        if (mainThreadQueue.TryDequeue(out var action))
            action();
    }

    /// <summary>The flow with a window of the game's own.</summary>
    public int Begin(Action? callback)
    {
        ScreenLock.Lock();
        _callback = callback;
        Dialogs.EnsureEventSystem("QNConsentBehaviour.Begin");
        if (Platform.IsTOSAgreed)
            return FinishConsent();
        // A locale such as ko-KR matches. A null one doesn't, and goes on to the choice below.
        if (NativeInterface.GetCurrentLocaleID()?.Contains("KR", StringComparison.Ordinal) == true)
            return Show(WindowType.ConsentKR);
        // Where the consent form asks about ads, the window needn't.
        return Show(Platform.IsNeedTargetingAdsAgree() && !UmpHelper.UmpImplemented ? WindowType.ConsentEU : WindowType.ConsentWorld);
    }

    /// <summary>The flow with the device's alert. A cancelled alert records nothing, so the next start asks again.</summary>
    public int BeginWithSystemAlert(Action? callback)
    {
        ScreenLock.Lock();
        _callback = callback;
        // On macOS the flow finishes with nothing recorded, so a finished flow doesn't prove that
        // the terms were agreed to.
        if (Platform.IsTOSAgreed || DeviceInfo.Platform == DevicePlatform.MacOS)
            return FinishConsent();
        var (message, linkTexts, urls) = GetLocalizationMessageAndLinkTextsAndURL();
        // The answer is handled in OnUpdate, so this object has to stay alive and updated until
        // then. The callback comes after a refusal too.
        return NativeInterface.ShowAlertWithLinks("Notice", message, "OK", linkTexts, urls, isAgreed => mainThreadQueue.Enqueue(() =>
        {
            if (isAgreed)
                Platform.IsTOSAgreed = true;
            FinishConsent();
        }));
    }

    public int FinishConsent()
    {
        ScreenLock.Unlock();
        // Read before DestroyWindows empties the dictionary. The assets are released after the
        // windows are gone, since the windows use them until then.
        var hadWindow = windows.Count > 0;
        DestroyWindows();
        if (hadWindow)
            Assets.ReleaseUnused();
        Destroy(gameObject);
        // Cleared so that the next use of Instance makes a new object. The callback comes last,
        // when it can start another flow.
        _instance = null;
        TaskManager.ExecuteOnMainThread(static () => _callback?.Invoke());
        return ZelqConstants.Success;
    }

    /// <summary>Shows one window outside of any flow, for a developer to look at.</summary>
    public int ShowWindow(WindowType type)
    {
        DestroyWindows();
        // ConsentEU gives way to ConsentWorld where the consent form is implemented, as in Begin.
        return type switch
        {
            WindowType.ATT => ShowATT(),
            WindowType.ConsentEU when UmpHelper.UmpImplemented => Show(WindowType.ConsentWorld),
            _ => Show(type),
        };
    }

    int Show(WindowType type)
    {
        // A window that is still live is shown again without a second subscription to OnAnswered,
        // which would finish the flow twice.
        if (windows.GetValueOrDefault(type).Live() is not { } window)
        {
            var orientation = screenOrientationProvider.GetOrientation();
            // The landscape directions share one template, such as ConsentKR_Landscape, and other
            // orientations use their own name. This is read when a window is made, not when it is
            // shown again.
            var way = orientation.IsLandscape() ? "Landscape" : orientation.ToString();
            var (template, caller) = type switch
            {
                WindowType.ConsentKR => ("ConsentKR_" + way, "ShowTOSKR"),
                WindowType.ConsentEU => ("ConsentEU_" + way, "ShowTOSEU"),
                WindowType.ConsentWorld => ("ConsentWorld", "ShowTOSWorld"),
                WindowType.TargetingAds => ("ConsentTargetingAds", "ShowTargetingAds"),
                _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
            };
            windows[type] = window = Dialogs.Create<BaseConsent>(template, transform, "QNConsentBehaviour." + caller);
            window.Initialize(Setting);
            window.OnAnswered += () =>
            {
                window.Hide();
                FinishConsent();
            };
        }
        return window.Show();
    }

    void DestroyWindows()
    {
        foreach (var window in windows.Values)
            DestroyNow(window.Live()?.gameObject);
        windows.Clear();
    }

    /// <summary>In the language of the device: the game's own texts aren't loaded yet.</summary>
    (string Message, string[] LinkTexts, string[] Urls) GetLocalizationMessageAndLinkTextsAndURL()
    {
        // Each link text occurs word for word in its message, so change them together.
        var (message, terms, privacy) = DeviceInfo.Language switch
        {
            SystemLanguage.French => (
                "En appuyant sur \"OK\", vous confirmez que vous acceptez nos Conditions d'utilisation et que vous avez pris connaissance "
                + "de notre Politique de confidentialité.", "Conditions d'utilisation", "Politique de confidentialité"),
            SystemLanguage.German => (
                "Durch Tippen auf \"OK\" bestätigen Sie, dass Sie unseren Nutzungsbedingungen zustimmen und unsere Datenschutzrichtlinie "
                + "zur Kenntnis genommen haben.", "Nutzungsbedingungen", "Datenschutzrichtlinie"),
            SystemLanguage.Japanese => ("「OK」をタップすることで、利用規約に同意し、プライバシーポリシーを確認したことになります。", "利用規約", "プライバシーポリシー"),
            SystemLanguage.Korean => ("\"OK\" 버튼을 누르시면 당사의 이용약관과 개인정보 처리방침에 대해 읽고 확인한 것으로 간주합니다.", "이용약관", "개인정보 처리방침"),
            SystemLanguage.Portuguese => (
                "Ao tocar em \"OK\", você confirma que concorda com nossos Termos de Serviço e reconhece nossa Política de Privacidade.",
                "Termos de Serviço", "Política de Privacidade"),
            SystemLanguage.Spanish => (
                "Al tocar \"OK\", confirma que está de acuerdo con nuestros Términos de Servicio"
                    + " y reconoce nuestra Política de Privacidad.",
                "Términos de Servicio", "Política de Privacidad"),
            _ => ("By tapping \"OK,\" you confirm that you agree to our Terms of Service and acknowledge our Privacy Policy.",
                "Terms of Service", "Privacy Policy"),
        };
        // Terms come first and privacy second, in the order of the link texts. The Korean
        // addresses follow the device's language, while Begin picks the Korean window by the
        // locale.
        return (message, [terms, privacy], DeviceInfo.Language == SystemLanguage.Korean
            ? [Setting.termsOfServiceKRURL, Setting.privacyPolicyKRURL]
            : [Setting.termsOfServiceURL, Setting.privacyPolicyURL]);
    }
}
