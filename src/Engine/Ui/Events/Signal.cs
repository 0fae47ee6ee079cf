namespace Orbolo.Engine;

/// <summary>
/// An event that belongs to a component and is copied with it. Listeners are methods of components. All are called that
/// listened when it was raised, even if some leave meanwhile.
/// </summary>
public class Signal : ICopiedWithObject
{
    Action? listeners;

    public bool HasListeners => listeners is not null;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Raise() => listeners?.Invoke();
}

/// <inheritdoc cref="Signal"/>
public class Signal<T> : ICopiedWithObject
{
    Action<T>? listeners;

    public bool HasListeners => listeners is not null;

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Raise(T value) => listeners?.Invoke(value);
}

/// <inheritdoc cref="Signal"/>
public class Signal<T1, T2> : ICopiedWithObject
{
    Action<T1, T2>? listeners;

    public bool HasListeners => listeners is not null;

    public void Add(Action<T1, T2> listener) => listeners += listener;

    public void Remove(Action<T1, T2> listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Raise(T1 first, T2 second) => listeners?.Invoke(first, second);
}
