namespace Orbolo;

/// <summary>The record that live events share; nothing is sent.</summary>
public static class EventInfoLog
{
    public static int Send(string? contentName, string? seasonId, string? action, string? entryPoint, int eventStage, string? levelInfo) => 0;
}
