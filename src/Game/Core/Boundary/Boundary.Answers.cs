using ZelqPlatform.Trovane.KestromCommon;

namespace Orbolo;

public static partial class Boundary
{
    /// <summary>The failure value of a method that returns a <typeparamref name="T"/>.</summary>
    public static T Answer<T>(string operation, BoundaryMarks marks)
    {
        if (marks.HasFlag(BoundaryMarks.ErrorTracked))
            return default!;

        var number = marks.HasFlag(BoundaryMarks.ErrorCode) ? ZelqConstants.Fail : BoundaryRules.For(operation).Number;
        object? answer =
            typeof(T) == typeof(ZelqResult) ? ZelqResult.Failure
            : typeof(T) == typeof(int) ? number
            : typeof(T) == typeof(long) ? (long)number
            : typeof(T) == typeof(float) ? (float)number
            : typeof(T) == typeof(double) ? (double)number
            : typeof(T) == typeof(IEnumerator) ? Array.Empty<object>().GetEnumerator()
            : FailureOf(typeof(T));
        return answer is null ? default! : (T)answer;
    }

    /// <summary>For the types whose zero value would say that all went well.</summary>
    static object? FailureOf(Type type)
    {
        var open = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        return open == typeof(ZelqResult<>) ? Activator.CreateInstance(type, ZelqResult.Failure)
            : open == typeof(Result<>) ? Activator.CreateInstance(type, Result.Broken)
            : open == typeof(DBResult<>) ? Activator.CreateInstance(type, DBErrorCode.UnknownError, null)
            : type == typeof(DBResult) ? new DBResult(DBErrorCode.UnknownError)
            : type == typeof(LoginResult) ? LoginResult.ZelqLoginFail
            : type == typeof(ResolveDuplicateLoginResult) ? ResolveDuplicateLoginResult.Error
            : type == typeof(SyncResult) ? SyncResult.Fail
            : null;
    }

    public static T Zero<T>() => default!;

    /// <summary>An empty text, array or collection.</summary>
    public static T Empty<T>()
    {
        var type = typeof(T);
        if (type == typeof(string))
            return (T)(object)"";
        if (type.IsArray)
            return (T)(object)Array.CreateInstance(type.GetElementType()!, 0);
        if (!type.IsInterface)
            return Activator.CreateInstance<T>();

        // IReadOnlyList<X> and its like are answered by a list, sets by a set, IDictionary<K, V> by a dictionary.
        var arguments = type.GetGenericArguments();
        var made = arguments.Length switch
        {
            0 => typeof(List<object>),
            1 => typeof(List<>).MakeGenericType(arguments) is var list && list.IsAssignableTo(type)
                ? list
                : typeof(HashSet<>).MakeGenericType(arguments),
            _ => typeof(Dictionary<,>).MakeGenericType(arguments),
        };
        return (T)Activator.CreateInstance(made)!;
    }

    /// <summary>Methods that hand on a task answer with a completed one, never with null.</summary>
    public static Task Completed() => Task.CompletedTask;

    public static Task<T> Completed<T>(T result) => Task.FromResult(result);

    public static ValueTask<T> CompletedValue<T>(T result) => new(result);
}
