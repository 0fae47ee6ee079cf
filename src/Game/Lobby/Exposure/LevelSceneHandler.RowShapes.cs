using Evaluation = System.Func<Orbolo.PopupExposure.EntryContext, Orbolo.PopupExposure.PopupEvaluation>;
using PlayTest = System.Func<Orbolo.PopupResult, bool>;
using Step = System.Func<System.Action, System.Threading.Tasks.Task<Orbolo.PopupResult>>;

namespace Orbolo;

// The shapes that the rows of all features have. A builder is a few lines of them:
//
//     ReplaceRowWith(registry, "ShowWipeUpStartPopup",
//         UnlockRow(WipeUpUnlockKey, WipeUpStartKey, _ => status.EvaluateUnlock(), ShowWipeUpUnlockAsync),
//         Row(WipeUpStartKey, PopupKind.Start, _ => status.EvaluateStart(), ShowWipeUpStartAsync));
//
// What else a row has is added to it: `Row(...) with { ServerBacked = true, OnConsumed = ... }`.
public partial class LevelSceneHandler
{
    /// <param name="isPlayPressed">Tells from the closed popup's result that the player wants to play.</param>
    [NonTryCatchable]
    internal static PopupRegistration Row(string key, LaneRule rule, Evaluation evaluate, Step show, PlayTest? isPlayPressed = null)
    {
        var source = new OutcomePopupSource(key, evaluate, show, isPlayPressed);
        return new(key, rule, false, source, source);
    }

    /// <summary>A row without seasons, which only asks whether it is due.</summary>
    [NonTryCatchable]
    internal static PopupRegistration Row(string key, LaneRule rule, Func<bool> isDue, Step show, PlayTest? isPlayPressed = null) =>
        Row(key, rule, _ => PopupEvaluation.ReadyIf(isDue()), show, isPlayPressed);

    /// <summary>A feature's first popup. It is asked only while its key waits in the ledger.</summary>
    [NonTryCatchable]
    internal PopupRegistration UnlockRow(string key, string? startRowKey, Evaluation evaluate, Step show, PlayTest? isPlayPressed = null) =>
        Row(key, PopupKind.Unlock, context => IsUnlockQueued(key) ? evaluate(context) : PopupEvaluation.None, show, isPlayPressed)
        with { StartRowKey = startRowKey };

    /// <summary>The reward row and the result row of an ended season, of which one is due.</summary>
    /// <param name="show">Is told whether it runs for the reward row.</param>
    [NonTryCatchable]
    internal static PopupRegistration[] ResultRows(
        string rewardKey, string resultKey, IEventSeasonStatus status, Func<string?> seasonKey,
        Func<bool, Action, Task<PopupResult>> show, PlayTest? isPlayPressed = null, bool serverBacked = false)
    {
        return [One(rewardKey, PopupKind.Reward, true), One(resultKey, PopupKind.Result, false)];

        PopupRegistration One(string key, PopupKind lane, bool isRewardRow) =>
            Row(key, lane, _ => ResultSplit.Evaluate(status, isRewardRow, seasonKey()), onShown => show(isRewardRow, onShown),
                isPlayPressed)
            with { ServerBacked = serverBacked };
    }

    /// <summary>Gives an older row a test and a step. It keeps all else.</summary>
    [NonTryCatchable]
    internal static void Rebuild(
        List<PopupRegistration> registry, string key, Evaluation evaluate, Step show, PlayTest? isPlayPressed = null,
        Action? onConsumed = null)
    {
        var source = new OutcomePopupSource(key, evaluate, show, isPlayPressed);
        ReplaceRow(registry, key, old => old with { Source = source, Presenter = source, OnConsumed = onConsumed ?? old.OnConsumed });
    }

    /// <inheritdoc cref="Rebuild(List{PopupRegistration}, string, Evaluation, Step, PlayTest?, Action?)"/>
    [NonTryCatchable]
    internal static void Rebuild(
        List<PopupRegistration> registry, string key, Func<bool> isDue, Step show,
        PlayTest? isPlayPressed = null, Action? onConsumed = null) =>
        Rebuild(registry, key, _ => PopupEvaluation.ReadyIf(isDue()), show, isPlayPressed, onConsumed);

    /// <summary>The row is skipped while the back end is unavailable.</summary>
    static PopupRegistration OnServer(PopupRegistration row) => row with { ServerBacked = true };

    bool IsUnlockQueued(string key) => exposureRunner?.Ledger.IsUnlockQueued(key) == true;

    /// <summary>The plan itself has shown a season's start, as opposed to the player having opened it.</summary>
    internal bool WasStartShownByFlow(string startKey, string? seasonKey) =>
        seasonKey is not null && exposureRunner is { } runner
        && runner.Ledger.TryGetSeasonMark(startKey, seasonKey, out var mark) && mark == ExposureLedger.ShownMark;
}
