/*
 * Swaps the interface between two cameras by switching their objects on and off and noting the
 * choice in a shared static field. SubCamera has to be assigned before ChangeToSub can do
 * anything, and ChangeToMain leads back. Both report success even when there is nothing to switch.
 */
namespace Orbolo;

/// <summary>The main camera and the sub camera that pages bring along, and which of them shows the interface.</summary>
public static class CameraController
{
    static Camera? currentCamera, mainCamera;

    /// <summary>Stays known while it is switched off.</summary>
    public static Camera? MainCamera => mainCamera.Live() ?? (mainCamera = Camera.Main);

    public static Camera? SubCamera { get; set; }

    public static Camera? CurrentCamera
    {
        get => currentCamera.Live() ?? (currentCamera = MainCamera);
        set => currentCamera = value;
    }

    public static bool IsOnMainCamera => CurrentCamera == MainCamera;

    /// <summary>
    /// Without the null check, two missing cameras would compare equal and count as being on the
    /// sub camera.
    /// </summary>
    public static bool IsOnSubCamera => SubCamera != null && CurrentCamera == SubCamera;

    public static ZelqResult ChangeToSub()
    {
        if (SubCamera.Live() is not { } sub || CurrentCamera == sub)
            return ZelqResult.Success;
        var main = MainCamera;
        sub.gameObject.SetActive(true);
        main.Live()?.gameObject.SetActive(false);
        CurrentCamera = sub;
        return ZelqResult.Success;
    }

    public static ZelqResult ChangeToMain()
    {
        if (MainCamera.Live() is not { } main)
            return ZelqResult.Success;
        // This happens even if main is already the current camera; the sub camera is then left as
        // it is.
        main.gameObject.SetActive(true);
        if (CurrentCamera == main)
            return ZelqResult.Success;
        SubCamera.Live()?.gameObject.SetActive(false);
        CurrentCamera = main;
        return ZelqResult.Success;
    }
}
