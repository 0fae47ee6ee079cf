namespace Orbolo;

// The ways to the event's popups.
public sealed partial class ToTheMoonManager
{
    public event Action? OnToTheMoonPopupClosed;

    /// <summary>After the clear popup: the climb to the next cloud.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowToTheMoonPopup()
    {
        if (!isRunning || !isNeedToUpdate)
            return ZelqResult.Success;
        isNeedToUpdate = false;
        await Scene.ShowAsync(nameof(ToTheMoonPopup), true, _ => OnToTheMoonPopupClosed?.Invoke());
        return ZelqResult.Success;
    }

    /// <summary>Answers true when the player left it to play.</summary>
    [SkipExecTimeCheck]
    public async Task<object?> ShowToTheMoonPopupAsync()
    {
        var answer = await Scene.ShowAsync(nameof(ToTheMoonPopup));
        OnToTheMoonPopupClosed?.Invoke();
        return answer;
    }

    [SkipExecTimeCheck]
    public async Task ShowToTheMoonUnClaimedReward()
    {
        if (HasUnclaimedReward)
            await Scene.QueueAsync(nameof(ToTheMoonPopup));
    }

    /// <param name="isForce">Also when it has opened by itself since the last run began.</param>
    [SkipExecTimeCheck]
    public async Task<object?> ShowToTheMoonStartPopupAsync(bool isForce)
    {
        if (!Reachability.IsOnline || !IsAvailableLevel || isRunning || !isForce && DidShowToTheMoonStartPopupToday || !IsInEventPeriod())
            return null;
        OnToTheMoonPopupClosed?.Invoke();
        DidShowToTheMoonStartPopupToday = true;
        return await Scene.ShowAsync(nameof(ToTheMoonStartPopup), true);
    }

    /// <summary>The fall of a run whose time ran out.</summary>
    [SkipExecTimeCheck]
    public async Task ShowPrevSeasonResultPopup()
    {
        if (!base.IsAvailableLevel || isRunning || !IsActivePeriod
            || UserData is not { HasData: true, isFinishEvent: false, isFailEvent: false })
            return;
        // A run that was won is not shown as lost: the reset would take its pot along.
        if (HasUnclaimedReward)
            return;
        await Wait.Until(static () => Scene.IsInLevelScene);
        await Scene.QueueAsync(nameof(ToTheMoonPopup), false);
        ResetEvent(dataSync: true);
        OnToTheMoonPopupClosed?.Invoke();
    }
}
