/*
 * Says that it isn't ready, and if executed all the same finishes at once with the default result,
 * comparing neither the two dates nor the data.
 */
namespace Orbolo;

public class DataConflictResolver : IDataConflictResolver
{
    public bool IsReadyToResolve => false;

    public Task<ResolveDataConflictResult> Execute(
        string? clientLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> clientData,
        string? serverLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> serverData) => Task.FromResult<ResolveDataConflictResult>(default);

    public static bool SelectServer { get; set; }
    public static bool HasUserResolvedConflict => false;
}
