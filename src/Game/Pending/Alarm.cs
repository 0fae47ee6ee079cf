namespace Orbolo;

/// <summary>No alarm is registered.</summary>
public static class Alarm
{
    public static int AllUnregister() => ZelqConstants.Success;
}
