namespace ZelqModule.Core;

public static class SceneObjectExtension
{
    /// <summary>The first component that handles a screen.</summary>
    public static Component? GetHandler(this GameObject go) => go.Get<IHandlerBase>() as Component;

    /// <summary>The camera that serves the screen which the object belongs to: that of the nearest handler above which has one.</summary>
    public static Camera? FindCameraForObject(this GameObject go)
    {
        for (var at = go.transform; at != null; at = at.Parent)
            if (at.gameObject.GetHandler().Live()?.GetInChildren<Camera>().Live() is { } camera)
                return camera;
        return null;
    }
}
