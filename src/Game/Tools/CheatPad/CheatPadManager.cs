/*
 * Makes the pad on request and forwards calls to it. An initializer and creation callbacks may be
 * given beforehand: both are kept here, and DoCreateCheatPadManager hands them to the new pad.
 * Later operations go to the pad itself, after HasCheatPad has checked for one and logged a
 * warning if it is missing.
 */
namespace ZelqModule.CheatPad;

/// <summary>Makes the one pad and speaks to it. Without a pad every operation only says that there is none.</summary>
public class CheatPadManager : Singleton<CheatPadManager>
{
    /// <summary>
    /// Run in the order of registration. Only callbacks that came while there was no pad are held
    /// here.
    /// </summary>
    readonly List<Action<CheatPadObject>?> onCreateCheatPadObject = [];
    ICheatPadInitializer? tempInitializer;

    /// <summary>The game makes its pad later, when the tabs are known.</summary>
    static bool IsAutoInit => false;

    public CheatPadObject? CheatPadObject { get => field.Live(); private set; }

    /// <summary>
    /// Usable before and after the pad exists: a value set early waits in tempInitializer, a later
    /// one goes to the pad too.
    /// </summary>
    public ICheatPadInitializer? Initializer
    {
        get => CheatPadObject != null ? CheatPadObject.Initializer : tempInitializer;
        set
        {
            tempInitializer = value;
            if (CheatPadObject != null)
                CheatPadObject.Initializer = value;
        }
    }

    /// <summary>
    /// Does nothing while IsAutoInit is false; the pad then comes from InitializeIfNotAutoInit.
    /// </summary>
    [Startup(StartupPhase.AfterFirstScene)]
    static void CreateCheatPadManager()
    {
        if (IsAutoInit)
            Instance.DoCreateCheatPadManager();
    }

    public static int InitializeIfNotAutoInit() => Instance.DoCreateCheatPadManager();

    public static bool IsActive() => Instance.CheatPadObject != null && Instance.CheatPadObject.IsActive;

    int DoCreateCheatPadManager()
    {
        // A repeated call keeps the pad with its tabs and succeeds.
        if (CheatPadObject != null)
            return ZelqConstants.Success;
        ZelqLogger.Log("<color=cyan>CreateCheatPadManager</color>");
        ZelqLogger.LogWarning("치트패드가 활성화 되었습니다.");
        var pad = CheatPadObject = Templates.Get(nameof(CheatPadObject))!.Create<CheatPadObject>();
        // Comes before the callbacks, since one of them may open the pad, and the first opening
        // reads the initializer.
        pad.Initializer = tempInitializer;
        foreach (var callback in onCreateCheatPadObject)
            callback?.Invoke(pad);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// With a pad the callback runs at once and isn't kept; without one it waits for the creation.
    /// </summary>
    public int RegisterOnCreateCheatPadObject(Action<CheatPadObject>? afterCreateEvent)
    {
        if (CheatPadObject != null)
            afterCreateEvent?.Invoke(CheatPadObject);
        else
            onCreateCheatPadObject.Add(afterCreateEvent);
        return ZelqConstants.Success;
    }

    public bool HasCheatPad()
    {
        if (CheatPadObject == null)
            ZelqLogger.LogWarning("CheatPadObject is null");
        return CheatPadObject != null;
    }

    public GameObject? AddCheatPadView(ICheatPadViewCreator creator, string? removeKey, bool isOn) =>
        HasCheatPad() ? CheatPadObject!.AddCheatPadView(creator, removeKey, isOn) : null;

    /// <summary>
    /// A null key removes the initializer's own tabs, which are added without a key.
    /// </summary>
    public int RemoveCheatPadView(string? removeKey) =>
        HasCheatPad() ? CheatPadObject!.RemoveCheatPadView(removeKey) : ZelqConstants.Success;

    /// <summary>The component of this class on the first view that has one.</summary>
    public bool TryGetCheatPadObject<T>(out T? view) where T : class
    {
        view = null;
        // The query is lazy, so views after the first match aren't searched.
        if (HasCheatPad())
            view = CheatPadObject!.CheatViewInfos.Select(static info => info.view.Get<T>())
                .FirstOrDefault(static found => found is not null);
        return view is not null;
    }

    public int OpenCheatPad()
    {
        if (HasCheatPad())
            CheatPadObject!.OnGestureAccepted();
        return ZelqConstants.Success;
    }

    public int CloseCheatPad()
    {
        if (HasCheatPad())
            CheatPadObject!.OnClickClose();
        return ZelqConstants.Success;
    }

    public void OnGestureAccepted() => OpenCheatPad();

    public void OnClickClose() => CloseCheatPad();

    /// <summary>
    /// Disabled detectors leave F2 working, because the pad reads that key in its own update.
    /// </summary>
    public int ActivateGestureDetector(bool activate)
    {
        if (HasCheatPad())
            foreach (var detector in CheatPadObject!.AllInChildren<BaseGestureDetector>(includeInactive: true))
                detector.Enabled = activate;
        return ZelqConstants.Success;
    }
}
