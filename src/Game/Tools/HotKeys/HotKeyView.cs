/*
 * Polls the keyboard on each update and turns presses into calls on the registered entries. A
 * press first drops what was armed, then arms the matching entries: single-shot ones gather in
 * pendingAction, a continuous one goes to continuousAction. Pending calls run at once or wait for
 * the release, while the continuous one runs on the updates in which its key is held and no
 * earlier branch applies.
 */
namespace ZelqModule.HotKeyView;

/// <summary>Watches the keyboard and runs the registered hot keys. A text field that is being typed in has the keys to itself.</summary>
public partial class HotKeyView : Component
{
    List<KeyRegistry> keyRegistries = [];
    Action? continuousAction, pendingAction;
    KeyCode continuousKey, pressedTriggerKey;

    public IReadOnlyList<KeyRegistry> KeyRegistries => keyRegistries;

    public bool Disabled { get; set; }

    public void AddKeyRegistry(KeyRegistry entry) => keyRegistries.Add(entry);

    public void RemoveKeyRegistry(object? caller) => keyRegistries = keyRegistries.FindAll(entry => !ReferenceEquals(entry.caller, caller));

    public void RemoveAllKeyRegistries() => keyRegistries.Clear();

    protected override void OnUpdate()
    {
        if (Disabled || !EventSystem.IsEnabled || Keyboard.IsTakingText)
            return;
        if (Keyboard.Down(ListKey))
            ShowAsync().Forget();
        else if (Keyboard.AnyDown)
            CheckTriggeredHotkey();
        else if (Keyboard.Up(pressedTriggerKey) || !Keyboard.AnyHeld)
            InvokeCachedMethod();
        else if (Keyboard.Held(continuousKey))
            continuousAction?.Invoke();
    }

    void CheckTriggeredHotkey()
    {
        pendingAction = null;
        continuousAction = null;
        pressedTriggerKey = KeyCode.None;
        continuousKey = KeyCode.None;
        // Only the entries with the most modifiers win: with F and Ctrl+F registered, pressing F
        // while Ctrl is held gives groups 0 and 1, and only group 1 is armed. No match gives null.
        var withMostModifiers = keyRegistries
            .Where(static entry => Keyboard.Down(entry.keyBinding.key) && entry.keyBinding.subKeys.All(Keyboard.Held))
            .GroupBy(static entry => entry.keyBinding.subKeys.Length)
            .MaxBy(static group => group.Key);
        if (withMostModifiers is null)
            return;
        foreach (var entry in withMostModifiers)
            Arm(entry);

        // A key that may still become the modifier of another one waits for its release.
        var mayGoOn = keyRegistries.Exists(static entry => !Keyboard.Held(entry.keyBinding.key)
            && entry.keyBinding.subKeys.Any(Keyboard.Down));
        if (!mayGoOn && continuousAction is null)
            InvokeCachedMethod();
    }

    void Arm(KeyRegistry entry)
    {
        if (entry.isContinuous)
        {
            // Assigned, not added: of several matching continuous entries the last one stays,
            // while single-shot calls add up.
            continuousAction = () => Call(entry, "Continuous Invoke: ");
            continuousKey = entry.keyBinding.key;
        }
        else
        {
            pendingAction += () => Call(entry, "Invoke: ");
            pressedTriggerKey = entry.keyBinding.key;
        }
    }

    void InvokeCachedMethod()
    {
        var calls = pendingAction;
        // Cleared before the call, so a hot key that throws or comes back here can't run the same
        // calls twice.
        pendingAction = null;
        pressedTriggerKey = KeyCode.None;
        calls?.Invoke();
    }

    [NonTryCatchable]
    static void Call(KeyRegistry entry, string announcement)
    {
        ColoredDebug.Log(announcement + entry.keyBinding.comment, DebugColor.Lime);
        entry.keyBinding.method.Invoke(entry.caller, null);
    }
}
