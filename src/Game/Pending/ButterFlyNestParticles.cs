namespace Orbolo;

/// <summary>The butterfly nest, with a dot for each spark.</summary>
public class ButterFlyNestParticles : Component
{
    public ZelqResult SetActiveCount(int count) => ZelqResult.Success;

    public GameObject? ActivateNextDot() => null;

    public ZelqResult DispatchDot(GameObject dot) => ZelqResult.Success;

    public List<GameObject> GetUndispatchedActiveDots() => [];

    public ZelqResult ReturnDot(GameObject dot) => ZelqResult.Success;
}
