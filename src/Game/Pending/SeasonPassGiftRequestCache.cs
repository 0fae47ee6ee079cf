/*
 * Reports success at once and sends nothing.
 */
namespace Orbolo;

/// <summary>No request waits.</summary>
public static class SeasonPassGiftRequestCache
{
    public static Task<ZelqResult> TryResendAsync() => Task.FromResult(ZelqResult.Success);
}
