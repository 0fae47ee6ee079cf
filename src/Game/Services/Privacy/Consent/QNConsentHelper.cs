/*
 * Starts the consent flows of QNConsentBehaviour for callers that pass a callback and for callers
 * that await. Started returns Success whatever came of the start, while Finished reports a failed
 * start and otherwise waits for the flow's callback. Success therefore doesn't mean that the
 * player agreed.
 */
namespace ZelqModule.QNConsent;

/// <summary>Asks for the player's consent. Each flow can be started with a callback, or awaited.</summary>
public static class QNConsentHelper
{
    public static int Begin(Action? callback) => Started(QNConsentBehaviour.Instance.Begin(callback));

    public static int BeginWithSystemAlert(Action? callback) => Started(QNConsentBehaviour.Instance.BeginWithSystemAlert(callback));

    public static int BeginATT(Action? callback) => Started(QNConsentBehaviour.BeginATT(callback));

    public static int FinishConsent() => Started(QNConsentBehaviour.Instance.FinishConsent());

    public static int ShowOptOutAdsSetting(Action? callback)
    {
        // Not awaited: the outcome comes through the callback, and a result of Fail is dropped.
        QNConsentBehaviour.Instance.ShowOptOutAdsSetting(callback).Forget();
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    public static Task<int> BeginAsync() => Finished(static done => Task.FromResult(QNConsentBehaviour.Instance.Begin(done)));

    /// <summary>
    /// When the popup is restricted, the result is Success with nothing shown or recorded.
    /// </summary>
    [SkipExecTimeCheck]
    public static Task<int> BeginAsyncWithSystemAlert() => Controllers.IsRestricted(Restrictions.ConsentPopup)
        ? Task.FromResult(ZelqConstants.Success)
        : Finished(static done => Task.FromResult(QNConsentBehaviour.Instance.BeginWithSystemAlert(done)));

    [SkipExecTimeCheck]
    public static Task<int> BeginATTAsync() => Controllers.IsRestricted(Restrictions.AttPrompt)
        ? Task.FromResult(ZelqConstants.Success)
        : Finished(static done => Task.FromResult(QNConsentBehaviour.BeginATT(done)));

    [SkipExecTimeCheck]
    public static Task<int> ShowOptOutAdsSettingAsync() => Finished(static done => QNConsentBehaviour.Instance.ShowOptOutAdsSetting(done));

    [SkipExecTimeCheck]
    public static async Task<int> BeginCmpAsync() => await QNConsentBehaviour.Instance.BeginCmp();

    [SkipExecTimeCheck]
    public static async Task<int> BeginAllAsync(bool skipATT)
    {
        // The results are ignored, so a step that returns Fail doesn't stop the next. The form
        // comes before ATT, because a rejection there keeps the prompt away.
        await BeginAsync();
        await BeginCmpAsync();
        if (!skipATT)
            await BeginATTAsync();
        // BeginAsync ends by destroying the object and BeginCmpAsync makes another through
        // Instance, which is removed here.
        FinishConsent();
        return ZelqConstants.Success;
    }

    /// <summary>A flow that failed to start leaves the screen free. The caller isn't told.</summary>
    static int Started(int result)
    {
        if (result != ZelqConstants.Success)
            ScreenLock.Unlock();
        return ZelqConstants.Success;
    }

    [SkipExecTimeCheck]
    static async Task<int> Finished(Func<Action, Task<int>> start)
    {
        var finished = false;
        // The callback may run before start returns, as when ATT can't be used. The flag keeps
        // that, and the wait below, which has no time limit, ends at once.
        if (await start(() => finished = true) != ZelqConstants.Success)
        {
            ScreenLock.Unlock();
            return ZelqConstants.Fail;
        }
        await Wait.Until(() => finished);
        return ZelqConstants.Success;
    }
}
