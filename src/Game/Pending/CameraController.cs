/*
 * Looks up the main camera afresh on each access; it may be null.
 */
namespace Orbolo;

public static class CameraController
{
    public static Camera? MainCamera => Camera.Main;
}
