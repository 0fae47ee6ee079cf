namespace ZelqModule.Utility;

/// <summary>
/// Loads assets into groups, one for each screen or feature, which are released as a whole or one by one. Within a group
/// an asset is loaded once, also when it is asked for again before it has come.
/// </summary>
public static class AssetCatalogueManager
{
    static readonly Dictionary<string, Dictionary<(string Key, Type Kind), Handle>> groups = [];

    /// <summary>One load, running or done, and how it is given back.</summary>
    sealed record Handle(Task Load, Action Release);

    public static async Task<T?> LoadAssetAsync<T>(string groupName, string address) where T : class
    {
        if (!IsGiven(groupName, nameof(LoadAssetAsync), nameof(groupName)) || !IsGiven(address, nameof(LoadAssetAsync), nameof(address)))
            return null;

        var handle = GetOrAdd<T>(groupName, address, () => new(Assets.LoadAsync<T>(address), () => Assets.Release<T>(address)));
        var asset = await (Task<T?>)handle.Load;
        Assertion.Check(asset is not null, $"{nameof(AssetCatalogueManager)}.LoadAssetAsyncImpl : {address} is not {typeof(T).Name}.");
        return asset;
    }

    /// <param name="onCompleteLoadAssets">Called for each asset as it comes, but only by the request that started the load.</param>
    public static async Task<IList<T>?> LoadAssetsByLabelAsync<T>(string groupName, string label,
        Action<T>? onCompleteLoadAssets = null) where T : class
    {
        if (!IsGiven(groupName, nameof(LoadAssetsByLabelAsync), nameof(groupName))
            || !IsGiven(label, nameof(LoadAssetsByLabelAsync), nameof(label)))
            return null;

        var handle = GetOrAdd<IList<T>>(groupName, label,
            () => new(LoadAll(label, onCompleteLoadAssets), () => Assets.List<T>(label).ForEach(Assets.Release<T>)));
        return await (Task<IList<T>>)handle.Load;
    }

    /// <summary>A new object from the template of this name.</summary>
    public static Task<GameObject?> InstantiateAsync(string address, Transform? parent = null, bool instantiateInWorldSpace = false)
    {
        if (!IsGiven(address, nameof(InstantiateAsync), nameof(address)))
            return Task.FromResult<GameObject?>(null);

        var made = Templates.Create(address, instantiateInWorldSpace ? null : parent);
        if (instantiateInWorldSpace)
            made.Live()?.transform.SetParent(parent);
        return Task.FromResult(made);
    }

    public static async Task<T?> InstantiateAsync<T>(string address, Transform? parent = null,
        bool instantiateInWorldSpace = false) where T : Component =>
        (await InstantiateAsync(address, parent, instantiateInWorldSpace)).Live()?.Get<T>();

    public static int Release<T>(string groupName, string addressOrLabel)
    {
        if (!IsGiven(groupName, nameof(Release), nameof(groupName)) || !IsGiven(addressOrLabel, nameof(Release), nameof(addressOrLabel)))
            return ZelqConstants.Fail;
        if (!groups.TryGetValue(groupName, out var group) || !group.Remove((addressOrLabel, typeof(T)), out var handle))
            return ZelqConstants.Fail;

        handle.Release();
        return ZelqConstants.Success;
    }

    public static int Release(string groupName)
    {
        if (!IsGiven(groupName, nameof(Release), nameof(groupName)) || !groups.Remove(groupName, out var group))
            return ZelqConstants.Fail;

        foreach (var handle in group.Values)
            handle.Release();
        return ZelqConstants.Success;
    }

    public static int ReleaseAll()
    {
        foreach (var groupName in groups.Keys.ToArray())
            Release(groupName);
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    static Handle GetOrAdd<T>(string groupName, string key, Func<Handle> load)
    {
        if (!groups.TryGetValue(groupName, out var group))
            groups[groupName] = group = [];
        // Noted before it has come, so that the next request finds it.
        return group.TryGetValue((key, typeof(T)), out var known) ? known : group[(key, typeof(T))] = load();
    }

    [NonTryCatchable]
    static async Task<IList<T>> LoadAll<T>(string label, Action<T>? onLoaded) where T : class
    {
        var assets = new List<T>();
        foreach (var path in Assets.List<T>(label))
        {
            if (await Assets.LoadAsync<T>(path) is not { } asset)
                continue;
            assets.Add(asset);
            onLoaded?.Invoke(asset);
        }
        return assets;
    }

    static bool IsGiven(string? text, string operation, string name)
    {
        if (!string.IsNullOrEmpty(text))
            return true;
        ZelqLogger.LogError($"{nameof(AssetCatalogueManager)}.{operation} : {name} is null or empty.");
        return false;
    }
}
