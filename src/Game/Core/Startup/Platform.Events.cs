namespace ZelqPlatform.Core;

public delegate void OnChangeConsentAgreeEvent(CONSENT type, bool isAgreed);
public delegate void ATTAgreeEvent(bool isAgreed);
public delegate void InitBAASEvent();
public delegate Task OnCompleteInitializeEvent(IProgress<float>? progress);
public delegate void OnEnterFromApplicationPauseEvent();

/// <summary>
/// The platform's hub: the events of start-up, consent and resume on which the packages hang, and a few facts about
/// the player that many features read.
/// </summary>
public static partial class Platform
{
    // The start-up goes through these two one listener at a time, so they are lists.
    static readonly List<OnChangeConsentAgreeEvent?> consentListeners = [];
    static readonly List<OnCompleteInitializeEvent?> completionListeners = [];

    /// <summary>Told the stored consents during start-up, and every later change at once.</summary>
    public static event OnChangeConsentAgreeEvent? OnChangeConsentAgree
    {
        add => consentListeners.Add(value);
        remove => consentListeners.Remove(value);
    }

    /// <summary>The last step of the start-up, which waits for each listener.</summary>
    public static event OnCompleteInitializeEvent? OnCompleteInitialize
    {
        add => completionListeners.Add(value);
        remove => completionListeners.Remove(value);
    }

    /// <summary>The answer of the system's tracking dialog.</summary>
    public static event ATTAgreeEvent? ATTAgree;

    /// <summary>The back-end modules may start.</summary>
    public static event InitBAASEvent? InitBAAS;

    /// <summary>The player came back from outside, and not from a screen that the game itself had opened.</summary>
    public static event OnEnterFromApplicationPauseEvent? OnEnterFromApplicationPause;

    public static event Action? OnShowPushPermission;

    /// <summary>Whether the start registers the device for push messages.</summary>
    public static bool AutoPushPermission = true;

    public static int ShowPushPermission()
    {
        OnShowPushPermission?.Invoke();
        return ZelqConstants.Success;
    }

    public static int InvokeOnEnterFromApplicationPause()
    {
        OnEnterFromApplicationPause?.Invoke();
        return ZelqConstants.Success;
    }

    public static int SetATTAgree(bool isAgree)
    {
        EngineLog.Info($"Quennick.Promotion.ATTAgree : {isAgree}");
        ATTAgree?.Invoke(isAgree);
        return ZelqConstants.Success;
    }

    /// <summary>The first listener that fails ends it; the consent itself is stored already.</summary>
    static int InvokeOnChangeConsentAgree(CONSENT type, bool isAgree)
    {
        foreach (var listener in consentListeners.ToArray())
            listener?.Invoke(type, isAgree);
        return ZelqConstants.Success;
    }
}
