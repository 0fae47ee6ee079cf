namespace Orbolo;

/// <summary>The guide line of an item ball.</summary>
public partial class ShooterGuideEffectHandler : Component
{
}
