namespace Orbolo.PlaySessionRestore;

/// <summary>How far a kept level had come. Stored as one byte.</summary>
public enum PlaySessionLifecycle : byte
{
    None = 0,

    /// <summary>Loaded; no turn has ended yet.</summary>
    Prepared = 1,
    InProgress = 2,

    /// <summary>The moves ran out and the player may still continue.</summary>
    FailPending = 3,
    Completed = 4,
}
