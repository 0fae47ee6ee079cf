/*
 * Frees a popup that would otherwise wait forever for its interstitial. The check completes
 * InterstitialCompletionSource as SHOW_FAILED, and StopCheckWrongEnd cancels the check through the
 * token source that both share.
 */
namespace Advertisement;

/// <summary>The interstitial that a closing popup waits for. If its end isn't reported, a touch after five seconds ends it.</summary>
public static class InterstitialAd
{
    const float PatienceSeconds = 5;
    const string LogPrefix = "ShowInterstitialAsync :: StartCheckInterstitialWrongEndAsync";

    static CancellationTokenSource? CheckInterstitialWrongEndTokenSource;

    public static Completion<Interstitial.Result>? InterstitialCompletionSource { get; set; }

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> StartCheckInterstitialWrongEndAsync()
    {
        ZelqLogger.Log(LogPrefix);
        // The token is read once here, so both waits keep it even after the field is released.
        var token = (CheckInterstitialWrongEndTokenSource = new()).Token;
        try
        {
            await Wait.Seconds(PatienceSeconds, token);
            ZelqLogger.Log($"{LogPrefix} :: 5 Seconds over");
            // Presses are looked for only after the five seconds, so an earlier touch doesn't end
            // the wait.
            await Wait.Until(IsAnythingPressed, token);
        }
        catch (OperationCanceledException)
        {
            // Cancelling is a normal way out, so it counts as success and leaves the lock and the
            // completion source alone.
            ZelqLogger.Log($"{LogPrefix} is canceled");
            return ZelqResult.Success;
        }
        ZelqLogger.Log($"{LogPrefix} :: Input taken");
        if (ScreenLock.IsLock)
            ScreenLock.Unlock();
        ZelqLogger.Log($"{LogPrefix} :: Screen unlock {ScreenLock.IsLock}, {ScreenMultiLock.IsLock}");
        InterstitialCompletionSource?.TrySetResult(Interstitial.Result.SHOW_FAILED);
        return ZelqResult.Success;
    }

    public static ZelqResult StopCheckWrongEnd()
    {
        ZelqLogger.Log("ShowInterstitialAsync :: StopCheckWrongEnd");
        return CtsHelper.TryRelease(ref CheckInterstitialWrongEndTokenSource);
    }

    static bool IsAnythingPressed() =>
        Pointer.Down || Pointer.Button(1).Down || Pointer.Button(2).Down || Keyboard.AnyDown || Gamepad.Down != PadButtons.None;
}
