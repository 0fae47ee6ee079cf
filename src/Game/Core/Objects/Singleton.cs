namespace ZelqPlatform.Core;

/// <summary>The base of plain classes that exist once: made on first use, kept for the run.</summary>
public abstract class Singleton<T> where T : class, new()
{
    protected static T? instance;

    public static T Instance => instance ??= new T();
}
