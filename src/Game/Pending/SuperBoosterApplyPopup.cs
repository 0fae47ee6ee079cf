namespace Orbolo;

/// <summary>Tells that the super booster came or went.</summary>
public static class SuperBoosterApplyPopup
{
    public enum State { Active = 0, Inactive = 1 }

    public sealed record Param(State State, Action? OnBoosterArrived);
}
