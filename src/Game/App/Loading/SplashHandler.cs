/*
 * Runs the hand-over from the splash scene to the loading scene. OnCreate passes the landscape to
 * the side strips and starts MoveOnAsync without waiting for it; that one calls
 * MoveToLoadingSceneAsync through the retry helper and reports an error that is left at the end.
 * Nothing here is drawn or updated per frame.
 */
namespace Orbolo;

/// <summary>The first scene. It only swaps itself for the loading scene, which shows the same picture.</summary>
public class SplashHandler : Component
{
    const int Tries = 3, MillisecondsBetweenTries = 500;

    protected override void OnCreate()
    {
        try
        {
            SharedSideBackground.Existing.Live()?.SetLoadingBackground(GetInChildren<Image>()); // the landscape
            MoveOnAsync().Forget();
        }
        catch (Exception exception)
        {
            DebugWrapper.TrySendCritical("play", nameof(SplashHandler), nameof(OnCreate), $"{exception}");
        }
    }

    static async Task MoveOnAsync()
    {
        var result = await ErrorHandler.CallWithRetryAsync(MoveToLoadingSceneAsync, Tries, MillisecondsBetweenTries);
        if (result.HasError())
            DebugWrapper.TrySendCritical("play", nameof(SplashHandler), nameof(MoveToLoadingSceneAsync), result.Message ?? "");
    }

    public static async Task<ZelqResult> MoveToLoadingSceneAsync()
    {
        try
        {
            var loading = await SceneTree.Load(Common.LoadingSceneName, additive: true);
            loading.MakeActive();
            // The loading scene was added beside the splash and is already active, so there is a
            // picture on the screen throughout. If no splash is found, there is nothing to unload
            // and the move still succeeds.
            if (SceneTree.Find(Common.SplashSceneName) is { } splash)
                SceneTree.Unload(splash);
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            // The exception is turned into a result, because MoveOnAsync judges the outcome by
            // HasError.
            return new(ZelqResultType.Fail, exception.Message);
        }
    }
}
