namespace Orbolo;

/// <summary>Tells a minor what he can't do.</summary>
public static class AgeRestrictedPopup
{
    public enum RestrictTypes { BUY = 0, CHAT = 1 }

    public sealed record Param(RestrictTypes type);
}
