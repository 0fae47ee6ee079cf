namespace ZelqModule.Utility;

/// <summary>Steps through the declared values of an enumeration, round and round.</summary>
public static class EnumExtension
{
    /// <summary>A value that isn't declared gives the first one.</summary>
    public static T NextOrFirst<T>(this T src) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        var index = Array.IndexOf(values, src);
        return index == values.Length - 1 ? values[0] : values[index + 1];
    }

    public static T PrevOrLast<T>(this T src) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        var index = Array.IndexOf(values, src);
        return index == 0 ? values[^1] : values[index - 1];
    }
}
