namespace ZelqModule.Utility;

/// <summary>
/// The base of typed constants that behave like members of an enumeration: compared by their number, shown by their name.
/// <c>class Fruit : EnumAlt&lt;Fruit&gt;</c> declares its members as static read-only instances.
/// </summary>
public class EnumAlt<T> : IComparable, IEquatable<EnumAlt<T>>, IEquatable<int>
{
    readonly int val;
    readonly string name;

    protected EnumAlt(int val, string name) => (this.val, this.name) = (val, name);

    public int CompareTo(object? obj) => val.CompareTo(ValueOf(obj));

    public override bool Equals(object? obj) => val == ValueOf(obj);

    [NonTryCatchable]
    public bool Equals(int other) => val == other;

    [NonTryCatchable]
    public bool Equals(EnumAlt<T>? other) => val == other!.val;

    [NonTryCatchable]
    public override int GetHashCode() => val;

    [NonTryCatchable]
    public override string ToString() => name;

    [NonTryCatchable]
    static int ValueOf(object? obj) => obj switch
    {
        EnumAlt<T> member => member.val,
        int number => number,
        _ => throw new ArgumentException($"{obj ?? "null"} is neither a {typeof(T).Name} nor a number."),
    };

    public static bool operator ==(EnumAlt<T> a, EnumAlt<T> b) => a.val == b.val;
    public static bool operator !=(EnumAlt<T> a, EnumAlt<T> b) => a.val != b.val;
    public static bool operator ==(EnumAlt<T> a, int b) => a.val == b;
    public static bool operator !=(EnumAlt<T> a, int b) => a.val != b;

    public static explicit operator int(EnumAlt<T> member) => member.val;

    /// <summary>Equal to the declared member with this number, but without its name.</summary>
    public static explicit operator EnumAlt<T>(int a) => new(a, "");
}
