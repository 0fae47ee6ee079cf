/*
 * Puts listener registration in front of a SubjectManager, one per owner and one for the
 * application. Adding and removing go by the listener's runtime class, so the type argument
 * selects listeners only in Get.
 */
namespace ZelqModule.Fennidor;

public interface ISubscribable
{
    SubjectManager Subject { get; }
    void AddEvent<T>(T listener) where T : class, ISubjectEvent;
    void RemoveEvent<T>(T listener) where T : class, ISubjectEvent;
}

/// <summary>An owner of listeners. A listener is added under all its subject interfaces, not only the one named.</summary>
[NonTryCatchable]
public class Subscribable : ISubscribable
{
    public SubjectManager Subject { get; } = new();

    public void AddEvent<T>(T listener) where T : class, ISubjectEvent => Subject.SubscribeSubjects(listener);
    public void RemoveEvent<T>(T listener) where T : class, ISubjectEvent => Subject.UnsubscribeSubjects(listener);
    /// <summary>
    /// Reads the live set, so a new listener for T added during the loop makes it throw;
    /// Subject.InvokeSubjects loops over a copy.
    /// </summary>
    public IEnumerable<T> Get<T>() where T : class, ISubjectEvent => Subject.GetSubject<T>();
    public void RemoveEventAll() => Subject.UnsubscribeAll();
}

/// <summary>Listeners of the whole application.</summary>
[NonTryCatchable]
public static class GlobalEvents
{
    /// <summary>
    /// Being static, it references a listener until RemoveEvent, or until Get drops it as dead.
    /// </summary>
    static readonly SubjectManager subjectManager = new();

    public static void AddEvent<T>(T listener) where T : class, ISubjectEvent => subjectManager.SubscribeSubjects(listener);
    public static void RemoveEvent<T>(T listener) where T : class, ISubjectEvent => subjectManager.UnsubscribeSubjects(listener);
    public static IEnumerable<T> Get<T>() where T : class, ISubjectEvent => subjectManager.GetSubject<T>();
}
