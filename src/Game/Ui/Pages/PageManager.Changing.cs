namespace ZelqModule.Gondrel;

public static partial class PageManager
{
    /// <summary>Doesn't look whether another change runs; <see cref="Change"/> does.</summary>
    [SkipExecTimeCheck]
    public static async Task<int> ChangeAsync(string name, object? param, bool enableTransition)
    {
        IsChanging = true;
        EscapeButtonHandler.Instance.Lock();
        ScreenLock.Lock();
        try
        {
            // A name that nobody knows must not take the player's page away.
            var next = pages[name];
            var transition = enableTransition ? Transition : null;
            try
            {
                if (CurrentPage.Live() is { } old)
                    await LeaveAsync(old, transition);
                CurrentPage = next;
                next.Show();
                InvokeOnWillEnter(param);
            }
            finally
            {
                // Also when a page has failed: the player must not stay in the dark.
                if (transition is not null)
                    await transition.TransitionIn(next);
            }
            // Below open popups, which keep the back key.
            EscapeButtonHandler.Instance.Insert(0, next);
            InvokeOnDidEnter(param);
            return ZelqConstants.Success;
        }
        finally
        {
            IsChanging = false;
            EscapeButtonHandler.Instance.Unlock();
            ScreenLock.Unlock();
        }
    }

    /// <summary>Ends in the dark, if there is a transition.</summary>
    [NonTryCatchable]
    static async Task LeaveAsync(IPageHandler old, IPageTransition? transition)
    {
        InvokeOnWillLeave();
        if (transition is not null)
            await transition.TransitionOut(old);
        InvokeOnDidLeave();
        old.Hide();
        EscapeButtonHandler.Instance.Remove(0);
        if (transition is not null)
            await Wait.NextFrame(); // one page goes, and in the next frame the other comes
    }
}
