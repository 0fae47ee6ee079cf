namespace Orbolo.PopupExposure;

/// <summary>A row that is due while mail waits. The mail is asked for beforehand, so that the lobby never waits for it.</summary>
/// <param name="show">Answers whether the mail was handled.</param>
[NonTryCatchable]
public class MailboxSource<T>(string name, Func<Task<T[]?>> load, Func<T[], Task<bool>> show) : IPopupSource, IPopupPresenter
{
    readonly Func<Task<T[]?>> load = load ?? throw new ArgumentNullException(nameof(load));
    readonly Func<T[], Task<bool>> show = show ?? throw new ArgumentNullException(nameof(show));
    T[]? items;
    int generation;

    public bool HasMail => items is { Length: > 0 };

    /// <summary>Forgets the mail and asks again. A late answer to an earlier question is dropped.</summary>
    public void BeginQuery()
    {
        items = null;
        QueryAsync(++generation).Forget();
    }

    async Task QueryAsync(int own)
    {
        try
        {
            var loaded = await load();
            if (own == generation)
                items = loaded;
        }
        catch (Exception error) when (Boundary.Stops(error))
        {
            Log(error);
        }
    }

    public PopupEvaluation Evaluate(EntryContext context) => PopupEvaluation.ReadyIf(HasMail);

    public async Task<PresentResult> ShowAsync(ExposureSession? session, Action? onShown)
    {
        if (session?.CanAutoOpen(true) != true || !HasMail)
            return PresentResult.NotShown;
        try
        {
            var mail = items!;
            var requests = PopupUtility.RequestCount;
            if (await show(mail) && items == mail)
                items = null;
            if (PopupUtility.RequestCount == requests)
                return PresentResult.NotShown;
            onShown?.Invoke();
            return new(PopupOutcome.Closed, true, false);
        }
        catch (Exception error) when (Boundary.Stops(error))
        {
            Log(error);
            return PresentResult.Failed;
        }
    }

    void Log(Exception error) => DebugWrapper.LogError($"MailboxSource::{name}/{error}");
}
