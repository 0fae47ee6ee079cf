namespace Orbolo.Sounds;

/// <summary>How one effect is made. All are brought to the same loudness, less what <see cref="Softer"/> says.</summary>
sealed record Recipe(string Name, Func<Wave> Make)
{
    /// <summary>In decibels, up to 5: for what is heard all the time.</summary>
    internal float Softer { get; init; }
}
