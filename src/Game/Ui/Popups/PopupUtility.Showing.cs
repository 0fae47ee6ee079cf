namespace Orbolo;

public static partial class PopupUtility
{
    /// <summary>From the request to the popup that stands still. Other things may close it, or change the page, at every wait.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ShowInternalAsync(PopupRequest request)
    {
        if (TryHoldForced(request))
            return ZelqResult.Success;
        if (ShouldDeferForCollectionTutorial(request.popupName))
        {
            DeferForCollectionTutorial(request);
            return ZelqResult.Success;
        }

        using var _ = new ScreenMultiLock();
        BasePopupHandler? popup = null;
        try
        {
            ZelqLogger.Log($"PopupUtility.ShowInternalAsync::prepare {request.popupName}");
            popup = CreatePopup(request.popupName);
            if (popup == null)
            {
                DebugWrapper.CheckAssert(false, () => $"PopupUtility.ShowInternalAsync::{request.popupName} could not be loaded.");
                request.Complete(PopupOutcome.Failed);
                ShowNextQueuedIfIdle();
                return ZelqResult.Success;
            }
            await EnterAsync(popup, request);
            return ZelqResult.Success;
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            DebugWrapper.LogError(exception.ToString());
            CompleteFailedIfNotShown(request, popup);
            return ZelqResult.Failure;
        }
    }

    /// <summary>Null when there is no template of this name with a popup at its root.</summary>
    [NonTryCatchable]
    static BasePopupHandler? CreatePopup(string name)
    {
        if (Templates.Get(name)?.Create(PopupParent.transform, active: false).Live() is not { } made)
            return null;
        if (made.Get<BasePopupHandler>().Live() is not { } popup)
        {
            EngineObject.Destroy(made);
            return null;
        }
        made.Name = name;
        ScreenContentArea.ApplyTo(made);
        return popup;
    }

    [NonTryCatchable]
    static async Task EnterAsync(BasePopupHandler popup, PopupRequest request)
    {
        var name = request.popupName;
        var item = new PopupItem(popup, request.CompleteClosed, request.param) { Request = request };
        PopupStack.Push(item);

        if (PageManager.IsChanging && !await WaitForPageAsync(item, request))
            return;
        if (PendingPreEntranceDelayMs >= 1)
        {
            var delay = PendingPreEntranceDelayMs;
            PendingPreEntranceDelayMs = 0;
            await Wait.UnscaledSeconds(delay / 1000f);
        }
        else
        {
            // Making its objects took time in this frame. Drawing what it shows takes as much in the next.
            await Wait.NextFrame();
        }

        if (!CanContinueEntrance(item, request))
            return;
        popup.gameObject.SetActive(true);
        ZelqLogger.Log($"PopupUtility.ShowInternalAsync::prepared {name}");

        if (!CanContinueEntrance(item, request))
            return;
        Check(popup.OnWillEnter(request.param), "ShowInternalAsync::OnWillEnter", name);

        if (!CanContinueEntrance(item, request))
            return;
        Check(await popup.AnimationIn(), "ShowInternalAsync::AnimationIn", name);

        if (!CanContinueEntrance(item, request))
            return;
        Check(popup.OnDidEnter(request.param), "ShowInternalAsync::OnDidEnter", name);

        if (popup != null)
            request.NotifyShown();
    }

    /// <summary>A popup that was asked for while pages change belongs to the page that is current now, and ends with it.</summary>
    [NonTryCatchable]
    static async Task<bool> WaitForPageAsync(PopupItem item, PopupRequest request)
    {
        var page = PageManager.CurrentPage.Live()?.GetName();
        while (PageManager.IsChanging)
            await Wait.NextFrame();
        if (!CanContinueEntrance(item, request))
            return false;
        if (PageManager.CurrentPage.Live()?.GetName() == page)
            return true;
        CancelPendingEntrance(item, request);
        return false;
    }

    /// <summary>False when a close took the popup meanwhile, or when something destroyed it.</summary>
    [NonTryCatchable]
    static bool CanContinueEntrance(PopupItem item, PopupRequest request)
    {
        if (!PopupStack.Contains(item))
            return false;
        if (item.popupInstance.IsAlive())
            return true;
        CancelPendingEntrance(item, request);
        return false;
    }

    [NonTryCatchable]
    static void CancelPendingEntrance(PopupItem item, PopupRequest request)
    {
        if (!PopupStack.Contains(item))
            return;
        RemoveFromStack(item);
        EngineObject.Destroy(item.popupInstance.Live()?.gameObject);
        request.Complete(PopupOutcome.Aborted);
        ShowNextQueuedIfIdle();
    }

    static void CompleteFailedIfNotShown(PopupRequest request, BasePopupHandler? popup)
    {
        if (PopupStack.FirstOrDefault(item => ReferenceEquals(item.popupInstance, popup)) is { } shown)
        {
            // One that stays open completes its request when it closes.
            if (popup != null)
                return;
            RemoveFromStack(shown);
        }
        EngineObject.Destroy(popup.Live()?.gameObject);
        request.Complete(PopupOutcome.Failed);
        ShowNextQueuedIfIdle();
    }

    /// <summary>A step of a popup that fails is told to the log and stops nothing.</summary>
    [NonTryCatchable]
    static void Check(ZelqResult result, string step, string? name)
    {
        if (result.HasError())
            DebugWrapper.CheckAssert(false, () => $"PopupUtility.{step} Failed: popupName={name}");
    }
}
