namespace ZelqModule.Fennidor;

/// <summary>The base of every subject interface: what owners call on their listeners.</summary>
public interface ISubjectEvent;

public interface ISubjectManager
{
    IEnumerable<T> GetSubject<T>() where T : class, ISubjectEvent;
    void SubscribeSubjectSpecific<T>(T eventHandler) where T : class, ISubjectEvent;
    void SubscribeSubjects(ISubjectEvent eventHandler);
    void UnsubscribeSubjectSpecific<T>(T eventHandler) where T : class, ISubjectEvent;
    void UnsubscribeSubjects(ISubjectEvent eventHandler);
}

/// <summary>
/// Knows listeners by the subject interfaces they implement, not by their classes. An owner asks for all listeners of an
/// interface and calls them. Who listens has to unsubscribe before going away.
/// </summary>
[NonTryCatchable]
public class SubjectManager : ISubjectManager
{
    readonly Dictionary<Type, HashSet<ISubjectEvent?>> subjects = [];

    /// <summary>A live view: whoever subscribes later is in it too.</summary>
    public virtual IEnumerable<T> GetSubject<T>() where T : class, ISubjectEvent
    {
        if (!subjects.TryGetValue(typeof(T), out var listeners))
            return [];

        if (listeners.Any(listener => listener.Live() is null))
        {
            Debugger.Assert(false, $"listener 중 제거되지 않은 이벤트가 null이 되었습니다. 타입 {typeof(T).Name}의 이벤트를 등록/해제하는 곳을 확인해주세요.");
            subjects[typeof(T)] = listeners = [.. listeners.Where(listener => listener.Live() is not null)];
        }
        return listeners.Cast<T>();
    }

    public virtual void SubscribeSubjectSpecific<T>(T eventHandler) where T : class, ISubjectEvent => Subscribe(typeof(T), eventHandler);

    /// <summary>Under every subject interface that the listener's class implements.</summary>
    public virtual void SubscribeSubjects(ISubjectEvent eventHandler)
    {
        foreach (var subject in SubjectsOf(eventHandler))
            Subscribe(subject, eventHandler);
    }

    public virtual void UnsubscribeSubjectSpecific<T>(T eventHandler) where T : class, ISubjectEvent =>
        Unsubscribe(typeof(T), eventHandler);

    public virtual void UnsubscribeSubjects(ISubjectEvent eventHandler)
    {
        foreach (var subject in SubjectsOf(eventHandler))
            Unsubscribe(subject, eventHandler);
    }

    public void UnsubscribeAll() => subjects.Clear();

    /// <summary>Calls those who listen now; who comes or goes meanwhile counts from the next time on.</summary>
    public void InvokeSubjects<T>(Action<T>? invokeAction) where T : class, ISubjectEvent
    {
        if (invokeAction is null)
            return;
        foreach (var listener in GetSubject<T>().ToArray())
            invokeAction(listener);
    }

    /// <summary>Calls the operation of this name; an interface without it is passed over.</summary>
    public void InvokeSubjects<T>(string methodName, params object?[] args) where T : class, ISubjectEvent
    {
        if (typeof(T).GetMethod(methodName) is { } method)
            InvokeSubjects<T>(listener => method.Invoke(listener, args));
    }

    static IEnumerable<Type> SubjectsOf(ISubjectEvent listener) =>
        listener.GetType().GetInterfaces().Where(type => type != typeof(ISubjectEvent) && type.IsAssignableTo(typeof(ISubjectEvent)));

    void Subscribe(Type subject, ISubjectEvent listener)
    {
        if (subject == typeof(ISubjectEvent))
            return;
        if (!subjects.TryGetValue(subject, out var listeners))
            subjects[subject] = listeners = [];
        listeners.Add(listener);
    }

    void Unsubscribe(Type subject, ISubjectEvent listener)
    {
        if (subjects.TryGetValue(subject, out var listeners))
            listeners.Remove(listener);
    }
}
