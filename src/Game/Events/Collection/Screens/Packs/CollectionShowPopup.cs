namespace Orbolo;

/// <summary>A show of the album that only its own buttons end. What it has started ends when it leaves.</summary>
public abstract class CollectionShowPopup : BasePopupHandler
{
    private protected readonly CollectionStarBoxBanner starBox = new();
    private protected CancellationTokenSource? cts;

    public override bool HandleClickOutside => false;
    public override bool HandleEscapeKey => false;

    /// <summary>Cancelled when there is nothing that could run.</summary>
    private protected CancellationToken Token => cts?.Token ?? new(canceled: true);

    /// <summary>Its parts come by themselves.</summary>
    public override Task<ZelqResult> AnimationIn() => Task.FromResult(ZelqResult.Success);

    public override ZelqResult OnWillLeave()
    {
        Cancel();
        return base.OnWillLeave();
    }

    protected override void OnDestroy()
    {
        Cancel();
        base.OnDestroy();
    }

    private protected virtual void Cancel()
    {
        CtsHelper.TryRelease(ref cts);
        starBox.Kill();
    }

    /// <summary>However the last step ends, the popup goes, unless it is leaving already.</summary>
    [SkipExecTimeCheck]
    private protected async Task CloseAfter(Task lastStep, CancellationToken token)
    {
        try
        {
            await lastStep;
        }
        finally
        {
            if (!token.IsCancellationRequested)
                CollectionPackPopups.CloseWhenCurrentAsync(this).Forget();
        }
    }
}
