/*
 * Sets the stage for interface tests: the constructor runs the startup hooks, registers the
 * assets, adds the sprite cache and makes a main camera before the test's own code runs.
 */
using ZelqModule.ResourceCacheSystem;

namespace Orbolo.Tests;

/// <summary>A screen with a camera, the built pictures and fonts, and a pointer that clicks.</summary>
public abstract class UiTest : GameTest
{
    protected override string Content =>
        ContentFolder.Find()
            ?? throw new DirectoryNotFoundException("Build the content first: dotnet run --project tools/Content -c Release");

    protected UiTest()
    {
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        ZelqLogger.SetCurrentLogLevel(LogLevel.Warning);
        Debugger.SetCurrentLogLevel(LogLevel.Warning);
        RegistryAssets.Register();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        new GameObject("Main Camera").Add<Camera>().IsMain = true;
    }

    /// <summary>Steps frames until this holds.</summary>
    protected void FrameUntil(Func<bool> isSo, int atMost = 600)
    {
        for (var i = 0; i < atMost; i++)
        {
            if (isSo())
                return;
            Frame();
        }
        Assert.Fail($"Nothing came of it in {atMost} frames.");
    }

    /// <summary>
    /// Uses the centre of the rectangle, because the position follows the pivot, which may lie at
    /// an edge.
    /// </summary>
    protected static Vector2 MiddleOf(Component part) =>
        CanvasPoint.ToScreen((RectTransform)part.transform, ((RectTransform)part.transform).Rect.Centre);

    private protected void Click(Component part)
    {
        // The click is only queued here; the frames after it let it be handled.
        InputQueue.Click(MiddleOf(part));
        Frame(3);
    }
}
