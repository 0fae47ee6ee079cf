/*
 * Static front of the push system, through which the game stages pushes and reaches the one
 * installed manager. AddPush only collects; Initialize splits the collection by timing, hands each
 * half to the manager and empties it. Before a manager is installed, GetEnabled is false and the
 * calls that forward to it do nothing, but RegisterOnLoadPush throws.
 */
namespace ZelqModule.PushCenter;

/// <summary>Local notifications. Add all pushes before the manager is installed; later ones don't reach it.</summary>
public static class PushHelper
{
    static readonly List<PushBase> staged = [];

    public static PushManager? Manager { get; private set; }

    public static bool IsInitialized => Manager is not null;

    public static int AddPush(PushBase push)
    {
        staged.Add(push);
        return ZelqConstants.Success;
    }

    public static int Initialize(PushManager manager)
    {
        // A replaced manager would go on answering pause and resume beside the new one, so it
        // stops listening first.
        if (Manager is not null && Manager != manager)
            ApplicationEventHelper.RemoveListener(Manager);
        Manager = manager;
        // The lists are replaced, not extended: a second call leaves the manager with just what
        // was staged since the first.
        manager.PushesRegisterOnLoad = staged.FindAll(push => push.PushTiming == PushTiming.OnLoad);
        manager.PushesRegisterOnPause = staged.FindAll(push => push.PushTiming == PushTiming.OnPause);
        staged.Clear();
        return ZelqConstants.Success;
    }

    public static int InitializeWithReload(PushManager manager)
    {
        ReloadPreviousPushes();
        return Initialize(manager);
    }

    /// <summary>The alarms that the last run wanted kept last for one more.</summary>
    public static int ReloadPreviousPushes()
    {
        // DynamicPush keeps ShouldKeep false and the OnPause timing, so the copy is scheduled at a
        // pause and not carried over again.
        foreach (var entry in Alarm.entrys.Where(entry => entry.shouldKeep))
            AddPush(new DynamicPush(entry.key + "_KEEP", entry.title, entry.msg, entry.GetDateTime()));
        return ZelqConstants.Success;
    }

    public static bool GetEnabled() => Manager?.GetEnabled() == true;

    public static void SetEnabled(bool isEnabled) => Manager?.SetEnabled(isEnabled);

    public static void AddEvent(IPushEvent listener) => Manager?.Subject.SubscribeSubjects(listener);

    public static void RemoveEvent(IPushEvent listener) => Manager?.Subject.UnsubscribeSubjects(listener);

    public static int RegisterOnLoadPush()
    {
        var manager = Manager ?? throw new InvalidOperationException("No push manager is installed.");
        // Withdrawn first, or a second call would enter the same notifications twice in
        // RegisteredPushes.
        manager.UnRegisterPushesOnLoad();
        return manager.RegisterPushesOnLoad();
    }

    public static void RegisterPushesForCheat() => Manager?.RegisterAll();

    public static void UnRegisterPushesForCheat() => Manager?.UnregisterAll();
}
