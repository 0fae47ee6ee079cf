/*
 * Takes three numbers out of a text in the constructor and compares versions by them alone. The
 * pattern finds the leftmost number.number.number, its groups become integers, and CompareTo,
 * Equals and the operators weigh major first, then minor, then patch. The whole text is kept for
 * ToString, so a suffix such as "-beta" is shown but has no part in the order.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace ZelqModule.Utility;

/// <summary>Three numbers, found anywhere in a text: "release-1.2.3-beta" is 1.2.3.</summary>
public readonly partial struct SemanticVersion : IComparable<SemanticVersion>, IEquatable<SemanticVersion>
{
    readonly int major;
    readonly int minor;
    readonly int patch;

    public string VersionString { get; }

    public SemanticVersion(string versionString)
    {
        if (versionString is null)
            throw new ArgumentNullException(null, "Version string cannot be null!!");

        var match = ThreeNumbers().Match(versionString);
        if (!match.Success)
            throw new InvalidCastException("Version string is not semVer format! " + versionString);

        major = Number(1);
        minor = Number(2);
        patch = Number(3);
        VersionString = versionString;

        // The pattern lets only digits through, so no sign or blank arrives here; a number above
        // 2147483647 throws an OverflowException.
        int Number(int group) => int.Parse(match.Groups[group].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Numbers are compared, not text: 1.10.0 comes after 1.9.9.
    /// </summary>
    public int CompareTo(SemanticVersion other) => (major, minor, patch).CompareTo((other.major, other.minor, other.patch));

    public bool Equals(SemanticVersion other) => (major, minor, patch) == (other.major, other.minor, other.patch);

    public override bool Equals(object? obj) => obj is SemanticVersion other && Equals(other);

    public override int GetHashCode() =>
        unchecked((((major * 397 ^ minor) * 397 ^ patch) * 397) ^ (VersionString?.GetHashCode() ?? 0));

    public override string ToString() => VersionString;

    public static bool operator ==(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) == 0;
    public static bool operator !=(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) != 0;
    public static bool operator <(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) < 0;
    public static bool operator >(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) > 0;
    public static bool operator <=(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) < 1;
    public static bool operator >=(SemanticVersion a, SemanticVersion b) => a.CompareTo(b) >= 0;

    [GeneratedRegex(@"([0-9]+)\.([0-9]+)\.([0-9]+)")]
    private static partial Regex ThreeNumbers();
}
