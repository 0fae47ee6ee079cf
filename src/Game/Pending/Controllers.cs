namespace AgeSignals;

/// <summary>Every player counts as an adult.</summary>
public static class Controllers
{
    public static Task CheckAgeAsync() => Task.CompletedTask;
}
