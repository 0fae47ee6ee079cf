namespace ZelqModule.Gondrel;

/// <summary>Shows how far the change to another scene is.</summary>
public interface IChangeScene
{
    /// <param name="progress">From 0 to 1.</param>
    void OnChangeSceneUpdate(float progress);

    void OnChangeSceneComplete();
}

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
        for (var timer = 0f; timer < Length;)
        {
            await Wait.NextFrame();
            timer += Time.Delta;
            changeScene.OnChangeSceneUpdate(Math.Clamp(timer / Length, 0, 1));
        }
        var next = await SceneTree.Load(sceneName, additive: true);
        Debugger.Verbose("CleanUp: " + old.Name);
        next.MakeActive();
        SceneTree.Unload(old);
        await Wait.NextFrame();
        changeScene.OnChangeSceneComplete();
        return ZelqConstants.Success;
    }
}
