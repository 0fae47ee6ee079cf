/*
 * Switches between a loading object and a disconnected one, or hides both. SetState drives
 * everything, and Init is its call with None. On a disconnection it also refreshes the message,
 * whose label is looked up once and then kept.
 */
namespace Orbolo;

/// <summary>Shows that something loads, or that there is no connection.</summary>
public class LoadingStateIndicator : Component
{
    public enum LoadingState { None = 0, Loading = 1, Connected = 2, Disconnected = 3 }

    [Bound] internal GameObject disconnected = null!;
    [Bound] internal GameObject loading = null!;

    Label? disconnectedMessageText;
    LocalizationText? disconnectedLocalizationText;
    bool isDisconnectedTextCached;

    public ZelqResult Init() => SetState(LoadingState.None);

    public ZelqResult SetState(LoadingState state)
    {
        if (disconnected == null || loading == null)
            return ZelqResult.Success;
        // None and Connected look the same: both objects are off.
        loading.SetActive(state == LoadingState.Loading);
        disconnected.SetActive(state == LoadingState.Disconnected);
        return state == LoadingState.Disconnected ? RefreshDisconnectedText() : ZelqResult.Success;
    }

    /// <summary>During a maintenance the text says so.</summary>
    ZelqResult RefreshDisconnectedText()
    {
        if (!isDisconnectedTextCached)
        {
            disconnectedMessageText = disconnected.GetInChildren<Label>(includeInactive: true);
            disconnectedLocalizationText = disconnectedMessageText.Live()?.Get<LocalizationText>();
            // Set even when no label was found, so the search is not repeated and later refreshes
            // fail too.
            isDisconnectedTextCached = true;
        }
        if (disconnectedMessageText.Live() is not { } text)
            return ZelqResult.Failure;
        var isUnavailable = TrovaneHelper.IsServiceUnavailable;
        // The localized text is off while the outage notice stands; otherwise it is on, and
        // nothing is written here.
        disconnectedLocalizationText.Live()?.Enabled = !isUnavailable;
        if (isUnavailable)
            RtlTextHelper.SetText(text, ServerUnavailableNotice.GetServiceUnavailableMessage());
        return ZelqResult.Success;
    }
}
