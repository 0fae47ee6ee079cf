using ZelqPlatform.AutoSync.Impl;

namespace ZelqPlatform.AutoSync;

/// <summary>A place for the backup of a player who never signed in.</summary>
public interface IAutoSync
{
    bool Authorized { get; }

    int Login(bool manual, CancellationToken token);

    /// <param name="updatedData">Null for every record.</param>
    Task<bool> SaveGameDataAsync(IReadOnlyDictionary<string, string>? updatedData, CancellationToken token);

    Task<bool> LoadGameDataAsync(CancellationToken token);

    bool Logout();
}

public static class AutoSyncFactory
{
    public static IAutoSync CreateInstance() => new AutoSyncLogin();
}
