/*
 * Limits how often the player is asked for a rating. StarRateHelper forwards to one
 * StarRateManager, which SetRequester must create first. The manager refuses while a popup is open
 * or the last request is too recent; otherwise it notes the time and hands over to the requester.
 * A refusal reaches the callback before Open returns, while a started request reports through it
 * when the requester finishes.
 */
using System.Globalization;

namespace ZelqPlatform.StarRate;

/// <summary>The first four are the store's own error codes.</summary>
public enum RequestStatus
{
    Finish = 0,
    ErrorRequestingFlow = 1,
    ErrorLaunchingFlow = 2,
    PlayStoreNotFound = 3,
    AlreadyOpened = 4,
    TooEarly = 5,
    UnknownError = 6,
}

/// <summary>Asks the store to ask the player for a rating. Callbacks get the name of a <see cref="RequestStatus"/>.</summary>
public static class StarRateHelper
{
    static StarRateManager? _instance;

    /// <summary>
    /// Handlers belong to the current manager: adding one before SetRequester does nothing, and a
    /// later SetRequester starts with none.
    /// </summary>
    public static event Action<string>? StaticOnFinish
    {
        add => _instance?.StaticOnFinish += value;
        remove => _instance?.StaticOnFinish -= value;
    }

    public static int SetRequester(RequesterBase requester)
    {
        Debugger.Verbose("StarRatePopup SetRequest called");
        Debugger.Assert(requester is not null, "StarRatePopup instance is null");
        _instance = new(requester!);
        return ZelqConstants.Success;
    }

    /// <param name="intervalMin">How long ago the last request must be.</param>
    /// <returns>"Finish" when the request has started; how it ends is told to the callback.</returns>
    public static string Open(int intervalMin, Action<string>? onFinish = null, Component? assistantMono = null)
    {
        Debugger.Assert(_instance is not null, "Error : StarRatePopup Instance is null");
        return _instance?.Open(intervalMin, onFinish, assistantMono) ?? "";
    }
}

public sealed class StarRateManager(RequesterBase requester)
{
    const string LastReviewedTimestampPrefsKey = "LASTREVIEWEDTIMEPREFSKEY";

    bool isPopupOpened;

    public event Action<string>? StaticOnFinish;

    static DateTime LastReviewedTime
    {
        // Missing, unreadable or out-of-range ticks count as never asked.
        get => long.TryParse(Preferences.GetText(LastReviewedTimestampPrefsKey, "0"), CultureInfo.InvariantCulture, out var ticks)
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks ? new(ticks) : DateTime.MinValue;
        set => Preferences.SetText(LastReviewedTimestampPrefsKey, value.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    public string Open(int interval, Action<string>? onFinish, Component? assistantMono)
    {
        // Joined at the time of the call, the caller's own callback first, so a handler added to
        // StaticOnFinish later isn't told about this request.
        var all = onFinish + StaticOnFinish;
        Debugger.Verbose(
            $"StarRatePopup OpenInternal called with assistant '{assistantMono}' and callback of "
                + $"{onFinish?.GetInvocationList().Length} methods");
        return OpenInternal(interval, status => all?.Invoke(status.ToString())).ToString();
    }

    RequestStatus OpenInternal(int intervalMin, Action<RequestStatus> onFinish)
    {
        if (isPopupOpened)
            return Refuse(RequestStatus.AlreadyOpened, "StarRatePopup : 이미 리뷰 평점 팝업이 열려 있습니다.");
        // With 60 minutes and a last request at 12:00, 12:59 is refused and 13:00 passes.
        if (Time.LocalNow - LastReviewedTime < TimeSpan.FromMinutes(intervalMin))
            return Refuse(RequestStatus.TooEarly, $"StarRatePopup : 이미 최근({intervalMin} 분 이내)에 리뷰 평점 팝업을 호출한 적이 있습니다.");

        // A request that fails counts too.
        LastReviewedTime = Time.LocalNow;
        // Subscribed before Request, since the requester raises the open event inside it; both
        // events drop their handlers once raised, so each request subscribes anew.
        requester.NotifyOnOpenOnetime += () => isPopupOpened = true;
        requester.NotifyOnCloseOnetime += _ => isPopupOpened = false;
        requester.Request(onFinish);
        return RequestStatus.Finish;

        RequestStatus Refuse(RequestStatus status, string why)
        {
            Debugger.Error(why);
            onFinish(status);
            return status;
        }
    }
}
