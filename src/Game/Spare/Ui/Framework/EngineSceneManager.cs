namespace ZelqModule.Gondrel;

/// <summary>Shows how far the change to another scene is.</summary>
public interface IChangeScene
{
    /// <param name="progress">From 0 to 1.</param>
    void OnChangeSceneUpdate(float progress);

    void OnChangeSceneComplete();
}

/// <summary>Puts one scene in the place of another, and tells how far that is.</summary>
public static class EngineSceneManager
{
    /// <summary>Seconds that the progress takes, so that nobody sees a bar jump.</summary>
    const float Length = 2;

    /// <summary>The old scene stays until the progress has run to its end.</summary>
    [SkipExecTimeCheck]
    public static async Task<int> Change(string sceneName, IChangeScene changeScene)
    {
        var old = SceneTree.Active!;
        Debugger.Verbose("CurrentScene: " + old.Name);
        var load = new SceneLoad { AllowsActivation = false };
        var loading = SceneTree.Load(sceneName, additive: true, load);
        for (var timer = 0f; !loading.IsCompleted;)
        {
            await Wait.NextFrame();
            timer += Time.Delta;
            var isReady = load.Progress >= SceneLoad.Ready;
            var reported = Math.Clamp(timer / Length, 0, 1) * (isReady ? 1 : load.Progress);
            changeScene.OnChangeSceneUpdate(reported);
            if (isReady)
                load.AllowsActivation = reported == 1;
            else if (reported >= load.Progress)
                timer = 0;
        }
        var next = await loading;
        Debugger.Verbose("CleanUp: " + old.Name);
        next.MakeActive();
        SceneTree.Unload(old);
        await Wait.NextFrame();
        changeScene.OnChangeSceneComplete();
        return ZelqConstants.Success;
    }
}
