namespace Orbolo.PopupExposure;

/// <summary>One row of the registry: a popup that the lobby may open by itself.</summary>
/// <param name="Key">Names it in the log and in the ledger.</param>
/// <param name="ServerBacked">It is skipped while the back end is unavailable.</param>
/// <param name="OnConsumed">Runs when early progress counts as seen without showing.</param>
/// <param name="StartRowKey">Of an unlock row: the start row of the same event. Either popup stands for the other.</param>
public sealed record PopupRegistration(
    string Key, LaneRule Rule, bool ServerBacked, IPopupSource Source, IPopupPresenter Presenter,
    Action? OnConsumed = null, string? StartRowKey = null);

public interface IPopupSource
{
    PopupEvaluation Evaluate(EntryContext context);
}

public interface IPopupPresenter
{
    /// <param name="onShown">To be called once, when the popup has appeared.</param>
    Task<PresentResult> ShowAsync(ExposureSession? session, Action? onShown);
}

public enum EvalState
{
    None = 0,
    Ready = 1,

    /// <summary>Can't be told on this entry.</summary>
    Unknown = 2,
}

/// <summary>Whether a popup is due.</summary>
/// <param name="SeasonKey">The season or round that it belongs to. Without one the ledger remembers nothing of it.</param>
/// <param name="Point">How far a progress row has come.</param>
/// <param name="EndUtcTicks">The end of the season, which orders the starts; 0 when unknown.</param>
public readonly record struct PopupEvaluation(EvalState State, string? SeasonKey, int Point, long EndUtcTicks)
{
    public static readonly PopupEvaluation None = new(EvalState.None, null, 0, 0), Unknown = new(EvalState.Unknown, null, 0, 0);

    public bool IsReady => State == EvalState.Ready;

    public static PopupEvaluation Ready(string? seasonKey = null, int point = 0, long endUtcTicks = 0) =>
        new(EvalState.Ready, seasonKey, point, endUtcTicks);

    public static PopupEvaluation ReadyIf(bool isDue, string? seasonKey = null, int point = 0, long endUtcTicks = 0) =>
        isDue ? Ready(seasonKey, point, endUtcTicks) : None;
}

/// <param name="DeclaredOrder">The row's index in the registry.</param>
public readonly record struct PopupCandidate(PopupRegistration Registration, PopupEvaluation Evaluation, int DeclaredOrder);

/// <param name="WasShown">A popup really opened.</param>
/// <param name="PlayPressed">The player left it with its Play button: the popup before the level comes next.</param>
public readonly record struct PresentResult(PopupOutcome Outcome, bool WasShown, bool PlayPressed)
{
    public static readonly PresentResult NotShown = new(PopupOutcome.Aborted, false, false);

    internal static readonly PresentResult Failed = new(PopupOutcome.Failed, false, false);
}
