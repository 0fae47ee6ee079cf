namespace Orbolo.PopupExposure;

/// <summary>
/// Makes a row of one of the lobby's older popup methods, which decide for themselves and only answer whether the player
/// pressed Play. That a popup showed is seen from the count of requests.
/// </summary>
[NonTryCatchable]
public class LegacyPopupSource(string name, Func<bool, Task<bool>> show, bool isFirstOpen, Func<EntryContext, bool>? isReady)
    : IPopupSource, IPopupPresenter
{
    readonly Func<bool, Task<bool>> show = show ?? throw new ArgumentNullException(nameof(show));

    public string Name => name;

    public bool IsFirstOpen => isFirstOpen;

    public Task<bool> Invoke(bool isFirstOpen) => show(isFirstOpen);

    public PopupEvaluation Evaluate(EntryContext context) => PopupEvaluation.ReadyIf(isReady?.Invoke(context) != false);

    public async Task<PresentResult> ShowAsync(ExposureSession? session, Action? onShown)
    {
        if (session?.CanAutoOpen(true) != true)
            return PresentResult.NotShown;
        try
        {
            var requests = PopupUtility.RequestCount;
            var playPressed = await Invoke(IsFirstOpen);
            if (PopupUtility.RequestCount == requests)
                return new(PopupOutcome.Aborted, false, playPressed);
            onShown?.Invoke();
            return new(PopupOutcome.Closed, true, playPressed);
        }
        catch (Exception error) when (Boundary.Stops(error))
        {
            DebugWrapper.LogError($"LegacyPopupSource::{Name}/{error}");
            return PresentResult.Failed;
        }
    }
}
