namespace Orbolo;

// Keeping a level in progress.
partial class PuzzleCtrl
{
    public Action<PlaySessionLifecycle>? onSessionCheckpoint;

    /// <summary>The snapshot that the next board is built from.</summary>
    public PlaySessionSnapshot? RestoreContext { get; set; }
    internal bool isRestoringBoard;
    internal PlaySessionLifecycle pendingCheckpoint;
}
