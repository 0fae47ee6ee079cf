namespace ZelqPlatform.Sorvanic;

/// <summary>
/// Another copy of the player's progress has taken the place of the device's: at a start, after a sign-in, or from a backup. It is
/// announced when the records are written, and before the player can touch anything. A feature registers in its own folder.
/// </summary>
public static class ReplacedSave
{
    /// <summary>Drops what was made from the old records: what is open, cached, waiting or on its way.</summary>
    public static event Action? Forgetting;

    /// <summary>Takes up the new records, as at a start. Nothing is left of the old ones by then.</summary>
    public static event Action? TakingUp;

    internal static void Announce()
    {
        Raise(Forgetting);
        Raise(TakingUp);
    }

    /// <summary>One feature that fails doesn't keep the others from hearing of it.</summary>
    static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Tell(listener);
    }

    static void Tell(Action listener) => listener();
}
