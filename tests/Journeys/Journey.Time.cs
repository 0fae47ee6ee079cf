namespace Orbolo.Journeys;

// Frames, waiting, and days that pass.
partial class Journey
{
    /// <summary>So long nothing has to happen until the screen counts as at rest.</summary>
    const float RestSeconds = 0.6f;

    /// <summary>Seconds of the game after which something that doesn't come has hung.</summary>
    protected virtual float Patience => 40;

    protected static bool IsLocked => ScreenLock.IsLock || ScreenMultiLock.IsLock;

    /// <summary>Long ways take longer frames, as a slow machine would.</summary>
    protected float FrameSeconds { get; set; } = GameLoop.FixedSeconds;

    protected void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            HearLoggers();
            PassFrame();
        }
    }

    /// <summary>The clock goes on, and then the game.</summary>
    protected virtual void PassFrame()
    {
        Workers.Finish();
        Clock.Advance(FrameSeconds);
        RunFrame();
        LookForEnglish();
    }

    protected virtual void RunFrame() => GameLoop.Frame(FrameSeconds);

    /// <summary>Watches the game for a while, frame by frame.</summary>
    protected void Seconds(float seconds) => Frame((int)MathF.Ceiling(seconds / FrameSeconds));

    /// <summary>The game stands in the background while the time passes, and comes back.</summary>
    protected void Pass(double days = 0, double hours = 0, double minutes = 0)
    {
        GameLoop.TellFocus(false);
        GameLoop.TellPause(true);
        Clock.Advance(((days * 24 + hours) * 60 + minutes) * 60);
        GameLoop.TellPause(false);
        GameLoop.TellFocus(true);
        Seconds(1.1f); // timers are looked at once a second
    }

    /// <param name="otherwise">What the failure says when it doesn't come.</param>
    /// <param name="seconds">Null for <see cref="Patience"/>.</param>
    protected void WaitUntil(Func<bool> isDone, string otherwise, float? seconds = null)
    {
        if (!Comes(isDone, seconds ?? Patience))
            throw GiveUp(otherwise);
    }

    /// <summary>Steps frames until the task has ended, and answers with its result.</summary>
    protected T Await<T>(Task<T> task)
    {
        Await((Task)task);
        return task.Result;
    }

    protected void Await(Task task)
    {
        WaitUntil(() => task.IsCompleted, "a task doesn't end");
        task.GetAwaiter().GetResult();
    }

    /// <summary>Until a popup of this class stands in front and can be used.</summary>
    protected T WaitFor<T>() where T : BasePopupHandler
    {
        WaitUntil(static () => Scene.CurrentPopup.Live() is T && !IsLocked, $"{typeof(T).Name} doesn't open");
        return (T)Scene.CurrentPopup!;
    }

    /// <summary>Until nothing is locked, no page changes and no popup comes or goes.</summary>
    protected void Settle()
    {
        var since = Time.Unscaled;
        var front = Scene.CurrentPopup;
        WaitUntil(() =>
        {
            var isBetweenPopups = Scene.CurrentPopup == null && Scene.IsPopupBusy;
            if (IsLocked || Scene.IsChanging || isBetweenPopups || !ReferenceEquals(front, Scene.CurrentPopup))
            {
                since = Time.Unscaled;
                front = Scene.CurrentPopup;
            }
            return Time.Unscaled - since >= RestSeconds;
        }, "the screen doesn't come to rest");
        TryLanguages();
    }

    protected bool Comes(Func<bool> isDone, float seconds)
    {
        for (var end = Time.Unscaled + seconds; !isDone(); Frame())
        {
            if (Time.Unscaled >= end)
                return false;
        }
        return true;
    }
}
