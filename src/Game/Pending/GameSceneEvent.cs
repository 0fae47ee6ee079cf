namespace ZelqModule.Gondrel;

/// <summary>Tells others when pages come and go; nobody listens yet.</summary>
static class GameSceneEvent
{
    internal static int PublishOnWillEnter() => ZelqConstants.Success;
    internal static int PublishOnDidEnter() => ZelqConstants.Success;
    internal static int PublishOnWillLeave() => ZelqConstants.Success;
    internal static int PublishOnDidLeave() => ZelqConstants.Success;
}
