/*
 * Asks each push for its notifications, hands on those that may be shown and withdraws them when
 * the player returns. Pause, resume and load run through WhileEnabled, which applies Register or
 * UnRegister to the lists that PushHelper fills. Register notes what it scheduled in the push's
 * RegisteredPushes; UnRegister works from that list and empties it, so the two must come in pairs.
 * Listeners hear of each step through Subject.
 */
namespace ZelqModule.PushCenter;

/// <summary>Hands notifications to the alarm service, so that none comes at night or while the game is in use.</summary>
public sealed class PushManager : IApplicationEventListener
{
    public PushManager(IPushInitializer initializer, IPushEvent[] events)
    {
        Initializer = initializer;
        RecordHandler = new(initializer.RecordHandler ?? new PlayerPrefsRecorder());
        foreach (var listener in events)
            Subject.SubscribeSubjects(listener);
        ApplicationEventHelper.AddListener(this);
    }

    public SubjectManager Subject { get; } = new();
    public IPushInitializer Initializer { get; }
    public RecordHandler RecordHandler { get; }
    public List<PushBase> PushesRegisterOnLoad { get; set; } = [];
    public List<PushBase> PushesRegisterOnPause { get; set; } = [];
    public IEnumerable<PushBase> AllPushes => PushesRegisterOnLoad.Union(PushesRegisterOnPause);

    public int callbackOrder => 0;

    public void HandleAppPause(bool paused)
    {
        if (paused)
            RegisterPushesOnPause();
        else
            UnRegisterPushesOnPause();
    }

    public bool GetEnabled() => RecordHandler.GetEnabled();

    /// <summary>Switching on schedules nothing by itself.</summary>
    public int SetEnabled(bool enabled)
    {
        RecordHandler.SetEnabled(enabled);
        if (!enabled)
        {
            // UnregisterAll doesn't go through WhileEnabled, which would skip the work now that
            // the switch is stored as off.
            UnregisterAll();
            Alarm.AllUnregister(); // those of earlier runs too
        }
        Subject.InvokeSubjects<IPushEvent>(listener => listener.OnEnabled(enabled));
        return ZelqConstants.Success;
    }

    public int RegisterPushesOnLoad() => WhileEnabled(PushesRegisterOnLoad, Register);

    public int UnRegisterPushesOnLoad() => WhileEnabled(PushesRegisterOnLoad, UnRegister);

    public int RegisterPushesOnPause() => WhileEnabled(PushesRegisterOnPause, Register);

    public int UnRegisterPushesOnPause() => WhileEnabled(PushesRegisterOnPause, UnRegister);

    public int RegisterAll() => WhileEnabled(AllPushes, Register);

    public int UnregisterAll()
    {
        using var _ = Alarm.Together();
        foreach (var push in AllPushes)
            UnRegister(push);
        return ZelqConstants.Success;
    }

    int WhileEnabled(IEnumerable<PushBase> pushes, Action<PushBase> act)
    {
        using var _ = Alarm.Together();
        if (GetEnabled())
            foreach (var push in pushes)
                act(push);
        return ZelqConstants.Success;
    }

    /// <summary>What would come in the quiet hours is dropped, not moved.</summary>
    public void Register(PushBase push)
    {
        foreach (var info in push.GetPushInfos())
        {
            // A once-only notification counts as sent when its recorded date has come, so one that
            // is recorded but still due may be scheduled again.
            if (Initializer.Now > info.date || info.onlyOnce && RecordHandler.GetSent(info.key, Initializer.Now))
                continue;
            // Made for quiet hours that span midnight: with 22 and 9, 21:59 and 9:00 pass, while
            // 22:00 and 8:59 are dropped.
            if (info.date.Hour < Initializer.DoNotDisturbEndHour || info.date.Hour >= Initializer.DoNotDisturbStartHour)
                continue;
            info.title ??= Initializer.PushTitle ?? AppInfo.ProductName;
            Alarm.Register(info.key, info.title, info.message, info.date, false, false, null, null, push.ShouldKeep);
            push.OnRegister(info);
            Subject.InvokeSubjects<IPushEvent>(listener => listener.OnRegister(info));
            // The due date is recorded, not the present moment. For one due at 19:00, a return at
            // 18:00 makes UnRegister forget it, and a return at 20:00 leaves the record in place
            // for good.
            if (info.onlyOnce)
                RecordHandler.RegisterSend(info.key, info.date);
        }
    }

    public void UnRegister(PushBase push)
    {
        // Goes by what was scheduled, since GetPushInfos might give other keys by now. The list is
        // cleared after the loop because changing it inside would make the foreach throw.
        foreach (var info in push.RegisteredPushes)
        {
            Alarm.Unregister(info.key);
            Subject.InvokeSubjects<IPushEvent>(listener => listener.OnUnregister(info));
            // Withdrawn before its time, it may come another day.
            if (info.onlyOnce && !RecordHandler.GetSent(info.key, Initializer.Now))
                RecordHandler.UnregisterSend(info.key);
        }
        push.OnUnRegisterAll();
    }
}
