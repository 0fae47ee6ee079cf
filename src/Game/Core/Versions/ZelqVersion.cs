/*
 * Holds a version as a semantic version, a build code or both, and orders two of them. The
 * constructors demand at least one part, so only a default value has neither. CompareTo looks at
 * the build codes first, and at the semantic versions when the codes are equal or not on both
 * sides; the operators go through it.
 */
namespace ZelqModule.Utility;

/// <summary>
/// A version of the application: its text, its build code, or both. Two of them are ordered by what they share;
/// without anything in common each counts as less than the other, with a warning.
/// </summary>
public readonly struct ZelqVersion : IComparable<ZelqVersion>, IEquatable<ZelqVersion>
{
    readonly SemanticVersion? semanticVersion;
    readonly int? versionCode;

    public ZelqVersion(string? versionString, int? versionCode = null)
    {
        if (versionString is null && versionCode is null)
            throw new ArgumentNullException(null, "Both cannot be null!");

        semanticVersion = versionString is null ? null : new SemanticVersion(versionString);
        this.versionCode = versionCode;
    }

    public ZelqVersion(int versionCode) => this.versionCode = versionCode;

    bool HasNothing => semanticVersion is null && versionCode is null;

    public bool HasSemanticVersion() => semanticVersion.HasValue;
    public bool HasVersionCode() => versionCode.HasValue;

    public int CompareTo(ZelqVersion other)
    {
        if (Equals(other))
            return 0;

        // Zero stands for equal codes and also for a code missing on either side; both leave the
        // choice to the semantic versions.
        var codes = versionCode.HasValue && other.versionCode.HasValue ? versionCode.Value.CompareTo(other.versionCode.Value) : 0;
        // 1.2.3 with code 10 is greater than 1.3.0 with code 9, because differing codes outrank
        // the numbers. Without a code on one side, 1.2.3 is less than 1.3.0.
        if (semanticVersion is { } mine && other.semanticVersion is { } theirs)
            return codes != 0 ? codes : mine.CompareTo(theirs);
        if (versionCode.HasValue && other.versionCode.HasValue)
            return codes;
        // A default value ranks level with any other instead of failing below.
        if (HasNothing || other.HasNothing)
            return 0;
        // What is left is a text alone against a code alone. The operators throw here as well, ==
        // and != included, while Equals returns false.
        throw new InvalidOperationException("The SemVer and the Code are not comparable!");
    }

    public bool Equals(ZelqVersion other) =>
        Nullable.Equals(semanticVersion, other.semanticVersion) && versionCode == other.versionCode;

    public override bool Equals(object? obj) => obj is ZelqVersion other && Equals(other);

    public override int GetHashCode() => unchecked((semanticVersion?.GetHashCode() ?? 0) * 397 ^ (versionCode ?? 0));

    public override string ToString() => (semanticVersion, versionCode) switch
    {
        ({ } version, { } code) => $"Version: {version}, BundleVersionCode: {code}",
        ({ } version, null) => version.ToString(),
        (null, { } code) => code.ToString(),
        _ => "",
    };

    public static bool operator ==(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) == 0;
    public static bool operator !=(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) != 0;
    public static bool operator <(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) < 0;
    public static bool operator >(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) > 0;
    public static bool operator <=(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) < 1;
    public static bool operator >=(ZelqVersion a, ZelqVersion b) => a.CompareTo(b) >= 0;
}
