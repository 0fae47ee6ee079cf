/*
 * Lets age checks pass: the check is complete at once and no restriction applies. The global using
 * makes the namespace visible throughout the project.
 */
global using AgeSignals;

namespace AgeSignals;

/// <summary>Every player counts as an adult.</summary>
public static class Controllers
{
    public static Task CheckAgeAsync() => Task.CompletedTask;

    public static bool IsRestricted(Restrictions restriction) => false;
}

public enum Restrictions { Purchases, DynamicMerchandising }
