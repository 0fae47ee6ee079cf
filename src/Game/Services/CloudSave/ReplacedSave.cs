namespace ZelqPlatform.Sorvanic;

/// <summary>
/// Another copy of the player's progress takes the place of the device's: at a start, after a sign-in, or from a backup. The three
/// steps come in this order and in one frame, so the player can't touch anything between them. A feature registers in its own folder.
/// </summary>
public static class ReplacedSave
{
    /// <summary>
    /// Closes what was opened with the old records, which are still there: what a page notes when it closes goes with them.
    /// </summary>
    public static event Action? Leaving;

    /// <summary>The new records are written. Drops what was made from the old ones: what is cached, waiting or on its way.</summary>
    public static event Action? Forgetting;

    /// <summary>Takes up the new records, as at a start. Nothing is left of the old ones by then.</summary>
    public static event Action? TakingUp;

    internal static void AnnounceEnd() => Raise(Leaving);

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
