namespace Orbolo.PopupExposure;

/// <summary>What a plan needs of the lobby.</summary>
public interface IPopupPlanHost
{
    bool ShouldStop { get; }

    /// <summary>Rows that need the back end are skipped.</summary>
    bool IsServiceUnavailable { get; }

    /// <summary>No popup may open by itself just now.</summary>
    bool IsShowBlocked { get; }

    Task WaitUntilShowAllowedAsync(CancellationToken token);

    /// <summary>Lets the next popup wait a moment before it enters.</summary>
    void SetEntranceDelay(bool enabled);

    /// <summary>Opens the popup before the next level.</summary>
    Task OpenReadyPopupAsync();

    void Save(ExposureLedger ledger);
}
