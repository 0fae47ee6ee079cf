/*
 * Registers methods marked with hot key attributes at the one HotKeyView, which holds the
 * registrations. Initialize creates that view, keeps it across scenes and registers the static
 * methods with global keys; objects add and remove their own keys by passing themselves as the
 * caller. Register turns each declaration into a KeyRegistry, with a null caller for global keys.
 */
using System.Reflection;

namespace ZelqModule.HotKeyView;

/// <summary>The developer's keys. Before <see cref="Initialize"/> there are none, and registering does nothing.</summary>
public static class HotKeyHelper
{
    const float SlowScale = .1f, FastScale = 10;

    public static HotKeyView? HotKeyView { get => field.Live(); set; }

    public static void Initialize()
    {
        if (HotKeyView == null)
        {
            HotKeyView = Templates.Get(nameof(HotKeyView))!.Create<HotKeyView>();
            HotKeyView.gameObject.KeepAcrossScenes();
            HotKeyView.HideImmediately();
        }
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Nested types are left out, so a global key has to be declared in a top-level type.
        foreach (var type in typeof(HotKeyHelper).Assembly.GetTypes().Where(static type => !type.IsNested))
            Register<GlobalHotKeyAttribute>(null, type, Static);
    }

    /// <summary>
    /// Finds public instance methods only; for others, pass the binding flags to the overload.
    /// </summary>
    public static int AddKeyBindings(object caller) => AddKeyBindings(caller, BindingFlags.Public | BindingFlags.Instance);

    public static int AddKeyBindings(object caller, BindingFlags selection)
    {
        if (HotKeyView != null)
            Register<HotKeyAttribute>(caller, caller.GetType(), selection);
        return ZelqConstants.Success;
    }

    /// <param name="caller">Null removes the global keys.</param>
    public static int RemoveKeyBindings(object? caller)
    {
        HotKeyView.Live()?.RemoveKeyRegistry(caller);
        return ZelqConstants.Success;
    }

    public static int RemoveAllKeyRegistries()
    {
        HotKeyView.Live()?.RemoveAllKeyRegistries();
        return ZelqConstants.Success;
    }

    public static int DisableHotKey() => SetDisabled(true);

    public static int EnableHotKey() => SetDisabled(false);

    [GlobalHotKey("게임속도 증가", KeyCode.RightBracket, KeyCode.Alt)]
    public static int FastenTimeScale()
    {
        // Goes up in steps: from .1 to 1, and from 1 to 10.
        Time.Scale = Time.Scale < 1 ? 1 : FastScale;
        return ZelqConstants.Success;
    }

    [GlobalHotKey("게임속도 감소", KeyCode.LeftBracket, KeyCode.Alt)]
    public static int SlowDownTimeScale()
    {
        // The way back: from 10 to 1, and from 1 to .1.
        Time.Scale = Time.Scale > 1 ? 1 : SlowScale;
        return ZelqConstants.Success;
    }

    static int SetDisabled(bool isDisabled)
    {
        if (HotKeyView != null)
            HotKeyView.Disabled = isDisabled;
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    static void Register<T>(object? caller, Type type, BindingFlags selection) where T : HotKeyDeclaration
    {
        foreach (var (method, declared) in Declarations.OnMethods<T>(type, selection))
        {
            // The type of the attribute alone decides whether the key repeats while held.
            var isContinuous = declared is ContinuousHotKeyAttribute or GlobalContinuousHotKeyAttribute;
            HotKeyView!.AddKeyRegistry(new(caller, new(declared.Key, declared.SubKeys, declared.Comment, method), isContinuous));
        }
    }
}
