using System.Reflection;

namespace ZelqPlatform.Core;

public static partial class Platform
{
    /// <summary>An alert of the device itself; the callback gets whether the positive button was pressed.</summary>
    public static int SystemAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback)
    {
        Assertion.Check(!string.IsNullOrEmpty(title), "Platform.SystemAlert title instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(message), "Platform.SystemAlert message instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(positiveButton), "Platform.SystemAlert positiveButton instance is null or empty");
        NativeInterface.SystemAlert(title, message, positiveButton, negativeButton, callback);
        return ZelqConstants.Success;
    }

    /// <summary>Calls back without letting a failure out.</summary>
    public static int SafeCallback(Action? func)
    {
        func?.Invoke();
        return ZelqConstants.Success;
    }

    public static int SafeCallback<T>(Action<T>? func, T param)
    {
        func?.Invoke(param);
        return ZelqConstants.Success;
    }

    public static int SafeCallback<T1, T2>(Action<T1, T2>? func, T1 param1, T2 param2)
    {
        func?.Invoke(param1, param2);
        return ZelqConstants.Success;
    }

    /// <summary>Calls the method of this name on every active component that has one.</summary>
    public static int BroadcastMessage(string msg, object? param)
    {
        foreach (var root in SceneTree.AllRoots())
            foreach (var component in root.AllInChildren<Component>())
                HandlerOf(component, msg)?.Invoke(component, [param]);
        return ZelqConstants.Success;
    }

    static MethodInfo? HandlerOf(Component component, string name) =>
        component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .FirstOrDefault(method => method.Name == name && method.GetParameters().Length == 1);

    /// <summary>
    /// Says that the game itself sends the player to a screen outside, such as an ad or the store: the next return from a
    /// pause isn't told as an entry.
    /// </summary>
    public static int SetRecoverPoint(string name)
    {
        Assertion.Check(!string.IsNullOrEmpty(name), "Platform.SetRecoverPoint is null or empty");
        if (PlatformContext.Instance is not { } context)
            return ZelqConstants.Fail;
        context.recoverPoint = name;
        return ZelqConstants.Success;
    }
}
