/*
 * Loads the sprite, material and GUI style tables one after another, each under the name of its
 * own type, and hands each to the registry that serves it. The returned task ends when the third
 * is built.
 */
namespace ZelqModule.ResourceCacheSystem;

/// <summary>Builds all three registries from the application's own tables, one a frame when somebody watches the progress.</summary>
public static class ResourcesCacheHelper
{
    public static async Task<int> InitializeAsync(IProgress<float>? progress = null)
    {
        SpriteCacheHelper.InitializeManually([Assets.Load<SpriteCacheScriptable>(nameof(SpriteCacheScriptable))]);
        await Report(progress, 0.33f);
        MaterialCacheHelper.InitializeManually([Assets.Load<MaterialCacheScriptable>(nameof(MaterialCacheScriptable))]);
        await Report(progress, 0.66f);
        GUIStyleCacheHelper.InitializeManually([Assets.Load<GUIStyleCacheScriptable>(nameof(GUIStyleCacheScriptable))]);
        progress?.Report(1);
        return ZelqConstants.Success;
    }

    static async Task Report(IProgress<float>? progress, float value)
    {
        // With no listener no frame is waited for, so all three are built before the caller gets
        // the task back.
        if (progress is null)
            return;
        progress.Report(value);
        await Wait.NextFrame();
    }
}
