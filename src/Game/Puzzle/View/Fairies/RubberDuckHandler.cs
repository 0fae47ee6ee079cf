namespace Orbolo;

/// <summary>The view of a rubber duck.</summary>
public partial class RubberDuckHandler : Component
{
    public ZelqResult UpdateBubbles(Data.Rizuzi bubbleInfo) => ZelqResult.Success;
    public ZelqResult AdjustDuckDepth() => ZelqResult.Success;
    public ZelqResult PlayIdleAnimation(bool isOn) => ZelqResult.Success;
    public ZelqResult PlayAnimation(bool isOn) => ZelqResult.Success;
    public ZelqResult PlayCrashAnimation(bool isOn, bool isPlayAnim) => ZelqResult.Success;
    public static RubberDuckHandler? CreateCrashEffect(int state, Transform? parent) => null;
}
