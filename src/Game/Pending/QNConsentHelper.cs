/*
 * Answers each consent step with success and a finished task, so an await goes on at once.
 */
namespace Orbolo;

/// <summary>Nothing is asked.</summary>
public static class QNConsentHelper
{
    public static Task<int> BeginAsyncWithSystemAlert() => Task.FromResult(ZelqConstants.Success);
    public static Task<int> BeginCmpAsync() => Task.FromResult(ZelqConstants.Success);
    public static Task<int> BeginATTAsync() => Task.FromResult(ZelqConstants.Success);
    /// <summary>
    /// The callback isn't invoked, so nothing should wait for it.
    /// </summary>
    public static int ShowOptOutAdsSetting(Action? callback) => ZelqConstants.Success;
}
