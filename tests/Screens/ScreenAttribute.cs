namespace Orbolo.Screens;

/// <summary>
/// A static method without arguments that builds something to look at, which is drawn after some seconds of game time;
/// or a method of a <see cref="Journey"/>, which is drawn where it ends.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ScreenAttribute(string name) : Attribute
{
    public string Name => name;

    public float Seconds { get; init; } = 0.1f;
}
