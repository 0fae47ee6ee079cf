/*
 * Holds other popups back while a collection tutorial runs: as long as a scope from
 * BeginCollectionTutorial is undisposed, or a CollectionTutorialPopup stands anywhere in the
 * stack. A request for which ShouldDeferForCollectionTutorial says yes goes to
 * DeferForCollectionTutorial, which queues it and starts ResumeTutorialQueueAsync unless that loop
 * is running. The loop looks once a frame and opens the next request when nothing is in the way.
 */
namespace Orbolo;

// While a collection tutorial is on screen, every other popup waits.
public static partial class PopupUtility
{
    static int collectionTutorialCount;
    /// <summary>
    /// True while the loop runs. The callers check it, not the loop itself, so that two loops don't
    /// empty one queue.
    /// </summary>
    static bool resumingTutorialQueue;

    public static bool IsCollectionTutorialActive =>
        collectionTutorialCount > 0 || PopupStack.Any(static item => item.popupInstance is CollectionTutorialPopup);

    /// <summary>Dispose the answer when the tutorial is over.</summary>
    public static IDisposable BeginCollectionTutorial() => new CollectionTutorialScope();

    public static bool ShouldDeferForCollectionTutorial(string name) =>
        name != nameof(CollectionTutorialPopup) && IsCollectionTutorialActive;

    public static void DeferForCollectionTutorial(PopupRequest request)
    {
        PopupQueue.Enqueue(request);
        if (!resumingTutorialQueue)
            ResumeTutorialQueueAsync().Forget();
    }

    /// <summary>Opens what waits, one after another, once the tutorial is over.</summary>
    [SkipExecTimeCheck]
    public static async Task ResumeTutorialQueueAsync()
    {
        resumingTutorialQueue = true;
        try
        {
            while (PopupQueue.Count > 0)
            {
                await Wait.NextFrame();
                // The request stays in the queue until the way is free, so clearing the queue
                // still reaches it.
                if (IsCollectionTutorialActive || PopupStack.Count > 0 || IsClosingPopup)
                    continue;
                if (!PopupQueue.TryDequeue(out var next))
                    return;
                await ShowInternalAsync(next);
            }
        }
        finally
        {
            resumingTutorialQueue = false;
        }
    }

    sealed class CollectionTutorialScope : IDisposable
    {
        bool disposed;

        internal CollectionTutorialScope()
        {
            collectionTutorialCount++;
            if (PopupQueue.Count > 0 && !resumingTutorialQueue)
                ResumeTutorialQueueAsync().Forget();
        }

        public void Dispose()
        {
            // A second Dispose would lower the count again and end another scope's tutorial early.
            if (disposed)
                return;
            disposed = true;
            collectionTutorialCount--;
        }
    }
}
