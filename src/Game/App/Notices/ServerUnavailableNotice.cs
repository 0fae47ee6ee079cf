using System.Globalization;

namespace Orbolo;

/// <summary>What every online feature says when it can't reach the back end: it tells maintenance from a missing connection.</summary>
public static class ServerUnavailableNotice
{
    const string OfflineText = "Connect to the internet and try again.";
    const float LongestWait = 10;

    static bool IsBlocked => TrovaneHelper.IsServiceUnavailable;

    public static string GetMaintenanceTimeFormat() => LocalizationHelper.GetLanguage() == SystemLanguage.English
        ? "MMM d, h:mm tt"
        : "M/d HH:mm";

    /// <summary>In local time; empty when no end is known.</summary>
    public static string GetMaintenanceUntilText() => TrovaneHelper.ServiceUnavailableUntilUtc is { } end
        ? TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(end, DateTimeKind.Utc), Time.Zone)
            .ToString(GetMaintenanceTimeFormat(), CultureInfo.InvariantCulture)
        : "";

    /// <summary>Empty while the service is there.</summary>
    public static string GetServiceUnavailableMessage()
    {
        if (!IsBlocked)
            return "";
        return GetMaintenanceUntilText() is { Length: > 0 } until
            ? LocalizedStringFormatter.Format("The server is under maintenance.\nPlease try again after {0}.", until)
            : LocalizationHelper.GetString("The server is under maintenance.\nPlease try again shortly.") ?? "";
    }

    public static string GetOfflineMessage(string internetMessageKey) =>
        IsBlocked ? GetServiceUnavailableMessage() : LocalizationHelper.GetString(internetMessageKey) ?? "";

    [MustBeVoid]
    public static void ShowMaintenanceToast() => ToastPopup2.Instance.Live()?.Show(GetServiceUnavailableMessage(), needLocalize: false);

    [MustBeVoid]
    public static void ShowEntryBlocked(string internetToastMessage = OfflineText)
    {
        if (IsBlocked)
            ShowMaintenanceToast();
        else
            ToastPopup2.Instance.Live()?.Show(internetToastMessage);
    }

    /// <summary>True when a screen that needs the server can't open; the player has been told why.</summary>
    public static bool TryShowEntryBlocked()
    {
        if (!IsBlocked && Reachability.IsOnline)
            return false;
        ShowEntryBlocked();
        return true;
    }

    [MustBeVoid]
    public static void ShowRequestFailed() => ShowRequestFailedAsync().Forget();

    /// <summary>Ends when the alert is closed.</summary>
    [SkipExecTimeCheck]
    public static async Task ShowRequestFailedAsync()
    {
        if (IsBlocked)
            ShowMaintenanceToast();
        else
            await Scene.ShowAsync("AlertPopup", AlertPopupHandler.ALERT_TYPE.INTERNET);
    }

    [SkipExecTimeCheck]
    public static async Task EnsureReconnectedAsync()
    {
        SorvanicWrapper.FlushPending();
        await TryReconnectAsync();
    }

    /// <summary>Brings the account back after a maintenance has ended.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> TryReconnectAsync()
    {
        if (!TrovaneHelper.IsDisconnectedByServiceUnavailable)
            return true;
        if (IsBlocked)
            return false;
        var ready = TrovaneHelper.WaitReady();
        if (await EndsInTime(ready))
            return await ready;
        ZelqLogger.Log("ServerUnavailableNotice :: 재접속 대기 상한 초과 — 오프라인 표시로 진행");
        return false;
    }

    /// <summary>Waits ten seconds at most. A task that takes longer runs on, and its result is lost.</summary>
    [SkipExecTimeCheck]
    public static async Task<bool> TryAwaitAsync<T>(Task<T> task, string where)
    {
        if (!await EndsInTime(task))
        {
            ZelqLogger.Log("ServerUnavailableNotice :: 상한 초과로 건너뜀 : " + where);
            return false;
        }
        await task;
        return true;
    }

    [NonTryCatchable]
    static async Task<bool> EndsInTime(Task task)
    {
        for (var end = Time.Unscaled + LongestWait; !task.IsCompleted && Time.Unscaled < end;)
            await Wait.NextFrame();
        return task.IsCompleted;
    }
}
