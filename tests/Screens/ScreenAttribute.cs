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

    /// <summary>It is also drawn in a tall, a square and a wide window, as NAME-tall, NAME-square and NAME-wide.</summary>
    public bool InAllShapes { get; init; }
}
