/*
 * Makes popups by name for PopupManager and takes them back. PopupKeeper remembers the object made
 * for each name, and its subclasses decide how one is made and given up: created from a template
 * and destroyed, or borrowed from the pool and returned. The manager asks LoadPopup only for names
 * it doesn't know, and drops a name when DestroyPopup answers true.
 */
namespace ZelqModule.Gondrel;

/// <summary>Where popups come from, and where they go.</summary>
public interface IPopupMemoryPolicy
{
    /// <summary>
    /// Null when no popup can be had under this name.
    /// </summary>
    Task<IPopupHandler?> LoadPopup(string popupName);

    /// <returns>Whether it had made one of this name.</returns>
    bool DestroyPopup(string popupName);
}

/// <summary>Keeps one popup of each name until it is destroyed.</summary>
public abstract class PopupKeeper : IPopupMemoryPolicy
{
    protected readonly Dictionary<string, GameObject> popupInstances = [];

    public Task<IPopupHandler?> LoadPopup(string popupName)
    {
        if (!popupInstances.TryGetValue(popupName, out var instance))
        {
            instance = Make(popupName);
            // A failure isn't remembered, so the next call tries again.
            if (instance == null)
                return Task.FromResult<IPopupHandler?>(null);
            popupInstances.Add(popupName, instance);
        }
        // Null if the object carries no IPopupHandler, though the object itself stays kept.
        return Task.FromResult(instance.Get<IPopupHandler>());
    }

    protected abstract GameObject? Make(string popupName);

    public abstract bool DestroyPopup(string popupName);
}

/// <summary>Makes popups from their templates. They stay when scenes change, until they are destroyed.</summary>
public class PopupInstantiatePolicy : PopupKeeper
{
    const int CLEANUP_THRESHOLD = 5;

    readonly GameObject popupParent;
    readonly Lock lockObject = new();
    bool isClearingResource;
    int destroyedPopupCount;

    /// <param name="willUseExistingParent">Takes the first <see cref="PopupParent"/> in the scenes instead of a new object.</param>
    public PopupInstantiatePolicy(bool willUseExistingParent)
    {
        // An existing parent isn't kept across scenes here, so its popups live only as long as it
        // does. Only the new object below is kept.
        if (willUseExistingParent && SceneTree.FindComponent<PopupParent>().Live() is { } existing)
        {
            popupParent = existing.gameObject;
            return;
        }
        popupParent = new GameObject("Popup Parent");
        popupParent.KeepAcrossScenes();
    }

    // It starts when the manager shows it.
    protected override GameObject? Make(string popupName) => Templates.Create(popupName, popupParent.transform, active: false);

    [FailureValue(false)]
    public override bool DestroyPopup(string popupName)
    {
        if (string.IsNullOrEmpty(popupName))
            return false;
        GameObject? instance;
        lock (lockObject)
            popupInstances.Remove(popupName, out instance);
        // Either the name was never made here or its object is already gone. The entry has been
        // removed in both cases.
        if (instance == null)
        {
            Debugger.Warning("Gondrel.DestroyPopup popup is null : " + popupName);
            return false;
        }
        // The answer can come before the object is destroyed, as that is left to the main thread.
        TaskManager.ExecuteOnMainThread(() => DestroyInstance(instance));
        return true;
    }

    void DestroyInstance(GameObject instance)
    {
        // The object may have gone between the request and this call.
        if (instance == null)
            return;
        EngineObject.Destroy(instance);
        // Four destroyed popups only raise the count; the fifth sets it back to 0 and starts a
        // cleanup.
        if (++destroyedPopupCount < CLEANUP_THRESHOLD)
            return;
        destroyedPopupCount = 0;
        CleanupResourcesAsync().Forget();
    }

    public async Task<int> CleanupResourcesAsync()
    {
        // A call during a running cleanup returns at once, so two never overlap.
        if (isClearingResource)
            return ZelqConstants.Success;
        isClearingResource = true;
        try
        {
            await Wait.Seconds(.2f);
            await Wait.EndOfFrame();
            Assets.ReleaseUnused();
            return ZelqConstants.Success;
        }
        finally
        {
            // Reset even after an exception, or no later cleanup would ever run.
            isClearingResource = false;
        }
    }
}

/// <summary>Borrows popups from the object pool.</summary>
public class PopupPoolPolicy : PopupKeeper
{
    protected override GameObject? Make(string popupName) => Pool.GetObject(popupName, null);

    [FailureValue(false)]
    public override bool DestroyPopup(string popupName)
    {
        // Only objects borrowed through this policy go back to the pool; for any other name the
        // answer is false.
        if (!popupInstances.Remove(popupName, out var instance))
            return false;
        Pool.ReturnObject(instance);
        return true;
    }
}
