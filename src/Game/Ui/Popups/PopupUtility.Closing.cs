namespace Orbolo;

public static partial class PopupUtility
{
    /// <summary>Closes the popup in front.</summary>
    public static ZelqResult Close(object? param)
    {
        if (PopupStack.Count > 0)
            CloseInternal(param);
        return ZelqResult.Success;
    }

    /// <summary>Closes the uppermost popup of this name.</summary>
    public static void CloseByName(string popupName, object? param)
    {
        if (PopupStack.Count == 0)
            return;
        if (PopupStack.FirstOrDefault(item => item.popupInstance.Live()?.GetName() == popupName) is not { } found)
        {
            DebugWrapper.LogWarning($"PopupUtility.CloseByName::No popup with name {popupName} found in the stack.");
            return;
        }
        RemoveFromStack(found);
        CloseInternal(param, found);
    }

    /// <summary>Closes this very popup, wherever it stands; nothing if it is closed already.</summary>
    public static void Close(BasePopupHandler popup, object? param)
    {
        if (PopupStack.FirstOrDefault(item => ReferenceEquals(item.popupInstance, popup)) is not { } found)
            return;
        RemoveFromStack(found);
        CloseInternal(param, found);
    }

    /// <summary>Takes a popup off. An ad may come first; the popup then stays visible behind it.</summary>
    public static ZelqResult CloseInternal(object? param, PopupItem? item = null)
    {
        ZelqLogger.Log("PopupUtility.CloseInternal");
        var closing = item ?? PopupStack.Pop();
        if (!closing.popupInstance.IsAlive())
        {
            DebugWrapper.CheckAssert(false, static () => "PopupUtility.CloseInternal::PopupStack.Pop returns null");
            // Whoever awaits a popup that something else destroyed would wait for ever.
            closing.closeCallback?.Invoke(param);
            ShowNextQueuedIfIdle();
            return new(ZelqResultType.Fail, "Have To Monitor");
        }

        LeavingItems.Add(closing);
        var gate = TakeClosingGate();
        var zone = closing.popupInstance.GetName();
        if (TryShowAd(zone))
            FinishAfterAdAsync(closing, param, zone, gate).Forget();
        else
            FinishAsync(closing, param, zone, gate).Forget();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Starts an ad if this is a moment for one. One that fails must not leave the popup standing there, so the answer is no then.
    /// </summary>
    [FailureValue(false)]
    static bool TryShowAd(string? zone)
    {
        var isPaying = Tillow.IsRich || PlayerInfo.IsRich;
        if (isPaying || AdManager.Instance is not { } ads || PlayerInfo.BlockInterstitial)
            return false;
        if (PlayerInfo.HasReachedUnlockAdLevel && !IsRunningAD)
        {
            ads.SkipInterstitial(0);
            IsRunningAD = true;
        }
        // Of popups that close together only one waits for an ad: a second ad would never tell of its end.
        if (InterstitialAd.InterstitialCompletionSource is { Task.IsCompleted: false } || !ads.IsPossibleToShowInterstitial(zone, false))
            return false;

        ZelqLogger.Log("PopupUtility.CloseInternal:::: ShowInterstitial() start");
        InterstitialAd.InterstitialCompletionSource = new();
        InterstitialAd.StartCheckInterstitialWrongEndAsync().Forget();
        CommonOptimizer.Clear();
        // Ads may answer from any thread.
        ads.ShowInterstitial(zone, false, static result => TaskManager.ExecuteOnMainThread(() => EndAdAsync(result).Forget()));
        return true;
    }

    [SkipExecTimeCheck]
    static async Task EndAdAsync(Interstitial.Result result)
    {
        await Wait.Seconds(.5f);
        ZelqLogger.Log($"PopupUtility.DelayedCallback::AdManager.Instance.ShowInterstitial() callback: {result}");
        InterstitialAd.InterstitialCompletionSource?.TrySetResult(result);
    }

    [SkipExecTimeCheck]
    static async Task FinishAfterAdAsync(PopupItem item, object? param, string? zone, int gate)
    {
        try
        {
            using var _ = new ScreenMultiLock();
            await InterstitialAd.InterstitialCompletionSource!.Task;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"PopupUtility.CloseInternal::interstitial wait error/{exception}");
        }
        finally
        {
            FinishAsync(item, param, zone, gate).Forget();
            InterstitialAd.StopCheckWrongEnd();
        }
    }

    /// <summary>The popup leaves the screen; then its caller goes on, then the next request.</summary>
    [SkipExecTimeCheck]
    static async Task FinishAsync(PopupItem item, object? param, string? zone, int gate)
    {
        ZelqLogger.Log("PopupUtility.FinallyAsync");
        try
        {
            await LeaveAsync(item.popupInstance, zone);
        }
        finally
        {
            ReleaseClosingGate(gate);
            LeavingItems.Remove(item);
        }
        try
        {
            item.closeCallback?.Invoke(param);
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError($"PopupUtility.CloseInternal::popup close callback error/{exception}");
        }
        ShowNextQueuedIfIdle();
    }

    [SkipExecTimeCheck]
    static async Task LeaveAsync(BasePopupHandler popup, string? zone)
    {
        try
        {
            // Who closes it may say why in a toast, just before or after. That one stays.
            ToastPopup2.HideIfOlder();
            // Before the hook, in which many empty themselves.
            if (popup.leaving.Live() is { } motion)
                using (new ScreenMultiLock())
                    await motion.PlayAsync();
            // Another save may have taken its place meanwhile.
            if (popup == null)
                return;
            Check(popup.OnWillLeave(), "CloseInternal::OnWillLeave", zone);
            using (new ScreenMultiLock())
                Check(await popup.AnimationOut(), "CloseInternal::AnimationOut", zone);
            Check(popup.OnDidLeave(), "CloseInternal::OnDidLeave", zone);
        }
        finally
        {
            EngineObject.Destroy(popup.Live()?.gameObject);
        }
    }
}
