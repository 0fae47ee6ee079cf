/*
 * Reports an upload as done at once and sends nothing.
 */
namespace Orbolo;

public static class LeaderboardDataHelper
{
    public static Task<ZelqResult> UploadPlayerDataAsync(object? metaData) => Task.FromResult(ZelqResult.Success);
}
